namespace Holm.Engine;

/// <summary>A window without a screen. Tests set what the operating system would tell.</summary>
public sealed class SilentWindow(int width = 750, int height = 1334) : IWindow
{
    public Vector2 size { get; private set; } = new(width, height);
    public bool closeRequested { get; set; }
    public bool isFocused { get; set; } = true;
    public bool isMinimized { get; set; }
    public string clipboard { get; set; } = "";

    public void Resize(int width, int height) => size = new Vector2(width, height);
    public void Poll(InputQueue input) { }
    public void Draw() { }
    public byte[] Capture() => [];
    public void Dispose() { }
}
