/*
 * Looks up gems by item id and their merge and roll rules by quality, and plans merging in one go.
 * Lookups that start from an item id go through the gem's row to its quality first.
 * GetCanComposeQuality feeds each merge rule and the player's matching gems to one GemMergePlan
 * and returns its groups.
 */
namespace Holm.Game;

public sealed partial class ItemConfigMgr
{
    private readonly ResDictionary<int, GemBaseConfig> m_dictGemBaseCfg = new(row => row.ItemID);
    private readonly ResDictionary<int, GemComposeConfig> m_dictGemComposeCfg = new(row => row.Quality);
    private readonly ResDictionary<int, GemRollConfig> m_dictGemRollCfg = new(row => row.Quality);

    public ResDictionary<int, GemBaseConfig> GetDicGemCfg() => m_dictGemBaseCfg;

    public GemBaseConfig? GetGemBaseConfig(int itemId) => m_dictGemBaseCfg.Find(itemId);

    /// <summary>
    /// An id that is no gem gives 0 here and in GetGemBaseConfigQuality.
    /// </summary>
    public int GetGemBaseConfigSkillType(int itemId) => GetGemBaseConfig(itemId)?.GemType ?? 0;

    public int GetGemBaseConfigQuality(int itemId) => GetGemBaseConfig(itemId)?.Quality ?? 0;

    public string GetGemBaseConfigDesc(uint itemId) =>
        GetGemBaseConfig((int)itemId) is { } gem
            ? TextFormat.Describe(gem.Desc, gem.DescParamCnt, gem.DescParam1, gem.DescParam2, gem.DescParam3)
            : "";

    public GemComposeConfig? GetGemComposeConfig(int quality) => m_dictGemComposeCfg.Find(quality);

    public GemRollConfig? GetGemRollConfig(int quality) => m_dictGemRollCfg.Find(quality);

    public GemRollConfig? GetGemRollConfigByItemId(uint itemId) =>
        GetGemBaseConfig((int)itemId) is { } gem ? GetGemRollConfig(gem.Quality) : null;

    /// <summary>
    /// An unknown gem or a quality without a roll row makes the left side null, which is not equal
    /// to 1, so the answer is false.
    /// </summary>
    public bool CheckCanRoll(uint itemId) => GetGemRollConfigByItemId(itemId)?.CanRoll == 1;

    /// <summary>Which of the player's gems one press of a button merges into what.</summary>
    public List<CSGemComposeGroup> GetCanComposeQuality()
    {
        var plan = new GemMergePlan();
        if (PlayerData.Current is not { } role)
            return plan.Groups;
        // All rules share one plan and its limit of 20 merges, so rows that come first are served
        // first: if the first rule takes 15, 5 are left for the rest.
        foreach (var rule in m_dictGemComposeCfg.RawList)
            plan.Add(rule, role.GetGems(rule.NeedQuality));
        return plan.Groups;
    }
}
