using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pixels on the graphics card, or only their size where there is none.</summary>
public sealed class Texture : EngineObject
{
    public Texture(int width, int height) => (this.width, this.height) = (width, height);

    public int width { get; }
    public int height { get; }

    /// <summary>Whether it starts anew beyond its edges, for lines and moving patterns, in place of going on with its last pixels.</summary>
    public bool repeats { get; init; }

    /// <summary>Whether it may be drawn smaller than it is: then smaller versions are kept too, so that it stays clean.</summary>
    public bool shrinks { get; init; }

    /// <summary>Decodes PNG, JPEG or WebP.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("these bytes are no picture: PNG, JPEG and WebP are known");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var texture = new Texture(info.Width, info.Height) { shrinks = true };
        using var picture = SKBitmap.Decode(codec, info);
        texture.Write(0, 0, info.Width, info.Height, picture.GetPixelSpan());
        return texture;
    }

    /// <summary>Replaces a part; RGBA, premultiplied, rows from the top.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (x < 0 || y < 0 || x + width > this.width || y + height > this.height || rgba.Length != width * height * 4)
            throw new ArgumentException($"{rgba.Length} bytes for {width} x {height} pixels at {x}, {y} don't fit a texture of {this.width} x {this.height}");
    }
}
