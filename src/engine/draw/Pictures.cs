using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pictures as files.</summary>
internal static class Pictures
{
    /// <summary>PNG, JPEG or WebP as premultiplied RGBA. Any thread may do this.</summary>
    public static SKBitmap Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null) throw new InvalidDataException("these bytes are no picture: PNG, JPEG and WebP are known");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        return SKBitmap.Decode(codec, info) ?? throw new InvalidDataException("the picture is damaged");
    }

    /// <summary>Opaque RGBA pixels, rows from the bottom, as a PNG file.</summary>
    public static byte[] ToPng(ReadOnlySpan<byte> pixels, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++) pixels.Slice((height - 1 - y) * width * 4, width * 4).CopyTo(rows[(y * width * 4)..]);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
