/*
 * Builds one effect rule for the given mode and puts it alone into the shared list of
 * AssetBundleRuleMgr. The list is emptied first, so calling InitConfig again replaces the rule and
 * does not add a second.
 */
namespace Holm.Game;

public sealed class AssetBundleRuleMgr : BSingleton<AssetBundleRuleMgr>
{
    public List<AssetBundleRule> m_listRule { get; } = [];

    public void AddBundleRule(AssetBundleRule rule) => m_listRule.Add(rule);

    public void Reset() => m_listRule.Clear();
}

public static class AssetBundleConfig
{
    /// <summary>At run time the rule stays empty, and nothing is read.</summary>
    public static void InitConfig(bool runTime, bool useWebGL)
    {
        var rule = new AssetBunldeEffectCommRule(static path => StringUtility.UTF8BytesToString(BResBinUtil.LoadBuiltIn(path)));
        rule.Init(runTime, useWebGL);
        AssetBundleRuleMgr.Instance.Reset();
        AssetBundleRuleMgr.Instance.AddBundleRule(rule);
    }
}
