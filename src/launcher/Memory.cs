using System.Runtime.InteropServices;

namespace Holm.Launcher;

internal static class Memory
{
    // Options of the C library by their numbers there, and what they are set to in bytes.
    private static readonly (int Option, int Size)[] s_options =
    [
        (MapThreshold, 512 << 10),
        // Setting the first freezes these at a size that each frame goes beyond, back and forth.
        (TrimThreshold, 32 << 20),
        (TopPad, 1 << 20),
    ];
    private const int TrimThreshold = -1,
        TopPad = -2,
        MapThreshold = -3;

    /// <summary>Left to itself, the C library of Linux keeps the room of decoded pictures long after they are freed.</summary>
    public static unsafe void GiveBackLargeBlocks()
    {
        if (!NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "mallopt", out var setOption))
            return;
        foreach (var (option, size) in s_options)
            ((delegate* unmanaged<int, int, int>)setOption)(option, size);
    }
}
