# The Debian packages this project needs, in one place, and how they get onto a machine.

TO_PLAY=(clang-16 lld-16 cmake ninja-build pkg-config nlohmann-json3-dev
  libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libvorbis-dev librsvg2-dev fonts-sil-charis)
TO_CHECK=("${TO_PLAY[@]}" ccache libclang-rt-16-dev llvm-16 libgtest-dev libgmock-dev libbenchmark-dev
  xvfb xdotool)
TO_MAKE_SOUNDS=(python3-numpy python3-scipy vorbis-tools fluidsynth fluid-soundfont-gm
  fluid-soundfont-gs)
TO_MAKE_VOICES=(espeak-ng python3-pip)  # and npm, from wherever it comes
# By hand, only for tools/screenshots.sh: imagemagick and jq.

# Installs those of the named packages that are not there yet.
install_missing() {
  local package installed missing=()
  installed=$(dpkg-query -W -f '${Package} is ${db:Status-Status}\n' "$@" 2>/dev/null) || true
  for package; do
    grep -qx "$package is installed" <<<"$installed" || missing+=("$package")
  done
  ((${#missing[@]})) || return 0

  echo "Installing what is missing: ${missing[*]}" >&2
  command -v apt-get >/dev/null || give_up "This machine has no apt-get, the installer of Debian." "${missing[@]}"
  local root=()
  if ((EUID != 0)); then
    command -v sudo >/dev/null || give_up "Only root may install packages, and there is no sudo here." "${missing[@]}"
    root=(sudo)
  fi
  "${root[@]}" apt-get update -q || echo "The package lists could not be renewed; trying with the old ones."
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -yq --no-install-recommends "${missing[@]}" ||
    give_up "apt-get could not install them; its reason stands above." "${missing[@]}"
}

give_up() {
  local reason=$1
  shift
  printf '\n%s\nThe game needs these packages:\n  %s\n' "$reason" "$*" >&2
  exit 1
}
