using System.Runtime.InteropServices;
using Holm.Core;
using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pixels on the graphics card, or only their size where there is none.</summary>
public sealed unsafe class Texture : EngineObject
{
    private const int EnoughAtOnce = 1 << 21;

    private static (int frame, int pixels) s_sent;

    private uint m_id;
    private bool m_smallerOnesDue;
    private bool m_repeats;

    // What waits for a card that comes late.
    private List<Action>? m_due;

    // All pixels where parts are gathered, and the rows that the card hasn't seen yet.
    private byte[]? m_gathered;
    private (int from, int to) m_newRows;

    // A picture of the content keeps its file, and has pixels only from the time that it is drawn.
    private LongFile? m_file,
        m_half;
    private Task<PictureLevels>? m_decoding;
    private bool m_isHalved;
    private int m_picture;

    // Its pixels were made ahead, and haven't been drawn yet.
    private bool m_isAwaited;

    public Texture(int width, int height) => (this.width, this.height) = (width, height);

    public int width { get; }
    public int height { get; }

    /// <summary>Whether it starts anew beyond its edges, for lines and moving patterns, in place of going on with its last pixels.</summary>
    public bool repeats
    {
        get => m_repeats;
        set
        {
            if (m_repeats == value)
                return;
            m_repeats = value;
            if (m_id != 0)
                SetFilters();
        }
    }

    /// <summary>Whether it has nothing but white, more or less clear: then a pixel is a single byte.</summary>
    public bool isWhite { get; init; }

    /// <summary>Whether what is written waits until it is drawn, and reaches the card at once: a driver takes far longer for many small parts.</summary>
    public bool gathers { get; init; }

    /// <summary>Whether it may be drawn smaller than it is: then smaller versions are kept too, so that it stays clean.</summary>
    public bool shrinks { get; init; }

    // In units. The content's pictures have two pixels for each.
    private const int DesignWidth = 750,
        DesignHeight = 1334;

    /// <summary>Whether nobody would see its finest pixels, because the window is no larger than the design. A wide one stretches scenes, but no sprites.</summary>
    private bool IsTooFine =>
        Screen.height <= DesignHeight
        && (
            name.StartsWith(ContentNames.Atlas, StringComparison.Ordinal)
            || name.StartsWith(ContentNames.Pictures, StringComparison.Ordinal) && Screen.width <= DesignWidth
        );

    /// <summary>Whether its pixels are of another size than the window wants by now.</summary>
    internal bool IsUnfit => m_id != 0 && m_file != null && m_isHalved != IsTooFine;

    /// <summary>Decodes PNG, JPEG or WebP.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file)
    {
        if (Graphics.isCardLate)
            return OfFile("", new LongFile(file.ToArray()));
        using var picture = Pictures.Decode(file);
        return Of(picture);
    }

    /// <summary>The same for bytes that may be anything: null when they are no picture, or one so large that a small file would fill the memory.</summary>
    public static Texture? TryDecode(byte[] file, int mostSide = 4096)
    {
        try
        {
            var size = Pictures.Measure(file);
            return Math.Max(size.Width, size.Height) > mostSide ? null : Decode(file);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private int PixelSize => isWhite ? 1 : 4;

    /// <summary>Replaces a part; rows from the top. A pixel is RGBA, premultiplied, or how opaque it is where all are white.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (x < 0 || y < 0 || x + width > this.width || y + height > this.height || pixels.Length != width * height * PixelSize)
            throw new ArgumentException(
                $"{pixels.Length} bytes for {width} x {height} pixels at {x}, {y} don't fit a texture of {this.width} x {this.height}"
            );
        Changes++;
        if (gathers)
            Gather(x, y, width, height, pixels);
        else if (Graphics.isCardLate)
            UploadLater(x, y, width, height, pixels.ToArray());
        else if (Graphics.hasCard)
            Upload(x, y, width, height, pixels);
    }

    /// <summary>Grows when any texture looks different from now on.</summary>
    internal static int Changes { get; private set; }

    /// <summary>Its number on the graphics card; 0 while it has no pixels there.</summary>
    internal uint CardId => m_id;

    internal static Texture OfFile(string name, LongFile file, LongFile? half = null)
    {
        var size = Pictures.Measure(file);
        return new Texture(size.Width, size.Height)
        {
            name = name,
            shrinks = true,
            m_file = file,
            m_half = half,
        };
    }

    internal bool IsOf(LongFile file) => m_file?.Length == file.Length && m_file.ReadAll().AsSpan().SequenceEqual(file.ReadAll());

    /// <summary>Whether its first pixels are being decoded, which begins here at the latest.</summary>
    internal bool IsComing()
    {
        DecodeInBackground();
        return m_decoding != null && m_id == 0;
    }

    /// <summary>Has the pixels ready before the first frame that shows them, if there is time.</summary>
    public void DecodeInBackground()
    {
        if (Graphics.hasCard && !Graphics.isCardLate)
            DecodeAhead();
    }

    /// <summary>The same while the window with its card still opens.</summary>
    internal void DecodeAhead()
    {
        if (m_id != 0 && !IsUnfit || m_decoding != null || m_file is not { } file)
            return;
        var decode = Decoder(file);
        m_decoding = Task.Run(decode);
        m_decoding.ContinueWith(done => MainThread.Post(() => Receive(done)));
    }

    /// <summary>Hands the card what was decoded, or leaves that to the next frame when this one has handed over enough.</summary>
    private void Receive(Task done)
    {
        if (m_decoding != done || IsDestroyed || !Graphics.hasCard)
            return;
        if (s_sent.frame != Time.frameCount)
            s_sent = (Time.frameCount, 0);
        if (s_sent.pixels >= EnoughAtOnce)
        {
            MainThread.Post(() => Receive(done));
            return;
        }
        _ = Handle;
        m_isAwaited = true;
        s_sent.pixels += m_isHalved ? width * height / 4 : width * height;
    }

    internal void DropPixelsUnlessShown()
    {
        if (m_file != null && m_picture < Graphics.PictureCount && !m_isAwaited)
            DropPixels();
    }

    internal static void FreeOnCard(uint id)
    {
        if (id != 0 && Graphics.hasCard)
            Gl.FreeTexture(id);
    }

    internal static Texture Of(SKBitmap picture)
    {
        var texture = new Texture(picture.Width, picture.Height) { shrinks = true };
        texture.Write(0, 0, picture.Width, picture.Height, picture.GetPixelSpan());
        return texture;
    }

    /// <summary>Fills it with the picture drawn so far. Its rows then run from the bottom.</summary>
    internal void CopyFromPicture()
    {
        Create();
        Gl.BindTexture(m_id);
        Gl.CopyToTexture(width, height);
        Changes++;
    }

    /// <summary>Its number on the graphics card, ready to be drawn.</summary>
    internal uint Handle
    {
        get
        {
            // Until others are decoded, those that are there will do.
            if (IsUnfit && m_decoding is not { IsCompleted: false })
                DropPixels();
            Create();
            m_due?.ForEach(static upload => upload());
            m_due = null;
            UploadNewRows();
            (m_picture, m_isAwaited) = (Graphics.PictureCount, false);
            if (!m_smallerOnesDue)
                return m_id;
            m_smallerOnesDue = false;
            Gl.BindTexture(m_id);
            Gl.MakeSmallerVersions();
            return m_id;
        }
    }

    private protected override void OnDestroyRequested()
    {
        base.OnDestroyRequested();
        DropPixels();
    }

    private Func<PictureLevels> Decoder(LongFile file) =>
        !IsTooFine ? () => new PictureLevels(file, width, height)
        : m_half is { } half ? () => new PictureLevels(half, width / 2, height / 2)
        : () => new PictureLevels(file, width, height, isHalved: true);

    private void DropPixels()
    {
        FreeOnCard(m_id);
        (m_id, m_isHalved) = (0, false);
        Changes++;
    }

    private void UploadLater(int x, int y, int width, int height, byte[] pixels) =>
        (m_due ??= []).Add(() => Upload(x, y, width, height, pixels));

    private void Gather(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (!Graphics.hasCard && !Graphics.isCardLate)
            return;
        m_gathered ??= new byte[this.width * this.height * PixelSize];
        var row = width * PixelSize;
        for (var i = 0; i < height; i++)
            pixels.Slice(i * row, row).CopyTo(m_gathered.AsSpan(((y + i) * this.width + x) * PixelSize));
        m_newRows = m_newRows.to == 0 ? (y, y + height) : (Math.Min(m_newRows.from, y), Math.Max(m_newRows.to, y + height));
    }

    private void UploadNewRows()
    {
        var (from, to) = m_newRows;
        if (to == 0)
            return;
        m_newRows = default;
        var row = width * PixelSize;
        Upload(0, from, width, to - from, m_gathered.AsSpan(from * row, (to - from) * row));
    }

    private void Upload(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        Create();
        Gl.BindTexture(m_id);
        fixed (byte* from = pixels)
            Gl.WritePixels(x, y, width, height, from, isWhite);
        m_smallerOnesDue = shrinks;
    }

    private void Create()
    {
        if (m_id != 0)
            return;
        if (m_file != null && CreateOfFile(m_file))
            return;
        // Blank rather than whatever the card's memory held before.
        var blank = NativeMemory.AllocZeroed((nuint)(width * height), (nuint)PixelSize);
        m_id = Gl.NewTexture();
        SetFilters();
        Gl.SetPixels(0, width, height, blank, isWhite);
        NativeMemory.Free(blank);
    }

    private bool CreateOfFile(LongFile file)
    {
        var begun = Probe.now;
        try
        {
            using var picture = m_decoding is null ? Decoder(file)() : WorkClock.Await(m_decoding);
            Probe.CountWithin(ref begun, m_decoding is null ? $"decoding {name}" : $"waiting for {name}");
            m_isHalved = picture.width != width;
            m_id = Gl.NewTexture();
            // The filters come first: a driver that doesn't expect smaller versions has to move the largest one when they come.
            SetFilters();
            picture.Upload();
            Probe.CountWithin(ref begun, $"sending {name}", isDriver: true);
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            EngineLog.Exception(e, name);
            return false;
        }
        finally
        {
            m_decoding = null;
        }
        return true;
    }

    private void SetFilters()
    {
        Changes++;
        Gl.BindTexture(m_id);
        Gl.SetTexture(Gl.MagFilter, Gl.Linear);
        Gl.SetTexture(Gl.MinFilter, shrinks ? Gl.LinearOfMany : Gl.Linear);
        Gl.SetTexture(Gl.WrapX, repeats ? Gl.Repeat : Gl.ToEdge);
        Gl.SetTexture(Gl.WrapY, repeats ? Gl.Repeat : Gl.ToEdge);
        // Half a step towards the next bigger version: art drawn at half its size stays crisp.
        if (shrinks)
            Gl.SetTexture(Gl.DetailBias, -0.5f);
    }
}
