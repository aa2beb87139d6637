/*
 * Holds the pushed state of one score pass, or of one stage of a staged pass, and works out from
 * it which rewards are taken and whether a red point is due. TiLiZhanLingDataMgr creates and fills
 * the holders. Config and player data may each be missing; the getters then give null and the
 * checks that need them false.
 */
namespace Holm.Game;

/// <summary>A pass whose levels are reached with a score.</summary>
public sealed class ZhanlingData(ActivityType type)
{
    public ActivityType ActType => type;
    public CSNotifyZhanLingCfg? ZhanLingCfg { get; set; }
    public CSNotifyZhanLingData? ZhanLingData { get; set; }

    public CSZhanLingBaseCfgEntry? GetBaseData() => ZhanLingCfg is { BaseCfgCnt: > 0 } cfg ? cfg.BaseCfgList[0] : null;

    /// <summary>
    /// Builds a new list on each call, so a caller may add or remove entries without touching the
    /// config.
    /// </summary>
    public List<CSZhanLingLevelCfgEntry>? GetLevelCfg() => ZhanLingCfg is { } cfg ? [.. cfg.LevelCfgList.Take((int)cfg.LevelCfgCnt)] : null;

    public bool CheckIsGetAward(uint level, ZhanLingType line) =>
        ZhanLingData is { } data
        && data.AwardList.Take((int)data.AwardCnt).Any(taken => taken.Level == level && taken.AwardType == (byte)line);

    /// <summary>Every level has one reward on each line.</summary>
    public bool CheckIsHaveRed() =>
        ZhanLingCfg != null
        && ZhanLingData is { } data
        && data.AwardCnt < data.Level * (1 + (data.BuyStar == 1 ? 1 : 0) + (data.BuySuper == 1 ? 1 : 0));
}

/// <summary>One stage of a pass whose rewards wait at the player's levels, or at chapters.</summary>
public sealed class TargetZhanLingData(ActivityType type, uint stage)
{
    private CSTargetZhanLingBaseCfgEntry? m_targetBaseCfgList;
    private List<CSTargetZhanLingLevelCfgEntry>? m_targetLevelCfgList;

    public ActivityType ActiveType => type;
    public uint Stage => stage;
    public CSTargetZhanLingStageEntry? StageData { get; private set; }

    public void OnNotifyTargetZhanLingBaseCfg(CSTargetZhanLingBaseCfgEntry entry) => m_targetBaseCfgList = entry;

    /// <summary>
    /// Appends without looking for duplicates, so ClearLevelCfg has to run before a new set of
    /// rows.
    /// </summary>
    public void OnNotifyTargetZhanLingLevelCfg(CSTargetZhanLingLevelCfgEntry row) => (m_targetLevelCfgList ??= []).Add(row);

    public void OnNotifyTargetZhanLingStageData(CSTargetZhanLingStageEntry entry) => StageData = entry;

    public CSTargetZhanLingBaseCfgEntry? GetBaseData() => m_targetBaseCfgList;

    public List<CSTargetZhanLingLevelCfgEntry>? GetLevelCfg() => m_targetLevelCfgList;

    /// <summary>
    /// Empties the list in place, so a list handed out earlier by GetLevelCfg empties too.
    /// </summary>
    public void ClearLevelCfg() => m_targetLevelCfgList?.Clear();

    public bool CheckIsGetAward(uint target, ZhanLingType line) =>
        StageData is { } data
        && data.AwardList.Take((int)data.AwardCnt).Any(taken => taken.Target == target && taken.AwardType == (byte)line);

    /// <summary>
    /// Compares the number of taken rewards with the number within reach. With targets 10, 20 and
    /// 30, a current target of 25 and the star line bought, 2 rows times 2 lines make 4, so 3 taken
    /// gives true and 4 gives false.
    /// </summary>
    public bool CheckIsHaveRed(uint curTarget)
    {
        if (StageData is not { } data || m_targetLevelCfgList == null)
            return false;
        var lines = 1 + (data.StarBuyTime != 0 ? 1 : 0) + (data.SuperBuyTime != 0 ? 1 : 0);
        return data.AwardCnt < m_targetLevelCfgList.Count(row => row.TargetParam <= curTarget) * lines;
    }
}

/// <summary>Where a pass, or a stage of one, stands among the tabs.</summary>
public readonly record struct ZhanLingTabSort(ActivityType m_activeType, int m_sort);
