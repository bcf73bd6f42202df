#!/bin/bash
# Takes the secret room's previews: each game as it opens, without the interface. Run it from the project's root when
# a game's look has changed. It needs the tool `look` built, and ImageMagick.
set -eu
look=${LOOK:-xvfb-run -a build/dev/look}
room=assets/levels/levelscr/rm_secretroomscr
button=click:spr_secretroomscr_button
shots=$(mktemp -d)
trap 'rm -r "$shots"' EXIT

# take TAB PREFIX FOLDER
take() {
  local steps=""
  mkdir -p "$room/$3"
  for scene in $(grep -oP "level\w*/\K$2_\w+" game/levels/levelscr/levelscr_module.cpp); do
    $look start:levelscr window:1366x768 wait:2 ${1:+${button}_$1} wait:1 $steps ${button}_play wait:5 \
      hover:0,0 hide:interface_root wait:1 "shot:$shots/$scene.png" >/dev/null
    convert "$shots/$scene.png" -resize 864x486 -strip -quality 82 "$room/$3/$scene.jpg"
    steps="$steps ${button}_right wait:0.5"
  done
}
take "" mg mini_games &
take hogames ho hidden_object
wait $!
