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

    void Resize(int width, int height);

    /// <summary>Hands keys, pointers and typed text over to the queue, once before each frame.</summary>
    void Poll(InputQueue input);

    /// <summary>Lets every camera draw and shows the picture.</summary>
    void Draw();

    /// <summary>Lets time pass until the next frame; a real window goes on listening to the player.</summary>
    void Rest(TimeSpan time) => Thread.Sleep(time);

    /// <summary>The picture shown last, as a PNG file.</summary>
    byte[] Capture();
}
