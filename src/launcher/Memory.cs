using System.Runtime.InteropServices;

namespace Holm.Launcher;

internal static class Memory
{
    private const int MapThreshold = -3;

    /// <summary>Left to itself, the C library of Linux keeps the room of decoded pictures long after they are freed.</summary>
    public static unsafe void GiveBackLargeBlocks()
    {
        if (NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "mallopt", out var setOption))
            ((delegate* unmanaged<int, int, int>)setOption)(MapThreshold, 512 << 10);
    }
}
