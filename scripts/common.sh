# For the commands in the folder above: what a fresh machine lacks, and building only when something has changed.

complain() { echo "$*" >&2; exit 1; }

has() {
    case $1 in
        libgl1) has_library libGL.so.1 ;;
        libegl1) has_library libEGL.so.1 ;;
        libgles2) has_library libGLESv2.so.2 ;;
        xvfb) command -v Xvfb >/dev/null ;;
        xauth) command -v xauth >/dev/null ;;
    esac
}

has_library() { /sbin/ldconfig -p | grep -q "$1"; }

# Only Linux may be without one, and has virtual ones.
has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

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

# msbuild ARGUMENT...: tells each project and the content as they get done, and of all else only the errors.
msbuild() {
    local log; log=$(mktemp)
    # Without profiling: it costs a compiler that runs for seconds a sixth of its time.
    DOTNET_TieredPGO=0 timeout 1800 dotnet "$@" -v:m -tl:off -nologo </dev/null 2>&1 | tee "$log" | progress >&2
    if [ "${PIPESTATUS[0]}" = 0 ]; then rm "$log"; return 0; fi
    # MSB3073 only says that a command has failed, which has said itself why.
    grep -E "error|Could not" "$log" | grep -v MSB3073 | sort -u | grep . >&2 || tail -n 5 "$log" >&2
    complain "The build fails."
}

progress() {
    local line
    while read -r line; do
        case $line in
            *error*) ;;
            "Restored "*) line=${line%.csproj*}; echo "  ${line##*/}: has its packages" ;;
            *" -> "*) echo "  ${line%% -> *}: compiled" ;;
            content:*) echo "  $line" ;;
        esac
    done
}

# compile WHAT CONFIGURATION [OPTION...]
compile() { msbuild build "$1" -c "$2" "${@:3}"; }

# content PROJECT CONFIGURATION: the content alone, by the builder as it was last compiled; below tests/, that of the tests too.
content() {
    # Not through the projects' BuildContent targets: MSBuild takes longer to start than most changes take to build.
    local builder=src/ContentBuilder/bin/$2/net10.0/Brambletown.ContentBuilder.dll
    dotnet "$builder" content build/content >&2 || complain "The build fails."
    case $1 in tests/*) dotnet "$builder" content tests/Content build/testcontent >&2 || complain "The build fails." ;; esac
}

# build PROJECT CONFIGURATION: a build of the code and the content or of the content alone, as far as they have changed.
build() {
    local stamp="build/$(basename "$1").$2.built" begun; begun=$(mktemp)
    if code_is_newer "$stamp"; then
        if [ -e "$stamp" ]; then echo "Building"; else echo "Building for the first time, which takes a minute or two"; fi >&2
        compile "$1" "$2"
    elif is_newer "$stamp" content tests/Content || [ ! -d build/content ]; then
        content "$1" "$2"
    fi
    mkdir -p build && mv "$begun" "$stamp"
}

# tool PROJECT: a Debug build of the code alone, when it has changed. Mistakes in the content don't stop it.
tool() {
    local stamp="build/$(basename "$1").compiled" begun; begun=$(mktemp)
    if code_is_newer "$stamp" || [ ! -d "$1/bin/Debug" ]; then compile "$1" Debug -p:BuildsContent=false; fi
    mkdir -p build && mv "$begun" "$stamp"
}

code_is_newer() { is_newer "$1" src tests/Playtests tests/Portraits tests/TestKit tests/TestContent *.props global.json; }

# is_newer STAMP PATH...: folders count too, as their time changes when a file goes. If find fails, nobody knows, and a build is safe.
is_newer() {
    local newer
    [ ! -e "$1" ] || ! newer=$(find "${@:2}" \( -name bin -o -name obj \) -prune -o -newer "$1" -print) || [ -n "$newer" ]
}
