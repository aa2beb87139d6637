using System.Runtime.InteropServices;
using Holm.Content.Build;
using SkiaSharp;
using Svg.Skia;

namespace Holm.Content.Art;

/// <summary>Pixels, RGBA, premultiplied.</summary>
public sealed class Raster(int width, int height)
{
    /// <summary>Pixels for each design pixel, in everything that is drawn from the content.</summary>
    public const int Scale = 2;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public uint[] Pixels { get; } = new uint[width * height];

    private SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public static Raster Load(Sources sources, string file) =>
        sources.Read<Raster>(file, file.EndsWith(".svg", StringComparison.Ordinal) ? FromSvg : FromPicture);

    public byte[] ToPng()
    {
        var pixels = GCHandle.Alloc(Pixels, GCHandleType.Pinned);
        try
        {
            using var pixmap = new SKPixmap(Info, pixels.AddrOfPinnedObject());
            using var png = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 4))!;
            return png.ToArray();
        }
        finally
        {
            pixels.Free();
        }
    }

    private static Raster FromSvg(byte[] bytes)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(bytes);
        var picture = svg.Load(stream) ?? throw new InvalidDataException("not a drawing");
        var size = picture.CullRect;
        return Draw(
            (int)MathF.Ceiling(size.Width * Scale),
            (int)MathF.Ceiling(size.Height * Scale),
            canvas =>
            {
                canvas.Scale(Scale);
                canvas.DrawPicture(picture);
            }
        );
    }

    public static Raster FromPicture(byte[] bytes)
    {
        using var image = SKImage.FromEncodedData(bytes) ?? throw new InvalidDataException("not a picture");
        return Draw(image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default));
    }

    private static Raster Draw(int width, int height, Action<SKCanvas> draw)
    {
        var raster = new Raster(width, height);
        var pixels = GCHandle.Alloc(raster.Pixels, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(raster.Info, pixels.AddrOfPinnedObject(), width * 4);
            draw(surface.Canvas);
            surface.Flush();
        }
        finally
        {
            pixels.Free();
        }
        return raster;
    }
}
