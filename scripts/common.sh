# For the commands in the folder above: what a fresh machine lacks, and building only when something has changed.

# On Debian "sh play" is another shell's. It begins again where it began, as ./draw is given files.
[ -n "${BASH_VERSION:-}" ] || { cd "$OLDPWD" && exec bash "$self" "$@"; }
# Behind sudo, all that is built in a person's folder would be root's, and their town, too. Without their folder in /run the game would be silent.
if [ "$(id -u)" = 0 ] && [ ! -O . ] && [ "$(ls -ld . | awk '{ print $3 }')" = "${SUDO_USER:-}" ]; then
    exec sudo -u "$SUDO_USER" env XDG_RUNTIME_DIR="/run/user/$SUDO_UID" bash "$self" "$@"
fi

complain() { echo "$*" >&2; exit 1; }

# has PACKAGE: only Linux may lack libraries, and has virtual screens.
has() {
    case $(uname),$1 in
        Linux,libgl1) has_library libGL.so.1 ;;
        Linux,libegl1) has_library libEGL.so.1 ;;
        Linux,libgles2) has_library libGLESv2.so.2 ;;
        Linux,xvfb) command -v Xvfb >/dev/null ;;
        Linux,xauth) command -v xauth >/dev/null ;;
    esac
}

has_library() { /sbin/ldconfig -p | grep -q "$1"; }

has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# The folder of .NET, if it has an SDK 10.
dotnet_folder() { dotnet --list-sdks 2>/dev/null | sed -n 's/^10\.0\..* \[\(.*\).sdk\].*/\1/p' | tail -n 1; }

has_dotnet() { [ -n "$(dotnet_folder)" ]; }

# Ctrl+C reaches only what runs in the foreground. macOS has no timeout; there a hanging command is stopped by hand.
if command -v timeout >/dev/null; then timeout() { command timeout --foreground "$@"; }; else timeout() { shift; "$@"; }; fi

# need PACKAGE...: installs the SDK and these packages, by their names in Debian and Ubuntu, or says how to.
need() {
    local folder package missing=""
    # An older SDK may come first, and the SDK's own installer leaves it in the home folder, where the shell doesn't look.
    for folder in ~/.dotnet /usr/bin; do has_dotnet || PATH=$folder:$PATH; done
    has_dotnet || install dotnet-sdk-10.0 ||
        complain "Missing: the .NET SDK 10. It is at https://dotnet.microsoft.com/download; from Ubuntu 24.04 on, type: sudo apt install dotnet-sdk-10.0"
    # The programs that are built look for it in the system's folders alone.
    DOTNET_ROOT=$(dotnet_folder)
    export DOTNET_ROOT
    for package; do has "$package" || missing="$missing $package"; done
    [ -z "$missing" ] || install $missing || complain "Missing:$missing. On Debian and Ubuntu, type as root: apt install$missing"
}

install() {
    local sudo
    command -v apt-get >/dev/null || return
    echo "Installing $*"
    # In a terminal it may ask for the password.
    if [ "$(id -u)" = 0 ]; then sudo=""; elif [ -t 0 ]; then sudo=sudo; else sudo="sudo -n"; fi
    $sudo true || return
    # A fresh system may be updating itself: then its lists will do, and its installer is waited for.
    $sudo apt-get update
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -o DPkg::Lock::Timeout=300 --no-install-recommends "$@" </dev/null
} >&2

# What builds and tests say is read here, so it must be English. Nobody sees the SDK's notice that it reports its use, so it mustn't.
export DOTNET_CLI_UI_LANGUAGE=en DOTNET_CLI_TELEMETRY_OPTOUT=1
# Otherwise the SDK breaks off where ICU is missing, as on a bare Debian. Everywhere, so that every build shows that it needs none.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# msbuild ARGUMENT...: tells each project and the content as they get done, and of all else only the errors.
msbuild() {
    local log; log=$(mktemp)
    # Without profiling: it costs a compiler that runs for seconds a sixth of its time.
    DOTNET_TieredPGO=0 timeout 1800 dotnet "$@" -v:m -tl:off -nologo </dev/null 2>&1 | tee "$log" | progress >&2
    if [ "${PIPESTATUS[0]}" = 0 ]; then rm "$log"; return 0; fi
    # About these two each project, or each file, has lines of its own.
    ! grep -q "error NU1301" "$log" || complain "The first build loads packages, and there is no network. Connect to it, and start again."
    [ "$(room)" -gt 100 ] || fail
    # MSB3073 only says that a command has failed, which has said itself why.
    grep -E "error|Exception:|Could not" "$log" | grep -v MSB3073 | sort -u | grep . >&2 || tail -n 5 "$log" >&2
    fail
}

fail() { complain "The build fails.$(hint_at_room)$(hint_at_rights)"; }

# In MB.
room() { df -Pk . | awk 'END { print int($4 / 1000) }'; }

# A full disk says so in many words, and often in another language.
hint_at_room() { [ "$(room)" -gt 1000 ] || echo " The disk has $(room) MB of room, and the first build takes 2,500. Make room, and start again."; }

# Two may share this folder, somebody has built as root, or it lies on a stick that can't mark a file as a program.
hint_at_rights() {
    { [ -x play ] || chmod +x play 2>/dev/null; } &&
        { [ "$(id -u)" = 0 ] || [ -z "$(find . ! -user "$(id -u)" -print 2>/dev/null | head -n 1)" ]; } ||
        echo " Not all in this folder is yours to change. Copy it into a folder of your own, and start the copy."
}

progress() {
    local line weaknesses=""
    while read -r line; do
        case $line in
            *error*) ;;
            "Restored "*) line=${line%.csproj*}; echo "  ${line##*/}: has its packages" ;;
            *" -> "*) echo "  ${line%% -> *}: compiled" ;;
            content:*) echo "  $line" ;;
            # Each project tells of it again.
            *"warning NU190"[1-4]:*)
                line=${line#*NU190?: } line=${line% [*}
                case $weaknesses in *"$line"*) ;; *) weaknesses=$weaknesses$line; echo "  $line" ;; esac ;;
        esac
    done
}

# compile WHAT CONFIGURATION [OPTION...]
compile() { msbuild build "$1" -c "$2" "${@:3}"; }

# content PROJECT CONFIGURATION: the content alone, by the builder as it was last compiled; below tests/, that of the tests too.
content() {
    # Not through the projects' BuildContent targets: MSBuild takes longer to start than most changes take to build.
    local builder=src/ContentBuilder/bin/$2/net10.0/Brambletown.ContentBuilder.dll
    dotnet "$builder" content build/content >&2 || fail
    case $1 in tests/*) dotnet "$builder" content tests/Content build/testcontent >&2 || fail ;; esac
}

# begin: a file of this moment. The first build's own folders would make those around them newer, and be followed by a second.
begin() {
    local project
    for project in */*/*.csproj; do mkdir -p "${project%/*}/bin" "${project%/*}/obj"; done 2>/dev/null
    mktemp
}

# keep BEGUN STAMP: whoever may only play here leaves the old one. Without -f it would ask.
keep() { mkdir -p build && mv -f "$1" "$2" 2>/dev/null || rm -f "$1"; }

# build PROJECT CONFIGURATION: a build of the code and the content or of the content alone, as far as they have changed.
build() {
    local stamp="build/$(basename "$1").$2.built" begun; begun=$(begin)
    if code_is_newer "$stamp"; then
        if [ -e "$stamp" ]; then echo "Building"; else echo "Building for the first time, which takes a minute or two"; fi >&2
        compile "$1" "$2"
    elif is_newer "$stamp" content tests/Content || [ ! -d build/content ]; then
        content "$1" "$2"
    fi
    keep "$begun" "$stamp"
}

# tool PROJECT: a Debug build of the code alone, when it has changed. Mistakes in the content don't stop it.
tool() {
    local stamp="build/$(basename "$1").compiled" begun; begun=$(begin)
    if code_is_newer "$stamp" || [ ! -d "$1/bin/Debug" ]; then compile "$1" Debug -p:BuildsContent=false; fi
    keep "$begun" "$stamp"
}

code_is_newer() { is_newer "$1" src tests/Playtests tests/Portraits tests/TestKit tests/TestContent *.props global.json; }

# is_newer STAMP PATH...: folders count too, as their time changes when a file goes. If find fails, nobody knows, and a build is safe.
# Playtests' scripts are read where they lie.
is_newer() {
    local newer
    [ ! -e "$1" ] || ! newer=$(find "${@:2}" \( -name bin -o -name obj -o -name Scripts \) -prune -o -newer "$1" -print) || [ -n "$newer" ]
}
