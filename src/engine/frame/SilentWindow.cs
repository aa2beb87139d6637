/*
 * Serves as an in-memory IWindow: its properties hold whatever was last set, drawing gets no
 * painter, and a capture is empty.
 */
namespace Holm.Engine;

/// <summary>A window without a screen. Tests set what the operating system would tell.</summary>
public sealed class SilentWindow(int width = 750, int height = 1334) : IWindow
{
    private Vector2 m_size = new(width, height);

    public Vector2 size => m_size;
    public bool closeRequested { get; set; }
    public bool isFocused { get; set; } = true;
    public bool isMinimized { get; set; }
    public string clipboard { get; set; } = "";

    /// <summary>
    /// Only the stored size changes here; Screen learns of it at the next Poll.
    /// </summary>
    public void Resize(int width, int height) => m_size = new Vector2(width, height);

    public void Poll(InputQueue input, Action frame) => Screen.Resize(m_size);

    public void Draw() => Graphics.DrawCameras(null);

    public byte[] Capture() => [];

    public void Dispose() { }
}
