# Installs missing packages and builds: scripts/build.sh release|sanitize TARGET
set -eu
exec >&2  # standard output is only for results

# USB sticks and some archives lose which files are programs. On the stick itself, none can run.
chmod +x play test bench 2> /dev/null || true
[ -x play ] || { echo "Programs can't run in $PWD: copy the project to your home folder."; exit 1; }

missing=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' |
  grep -vxFf - packages.txt | grep -v '^#' | xargs)
if [ -n "$missing" ]; then
  echo "Installing: $missing"
  # Unrelated repositories may be broken, and automatic updates may lock the package system for minutes.
  install="apt-get update -qq; apt-get install -y --no-install-recommends -o DPkg::Lock::Timeout=600 $missing"
  $([ $EUID -eq 0 ] || echo sudo) sh -c "$install" || {
    echo "If you may not use sudo, install them as root:  su - -c '$install'"
    exit 1
  }
fi

# Build with the system's own tools and libraries, whatever Python environments or other projects have set.
export -n $(compgen -e)
export HOME TERM PATH=/usr/local/bin:/usr/bin:/bin

mkdir -p build
if [ -n "$(find build -user root ! -writable -print -quit)" ]; then
  echo "You may not change $PWD/build, because it was once built with sudo. Delete it:  sudo rm -r build"
  exit 1
fi
exec 9> build/lock
flock -n 9 || { echo "Waiting for another build to finish."; flock 9; }

folder=build/$1
# A build is useless once the project was moved, renamed or copied, or the compiler was updated.
made_for="$PWD, $(c++ --version | head -1)"
if [ "$(cat "$folder/made_for" 2> /dev/null)" != "$made_for" ]; then
  echo "The first build takes several minutes."
  rm -rf "$folder"
  cmake --log-level=WARNING -S . -B "$folder" -G Ninja -DSANITIZE="$([ "$1" = sanitize ] && echo ON || echo OFF)"
  echo "$made_for" > "$folder/made_for"
fi
cmake --build "$folder" --target "$2" -- $([ -t 2 ] || echo --quiet)  # no progress in log files
