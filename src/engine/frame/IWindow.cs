namespace Holm.Engine;

/// <summary>The operating system's window as the frame loop sees it. Its silent twin draws nothing and gets its input from tests.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the drawing area in pixels.</summary>
    Vector2 size { get; }
    bool closeRequested { get; }
    bool isFocused { get; }
    bool isMinimized { get; }
    string clipboard { get; set; }

    /// <summary>Whether there is anything to see yet: the first picture opens it.</summary>
    bool isShown => true;

    /// <summary>How often a second the display takes a new picture; 0 where there is none.</summary>
    double refreshRate => 0;

    void Resize(int width, int height);

    /// <summary>
    /// Hands keys, pointers and typed text over to the queue, once before each frame. While the system doesn't return from that, as when
    /// the player moves the window, frames go on by the second argument.
    /// </summary>
    void Poll(InputQueue input, Action frame);

    /// <summary>Lets every camera draw.</summary>
    void Draw();

    /// <summary>Shows what was drawn, for so many refreshes of the display.</summary>
    void Show(int refreshes) { }

    void Rest(TimeSpan time) => Thread.Sleep(time);

    /// <summary>The picture shown last, as a PNG file.</summary>
    byte[] Capture();
}
