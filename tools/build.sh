# For the commands at the root: installs what this machine lacks and builds one preset.
# Usage: . tools/build.sh; build PRESET TARGET...

install_packages() {
  local missing
  missing=$(LC_ALL=C comm -23 <(LC_ALL=C sort packages) <(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii //p' | LC_ALL=C sort))
  [ -z "$missing" ] && return
  echo "Installing:" $missing
  local as_root=
  [ "$(id -u)" = 0 ] || as_root=sudo
  $as_root apt-get update -qq
  # shellcheck disable=SC2086
  DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

build() {
  local preset=$1
  shift
  install_packages
  [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >/dev/null
  [ -t 1 ] || set -- "$@" -- --quiet  # on a terminal one sees how far it is
  cmake --build --preset "$preset" --target "$@"
}
