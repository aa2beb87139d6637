using System.Runtime.InteropServices;
using Holm.Core;
using SkiaSharp;

namespace Holm.Engine;

/// <summary>Pixels on the graphics card, or only their size where there is none.</summary>
public sealed unsafe class Texture : EngineObject
{
    private uint m_id;
    private bool m_smallerOnesDue;
    private bool m_repeats;

    // What waits for a card that comes late.
    private List<Action>? m_due;

    // A picture of the content keeps its file, and has pixels only from the time that it is drawn.
    private byte[]? m_file;
    private Task<PictureLevels>? m_decoding;
    private bool m_isHalved;
    private int m_drawnAt;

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

    /// <summary>Whether it may be drawn smaller than it is: then smaller versions are kept too, so that it stays clean.</summary>
    public bool shrinks { get; init; }

    // The height of the design, in units. Pages of an atlas have two pixels for each.
    private const int DesignHeight = 1334;

    /// <summary>Whether nobody would see its finest pixels: those of a page in a window no larger than the design, or of a scene twice as large as the screen.</summary>
    private bool IsTooFine =>
        name.StartsWith(ContentNames.Atlas, StringComparison.Ordinal) ? Screen.height <= DesignHeight
        : name.StartsWith(ContentNames.Pictures, StringComparison.Ordinal) ? width >= 2 * Screen.width && height >= 2 * Screen.height
        : false;

    /// <summary>Decodes PNG, JPEG or WebP.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file)
    {
        if (Graphics.isCardLate)
            return OfFile("", file.ToArray());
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

    /// <summary>Replaces a part; RGBA, premultiplied, rows from the top.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (x < 0 || y < 0 || x + width > this.width || y + height > this.height || rgba.Length != width * height * 4)
            throw new ArgumentException(
                $"{rgba.Length} bytes for {width} x {height} pixels at {x}, {y} don't fit a texture of {this.width} x {this.height}"
            );
        if (Graphics.isCardLate)
            UploadLater(x, y, width, height, rgba.ToArray());
        else if (Graphics.hasCard)
            Upload(x, y, width, height, rgba);
    }

    /// <summary>Its number on the graphics card; 0 while it has no pixels there.</summary>
    internal uint CardId => m_id;

    internal static Texture OfFile(string name, byte[] file)
    {
        var size = Pictures.Measure(file);
        return new Texture(size.Width, size.Height)
        {
            name = name,
            shrinks = true,
            m_file = file,
        };
    }

    internal bool IsOf(byte[] file) => file.AsSpan().SequenceEqual(m_file);

    /// <summary>Has the pixels ready before the first frame that shows them, if there is time.</summary>
    public void DecodeInBackground()
    {
        if (!Graphics.hasCard || Graphics.isCardLate || m_id != 0 || m_decoding != null || m_file is not { } file)
            return;
        m_decoding = Task.Run(() => new PictureLevels(file, width, height));
        m_decoding.ContinueWith(done =>
            MainThread.Post(() =>
            {
                if (m_decoding != done || !Graphics.hasCard)
                    return;
                _ = Handle;
                m_isAwaited = true;
            })
        );
    }

    internal void DropPixelsUnlessShown()
    {
        if (m_file != null && m_drawnAt < Time.frameCount - 1 && !m_isAwaited)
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
    }

    /// <summary>Its number on the graphics card, ready to be drawn.</summary>
    internal uint Handle
    {
        get
        {
            if (m_isHalved && !IsTooFine)
                DropPixels();
            Create();
            m_due?.ForEach(static upload => upload());
            m_due = null;
            (m_drawnAt, m_isAwaited) = (Time.frameCount, false);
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

    private void DropPixels()
    {
        FreeOnCard(m_id);
        (m_id, m_isHalved) = (0, false);
    }

    private void UploadLater(int x, int y, int width, int height, byte[] rgba) =>
        (m_due ??= []).Add(() => Upload(x, y, width, height, rgba));

    private void Upload(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        Create();
        Gl.BindTexture(m_id);
        fixed (byte* from = rgba)
            Gl.WritePixels(x, y, width, height, from);
        m_smallerOnesDue = shrinks;
    }

    private void Create()
    {
        if (m_id != 0)
            return;
        if (m_file != null && CreateOfFile(m_file))
            return;
        // Blank rather than whatever the card's memory held before.
        var blank = NativeMemory.AllocZeroed((nuint)(width * height), 4);
        m_id = Gl.NewTexture();
        SetFilters();
        Gl.SetPixels(0, width, height, blank);
        NativeMemory.Free(blank);
    }

    private bool CreateOfFile(byte[] file)
    {
        try
        {
            using var picture = m_decoding?.GetAwaiter().GetResult() ?? new PictureLevels(file, width, height);
            m_isHalved = IsTooFine;
            m_id = Gl.NewTexture();
            // The filters come first: a driver that doesn't expect smaller versions has to move the largest one when they come.
            SetFilters();
            picture.Upload(m_isHalved);
        }
        catch (InvalidDataException e)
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
