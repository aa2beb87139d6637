using System.Numerics;
using System.Text;
using SDL;
using unsafe Ask = delegate* unmanaged<uint, int, int*, void>;
using unsafe Bind = delegate* unmanaged<int, uint, void>;
using unsafe Make = delegate* unmanaged<int, uint*, void>;
using unsafe Read = delegate* unmanaged<uint, int, int*, byte*, void>;
using unsafe Take = delegate* unmanaged<int, void>;
using unsafe Take2 = delegate* unmanaged<int, int, void>;
using unsafe Take3 = delegate* unmanaged<int, int, int, void>;
using unsafe Take4 = delegate* unmanaged<int, int, int, int, void>;
using unsafe TakeId = delegate* unmanaged<uint, void>;

namespace Holm.Engine;

/// <summary>What the engine needs of OpenGL 3.3. All is looked up at the first call, so a window must be open by then.</summary>
internal static unsafe partial class Gl
{
    public const int Equal = 0x0202,
        Keep = 0x1E00,
        Raise = 0x1E02,
        Lower = 0x1E03;
    public const int One = 1,
        FromColor = 0x0306,
        UpToOpaque = 0x0303;
    public const int Blend = 0x0BE2,
        ScissorTest = 0x0C11,
        StencilTest = 0x0B90,
        StencilBits = 0x0400,
        ColorBits = 0x4000;
    public const int MinFilter = 0x2801,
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
    public const int Vertices = 0x8892,
        Indices = 0x8893;
    private const int Texture2D = 0x0DE1,
        FirstSlot = 0x84C0,
        Rgba = 0x1908,
        Rgba8 = 0x8058,
        Red = 0x1903,
        Red8 = 0x8229,
        FirstChannel = 0x8E42,
        RowAlignment = 0x0CF5,
        Triangles = 4,
        UnsignedInt = 0x1405,
        OftenWritten = 0x88E8;
    private const int VertexShader = 0x8B31,
        FragmentShader = 0x8B30,
        IsCompiled = 0x8B81,
        IsLinked = 0x8B82;
    private const int Frame = 0x8D40,
        Surface = 0x8D41,
        ColorPart = 0x8CE0,
        StencilPart = 0x821A,
        Stencil8 = 0x88F0;

    public static readonly Take Enable = (Take)Find("glEnable"),
        Disable = (Take)Find("glDisable"),
        Clear = (Take)Find("glClear");
    public static readonly Take2 BlendFunc = (Take2)Find("glBlendFunc");
    public static readonly Take3 StencilFunc = (Take3)Find("glStencilFunc"),
        StencilOp = (Take3)Find("glStencilOp");
    public static readonly Take4 Viewport = (Take4)Find("glViewport"),
        Scissor = (Take4)Find("glScissor");
    public static readonly TakeId UseShader = (TakeId)Find("glUseProgram"),
        UseVertices = (TakeId)Find("glBindVertexArray");
    public static readonly delegate* unmanaged<void> Flush = (delegate* unmanaged<void>)Find("glFlush");

    private static readonly Take s_activeTexture = (Take)Find("glActiveTexture"),
        s_generateMipmap = (Take)Find("glGenerateMipmap"),
        s_enableAttribute = (Take)Find("glEnableVertexAttribArray");
    private static readonly Take2 s_uniformSlot = (Take2)Find("glUniform1i"),
        s_pixelStore = (Take2)Find("glPixelStorei");
    private static readonly Take4 s_colorMask = (Take4)Find("glColorMask"),
        s_surfaceStorage = (Take4)Find("glRenderbufferStorage");
    private static readonly Bind s_bindTexture = (Bind)Find("glBindTexture"),
        s_bindBuffer = (Bind)Find("glBindBuffer"),
        s_bindFrame = (Bind)Find("glBindFramebuffer"),
        s_bindSurface = (Bind)Find("glBindRenderbuffer");
    private static readonly TakeId s_compileShader = (TakeId)Find("glCompileShader"),
        s_deleteShader = (TakeId)Find("glDeleteShader"),
        s_linkProgram = (TakeId)Find("glLinkProgram"),
        s_deleteProgram = (TakeId)Find("glDeleteProgram");
    private static readonly Ask s_getShader = (Ask)Find("glGetShaderiv"),
        s_getProgram = (Ask)Find("glGetProgramiv");
    private static readonly Read s_getShaderLog = (Read)Find("glGetShaderInfoLog"),
        s_getProgramLog = (Read)Find("glGetProgramInfoLog");
    private static readonly nint[] s_uniforms = [Find("glUniform1fv"), Find("glUniform2fv"), Find("glUniform3fv"), Find("glUniform4fv")];
    private static readonly Make s_genTextures = (Make)Find("glGenTextures"),
        s_deleteTextures = (Make)Find("glDeleteTextures"),
        s_genBuffers = (Make)Find("glGenBuffers"),
        s_deleteBuffers = (Make)Find("glDeleteBuffers"),
        s_genArrays = (Make)Find("glGenVertexArrays"),
        s_deleteArrays = (Make)Find("glDeleteVertexArrays"),
        s_genFrames = (Make)Find("glGenFramebuffers"),
        s_deleteFrames = (Make)Find("glDeleteFramebuffers"),
        s_genSurfaces = (Make)Find("glGenRenderbuffers"),
        s_deleteSurfaces = (Make)Find("glDeleteRenderbuffers");
    private static readonly nint s_clearColor = Find("glClearColor"),
        s_texParameter = Find("glTexParameterf"),
        s_texImage = Find("glTexImage2D"),
        s_texSubImage = Find("glTexSubImage2D"),
        s_copyTexSubImage = Find("glCopyTexSubImage2D"),
        s_readPixels = Find("glReadPixels"),
        s_bufferData = Find("glBufferData"),
        s_bufferSubData = Find("glBufferSubData"),
        s_attributePointer = Find("glVertexAttribPointer"),
        s_drawElements = Find("glDrawElements"),
        s_createShader = Find("glCreateShader"),
        s_shaderSource = Find("glShaderSource"),
        s_createProgram = Find("glCreateProgram"),
        s_attachShader = Find("glAttachShader"),
        s_findUniform = Find("glGetUniformLocation"),
        s_frameTexture = Find("glFramebufferTexture2D"),
        s_frameSurface = Find("glFramebufferRenderbuffer");

    // Without this the fields might be filled as soon as a method is compiled that uses one.
    static Gl() { }

    public static void ClearColor(Color32 color) =>
        ((delegate* unmanaged<float, float, float, float, void>)s_clearColor)(
            color.r / 255f,
            color.g / 255f,
            color.b / 255f,
            color.a / 255f
        );

    /// <summary>Whether what is drawn can be seen, or only marks pixels in the stencil.</summary>
    public static void SetVisible(bool visible)
    {
        var on = visible ? 1 : 0;
        s_colorMask(on, on, on, on);
    }

    /// <summary>A texture that has no pixels yet.</summary>
    public static uint NewTexture() => New(s_genTextures);

    public static void FreeTexture(uint id) => s_deleteTextures(1, &id);

    /// <summary>What is read and written until the next one is bound, and what a shader sees in that slot.</summary>
    public static void BindTexture(uint id, int slot = 0)
    {
        s_activeTexture(FirstSlot + slot);
        s_bindTexture(Texture2D, id);
    }

    public static void SetTexture(int parameter, float value) =>
        ((delegate* unmanaged<int, int, float, void>)s_texParameter)(Texture2D, parameter, value);

    /// <summary>Gives the bound texture its pixels: level 0 is the largest version. Those of a white one tell only how opaque they are.</summary>
    public static void SetPixels(int level, int width, int height, void* pixels, bool isWhite = false)
    {
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)s_texImage)(
            Texture2D,
            level,
            isWhite ? Red8 : Rgba8,
            width,
            height,
            0,
            isWhite ? Red : Rgba,
            UnsignedByte,
            pixels
        );
        if (isWhite)
            for (var channel = FirstChannel; channel < FirstChannel + 4; channel++)
                SetTexture(channel, Red);
    }

    /// <summary>Replaces a part of the bound texture.</summary>
    public static void WritePixels(int x, int y, int width, int height, void* pixels, bool isWhite = false)
    {
        // Rows of single bytes follow each other without a gap.
        s_pixelStore(RowAlignment, 1);
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)s_texSubImage)(
            Texture2D,
            0,
            x,
            y,
            width,
            height,
            isWhite ? Red : Rgba,
            UnsignedByte,
            pixels
        );
    }

    /// <summary>Copies the lower left part of the picture into the bound texture.</summary>
    public static void CopyToTexture(int width, int height) =>
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void>)s_copyTexSubImage)(Texture2D, 0, 0, 0, 0, 0, width, height);

    /// <summary>Makes all smaller versions of the bound texture out of its largest.</summary>
    public static void MakeSmallerVersions() => s_generateMipmap(Texture2D);

    /// <summary>RGBA, rows from the bottom.</summary>
    public static void ReadPixels(int width, int height, Span<byte> pixels)
    {
        fixed (byte* to = pixels)
            ((delegate* unmanaged<int, int, int, int, int, int, void*, void>)s_readPixels)(0, 0, width, height, Rgba, UnsignedByte, to);
    }

    /// <summary>Remembers which buffers are bound, and how vertices lie in them.</summary>
    public static uint NewVertices() => New(s_genArrays);

    public static void FreeVertices(uint id) => s_deleteArrays(1, &id);

    /// <summary>Binds a buffer of so many bytes.</summary>
    public static uint NewBuffer(int kind, int bytes)
    {
        var id = New(s_genBuffers);
        s_bindBuffer(kind, id);
        ((delegate* unmanaged<int, nint, void*, int, void>)s_bufferData)(kind, bytes, null, OftenWritten);
        return id;
    }

    public static void FreeBuffer(uint id) => s_deleteBuffers(1, &id);

    public static void WriteBuffer<T>(int kind, uint id, ReadOnlySpan<T> content)
        where T : unmanaged
    {
        s_bindBuffer(kind, id);
        fixed (T* from = content)
            ((delegate* unmanaged<int, nint, nint, void*, void>)s_bufferSubData)(kind, 0, content.Length * sizeof(T), from);
    }

    /// <summary>Where in each vertex of the bound buffer a shader finds one of its values.</summary>
    public static void SetAttribute(int index, int parts, int type, bool upToOne, int vertexSize, int offset)
    {
        ((delegate* unmanaged<int, int, int, byte, int, nint, void>)s_attributePointer)(
            index,
            parts,
            type,
            (byte)(upToOne ? 1 : 0),
            vertexSize,
            offset
        );
        s_enableAttribute(index);
    }

    /// <summary>Draws a run of the bound 32-bit indices.</summary>
    public static void DrawTriangles(int firstIndex, int count) =>
        ((delegate* unmanaged<int, int, int, nint, void>)s_drawElements)(Triangles, count, UnsignedInt, firstIndex * sizeof(uint));

    /// <summary>Something to draw on in place of the window, which is 0: what is drawn lands in the texture.</summary>
    public static uint NewFrame(uint texture)
    {
        var id = New(s_genFrames);
        BindFrame(id);
        ((delegate* unmanaged<int, int, int, uint, int, void>)s_frameTexture)(Frame, ColorPart, Texture2D, texture, 0);
        return id;
    }

    /// <summary>Gives the bound frame a stencil, and tells its number.</summary>
    public static uint AddStencil(int width, int height)
    {
        var id = New(s_genSurfaces);
        s_bindSurface(Surface, id);
        s_surfaceStorage(Surface, Stencil8, width, height);
        ((delegate* unmanaged<int, int, int, uint, void>)s_frameSurface)(Frame, StencilPart, Surface, id);
        return id;
    }

    public static void BindFrame(uint id) => s_bindFrame(Frame, id);

    public static void FreeFrame(uint id) => s_deleteFrames(1, &id);

    public static void FreeStencil(uint id) => s_deleteSurfaces(1, &id);

    /// <summary>A program of the card's, out of a text for corners and one for pixels. Of one with an error it tells what the driver says.</summary>
    public static uint NewShader(string corners, string pixels, out string trouble)
    {
        var id = ((delegate* unmanaged<uint>)s_createProgram)();
        trouble = Attach(VertexShader, corners) + Attach(FragmentShader, pixels);
        s_linkProgram(id);
        if (trouble == "")
            trouble = FindTrouble(id, IsLinked, s_getProgram, s_getProgramLog);
        return id;

        string Attach(int kind, string text)
        {
            var part = ((delegate* unmanaged<int, uint>)s_createShader)(kind);
            var (bytes, length) = (Encoding.UTF8.GetBytes(text), Encoding.UTF8.GetByteCount(text));
            fixed (byte* from = bytes)
                ((delegate* unmanaged<uint, int, byte**, int*, void>)s_shaderSource)(part, 1, &from, &length);
            s_compileShader(part);
            ((delegate* unmanaged<uint, uint, void>)s_attachShader)(id, part);
            // It stays as long as the program that it is part of.
            var found = FindTrouble(part, IsCompiled, s_getShader, s_getShaderLog);
            s_deleteShader(part);
            return found;
        }
    }

    public static void FreeShader(uint id) => s_deleteProgram(id);

    /// <summary>Where a shader keeps a value; -1 if it doesn't use it, which can be set all the same.</summary>
    public static int FindUniform(uint shader, string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return ((delegate* unmanaged<uint, byte*, int>)s_findUniform)(shader, text);
    }

    /// <summary>Sets a value of the shader in use that has so many numbers.</summary>
    public static void SetUniform(int location, Vector4 value, int numbers = 4) =>
        ((delegate* unmanaged<int, int, Vector4*, void>)s_uniforms[numbers - 1])(location, 1, &value);

    /// <summary>Has a texture of the shader in use read from that slot.</summary>
    public static void SetUniform(int location, int slot) => s_uniformSlot(location, slot);

    private static string FindTrouble(uint id, int question, Ask ask, Read read)
    {
        const int Longest = 2000;
        int isWell;
        ask(id, question, &isWell);
        if (isWell != 0)
            return "";
        int length;
        var text = stackalloc byte[Longest];
        read(id, Longest, &length, text);
        return length > 0 ? Encoding.UTF8.GetString(text, length) : "the driver doesn't say why";
    }

    private static uint New(Make make)
    {
        uint id;
        make(1, &id);
        return id;
    }

    private static nint Find(string name) =>
        SDL3.SDL_GL_GetProcAddress(name) is not 0 and var found
            ? found
            : throw new InvalidOperationException($"the graphics driver is older than OpenGL 3.3: it has no {name}");
}
