/*
 * Puts named pictures on images out of one cache by name, which both ways of loading fill.
 * LoadTextureFromStream reads a file and applies it before it returns; LoadTextureForWebGL starts
 * a routine that downloads from the address that AddTextureUrl noted earlier, unless the picture
 * is cached. As a target may be destroyed, cancelled or given another request during a download,
 * Load notes its latest wish in m_waiting and checks it again before applying.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Reads or downloads the release's own pictures, each once.</summary>
public sealed partial class ReleaseSpriteLoader : BBehaviourSingleton<ReleaseSpriteLoader>
{
    private const string TEXTURE_POSTFIX = ".png";
    /// <summary>
    /// The -1 is a marker and no scale: DownloadImage hands a density on to the sprite only when it
    /// is greater than this.
    /// </summary>
    private const float UsualPixelsPerUnit = -1,
        BattlePixelsPerUnit = 50;

    private readonly Dictionary<string, Sprite> m_textureDic2 = [];
    /// <summary>
    /// Names whose file gave no picture; further stream calls for them return false without reading
    /// again.
    /// </summary>
    private readonly HashSet<string> m_streamFaildList = [];
    private readonly Dictionary<string, string> m_textureUrlDic = [];

    // For each image and renderer that waits, by its id, the picture that it asked for last.
    private readonly Dictionary<int, string> m_waiting = [];

    public bool LoadTextureFromStream(Image? img, string texName, bool makePixelPerfect)
    {
        if (!m_textureDic2.TryGetValue(texName, out var sprite))
        {
            if (m_streamFaildList.Contains(texName) || ReadTexture(texName) is not { } read)
            {
                m_streamFaildList.Add(texName);
                return false;
            }
            sprite = m_textureDic2[texName] = read;
        }
        Apply(img, sprite, makePixelPerfect);
        return true;
    }

    public static Sprite? ReadTexture(string texName) =>
        DResources.LoadStreamAsset(texName + TEXTURE_POSTFIX) is { } file && Texture.TryDecode(file) is { } texture
            ? Sprite.Of(texture, texName)
            : null;

    /// <summary>The first address of a name holds.</summary>
    public void AddTextureUrl(string texName, string url)
    {
        if (!m_textureUrlDic.TryAdd(texName, url))
            BLogger.EditorWarning("repeat TextureUrl. name:[{0}]. oldUrl:[{1}]. newUrl:[{2}]", texName, m_textureUrlDic[texName], url);
    }

    /// <summary>
    /// Without its entry, a load under way fails its last check and leaves the target alone, though
    /// the downloaded picture still enters the cache.
    /// </summary>
    public void CancelSetTexture(Component? target)
    {
        if (target != null)
            m_waiting.Remove(target.GetInstanceID());
    }

    /// <summary>
    /// True means only that a load was started; a download that fails later isn't reported.
    /// </summary>
    public bool LoadTextureForWebGL(Image? img, string texName, bool makePixelPerfect, bool hideWhenLoading)
    {
        if (img == null || !m_textureDic2.ContainsKey(texName) && string.IsNullOrEmpty(m_textureUrlDic.GetValueOrDefault(texName)))
            return false;
        StartRoutine(Load(img, texName, hideWhenLoading, UsualPixelsPerUnit, sprite => Apply(img, sprite, makePixelPerfect)));
        return true;
    }

    /// <summary>Calls back only when there is a picture.</summary>
    public static IEnumerator DownloadImage(string url, Action<Sprite> cb, float pixelsPerUnit) =>
        AsyncImageDownloadBehaviour.DownloadTexture(
            url,
            texture => cb(pixelsPerUnit > UsualPixelsPerUnit ? Sprite.Of(texture, url, pixelsPerUnit) : Sprite.Of(texture, url))
        );

    /// <summary>
    /// Without an image nothing is shown, so LoadTextureFromStream with null merely fills the
    /// cache.
    /// </summary>
    private static void Apply(Image? img, Sprite sprite, bool makePixelPerfect)
    {
        if (img == null)
            return;
        img.sprite = sprite;
        if (makePixelPerfect)
            img.SetNativeSize();
    }

    private IEnumerator Load(Behaviour target, string texName, bool hideWhenLoading, float pixelsPerUnit, Action<Sprite> apply)
    {
        if (!m_textureDic2.ContainsKey(texName) && string.IsNullOrEmpty(m_textureUrlDic.GetValueOrDefault(texName)))
            yield break;
        // A later request overwrites this: after "a" and then "b", the picture "a" is cached but
        // not applied, even if it arrives last.
        m_waiting[target.GetInstanceID()] = texName;
        if (!m_textureDic2.ContainsKey(texName))
        {
            target.enabled &= !hideWhenLoading;
            // Two targets may download the same name at once; TryAdd keeps the first sprite for
            // both.
            yield return DownloadImage(m_textureUrlDic[texName], sprite => m_textureDic2.TryAdd(texName, sprite), pixelsPerUnit);
        }
        if (
            target == null
            || m_waiting.GetValueOrDefault(target.GetInstanceID()) != texName
            || !m_textureDic2.TryGetValue(texName, out var arrived)
        )
            yield break;
        target.enabled |= hideWhenLoading;
        apply(arrived);
    }
}
