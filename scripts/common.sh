# For the commands in the folder above: what a fresh machine lacks, and building only when something has changed.

complain() { echo "$*" >&2; exit 1; }

has() {
    case $1 in
        libgl1) has_library libGL.so.1 ;;
        libegl1) has_library libEGL.so.1 ;;
        xvfb) command -v Xvfb >/dev/null ;;
    esac
}

has_library() { /sbin/ldconfig -p | grep -q "$1"; }

# macOS has none; there a hanging command is stopped by hand.
command -v timeout >/dev/null || timeout() { shift; "$@"; }

# need PACKAGE...: names as in Debian, which has them installed; elsewhere they are only told.
need() {
    command -v dotnet >/dev/null || complain "Missing: the .NET SDK 10."
    [ "$(uname)" = Linux ] || return 0
    local missing=() as=()
    for package; do has "$package" || missing+=("$package"); done
    [ ${#missing[@]} -gt 0 ] || return 0
    [ "$(id -u)" = 0 ] || as=(sudo -n)
    if ! command -v apt-get >/dev/null || ! "${as[@]}" true 2>/dev/null; then
        complain "Missing: ${missing[*]} (by their names in Debian)."
    fi
    echo "Installing ${missing[*]}"
    local log; log=$(mktemp)
    {
        "${as[@]}" timeout 300 apt-get update -q &&
        "${as[@]}" env DEBIAN_FRONTEND=noninteractive timeout 900 apt-get install -q -y --no-install-recommends "${missing[@]}"
    } </dev/null >"$log" 2>&1 || { tail -n 5 "$log" >&2; complain "Missing: ${missing[*]}, and installing failed."; }
}

# compile WHAT CONFIGURATION [OPTION...]: tells nothing but the errors.
compile() {
    local log; log=$(mktemp)
    if timeout 1800 dotnet build "$1" -c "$2" "${@:3}" -v q -nologo </dev/null >"$log" 2>&1; then rm "$log"; return 0; fi
    grep -E "error|Could not" "$log" | sort -u >&2 || tail -n 5 "$log" >&2
    complain "The build fails."
}

# build PROJECT: a Release build, when a source is newer than the last one.
build() {
    local stamp="build/$(basename "$1").built"
    if [ -e "$stamp" ] && [ -z "$(sources -newer "$stamp" -print -quit)" ]; then return 0; fi
    echo "Building"
    local begun; begun=$(mktemp)
    compile "$1" Release
    mkdir -p build && mv "$begun" "$stamp"
}

# Folders count too: their time changes when a file goes.
sources() { find src tests/Playtests tests/TestKit tests/Content content *.props global.json \( -name bin -o -name obj \) -prune -o "$@" 2>/dev/null; }
