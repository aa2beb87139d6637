using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Holm.Engine;

/// <summary>
/// Under X11 each press of a button is heard twice: from the mouse, and from the pointer that it moves. A window manager that looks at clicks
/// first holds back the second one, and if the button is up again by then, it would count as another click. So only the pointer's is let through.
/// </summary>
internal static unsafe class X11Buttons
{
    private const int Generic = 35,
        Press = 4,
        Release = 5;

    // Turns of a wheel come as buttons as well, and from the mouse alone.
    private const int FirstOfWheel = 4,
        LastOfWheel = 7;

    public static void HearOnce()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11")
            SDL3.SDL_SetX11EventHook(&IsWanted, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint self, nint happened)
    {
        var e = (GenericEvent*)happened;
        if (e->type != Generic || e->kind is not (Press or Release) || e->data is null)
            return true;
        return e->data->device != e->data->source || e->data->button is >= FirstOfWheel and <= LastOfWheel;
    }

    // The library's own structures, as far as they are read here.
    [StructLayout(LayoutKind.Sequential)]
    private struct GenericEvent
    {
        public int type;
        public nint serial;
        public int isSent;
        public nint display;
        public int extension,
            kind;
        public uint cookie;
        public DeviceEvent* data;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct DeviceEvent
    {
        public int type;
        public nint serial;
        public int isSent;
        public nint display;
        public int extension,
            kind;
        public nint time;
        public int device,
            source,
            button;
    }
}
