using SkiaSharp;

namespace Holm.Engine;

/// <summary>The pictures of some tours, small and side by side, each with its name.</summary>
internal static class ContactSheet
{
    /// <summary>The sheet on which pictures of one tour stand beside their designs.</summary>
    public const string Pairs = "beside.png";

    private const int Columns = 6,
        Rows = 2;
    private const int Width = 324,
        Height = 576,
        Caption = 24,
        Gap = 6;

    /// <summary>Writes sheet.png into a folder, and sheet-2.png and so on when they don't fit on one. Tells the files.</summary>
    public static List<string> Make(string folder, string[] tours)
    {
        if (!Directory.Exists(folder))
            return [];
        Array.ForEach(Directory.GetFiles(folder, "sheet*.png"), File.Delete);
        var pictures = tours.Where(Directory.Exists).SelectMany(static tour => Directory.GetFiles(tour, "*.png").Order());
        var sheets = pictures.Where(static file => Path.GetFileName(file) != Pairs).Chunk(Columns * Rows).ToList();
        var files = sheets.Select((_, i) => Path.Combine(folder, i == 0 ? "sheet.png" : $"sheet-{i + 1}.png")).ToList();
        Parallel.For(0, sheets.Count, i => File.WriteAllBytes(files[i], Draw(sheets[i])));
        return files;
    }

    public static byte[] Draw(string[] files)
    {
        var (columns, rows) = (Math.Min(files.Length, Columns), (files.Length + Columns - 1) / Columns);
        using var sheet = new SKBitmap(Gap + columns * (Width + Gap), rows * (Caption + Height) + Gap, isOpaque: true);
        using var canvas = new SKCanvas(sheet);
        using var face = FindFace();
        using var font = new SKFont(face, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(new SKColor(0x22, 0x26, 0x30));
        for (var i = 0; i < files.Length; i++)
        {
            var (x, y) = (Gap + i % Columns * (Width + Gap), i / Columns * (Caption + Height) + Caption);
            using var picture = SKImage.FromEncodedData(files[i]);
            var scale = Math.Min((float)Width / picture.Width, (float)Height / picture.Height);
            var place = SKRect.Create(x, y, picture.Width * scale, picture.Height * scale);
            canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
            var name = $"{Path.GetFileName(Path.GetDirectoryName(files[i]))} / {Path.GetFileNameWithoutExtension(files[i])}";
            canvas.DrawText(name, x, y - 6, SKTextAlign.Left, font, ink);
        }
        return Pictures.ToPng(sheet);
    }

    // The smallest of the game's own fonts is the one with Latin letters only.
    private static SKTypeface FindFace() =>
        Directory.Exists("content")
        && Directory.EnumerateFiles("content", "*.?tf", SearchOption.AllDirectories).MinBy(static file => new FileInfo(file).Length)
            is { } font
            ? SKTypeface.FromFile(font)
            : SKTypeface.CreateDefault();
}
