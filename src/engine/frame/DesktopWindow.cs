/*
 * Opens an OpenGL window through SDL and carries it through each frame. Poll gathers the system's
 * events, passing those that aren't about the window on to the input and updating the screen size;
 * Draw then renders if there is something new or the old picture was lost, and Show swaps the
 * buffers only if Draw did render. While the system holds up Poll during a resize, Watch runs the
 * frame it was given from inside SDL's event pump. Sizes are in pixels, and Measure refreshes them
 * with the density and refresh rate.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>The real window, drawn with OpenGL.</summary>
public sealed unsafe class DesktopWindow : IWindow
{
    private readonly GlWindow m_window;
    private readonly Painter m_painter;
    private readonly WindowInput m_input = new();
    private readonly SystemPointer m_pointer = new();
    private readonly WindowPlace m_place;
    /// <summary>
    /// Lets the native event watch find this object. It also keeps the object from being collected
    /// until Dispose frees it.
    /// </summary>
    private readonly GCHandle m_self;
    private readonly PosixSignalRegistration m_end;
    /// <summary>
    /// Set only while Poll pumps events, so Watch can run a frame at no other time.
    /// </summary>
    private Action? m_frame;
    private int m_interval;
    /// <summary>
    /// Volatile because the signal handler sets it on another thread than the one that reads it. It
    /// is never set back.
    /// </summary>
    private volatile bool m_isEnding;
    /// <summary>
    /// The first collects the moves of one Poll, so that the place is followed once after the last
    /// event; the second remembers what KeepAwake last asked for.
    /// </summary>
    private bool m_isMoved,
        m_isAwake;

    // Whether the system has lost what was shown, and whether there is something new to show.
    private bool m_isLost = true,
        m_isDrawn;

    /// <summary>Opens as large as the monitor allows, in the shape of the given size. The icon is a PNG file.</summary>
    public DesktopWindow(string title, int width, int height, byte[]? icon = null)
    {
        SetHabits(title);
        // Decoded on another thread while the window opens; the result is awaited only when the
        // icon is set.
        var picture = icon is null ? null : Task.Run(() => Pictures.Decode(icon));
        m_window =
            GlWindow.Open(title, width, height, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY)
            ?? throw new InvalidOperationException(
                $"no window could be opened: is there a display, and does it speak OpenGL? {SDL_GetError()}"
            );
        SDL_StopTextInput(Handle);
        X11Buttons.HearOnce();
        X11Errors.Survive();
        if (picture is not null)
            SetIcon(picture.GetAwaiter().GetResult());
        m_place = new WindowPlace(Handle);
        m_place.Restore(new Vector2(width, height));
        // The first pictures are made for that size.
        SDL_SyncWindow(Handle);
        m_painter = new Painter();
        Measure();
        // The handle has to exist before the watch is added, because SDL hands it back with every
        // event.
        m_self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(m_self));
        // As the system ends programs when the player logs out.
        m_end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => signal.Cancel = m_isEnding = true);
    }

    public Vector2 size => m_input.size;
    public bool closeRequested => m_isEnding;
    public bool isFocused => Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
    public bool isMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    public bool isShown { get; private set; }
    /// <summary>
    /// Refreshes a second of the display that the window is on; 0 when SDL can't tell its mode.
    /// </summary>
    public double refreshRate { get; private set; }

    public string clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    private SDL_Window* Handle => m_window.handle;

    /// <summary>
    /// Takes pixels, but SDL counts in window units: at a density of 2, a width of 1500 becomes
    /// 750. The new size is known here only once the resize event has led to Measure.
    /// </summary>
    public void Resize(int width, int height) =>
        SDL_SetWindowSize(Handle, (int)MathF.Round(width / m_input.density), (int)MathF.Round(height / m_input.density));

    public void Poll(InputQueue input, Action frame)
    {
        m_frame = frame;
        SDL_PumpEvents();
        m_frame = null;
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Take(happened, input);
        if (m_isMoved)
            m_place.Follow();
        m_isMoved = false;
        if (SingleInstance.isCalled)
            ComeForward();
        KeepAwake(Application.keepsScreenAwake && !isMinimized);
        Screen.Resize(size);
    }

    public void Draw()
    {
        m_isDrawn = Graphics.DrawNext(m_painter, m_isLost);
        // Stays set until a picture has really been drawn, so a loss isn't forgotten in a frame
        // that draws nothing.
        m_isLost &= !m_isDrawn;
        if (m_isDrawn)
            Gl.Flush();
        // As early as can be after a press on a field: what is typed before is no text to the system.
        m_input.FollowCaret(Handle);
        m_pointer.Show(Hover.shape);
    }

    public void Show(int refreshes)
    {
        // After a swap the back buffer's content is undefined, so swapping again without drawing
        // could show garbage.
        if (!m_isDrawn)
            return;
        // Not every driver counts further than one.
        if (m_interval != refreshes && !SDL_GL_SetSwapInterval(refreshes))
            SDL_GL_SetSwapInterval(1);
        // Keeps what was asked for, even if the driver refused it and got 1 instead; otherwise the
        // refused value would be tried again at each swap.
        m_interval = refreshes;
        SDL_GL_SwapWindow(Handle);
        // The window is shown only after the first swap, so it doesn't appear before it has a
        // picture.
        if (!isShown)
            SDL_ShowWindow(Handle);
        isShown = true;
    }

    public void Rest(TimeSpan time) => SDL_DelayNS((ulong)time.TotalNanoseconds);

    // What was shown is gone once the buffers were swapped, so it is drawn again.
    public byte[] Capture()
    {
        m_isLost = true;
        return Capture(m_painter);
    }

    internal static byte[] Capture(Painter painter)
    {
        Graphics.DrawCameras(painter);
        var (width, height) = (Screen.width, Screen.height);
        var pixels = new byte[width * height * 4];
        Gl.ReadPixels(width, height, pixels);
        return Pictures.ToPng(pixels, width, height);
    }

    public void Dispose()
    {
        // The watch goes before its handle is freed, or a late event would look up a dead handle.
        // The window goes last, since the place is still read from it and the painter is disposed
        // while it exists.
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(m_self));
        m_self.Free();
        m_end.Dispose();
        m_place.Follow();
        m_painter.Dispose();
        m_pointer.Dispose();
        m_window.Dispose();
    }

    private static void SetHabits(string title)
    {
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        // The runtime listens to them.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        // SDL keeps the screen on by default. With this it may go dark, which matches m_isAwake
        // starting as false.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // A finger or a pen that also came as a mouse would press twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        // The click that brings the window to the front counts.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_MAC_SCROLL_MOMENTUM, "1");
        // Windows would only have its button blink.
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1");
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "french_numbers,latin_letters,hide_numpad");
        // Fields show the half-typed word themselves.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
    }

    /// <summary>Draws on while the system holds up the loop, which is in the middle of asking it for events.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint self, SDL_Event* happened)
    {
        const int WhileResized = 1;
        if (happened->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || happened->window.data1 != WhileResized)
            return true;
        var window = (DesktopWindow)GCHandle.FromIntPtr(self).Target!;
        if (window.m_frame is not { } frame)
            return true;
        // The resize events are still queued and reach Take only after the pump, so the new size
        // has to be measured here.
        window.Measure();
        window.m_isLost = true;
        Screen.Resize(window.size);
        // An exception must not leave a method that native code called: it would end the program.
        try
        {
            frame();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "a frame while the window is moved");
        }
        return true;
    }

    private void Take(in SDL_Event happened, InputQueue input)
    {
        // Any window event counts, even a change of focus; the cost is one picture drawn again.
        m_isLost |= happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                m_isEnding = true;
                break;
            // These keys end here and never reach the input; all other presses fall through to the
            // default case.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(happened.key):
                m_place.ToggleFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN:
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                m_isMoved = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                Measure();
                m_isMoved = true;
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                Speaker.FindDevice();
                break;
            default:
                m_input.Take(happened, input);
                break;
        }
    }

    /// <summary>
    /// Repeats are left out, or holding the key would switch back and forth.
    /// </summary>
    private static bool IsForFullScreen(in SDL_KeyboardEvent key) =>
        !key.repeat && (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    private void Measure()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        (m_input.size, m_input.density) = (new Vector2(width, height), SDL_GetWindowPixelDensity(Handle));
        // SDL returns 0 when it fails, which becomes 1 here.
        Screen.density = Math.Max(SDL_GetWindowDisplayScale(Handle), 1);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        refreshRate = mode is null ? 0 : mode->refresh_rate;
    }

    /// <summary>Not every desktop lets a window do that by itself, and then the start that calls gets no answer.</summary>
    private void ComeForward()
    {
        // Cleared first, so that a call arriving during the steps below is kept for the next Poll.
        SingleInstance.isCalled = false;
        if (isFocused)
            SingleInstance.Answer();
        if (isMinimized)
            SDL_RestoreWindow(Handle);
        if (isShown)
            SDL_RaiseWindow(Handle);
    }

    private void KeepAwake(bool wanted)
    {
        // Poll asks every time, but SDL is called only when the wish changes.
        if (m_isAwake == wanted)
            return;
        m_isAwake = wanted;
        _ = wanted ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    private bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(Handle) & flag) != 0;

    private void SetIcon(SKBitmap picture)
    {
        // The surface borrows the bitmap's pixels without copying them, so the bitmap is disposed
        // last. SDL makes its own copy for the icon, so both can go right after.
        var icon = SDL_CreateSurfaceFrom(
            picture.Width,
            picture.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            picture.GetPixels(),
            picture.RowBytes
        );
        SDL_SetWindowIcon(Handle, icon);
        SDL_DestroySurface(icon);
        picture.Dispose();
    }
}
