/*
 * Finds the atlas of a sprite: an entry of its own wins, and other names fall back to the common
 * atlas, which is empty until set. Both are static, so all rich texts share them.
 */
namespace Holm.Game;

public static partial class RichTextCfgHelper
{
    private static readonly Dictionary<string, string> m_specialSpriteAtlasName = [];

    private static string m_commonAtlasName = "";

    public static void SetSpecialSpriteAtlas(string spriteName, string atlasName) => m_specialSpriteAtlasName[spriteName] = atlasName;

    public static void SetCommonAtlasName(string atlasName) => m_commonAtlasName = atlasName;

    public static string GetAtlasName(string spriteName) => m_specialSpriteAtlasName.GetValueOrDefault(spriteName, m_commonAtlasName);
}
