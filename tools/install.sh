# Sourced by ./play and ./check: installs the system libraries that are missing, on Debian, Ubuntu and their kin.

# Without culture data the SDK needs no further library.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# Shows what a command says only when it fails.
quietly() {
    local output code
    output=$("$@" 2>&1) && return
    code=$?
    echo "$output" >&2
    return $code
}

# install_missing LIBRARY=PACKAGE ... | COMMAND=PACKAGE ...
install_missing() {
    local known packages=() pair
    known="$(/sbin/ldconfig -p 2>/dev/null)"
    for pair in "$@"; do
        [[ "$known" == *"${pair%=*}"* ]] || command -v "${pair%=*}" >/dev/null || packages+=("${pair#*=}")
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

install_graphics() {
    install_missing libGL.so.1=libgl1 libGLX_mesa.so.0=libglx-mesa0 libX11.so.6=libx11-6 libXext.so.6=libxext6 libXrender.so.1=libxrender1 \
        libXrandr.so.2=libxrandr2 libXinerama.so.1=libxinerama1 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6
}

install_virtual_screen() {
    install_missing xvfb-run=xvfb xauth=xauth
}

# Runs a command on a screen that nobody sees, large enough for every window size that tours ask for.
on_virtual_screen() {
    xvfb-run --auto-servernum --server-args="-screen 0 1600x2560x24" "$@"
}
