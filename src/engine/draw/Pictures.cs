using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pictures as files.</summary>
public static class Pictures
{
    /// <summary>Opaque RGBA pixels, rows from the bottom, as a PNG file.</summary>
    internal static byte[] ToPng(ReadOnlySpan<byte> pixels, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++) pixels.Slice((height - 1 - y) * width * 4, width * 4).CopyTo(rows[(y * width * 4)..]);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
