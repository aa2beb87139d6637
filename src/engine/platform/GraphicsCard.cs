using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>What draws the game, as its driver says. All is empty while no window has been opened, and a number that it keeps to itself is 0.</summary>
public static unsafe partial class GraphicsCard
{
    private const uint Vendor = 0x1F00,
        Renderer = 0x1F01,
        Version = 0x1F02;

    public static string name { get; private set; } = "";
    public static string vendor { get; private set; } = "";
    public static string version { get; private set; } = "";
    public static int id { get; private set; }
    public static int vendorId { get; private set; }

    /// <summary>In megabytes.</summary>
    public static int memory { get; private set; }

    [GeneratedRegex("VEN_([0-9A-F]{4})&DEV_([0-9A-F]{4})")]
    private static partial Regex PciName { get; }

    /// <summary>On the thread that has just opened a window.</summary>
    internal static void Identify()
    {
        var ask = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        name = Ask(Renderer);
        vendor = Ask(Vendor);
        version = Ask(Version);
        AskMemory();
        if (OperatingSystem.IsWindows())
            AskWindows();
        else if (OperatingSystem.IsLinux())
            AskX11();

        string Ask(uint what) => Marshal.PtrToStringUTF8(ask(what)) ?? "";
    }

    // A driver that doesn't know the question leaves the answer alone, and notes an error, which is taken back.
    private static void AskMemory()
    {
        const uint DedicatedKilobytes = 0x9047;
        var size = 0;
        ((delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv"))(DedicatedKilobytes, &size);
        ((delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetError"))();
        memory = size >> 10;
    }

    private static void AskX11()
    {
        const int VendorId = 0x8183,
            DeviceId = 0x8184,
            Megabytes = 0x8187;
        // Other ways to the card make up an answer for every name that they are asked for.
        if (SDL_GetCurrentVideoDriver() != "x11" || SDL_EGL_GetCurrentDisplay() != 0)
            return;
        var display = ((delegate* unmanaged<nint>)SDL_GL_GetProcAddress("glXGetCurrentDisplay"))();
        var extensions = (delegate* unmanaged<nint, int, nint>)SDL_GL_GetProcAddress("glXQueryExtensionsString");
        if (Marshal.PtrToStringUTF8(extensions(display, 0))?.Contains("GLX_MESA_query_renderer") != true)
            return;
        var query = SDL_GL_GetProcAddress("glXQueryCurrentRendererIntegerMESA");
        if (query != 0)
        {
            vendorId = Ask(VendorId);
            id = Ask(DeviceId);
            memory = Ask(Megabytes);
        }

        // Where the processor draws, the ids are -1.
        int Ask(int what)
        {
            var answer = 0;
            ((delegate* unmanaged<int, int*, int>)query)(what, &answer);
            return Math.Max(answer, 0);
        }
    }

    // Of several cards, the one whose name the driver has given; else the first.
    private static void AskWindows()
    {
        var card = new DisplayDevice { size = sizeof(DisplayDevice) };
        for (var index = 0u; EnumDisplayDevicesW(null, index, &card, 0) != 0; index++)
            if (PciName.Match(new string(card.id)) is { Success: true } found && (id == 0 || name.Contains(new string(card.description))))
                (vendorId, id) = (Number(found.Groups[1]), Number(found.Groups[2]));

        static int Number(Group digits) => int.Parse(digits.ValueSpan, NumberStyles.HexNumber);
    }

    [LibraryImport("user32.dll")]
    private static partial int EnumDisplayDevicesW(char* device, uint index, void* found, uint flags);

    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    private struct DisplayDevice
    {
        public int size;
        public fixed char name[32];
        public fixed char description[128];
        public uint state;
        public fixed char id[128];
        public fixed char key[128];
    }
}
