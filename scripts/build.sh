# Shared by ./play, ./test and ./bench: installs what is missing and builds.
# Everything it says goes to standard error, so that a caller's output stays its own.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

install_packages() {
  local missing=() name
  while read -r name; do
    case "$name" in ''|'#'*) continue ;; esac
    [ "$(dpkg-query -W -f '${db:Status-Status}' "$name" 2>/dev/null)" = installed ] || missing+=("$name")
  done < packages.txt
  [ ${#missing[@]} -eq 0 ] && return
  echo "Installing: ${missing[*]}" >&2
  local root=()
  [ "$(id -u)" -eq 0 ] || root=(sudo)
  "${root[@]}" apt-get update -qq >&2
  DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >&2
}

# Says how far ninja is: in a terminal in a line that keeps changing, elsewhere after each quarter. What compilers have
# to say comes whole. A single step is only the one that looks whether content has changed, and not worth a word.
show_progress() {
  local line quarter=0 clear=
  [ -t 2 ] && clear=$'\r\e[K'
  while IFS= read -r line; do
    if [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then
      local ready=${BASH_REMATCH[1]} all=${BASH_REMATCH[2]}
      [[ $all -gt 1 && $line != *'] Re-'* ]] || continue  # what ninja does for itself does not count either
      if [ "$clear" ]; then
        printf '%sBuilding: %s of %s' "$clear" "$ready" "$all"
      elif [ $((ready * 4 / all)) -gt $quarter ]; then
        quarter=$((ready * 4 / all))
        echo "Building: $ready of $all"
      fi
    elif [[ $line != 'ninja: Entering directory'* && $line != 'ninja: no work to do.' && $line != '-- '* ]]; then
      printf '%s%s\n' "$clear" "$line"
    fi
  done
  printf '%s' "$clear"
}

# build FOLDER TARGET... : builds/FOLDER is release or sanitize
build() {
  local folder=build/$1 options=()
  shift
  [ "$folder" = build/sanitize ] && options=(-DSANITIZE=ON)
  if [ ! -f "$folder/build.ninja" ]; then
    echo "The first build takes some minutes." >&2
    cmake --log-level=WARNING -S . -B "$folder" -G Ninja "${options[@]}" >&2
  fi
  ninja -C "$folder" "$@" 2>&1 | show_progress >&2
}
