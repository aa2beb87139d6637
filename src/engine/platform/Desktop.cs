using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>Where a window has room. Rectangles are in the desktop's pixels, from the upper left.</summary>
internal static unsafe partial class Desktop
{
    // The system draws these around a window, and tells their size only once it is shown.
    private const int TitleBar = 40,
        Edge = 8;

    // Where the system isn't asked: a menu bar above and a dock below.
    private const int UsualTop = 32,
        UsualBottom = 80;

    /// <summary>The largest window of a shape that fits an area with its frame, in the middle of it.</summary>
    public static Rect Fit(Vector2 shape, Rect area)
    {
        var room = new Rect(area.x + Edge, area.y + TitleBar, area.width - 2 * Edge, area.height - TitleBar - Edge);
        var scale = Math.Min(room.width / shape.x, room.height / shape.y);
        var (width, height) = (MathF.Round(shape.x * scale), MathF.Round(shape.y * scale));
        return new Rect(MathF.Floor(room.center.x - width / 2), MathF.Floor(room.center.y - height / 2), width, height);
    }

    /// <summary>What panels and docks leave of a monitor.</summary>
    public static Rect WorkAreaOf(Rect monitor)
    {
        var told =
            OperatingSystem.IsWindows() ? AskWindows()
            : OperatingSystem.IsLinux() ? AskX11()
            : null;
        if (told?.Intersect(monitor) is { } area && area.width > monitor.width / 2 && area.height > monitor.height / 2)
            return area;
        return monitor with { y = monitor.y + UsualTop, height = monitor.height - UsualTop - UsualBottom };
    }

    private static Rect? AskWindows()
    {
        const uint GetWorkArea = 0x30;
        var edges = stackalloc int[4];
        return SystemParametersInfoW(GetWorkArea, 0, edges, 0) != 0
            ? new Rect(edges[0], edges[1], edges[2] - edges[0], edges[3] - edges[1])
            : null;
    }

    private static Rect? AskX11()
    {
        const nint Cardinal = 6;
        var display = XOpenDisplay(0);
        if (display == 0)
            return null;
        var name = XInternAtom(display, "_NET_WORKAREA", 0);
        var error = XGetWindowProperty(
            display,
            XDefaultRootWindow(display),
            name,
            0,
            4,
            0,
            Cardinal,
            out _,
            out _,
            out var count,
            out _,
            out var numbers
        );
        Rect? area = error == 0 && count == 4 ? new Rect(numbers[0], numbers[1], numbers[2], numbers[3]) : null;
        if (error == 0 && numbers != null)
            XFree(numbers);
        XCloseDisplay(display);
        return area;
    }

    [LibraryImport("user32.dll")]
    private static partial int SystemParametersInfoW(uint action, uint parameter, int* value, uint flags);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial void XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfThere);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(
        nint display,
        nint window,
        nint property,
        nint first,
        nint most,
        int delete,
        nint wantedType,
        out nint type,
        out int format,
        out nint count,
        out nint left,
        out nint* values
    );

    [LibraryImport("libX11.so.6")]
    private static partial void XFree(void* memory);
}
