using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Holm.Core;
using SkiaSharp;

namespace Holm.Engine;

/// <summary>A decoded picture with all its smaller versions. Any thread may make it, so that the frame only has to hand it to the card.</summary>
internal sealed unsafe class PictureLevels : SafeHandle
{
    private readonly int m_height,
        m_levels;

    /// <param name="isHalved">Without the largest version, so that a picture of half the size remains.</param>
    public PictureLevels(LongFile file, int width, int height, bool isHalved = false)
        : base(0, ownsHandle: true)
    {
        var pixels = Decode(file, width, height);
        SetHandle((nint)pixels);
        if (isHalved)
        {
            SetHandle((nint)Allocate(width / 2, height / 2));
            Halve(pixels, width, height, (uint*)handle);
            NativeMemory.Free(pixels);
            (width, height) = (width / 2, height / 2);
        }
        (this.width, m_height) = (width, height);
        m_levels = AddSmallerOnes((uint*)handle, width, height);
    }

    public int width { get; }

    public override bool IsInvalid => handle == 0;

    /// <summary>Gives them to the bound texture.</summary>
    public void Upload()
    {
        var pixels = (uint*)handle;
        for (var i = 0; i < m_levels; i++)
        {
            var (width, height) = (Math.Max(this.width >> i, 1), Math.Max(m_height >> i, 1));
            Gl.SetPixels(i, width, height, pixels);
            pixels += width * height;
        }
    }

    protected override bool ReleaseHandle()
    {
        NativeMemory.Free((void*)handle);
        return true;
    }

    // All versions together take less than twice the room of the largest.
    private static uint* Allocate(int width, int height) => (uint*)NativeMemory.Alloc((nuint)(width * height * 2), sizeof(uint));

    private static uint* Decode(LongFile file, int width, int height)
    {
        using var data = Pictures.Read(file);
        using var codec = SKCodec.Create(data);
        var pixels = Allocate(width, height);
        if (
            codec?.GetPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels)
            == SKCodecResult.Success
        )
            return pixels;
        NativeMemory.Free(pixels);
        throw new InvalidDataException("the picture is damaged");
    }

    /// <summary>
    /// Writes a picture of half the size behind a picture, and so on down to one pixel. Tells how many there are then.
    /// </summary>
    private static int AddSmallerOnes(uint* from, int width, int height)
    {
        var levels = 1;
        for (; width > 1 || height > 1; levels++)
        {
            var to = from + width * height;
            Halve(from, width, height, to);
            from = to;
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        }
        return levels;
    }

    /// <summary>Each pixel is the mean of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(uint* from, int width, int height, uint* to)
    {
        const uint EveryOther = 0x00FF00FF,
            Half = 0x00020002;
        var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        var (columns, rows) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        for (var y = 0; y < rows; y++)
        for (var x = 0; x < columns; x++)
        {
            var at = from + 2 * (y * width + x);
            var (a, b, c, d) = (at[0], at[right], at[below], at[below + right]);
            // Two channels at a time.
            var even = (a & EveryOther) + (b & EveryOther) + (c & EveryOther) + (d & EveryOther) + Half;
            var odd = (a >> 8 & EveryOther) + (b >> 8 & EveryOther) + (c >> 8 & EveryOther) + (d >> 8 & EveryOther) + Half;
            to[y * columns + x] = even >> 2 & EveryOther | (odd >> 2 & EveryOther) << 8;
        }
    }
}
