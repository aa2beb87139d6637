/*
 * Switches the shaders of materials and gives objects material copies of their own. The two
 * helpers map a type to a shader that is looked up at its first use. The two material managers
 * remember the first material seen under a key and clone it at each request, until the key is
 * removed.
 */
namespace Holm.Game;

public enum SkelShaderType
{
    None,
    NormalType,
    Outline,
    MaskType,
}

public enum SpriteShaderType
{
    None,
    NormalType,
    MaskType,
}

/// <summary>A shader that is looked for once; a material keeps its own when there is none.</summary>
public sealed class ZavSkelShader(string shaderPath)
{
    private bool m_loaded;
    private Shader? m_shader;

    public Shader? Shader
    {
        get
        {
            if (m_loaded)
                return m_shader;
            // Set before the search, so that a missing shader is searched for and logged once, not
            // at each use.
            m_loaded = true;
            m_shader = Holm.Engine.Shader.Find(shaderPath);
            if (m_shader == null)
                DLogger.EditorFatal("invalid shader path: {0}", shaderPath);
            return m_shader;
        }
    }

    public void ApplyShader(Material? material)
    {
        if (material != null && Shader is { } shader)
            material.shader = shader;
    }
}

/// <summary>Switches jointed models between their looks in the open and under a mask.</summary>
public sealed class SkelShaderHelper : Singleton<SkelShaderHelper>
{
    private readonly Dictionary<SkelShaderType, ZavSkelShader> m_skelShader = new()
    {
        [SkelShaderType.NormalType] = new ZavSkelShader("Varnok/Actor/ZavSkel"),
        [SkelShaderType.MaskType] = new ZavSkelShader("Varnok/Actor/ZavSkel_UI_Mask"),
    };

    /// <summary>
    /// A type without an entry, such as None or Outline, leaves the material as it is.
    /// </summary>
    public void ChangeSkelShader(SkelShaderType type, Material? material) => m_skelShader.GetValueOrDefault(type)?.ApplyShader(material);
}

/// <summary>The same for models of pictures.</summary>
public sealed class SpriteShaderHelper : Singleton<SpriteShaderHelper>
{
    private readonly Dictionary<SpriteShaderType, ZavSkelShader> m_spriteShader = new()
    {
        [SpriteShaderType.NormalType] = new ZavSkelShader("Varnok/Actor/ZavSprite"),
        [SpriteShaderType.MaskType] = new ZavSkelShader("Varnok/Actor/ZavSprite_UI_Mask"),
    };

    public void ChangeSpriteShader(SpriteShaderType type, Material? material) =>
        m_spriteShader.GetValueOrDefault(type)?.ApplyShader(material);
}

/// <summary>Hands out copies of the material that an object had first, so that a switched one is never copied.</summary>
public abstract class CopyMaterialMgr<T> : Singleton<T>
    where T : CopyMaterialMgr<T>, new()
{
    /// <summary>
    /// Two objects under one key would both get copies of the material that came first.
    /// </summary>
    private readonly Dictionary<int, Material> m_materialCache = [];

    protected Material GetCopy(int key, Material baseMaterial)
    {
        // Later base materials are ignored while the key is known. If key 7 came first with
        // material A and comes again with a switched copy B, the result is still a clone of A.
        if (!m_materialCache.TryGetValue(key, out var first))
            m_materialCache[key] = first = baseMaterial;
        return first.Clone();
    }

    /// <summary>
    /// Copies already handed out stay as they are; the next request under this key sets a new first
    /// material.
    /// </summary>
    protected void Remove(int key) => m_materialCache.Remove(key);
}

public sealed class SkelMaterialMgr : CopyMaterialMgr<SkelMaterialMgr>
{
    public Material GetSkelCopyMaterial(int key, Material baseMaterial) => GetCopy(key, baseMaterial);

    public void RemoveSkelCopyMaterial(int key) => Remove(key);
}

/// <summary>
/// A singleton apart from SkelMaterialMgr, with its own cache, so the same key may be in use in
/// both.
/// </summary>
public sealed class SpriteMaterialMgr : CopyMaterialMgr<SpriteMaterialMgr>
{
    public Material GetSpriteCopyMaterial(int key, Material baseMaterial) => GetCopy(key, baseMaterial);

    public void RemoveSpriteCopyMaterial(int key) => Remove(key);
}
