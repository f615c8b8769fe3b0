# Shared by ./play, ./test and ./bench: installs missing packages and builds.
# It only prints to standard error, so that standard output contains nothing but the program's results.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

install_packages() {
  local missing=() name native
  native=$(dpkg --print-architecture)
  while read -r name; do
    case "$name" in ''|'#'*) continue ;; esac
    # Some packages may be there twice, since 32-bit games need them, too.
    [[ "$(dpkg-query -W -f ' ${db:Status-Status}:${Architecture} ' "$name" 2>/dev/null)" =~ " installed:"("$native"|all)" " ]] ||
      missing+=("$name")
  done < packages.txt
  [ ${#missing[@]} -eq 0 ] && return
  echo "Installing: ${missing[*]}" >&2
  # After the computer has started, the desktop's automatic updates may keep the package system locked for minutes.
  local root=() install="apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 ${missing[*]}"
  [ "$(id -u)" -eq 0 ] || root=(sudo)
  # apt-get fails with 100 if any repository can't be read, which the packages may not need. Other codes are sudo's.
  "${root[@]}" apt-get update -qq >&2 || [ $? -eq 100 ] || {
    echo "If you may not use sudo, install the packages as root:" >&2
    echo "  su - -c 'apt-get update; $install'" >&2
    exit 1
  }
  DEBIAN_FRONTEND=noninteractive "${root[@]}" $install >&2
}

# build FOLDER TARGET...: builds in build/FOLDER, which is release or sanitize
build() (
  local folder=build/$1 options=()
  shift
  [ "$folder" = build/sanitize ] && options=(-DSANITIZE=ON)
  # After a build with sudo or in a container, the folder's owner must be able to build again.
  [ "$(id -u)" -ne 0 ] || [ -O . ] || trap "chown -R --reference=${PWD@Q} ${PWD@Q}/build 2> /dev/null || true" EXIT
  mkdir -p build
  # Use the system's own compiler, tools and libraries, whatever a Python environment or another project has set.
  export -n $(compgen -e | grep -vE '^(HOME|TERM|LANG|LC_|XDG_|CCACHE_)')
  export PATH=/usr/local/bin:/usr/bin:/bin
  exec 9> "$folder.lock" || {  # two builds in one folder would break each other's files
    echo "You may not write to $PWD/build: copy the project to a folder of your own." >&2
    exit 1
  }
  flock -n 9 || { echo "Waiting for another build to finish." >&2; flock 9; }
  # A build contains its location, so it is useless once the project was moved, renamed or copied.
  [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)" -ef . ] || rm -rf "$folder"
  if [ ! -f "$folder/build.ninja" ]; then
    echo "The first build takes several minutes." >&2
    cmake --log-level=WARNING -S . -B "$folder" -G Ninja "${options[@]}" >&2
  fi
  cd "./$folder"  # not one below $CDPATH
  if [ -t 2 ]; then
    ninja "$@" >&2  # on a terminal, ninja updates a single line
  else
    ninja "$@" | sed -u '/^\[/{/^\[[0-9]*00\//!d}' >&2  # one line per hundred files, and the compilers' messages
  fi
)
