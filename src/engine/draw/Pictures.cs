using Holm.Core;
using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pictures as files.</summary>
internal static unsafe class Pictures
{
    /// <summary>PNG, JPEG or WebP as premultiplied RGBA. Any thread may do this.</summary>
    public static SKBitmap Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null)
            throw new InvalidDataException("these bytes are no picture: PNG, JPEG and WebP are known");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        return SKBitmap.Decode(codec, info) ?? throw new InvalidDataException("the picture is damaged");
    }

    /// <summary>
    /// How much two pictures differ where they do so most, as a share of the whole range, and where that is. Fine details don't count:
    /// what is compared is the mean colour of small squares.
    /// </summary>
    public static (float share, Vector2 place) Compare(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        const int Side = 16;
        using var a = Decode(one);
        using var b = Decode(other);
        if (a.Width != b.Width || a.Height != b.Height)
            return (1, default);
        var worst = (share: 0f, place: Vector2.zero);
        for (var y = 0; y + Side <= a.Height; y += Side)
        for (var x = 0; x + Side <= a.Width; x += Side)
        for (var channel = 0; channel < 3; channel++)
        {
            var share = Math.Abs(Mean(a, x, y, channel) - Mean(b, x, y, channel)) / 255;
            if (share > worst.share)
                worst = (share, new Vector2(x + Side / 2, y + Side / 2));
        }
        return worst;

        static float Mean(SKBitmap picture, int left, int top, int channel)
        {
            var pixels = picture.GetPixelSpan();
            var sum = 0;
            for (var y = top; y < top + Side; y++)
            for (var x = left; x < left + Side; x++)
                sum += pixels[(y * picture.Width + x) * 4 + channel];
            return sum / (float)(Side * Side);
        }
    }

    /// <summary>Opaque RGBA pixels, rows from the bottom, as a PNG file.</summary>
    public static byte[] ToPng(ReadOnlySpan<byte> pixels, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++)
            pixels.Slice((height - 1 - y) * width * 4, width * 4).CopyTo(rows[(y * width * 4)..]);
        return ToPng(bitmap);
    }

    /// <summary>Quickly rather than small.</summary>
    public static byte[] ToPng(SKBitmap bitmap)
    {
        using var pixels = bitmap.PeekPixels();
        using var file = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
        return file.ToArray();
    }

    /// <summary>A whole file in the decoder's memory.</summary>
    public static SKData Read(LongFile file)
    {
        var data = SKData.Create(file.Length);
        file.Read(new Span<byte>((void*)data.Data, file.Length), 0);
        return data;
    }

    /// <summary>The size of a picture, for which little of it is read.</summary>
    public static SKSizeI Measure(LongFile file)
    {
        const int Head = 1 << 12;
        // Some formats have their size behind whatever a camera has written.
        return SKBitmap.DecodeBounds(file.ReadPart(0, Head)) is { Width: > 0 } info ? info.Size : Measure(file.ReadAll());
    }

    /// <inheritdoc cref="Measure(LongFile)"/>
    public static SKSizeI Measure(byte[] file) =>
        SKBitmap.DecodeBounds(file) is { Width: > 0 } info
            ? info.Size
            : throw new InvalidDataException("these bytes are no picture: PNG, JPEG and WebP are known");
}
