/*
 * Keeps the common effect rows keyed by ID; a lookup that misses logs the config type and the id,
 * then still returns null, so callers must handle that.
 */
namespace Holm.Game;

/// <summary>Effects that screens and battles show by a fixed id.</summary>
public sealed class CommonEffectConfigMgr : Singleton<CommonEffectConfigMgr>
{
    private readonly ResDictionary<uint, CommonEffectConfig> m_dictCommonEffectConfig = new(row => row.ID);

    public CommonEffectConfig? GetCommonEffectConfig(uint effectID)
    {
        var effect = m_dictCommonEffectConfig.Find(effectID);
        if (effect == null)
            DLogger.Error("get config {0} fail id {1}!", typeof(CommonEffectConfig).FullName, effectID);
        return effect;
    }
}
