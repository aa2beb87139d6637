/*
 * Turns a shader's text and keywords into a program for the graphics card, and a camera into two
 * rows that map world points to the picture. The constructor compiles and looks up the uniforms'
 * locations once; Use then makes the program current and fills in its values before something is
 * drawn. The program is held until Dispose.
 */
using System.Numerics;
using System.Text;

namespace Holm.Engine;

/// <summary>Leads from the world to the picture, whose sides are at -1 and 1: a factor for each axis, and what is added.</summary>
internal readonly record struct View(Vector4 x, Vector4 y)
{
    /// <summary>
    /// With an orthographicSize of 5 and an aspect of 2 the picture reaches 10 units to each side
    /// of the eye and 5 up and down, so a point 10 to the right lands at x = 1.
    /// </summary>
    public static View Of(Camera camera) =>
        new(
            Row(camera.Right, camera.Eye, 1 / (camera.orthographicSize * camera.aspect)),
            Row(camera.Up, camera.Eye, 1 / camera.orthographicSize)
        );

    public (float x, float y) Place(Vector3 point) => (At(x, point), At(y, point));

    private static float At(in Vector4 row, Vector3 point) => row.X * point.x + row.Y * point.y + row.Z * point.z + row.W;

    /// <summary>
    /// The last number takes the eye's own position off, which puts the eye at 0.
    /// </summary>
    private static Vector4 Row(Vector3 axis, Vector3 eye, float scale) =>
        new(axis.x * scale, axis.y * scale, axis.z * scale, -Vector3.Dot(axis, eye) * scale);
}

/// <summary>A shader with a set of keywords, as the graphics card runs it.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint m_program;
    private readonly int m_viewX,
        m_viewY;
    private readonly (PropertyName name, int location, int numbers)[] m_uniforms;

    public ShaderProgram(Shader shader, string variant, bool marks)
    {
        version = shader.Version;
        var defines = new StringBuilder();
        foreach (var keyword in variant.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            defines.Append($"#define {keyword}\n");
        if (marks)
            defines.Append("#define MARKS_PIXELS\n");
        // GLSL wants the version line first. The defines come before the common text so that both
        // it and the shader's own text see them; the vertex stage gets VERTEX alone, so keywords
        // don't reach it.
        m_program = Gl.NewShader(
            $"#version 330 core\n#define VERTEX\n{Shader.Common}",
            $"#version 330 core\n{defines}{Shader.Common}{shader.Source}",
            out var trouble
        );
        if (trouble != "")
            EngineLog.Error($"shader '{shader.name}' doesn't compile: {trouble}");
        m_viewX = Gl.FindUniform(m_program, "viewX");
        m_viewY = Gl.FindUniform(m_program, "viewY");
        m_uniforms =
        [
            .. shader.Uniforms.Select(uniform => (uniform.name, Gl.FindUniform(m_program, uniform.name.text), NumbersIn(uniform.type))),
        ];
    }

    /// <summary>The version of the text it was made from.</summary>
    public int version { get; }

    /// <summary>What comes next is drawn by it. A texture that isn't there is seen as white.</summary>
    public void Use(in View view, PropertyBlock? own, Material? material, Texture white)
    {
        // Uniforms are written to the program in use, so this has to come before them.
        Gl.UseShader(m_program);
        Gl.SetUniform(m_viewX, view.x);
        Gl.SetUniform(m_viewY, view.y);
        // Only textures take a slot: with a vec4 between two sampler2D the textures get 1 and 2.
        var slot = 1;
        foreach (var (name, location, numbers) in m_uniforms)
        {
            // The renderer's own entry wins name by name, even when its texture is null: then
            // white is bound, not the material's texture. A number found in neither place becomes
            // 0.
            var values = own?.Has(name) == true ? own : material?.Values;
            if (numbers > 0)
            {
                Gl.SetUniform(location, values?.GetVector(name) ?? default, numbers);
                continue;
            }
            Gl.BindTexture((values?.GetTexture(name) is { IsDestroyed: false } texture ? texture : white).Handle, slot);
            Gl.SetUniform(location, slot++);
        }
    }

    public void Dispose() => Gl.FreeShader(m_program);

    /// <summary>0 for a texture.</summary>
    private static int NumbersIn(string type) =>
        type switch
        {
            "float" => 1,
            "vec2" => 2,
            "vec3" => 3,
            "vec4" => 4,
            "sampler2D" => 0,
            _ => throw new NotSupportedException($"a shader can't read values of type {type}"),
        };
}
