using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>What draws the game, as its driver says. All is empty while no window has been opened.</summary>
public static unsafe class GraphicsCard
{
    private const uint Vendor = 0x1F00,
        Renderer = 0x1F01,
        Version = 0x1F02;

    public static string name { get; private set; } = "";
    public static string vendor { get; private set; } = "";
    public static string version { get; private set; } = "";

    /// <summary>On the thread that has just opened a window.</summary>
    internal static void Identify()
    {
        var library =
            OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
            : "libGL.so.1";
        if (!NativeLibrary.TryLoad(library, out var handle) || !NativeLibrary.TryGetExport(handle, "glGetString", out var address))
            return;
        (name, vendor, version) = (Ask(Renderer), Ask(Vendor), Ask(Version));

        string Ask(uint what) => Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)address)(what)) ?? "";
    }
}
