namespace Holm.Engine;

/// <summary>
/// A way of painting pixels: a GLSL text of content/shaders, known under the names that it gives itself in lines
/// "#pragma name ...". Materials may switch keywords, which the text sees as defines.
/// </summary>
public sealed class Shader : EngineObject
{
    private static readonly Dictionary<string, Shader> s_shaders = [];

    private readonly List<(PropertyName name, string type)> m_uniforms = [];

    private Shader(string name) => this.name = name;

    /// <summary>The one that everything without a material is drawn with.</summary>
    public static Shader sprite { get; } = Get("Sprite");

    /// <summary>The shader of that name, or null.</summary>
    public static Shader? Find(string name) => s_shaders.GetValueOrDefault(name);

    /// <summary>The GLSL text, and a number that grows with each new one.</summary>
    internal string Source { get; private set; } = "";
    internal int Version { get; private set; }

    /// <summary>Values the text declares for itself: float, vec2, vec3, vec4 or sampler2D.</summary>
    internal IReadOnlyList<(PropertyName name, string type)> Uniforms => m_uniforms;

    /// <summary>What stands before every shader: the way from vertices to pixels and the functions they share.</summary>
    internal static string Common
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var shader in s_shaders.Values)
                shader.Version++;
        }
    } = "";

    /// <summary>Whether one of the values reaches the shader itself; the others are written into vertices.</summary>
    internal bool ReadsAny(PropertyBlock values)
    {
        for (var i = 0; i < values.count; i++)
            foreach (var uniform in m_uniforms)
                if (uniform.name == values[i].name)
                    return true;
        return false;
    }

    /// <summary>Makes a text known under the names it gives itself; the result is the first of them.</summary>
    internal static Shader? Add(string source)
    {
        Shader? first = null;
        const string Pragma = "#pragma name ";
        foreach (var line in source.EnumerateLines())
        {
            if (!line.StartsWith(Pragma))
                continue;
            var shader = Get(line[Pragma.Length..].Trim().ToString());
            if (shader.Source != source)
                shader.Load(source);
            if (first == null)
                first = shader;
        }
        return first;
    }

    private static Shader Get(string name) => s_shaders.TryGetValue(name, out var shader) ? shader : s_shaders[name] = new Shader(name);

    private void Load(string source)
    {
        Source = source;
        Version++;
        m_uniforms.Clear();
        foreach (var line in source.Split('\n'))
            if (line.Split(' ', StringSplitOptions.TrimEntries) is ["uniform", var type, var name])
                m_uniforms.Add((name.TrimEnd(';'), type));
    }
}
