using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Holm.Engine;

/// <summary>Leads from the world to the picture, whose sides are at -1 and 1: a factor for each axis, and what is added.</summary>
internal readonly record struct View(Vector4 x, Vector4 y)
{
    public static View Of(Camera camera) =>
        new(
            Row(camera.Right, camera.Eye, 1 / (camera.orthographicSize * camera.aspect)),
            Row(camera.Up, camera.Eye, 1 / camera.orthographicSize)
        );

    public (float x, float y) Place(Vector3 point) => (At(x, point), At(y, point));

    private static float At(in Vector4 row, Vector3 point) => row.X * point.x + row.Y * point.y + row.Z * point.z + row.W;

    private static Vector4 Row(Vector3 axis, Vector3 eye, float scale) =>
        new(axis.x * scale, axis.y * scale, axis.z * scale, -Vector3.Dot(axis, eye) * scale);
}

/// <summary>A shader with a set of keywords, as the graphics card runs it.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint m_program;
    private readonly bool m_isBroken;
    private readonly int m_viewX,
        m_viewY;
    private readonly (PropertyName name, int location, ShaderUniformDataType type)[] m_uniforms;

    public ShaderProgram(Shader shader, string variant, bool marks)
    {
        version = shader.Version;
        var defines = new StringBuilder();
        foreach (var keyword in variant.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            defines.Append($"#define {keyword}\n");
        if (marks)
            defines.Append("#define MARKS_PIXELS\n");
        m_program = Compile(
            $"#version 330 core\n#define VERTEX\n{Shader.Common}",
            $"#version 330 core\n{defines}{Shader.Common}{shader.Source}"
        );
        // Raylib has printed what is wrong with the text and gives its own shader in its place.
        m_isBroken = m_program == Rlgl.GetShaderIdDefault();
        if (m_isBroken)
            EngineLog.Error($"shader '{shader.name}' doesn't compile");
        m_viewX = Locate("viewX");
        m_viewY = Locate("viewY");
        m_uniforms = [.. shader.Uniforms.Select(uniform => (uniform.name, Locate(uniform.name.text), TypeOf(uniform.type)))];
    }

    /// <summary>The version of the text it was made from.</summary>
    public int version { get; }

    public void Use(in View view, PropertyBlock? own, Material? material)
    {
        Rlgl.EnableShader(m_program);
        Set(m_viewX, view.x);
        Set(m_viewY, view.y);
        var slot = 1;
        foreach (var (name, location, type) in m_uniforms)
        {
            var values = own?.Has(name) == true ? own : material?.Values;
            if (type == ShaderUniformDataType.Sampler2D)
                Bind(location, values?.GetTexture(name), slot++);
            else
                Set(location, values?.GetVector(name) ?? default, type);
        }
    }

    public void Dispose()
    {
        if (!m_isBroken)
            Rlgl.UnloadShaderProgram(m_program);
    }

    private static void Set(int location, Vector4 value, ShaderUniformDataType type = ShaderUniformDataType.Vec4) =>
        Rlgl.SetUniform(location, &value, (int)type, 1);

    private static void Bind(int location, Texture? texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture?.Handle ?? Rlgl.GetTextureIdDefault());
        Rlgl.SetUniform(location, &slot, (int)ShaderUniformDataType.Sampler2D, 1);
    }

    private static ShaderUniformDataType TypeOf(string glsl) =>
        glsl switch
        {
            "float" => ShaderUniformDataType.Float,
            "vec2" => ShaderUniformDataType.Vec2,
            "vec3" => ShaderUniformDataType.Vec3,
            "vec4" => ShaderUniformDataType.Vec4,
            "sampler2D" => ShaderUniformDataType.Sampler2D,
            _ => throw new NotSupportedException($"a shader can't read values of type {glsl}"),
        };

    private int Locate(string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return Rlgl.GetLocationUniform(m_program, (sbyte*)text);
    }

    private static uint Compile(string vertex, string fragment)
    {
        fixed (byte* v = Encoding.UTF8.GetBytes(vertex + '\0'))
        fixed (byte* f = Encoding.UTF8.GetBytes(fragment + '\0'))
            return Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
    }
}
