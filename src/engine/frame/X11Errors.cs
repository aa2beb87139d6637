using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Holm.Engine;

/// <summary>
/// Under X11 the window manager may take a window's frame away just while its place is asked for. The library would end the program for any
/// such question that comes too late.
/// </summary>
internal static unsafe partial class X11Errors
{
    public static void Survive()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11")
            XSetErrorHandler(&Note);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, ErrorEvent* error)
    {
        EngineLog.Warning($"X11 refused request {error->request}.{error->part} with error {error->code}");
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);

    // The library's own structure.
    [StructLayout(LayoutKind.Sequential)]
    private struct ErrorEvent
    {
        public int type;
        public nint display,
            resource,
            serial;
        public byte code,
            request,
            part;
    }
}
