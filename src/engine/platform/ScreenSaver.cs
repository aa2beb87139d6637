/*
 * Tells the system at intervals that someone is active, which restarts its idle wait. PutOff is
 * made for frequent calls: it returns early until the interval has passed, then takes the branch
 * for Windows, macOS or, on other systems, X11. The X11 connection is opened at first need, kept
 * in a field for later calls and closed by Dispose.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>What darkens the screen when nobody has touched the machine for a while.</summary>
internal sealed partial class ScreenSaver : IDisposable
{
    private const string X11 = "libX11.so.6",
        CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    // Well below the shortest wait that systems offer, a minute.
    private static readonly TimeSpan s_interval = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Counts from creation, so a call after 5 seconds does nothing and one after 20 gets through.
    /// </summary>
    private long m_last = Stopwatch.GetTimestamp();
    private nint m_display;
    /// <summary>
    /// Handed back by reference each time, so that later calls renew the same assertion; 0 asks for
    /// a new one.
    /// </summary>
    private uint m_assertion;

    /// <summary>Has its wait begin anew, now and then. Nothing stays behind when the calls stop.</summary>
    public void PutOff()
    {
        if (Stopwatch.GetElapsedTime(m_last) < s_interval)
            return;
        // Set before the attempt, so a display that won't open is tried again only after another
        // interval.
        m_last = Stopwatch.GetTimestamp();
        if (OperatingSystem.IsWindows())
        {
            const uint DisplayRequired = 2;
            // Without the continuous flag this restarts the idle timer once and holds no lasting
            // state.
            SetThreadExecutionState(DisplayRequired);
        }
        else if (OperatingSystem.IsMacOS())
        {
            const uint Utf8 = 0x08000100;
            var reason = CFStringCreateWithCString(0, "A game is running", Utf8);
            IOPMAssertionDeclareUserActivity(reason, 0, ref m_assertion);
            // The string was created here and so is owned here; without the release each round
            // would leak one.
            CFRelease(reason);
        }
        else if (m_display != 0 || (m_display = XOpenDisplay(0)) != 0)
        {
            XResetScreenSaver(m_display);
            // Xlib buffers requests, and nothing else on this connection would send the reset off.
            XFlush(m_display);
        }
    }

    public void Dispose()
    {
        if (m_display != 0)
            XCloseDisplay(m_display);
        // Keeps a second Dispose from closing the same connection again.
        m_display = 0;
    }

    [LibraryImport("kernel32.dll")]
    private static partial void SetThreadExecutionState(uint needs);

    [LibraryImport(CoreFoundation, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);

    [LibraryImport("/System/Library/Frameworks/IOKit.framework/IOKit")]
    private static partial void IOPMAssertionDeclareUserActivity(nint reason, int userType, ref uint id);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X11)]
    private static partial void XResetScreenSaver(nint display);

    [LibraryImport(X11)]
    private static partial void XFlush(nint display);

    [LibraryImport(X11)]
    private static partial void XCloseDisplay(nint display);
}
