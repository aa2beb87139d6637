using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>One corner of anything drawn, as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector2 uv, Color32 color)
{
    public Vector3 position = position;

    /// <summary>Place in the texture from 0 to 1, counted from the top left.</summary>
    public Vector2 uv = uv;
    public Color32 color = color;

    /// <summary>Laid over the picture as far as its opacity says.</summary>
    public Color32 overlay;

    /// <summary>From 0 to 255: how grey, how much light is added in place of covering, whether the texture is left out, and how bright.</summary>
    internal Color32 effects;

    /// <summary>Free for shaders that need more.</summary>
    public Vector2 uv1,
        uv2;
}
