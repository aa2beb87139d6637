/*
 * Holds one comic's configs together with its level and the state sent for it. A new book stands
 * at level 1 and is inactive until Updata brings an entry. Level changes go through SetLevel,
 * which keeps the level, its config and its skill in step.
 */
namespace Holm.Game;

public enum ManHuaQuailty
{
    None,
    /// <summary>
    /// Numbering jumps to 3 here, so the following names run from 4 to 7.
    /// </summary>
    Bule = 3,
    Purple,
    Orange,
    Red,
    Color,
}

/// <summary>A comic that the role owns.</summary>
public sealed class ManHuaBookData
{
    public ManHuaBookData(int manHuaId)
    {
        ManHuaId = manHuaId;
        Cfg = ManHuaConfigMgr.Instance.GetManHuaBaseConfig(manHuaId);
        // Comes after ManHuaId is set, since the level's config is looked up by it.
        SetLevel(1);
    }

    public int ManHuaId { get; }
    public CSManhuaDataEntry? CSManhuaDataEntry { get; private set; }
    public ManhuaBaseConfig? Cfg { get; }

    /// <summary>What its level brings, and the price of the next.</summary>
    public ManhuaUpConfig? UpCfg { get; private set; }
    public ManhuaUpConfig? NextUpCfg => ManHuaConfigMgr.Instance.GetNextManHuaUpConfig(ManHuaId, Level);
    public SkillBaseConfg? SkillCfg { get; private set; }
    public int Level { get; private set; }
    public bool IsActive => CSManhuaDataEntry != null;
    public int Quality => Cfg?.Quality ?? 0;

    /// <summary>Whether its skill is in a slot.</summary>
    public bool IsEquip { get; set; }

    /// <summary>
    /// A missing row and a SkillID of 0 both mean no skill.
    /// </summary>
    public static SkillBaseConfg? SkillOf(ManhuaUpConfig? row) =>
        row is { SkillID: not 0 } ? SkillConfigMgr.Instance.GetSkillBaseConfig((uint)row.SkillID) : null;

    public static List<ResAttrImpactData> BonusesOf(ManhuaUpConfig? row) =>
        [.. row?.ImpactData.Where(static bonus => bonus.DataType != 0) ?? []];

    public void Updata(CSManhuaDataEntry entry)
    {
        CSManhuaDataEntry = entry;
        // The configs are looked up again only when the level differs.
        if (entry.ManhuaID == ManHuaId && entry.Level != Level)
            SetLevel(entry.Level);
    }

    private void SetLevel(int level)
    {
        Level = level;
        UpCfg = ManHuaConfigMgr.Instance.GetManHuaUpConfig(ManHuaId, level);
        SkillCfg = SkillOf(UpCfg);
    }
}
