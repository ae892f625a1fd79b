# Shared by play, test and bench: finds what the machine lacks, then builds the programs and the content.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

stop() {
    echo "$1" >&2
    exit 1
}

command -v dotnet >/dev/null || stop "The .NET 10 SDK is missing: install it from https://dotnet.microsoft.com/download and try again."
(cd "$root" && dotnet --version >/dev/null 2>&1) || stop "The .NET SDK here is too old: install version 10 from https://dotnet.microsoft.com/download and try again."
command -v npm >/dev/null || stop "Node.js is missing (its npm fetches the font and the instruments once): install it from https://nodejs.org and try again."

# Nothing is built when no source is newer than the last good build.
build_all() {
    local stamp="$root/build/stamp"

    if [ -e "$stamp" ] && [ -z "$(find "$root/src" "$root/tests" "$root/content" "$root"/*.props "$root/global.json" \
        \( -name bin -o -name obj \) -prune -o -type f -newer "$stamp" -print -quit)" ]; then
        return
    fi

    echo "Building the game ..."
    mkdir -p "$root/build"
    touch "$stamp.new"
    (cd "$root" && dotnet build Vivevu.slnx -c Release -v quiet) || stop "The build failed; its messages stand above."
    (cd "$root" && dotnet src/Content/bin/Release/net10.0/Vivevu.Content.dll build build/content) \
        || stop "The content could not be built; the reason stands above."
    mv "$stamp.new" "$stamp"
}
