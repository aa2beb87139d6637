using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>The few OpenGL calls that raylib has no door to. All of them are old enough to be exported by the system's library itself.</summary>
internal static unsafe class Gl
{
    public const int Always = 0x0207,
        Equal = 0x0202,
        Keep = 0x1E00,
        Raise = 0x1E02,
        Lower = 0x1E03;
    public const int One = 1,
        FromColor = 0x0306,
        UpToOpaque = 0x0303;
    public const int StencilTest = 0x0B90,
        StencilBits = 0x0400,
        ColorBits = 0x4000;
    public const int Texture2D = 0x0DE1,
        MinFilter = 0x2801,
        MagFilter = 0x2800,
        WrapX = 0x2802,
        WrapY = 0x2803,
        DetailBias = 0x8501;
    public const int Linear = 0x2601,
        LinearOfMany = 0x2703,
        Repeat = 0x2901,
        ToEdge = 0x812F;
    public const int UnsignedByte = 0x1401,
        Float = 0x1406;
    private const int Triangles = 4,
        UnsignedInt = 0x1405,
        Rgba = 0x1908,
        Rgba8 = 0x8058;

    private static readonly nint s_library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1"
    );

    public static readonly delegate* unmanaged<int, void> Enable = (delegate* unmanaged<int, void>)Find("glEnable");
    public static readonly delegate* unmanaged<int, void> Disable = (delegate* unmanaged<int, void>)Find("glDisable");
    public static readonly delegate* unmanaged<int, void> Clear = (delegate* unmanaged<int, void>)Find("glClear");
    public static readonly delegate* unmanaged<void> Flush = (delegate* unmanaged<void>)Find("glFlush");
    public static readonly delegate* unmanaged<int, int, void> BlendFunc = (delegate* unmanaged<int, int, void>)Find("glBlendFunc");
    public static readonly delegate* unmanaged<int, int, uint, void> StencilFunc = (delegate* unmanaged<int, int, uint, void>)Find(
        "glStencilFunc"
    );
    public static readonly delegate* unmanaged<int, int, int, void> StencilOp = (delegate* unmanaged<int, int, int, void>)Find(
        "glStencilOp"
    );
    public static readonly delegate* unmanaged<int, int, float, void> TexParameter = (delegate* unmanaged<int, int, float, void>)Find(
        "glTexParameterf"
    );

    private static readonly nint s_drawElements = Find("glDrawElements"),
        s_readPixels = Find("glReadPixels"),
        s_copyTexSubImage = Find("glCopyTexSubImage2D"),
        s_genTextures = Find("glGenTextures"),
        s_texImage = Find("glTexImage2D");

    /// <summary>The number of a texture that has no pixels yet.</summary>
    public static uint NewTexture()
    {
        uint id;
        ((delegate* unmanaged<int, uint*, void>)s_genTextures)(1, &id);
        return id;
    }

    /// <summary>Gives the bound texture its RGBA pixels: level 0 is the largest version.</summary>
    public static void SetPixels(int level, int width, int height, void* pixels) =>
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)s_texImage)(
            Texture2D,
            level,
            Rgba8,
            width,
            height,
            0,
            Rgba,
            UnsignedByte,
            pixels
        );

    /// <summary>Draws a run of the bound 32-bit indices.</summary>
    public static void DrawTriangles(int firstIndex, int count) =>
        ((delegate* unmanaged<int, int, int, nint, void>)s_drawElements)(Triangles, count, UnsignedInt, firstIndex * sizeof(uint));

    /// <summary>RGBA, rows from the bottom.</summary>
    public static void ReadPixels(int width, int height, Span<byte> pixels)
    {
        fixed (byte* to = pixels)
            ((delegate* unmanaged<int, int, int, int, int, int, void*, void>)s_readPixels)(0, 0, width, height, Rgba, UnsignedByte, to);
    }

    /// <summary>Copies the lower left part of the picture into the bound texture.</summary>
    public static void CopyToTexture(int width, int height) =>
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void>)s_copyTexSubImage)(Texture2D, 0, 0, 0, 0, 0, width, height);

    private static nint Find(string name) => NativeLibrary.GetExport(s_library, name);
}
