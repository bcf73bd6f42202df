#!/bin/bash
# Takes the pictures that the game shows of itself: the guide's, and with them those of the secret room's games. Run it
# from the project's root when the look of scenes has changed. It needs the tool `look` built, ImageMagick and jq.
#
# A picture's name, as assets/guide/guide_en.json has it, tells what it shows:
#   use_spring             where that event happens, just before it; a search or a puzzle as it opens
#   get_earrings-zz_boat   another place at that time
#   win_branches-skip      the second part of a puzzle
# `xvfb-run -a tools/screenshots.sh use_spring` takes only this one.
set -eu
screens=assets/guide/screens

if (($# == 0)); then
  rm -f $screens/*.jpg
  # One screen for all: screens that open at once get into each other's way.
  {
    sed -n '/SCENES{/,/};/p' game/levels/level{,ext}/story.cpp | grep -oP '"(mg|ho)_\K\w+' | sed 's/^/win_/'
    jq -r '.chapters[].pages[].screens[]' assets/guide/guide_en.json
  } | sort -u | while read -r name; do [[ -f $screens/$name.svg ]] || echo "$name"; done |
    xvfb-run -a xargs -P "$(nproc)" -n 1 "$0"
  exit
fi

shot=$(mktemp --suffix=.png)
trap 'rm "$shot"' EXIT
orders="see:${1//-/ see:}"
part=$(build/dev/look "upto:${1%%-*}" window:1366x768 ${orders//see:skip/skip:} hover:0,0 wait:1 bare: \
  "shot:$shot" 2>/dev/null | sed -n 's/^Fills //p' | tail -1)
convert "$shot" -crop "${part:-1366x768+0+0}" +repage -resize '800x450!' -strip -quality 75 "$screens/$1.jpg"
