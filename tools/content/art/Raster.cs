using System.Runtime.InteropServices;
using System.Text;
using System.Xml.Linq;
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

    /// <param name="size">To fill, in design pixels; null: as large as the file has it.</param>
    public static Raster Load(Sources sources, string file, float[]? size = null) =>
        file.EndsWith(".svg", StringComparison.Ordinal)
            ? FromSvg(Drawing.LoadPainted(sources, file), size)
            : sources.Read(file, bytes => FromPicture(bytes, size));

    /// <summary>For what is drawn in parts and at any size. Other filters save little, and take longer to decode.</summary>
    public byte[] ToPng() => Encode(static pixels => pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 9)));

    /// <summary>For large scenes: a third of the size, and at this quality nobody sees a difference.</summary>
    public byte[] ToWebp() => Encode(static pixels => pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 80)));

    /// <summary>Each pixel is the mean of four.</summary>
    public unsafe Raster Halved()
    {
        var half = new Raster(Width / 2, Height / 2);
        fixed (
            uint* from = Pixels,
                to = half.Pixels
        )
        {
            using var picture = new SKPixmap(Info, (nint)from);
            using var smaller = new SKPixmap(half.Info, (nint)to);
            picture.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
        }
        return half;
    }

    private unsafe byte[] Encode(Func<SKPixmap, SKData?> encode)
    {
        fixed (uint* pixels = Pixels)
        {
            using var pixmap = new SKPixmap(Info, (nint)pixels);
            using var file = encode(pixmap)!;
            return file.ToArray();
        }
    }

    public static Raster FromSvg(XElement drawing, float[]? wanted = null)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(drawing.ToString(SaveOptions.DisableFormatting)));
        var picture = svg.Load(stream) ?? throw new InvalidDataException("not a drawing");
        var size = picture.CullRect.Size;
        return Draw(new SKSize(size.Width * Scale, size.Height * Scale), wanted, Scale, canvas => canvas.DrawPicture(picture));
    }

    public static Raster FromPicture(byte[] bytes) => FromPicture(bytes, null);

    private static Raster FromPicture(byte[] bytes, float[]? wanted)
    {
        using var image = SKImage.FromEncodedData(bytes) ?? throw new InvalidDataException("not a picture");
        var smooth = wanted == null ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        return Draw(image.Info.Size, wanted, 1, canvas => canvas.DrawImage(image, 0, 0, smooth));
    }

    /// <summary>Draws at its own size in pixels, or in the middle of the wanted one, as large as fits.</summary>
    private static Raster Draw(SKSize own, float[]? wanted, float scale, Action<SKCanvas> draw)
    {
        if (wanted == null)
            return Draw((int)MathF.Ceiling(own.Width), (int)MathF.Ceiling(own.Height), canvas => Scaled(canvas, scale));
        var (width, height) = (wanted[0] * Scale, wanted[1] * Scale);
        var fit = Math.Min(width / own.Width, height / own.Height);
        return Draw(
            (int)width,
            (int)height,
            canvas =>
            {
                canvas.Translate((width - own.Width * fit) / 2, (height - own.Height * fit) / 2);
                Scaled(canvas, scale * fit);
            }
        );

        void Scaled(SKCanvas canvas, float by)
        {
            canvas.Scale(by);
            draw(canvas);
        }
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
