# Sourced by ./play, ./check and ./month: the steps that they share. They install what is missing, build what has changed, and find the game.

# Without culture data the SDK needs no further library.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# The runtime's compiler gives its working memory back, of which it would keep 16 MB.
export DOTNET_JitHostMaxSlabCache=0
# Programs aren't watched to be compiled better: C#'s compiler and the tests end, or rest, before that pays.
export DOTNET_TieredPGO=0

# Shows what a command says only when it fails.
quietly() {
    local output code
    output=$("$@" 2>&1) && return
    code=$?
    echo "$output" >&2
    return $code
}

# install_missing LIBRARY=PACKAGE ... | COMMAND=PACKAGE ... | FOLDER=PACKAGE ...
install_missing() {
    local known packages=() pair
    known="$(/sbin/ldconfig -p 2>/dev/null)"
    for pair in "$@"; do
        [[ "$known" == *"${pair%=*}"* || -d ${pair%=*} ]] || command -v "${pair%=*}" >/dev/null || packages+=("${pair#*=}")
    done
    [ ${#packages[@]} -eq 0 ] && return
    if ! command -v apt-get >/dev/null; then
        echo "Please install what your system calls: ${packages[*]}" >&2
        return
    fi
    echo "Installing ${packages[*]}"
    local root=() ; [ "$(id -u)" -eq 0 ] || root=(sudo)
    quietly "${root[@]}" apt-get update
    quietly "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${packages[@]}"
}

# What the SDK needs to fetch packages, and the game to show itself.
install_libraries() {
    install_missing libssl.so=openssl /etc/ssl/certs=ca-certificates \
        libGL.so.1=libgl1 libGLX_mesa.so.0=libglx-mesa0 libEGL.so.1=libegl1 libX11.so.6=libx11-6 libXext.so.6=libxext6 \
        libXfixes.so.3=libxfixes3 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6 libXrandr.so.2=libxrandr2 libXss.so.1=libxss1 \
        libxkbcommon.so.0=libxkbcommon0
}

install_virtual_screen() {
    install_missing Xvfb=xvfb openbox=openbox
}

# Runs a command on a screen that nobody sees, or with several of these words before it on as many, which HOLM_SCREENS lists. Unless SCREEN says otherwise, it is large enough for every window size that tours ask for.
on_virtual_screen() {
    [ "$(uname)" = Linux ] || { "$@"; return; }
    local display screen manager code=0
    { read -r screen; read -r display; } < <(echo $BASHPID; exec Xvfb -displayfd 1 -screen 0 "${SCREEN:-1600x2560}x24" -nolisten tcp -noreset 2>/dev/null)
    # Without a window manager no window can fill the screen. Those that look at every click first lose some when many come at once, so this one
    # holds back only the clicks with Control. A window that opens before it is ready would never be shown.
    { read -r manager; read -r _; } < <(echo $BASHPID; DISPLAY=":$display" exec openbox --startup "echo ready" --config-file <(
        echo '<openbox_config xmlns="http://openbox.org/3.4/rc"><mouse><context name="Client">
            <mousebind button="C-Left" action="Press"><action name="Raise"/></mousebind></context></mouse></openbox_config>') 2>/dev/null)
    DISPLAY=":$display" WAYLAND_DISPLAY= HOLM_SCREENS="${HOLM_SCREENS:-} :$display" "$@" || code=$?
    kill "$manager" "$screen"
    return $code
}

# The folder of a project, and those of all that it uses.
rooms_of() {
    # Starts no program: one for each line would take half a second.
    local reference='ProjectReference Include="([^"]*)/' detour='^(.*/)?[^/.][^/]*/\.\./(.*)$'
    local rooms=("$1") room project line used
    for ((room = 0; room < ${#rooms[@]}; room++)); do
        project=("${rooms[room]}"/*.csproj)
        while read -r line; do
            [[ $line =~ $reference ]] || continue
            used=${rooms[room]}/${BASH_REMATCH[1]}
            while [[ $used =~ $detour ]]; do used=${BASH_REMATCH[1]}${BASH_REMATCH[2]}; done
            [[ " ${rooms[*]} " == *" $used "* ]] || rooms+=("$used")
        done <"$project"
    done
    echo "${rooms[*]}"
}

# What code knows of the content: the names of texts, and what windows are made of. Words, places and looks are read when the game starts.
known_names() {
    local looks='x|y|width|height|size|anchor|pivot|margin|padding|gap|scale|rotation|align|text|title|style|fontSize|color|alpha|sprite'
    # A template can also be given the name of one of its parts, which begins with m_.
    { grep -ro '^[^,]*' content/texts; grep -r '' content/ui | sed -E "s/ ($looks)=\"([^m\"]|m[^_\"])[^\"]*\"//g"; } | sort | cksum
}

# has_new_names STAMP: whether the content has others than at that build.
has_new_names() {
    local known="$1.names"
    # Somebody else has built since they were noted.
    [ "$known" -nt "$1" ] || known=$1
    [ -n "$(find content/texts content/ui -newer "$known" -print -quit)" ] || return
    [ "$known" = "$1" ] || [ "$(known_names)" != "$(cat "$known")" ] || { touch "$known"; return 1; }
}

# build FOLDER: builds the project in it, if any of its code has changed since the last time, or a name that it knows.
build() {
    local project=("$1"/*.csproj) rooms=$(rooms_of "$1") little= knows_names= fetched
    local stamp="out/built/$(basename "$project" .csproj).Release"
    ! grep -qs 'AdditionalFiles.*content/' $(printf '%s/*.csproj ' $rooms) || knows_names=1
    if [ -e "$stamp" ]; then
        [ -n "$(find $rooms Directory.* \( -name bin -o -name obj \) -prune -o ! -name '*.md' -newer "$stamp" -print -quit)" ] ||
            { [ "$knows_names" ] && has_new_names "$stamp"; } || return 0
        # Only these tell of new packages. To look for some, or to have several processes share so little work, takes as long as to compile a line.
        [ -n "$(find $rooms Directory.* -maxdepth 1 \( -name '*.csproj' -o -name 'Directory.*' \) -newer "$stamp" -print -quit)" ] ||
            # Those for another system may have been fetched since, in place of this one's.
            ! fetched=$(find $(printf '%s/obj ' $rooms) -maxdepth 1 -name project.assets.json -newer "$stamp.ended" -print -quit 2>/dev/null) ||
            [ -n "$fetched" ] || little="--no-restore -m:1"
    fi
    echo "Building $1"
    mkdir -p out/built && touch "$stamp.begun"
    quietly dotnet build "$project" -c Release -v quiet -nologo -clp:ErrorsOnly $little || return
    # What is edited meanwhile is for the next build.
    touch -r "$stamp.begun" "$stamp"
    touch "$stamp.ended"
    [ -z "$knows_names" ] || known_names >"$stamp.names"
}

build_game() {
    build tools/content && build src/launcher && dotnet tools/content/bin/Release/net10.0/Holm.Content.dll build && find_game
}

launcher=src/launcher/bin/Release/net10.0

# Whether that file was written after the last change of the launcher and of the modules. It may vanish meanwhile, and then it isn't.
is_fresh() {
    local newer
    newer=$(find $launcher out/package/ab -maxdepth 1 \( -name '*.dll' -o -name '*.dll.bytes' -o -name 'Holm.Launcher.*' \) -newer "$1" 2>/dev/null) &&
        [ -z "$newer" ]
}

# The command that starts the game: its machine code, unless that is out of date.
find_game() {
    game=(dotnet $launcher/Holm.Launcher.dll)
    ! is_fresh out/precompiled/whole || game=(dotnet out/precompiled/Holm.Launcher.dll)
    # 16 MiB (in hexadecimal) for young objects, so that collections can wait for the engine's Housekeeper. The runtime takes this only from the environment.
    # And the C library of Linux would keep a heap for each of its threads, most of it unused.
    game=(env DOTNET_GCgen0size=1000000 MALLOC_ARENA_MAX=2 "${game[@]}")
}

# The same beside the game that starts now, for the next start.
precompile_later() {
    local running=out/precompiled/running
    ! is_fresh out/precompiled/tried || return 0
    # One at a time: it may still go on from the last start.
    [ -e "$running" ] && kill -0 "$(cat "$running")" 2>/dev/null && return
    mkdir -p out/precompiled
    nice -n 19 bash -c 'source tools/steps.sh; precompile' >/dev/null 2>&1 </dev/null &
    echo $! >"$running"
}

# Machine code for all that has changed. It takes some seconds, and saves one at each start.
precompile() {
    if ! is_fresh out/precompiled/tried; then
        echo "Precompiling"
        quietly dotnet msbuild tools/precompile -restore -t:Precompile -nologo || echo "Going on without it."
        mkdir -p out/precompiled && touch out/precompiled/tried
    fi
    find_game
}

find_game
