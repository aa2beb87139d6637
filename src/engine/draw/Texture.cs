namespace Holm.Engine;

/// <summary>Pixels on the graphics card, or only their size where there is none.</summary>
public sealed class Texture : EngineObject
{
    public Texture(int width, int height) => (this.width, this.height) = (width, height);

    public int width { get; }
    public int height { get; }

    /// <summary>Decodes PNG, JPEG or WebP.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file) => throw new NotImplementedException();

    /// <summary>Replaces a part; RGBA, premultiplied, rows from the top.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> rgba) => throw new NotImplementedException();
}

/// <summary>A named part of a texture with its natural size in design pixels and the borders that stay whole when it is stretched.</summary>
public sealed class Sprite : EngineObject
{
    public required Texture texture { get; init; }

    /// <summary>Lower left and upper right corner in texture coordinates from 0 to 1, counted from the top left as Vertex.uv does.</summary>
    public required Rect uv { get; init; }
    public required Vector2 size { get; init; }

    /// <summary>Left, bottom, right, top.</summary>
    public (float left, float bottom, float right, float top) border { get; init; }
    public Vector2 pivot { get; init; } = new(0.5f, 0.5f);
}
