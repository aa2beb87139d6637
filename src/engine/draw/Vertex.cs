using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>One corner of anything drawn, as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector2 uv, Color32 color)
{
    public Vector3 position = position;
    public Vector2 uv = uv;
    public Color32 color = color;
}
