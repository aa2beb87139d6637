/*
 * Stores what the server has pushed about the passes and answers the questions of the pages, tabs
 * and red points. A pass driven by a score has one ZhanlingData; a pass with stages has one
 * TargetZhanLingData per stage, plus a current target. The OnNotify methods write through Pass and
 * Stage, which make a missing holder. The getters read through Find, which makes none, so they
 * give null, false or 0 for what hasn't arrived.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

/// <summary>The five passes: three that rise with a score, and two whose rewards wait at levels and chapters.</summary>
public sealed partial class TiLiZhanLingDataMgr : DataCenterModule<TiLiZhanLingDataMgr>
{
    private readonly OrderedDictionary<ActivityType, ZhanlingData> m_zhanLingDataDic = [];
    /// <summary>
    /// Keeps the order in which the stages first arrived, and the tab numbers of the main window
    /// follow that order.
    /// </summary>
    private readonly OrderedDictionary<(ActivityType Type, uint Stage), TargetZhanLingData> m_dicTargetData = [];
    private uint m_curLevelTarget;
    private uint m_curChapterTarget;

    /// <summary>
    /// ACTIVITY_TYPE_TILI_ZHAN_LING has no case of its own and takes the default, as would any
    /// unlisted type.
    /// </summary>
    public static FuncType FunctionOf(ActivityType pass) =>
        pass switch
        {
            ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING => FuncType.FUNC_TYPE_WEAPON_RESEARCH_ZHAN_LING,
            ACTIVITY_TYPE_GEM_ZHAN_LING => FuncType.FUNC_TYPE_GEM_ZHAN_LING,
            ACTIVITY_TYPE_LEVEL_ZHAN_LING => FuncType.FUNC_TYPEE_LEVEL_ZHAN_LING,
            ACTIVITY_TYPE_CHAPTER_ZHAN_LING => FuncType.FUNC_TYPE_CHAPTER_ZHAN_LING,
            _ => FuncType.FUNC_TYPE_PASS_PHYSICAL,
        };

    public static bool IsOpen(ActivityType pass) => Offers.IsOpen(FunctionOf(pass), pass);

    public override void OnRoleLogout()
    {
        m_zhanLingDataDic.Clear();
        m_dicTargetData.Clear();
    }

    /// <summary>
    /// Config and data come in separate pushes and may come in either order, because Pass makes the
    /// holder for whichever is first.
    /// </summary>
    public void OnNotifyTiLiZhanLingCfg(CSNotifyZhanLingCfg cfg) => Pass(cfg.ActivityType).ZhanLingCfg = cfg;

    public void OnNotifyTiLiZhanLingData(CSNotifyZhanLingData data) => Pass(data.ActivityType).ZhanLingData = data;

    public void OnNotifyTargetZhanLingCfg(CSNotifyTargetZhanLingCfg cfg)
    {
        // Level rows are appended further down, so the old ones go first; without this, a repeated
        // push of 20 rows would leave 40. Base entries need no clearing, as a new one replaces the
        // old.
        foreach (var stage in StagesOf((ActivityType)cfg.ActivityType))
            stage.ClearLevelCfg();
        // The count field, not the length of the list, says how many entries to read; the same
        // holds for the other pushed lists.
        foreach (var entry in cfg.BaseCfgList.Take((int)cfg.BaseCfgCnt))
            Stage(cfg.ActivityType, entry.Stage).OnNotifyTargetZhanLingBaseCfg(entry);
        foreach (var row in cfg.LevelCfgList.Take((int)cfg.LevelCfgCnt))
            Stage(cfg.ActivityType, row.Stage).OnNotifyTargetZhanLingLevelCfg(row);
    }

    public void OnNotifyTargetZhanLingData(CSNotifyTargetZhanLingData data)
    {
        foreach (var entry in data.StageList.Take((int)data.StageCnt))
            Stage(data.ActivityType, entry.Stage).OnNotifyTargetZhanLingStageData(entry);
        // One current target serves all stages of a pass, so it is kept beside the stages and not
        // in them.
        if (data.ActivityType == (int)ACTIVITY_TYPE_LEVEL_ZHAN_LING)
            m_curLevelTarget = data.CurrTarget;
        else if (data.ActivityType == (int)ACTIVITY_TYPE_CHAPTER_ZHAN_LING)
            m_curChapterTarget = data.CurrTarget;
    }

    public CSNotifyZhanLingData? GetZhanLingData(ActivityType type) => Find(type)?.ZhanLingData;

    public CSZhanLingBaseCfgEntry? GetBaseData(ActivityType type) => Find(type)?.GetBaseData();

    public List<CSZhanLingLevelCfgEntry>? GetLevelCfg(ActivityType type) => Find(type)?.GetLevelCfg();

    /// <summary>
    /// False also when nothing is known of the pass yet, so a reward then counts as not taken.
    /// </summary>
    public bool CheckIsGetAward(ActivityType type, uint level, ZhanLingType line) => Find(type)?.CheckIsGetAward(level, line) ?? false;

    public bool CheckIsHaveRed(ActivityType type) => Find(type)?.CheckIsHaveRed() ?? false;

    public bool CheckMainIsHaveRed() =>
        m_zhanLingDataDic.Keys.Where(IsOpen).Any(CheckIsHaveRed)
        || m_dicTargetData.Keys.Any(key => CheckIsHaveTargetRed(key.Type, key.Stage));

    public bool CheckZhanLingDataValid(ActivityType actType) => GetZhanLingData(actType) != null;

    /// <summary>
    /// A stage made by a config push is enough; the player's data need not have come.
    /// </summary>
    public bool CheckTargetZhanLingDataValid(ActivityType actType) => StagesOf(actType).Count > 0;

    /// <summary>Whether the main screen shows the passes. That of research alone isn't enough.</summary>
    public bool CheckIsOpen() =>
        IsOpen(ACTIVITY_TYPE_TILI_ZHAN_LING) && CheckZhanLingDataValid(ACTIVITY_TYPE_TILI_ZHAN_LING)
        || IsOpen(ACTIVITY_TYPE_LEVEL_ZHAN_LING) && CheckTargetZhanLingDataValid(ACTIVITY_TYPE_LEVEL_ZHAN_LING)
        || IsOpen(ACTIVITY_TYPE_CHAPTER_ZHAN_LING) && CheckTargetZhanLingDataValid(ACTIVITY_TYPE_CHAPTER_ZHAN_LING)
        || IsOpen(ACTIVITY_TYPE_GEM_ZHAN_LING) && CheckZhanLingDataValid(ACTIVITY_TYPE_GEM_ZHAN_LING);

    /// <summary>A pass with stages is named once for each.</summary>
    public List<ZhanLingTabSort> GetTabSortList()
    {
        // Passes without base config are left out, as they have no sort value. OrderBy is stable,
        // so on equal values stages stand before score passes. ZhanLingMainUI takes each pass
        // once, so the stage with the lowest value decides where its pass stands.
        List<ZhanLingTabSort> tabs = [];
        foreach (var stage in m_dicTargetData.Values)
            if (stage.GetBaseData() is { } entry)
                tabs.Add(new(stage.ActiveType, (int)entry.Sort));
        foreach (var pass in m_zhanLingDataDic.Values)
            if (pass.GetBaseData() is { } entry)
                tabs.Add(new(pass.ActType, (int)entry.Sort));
        return [.. tabs.OrderBy(tab => tab.m_sort)];
    }

    public List<TargetZhanLingData> GetTargetTabLevelList() => TabsOf(ACTIVITY_TYPE_LEVEL_ZHAN_LING);

    public List<TargetZhanLingData> GetTargetTabChapterList() => TabsOf(ACTIVITY_TYPE_CHAPTER_ZHAN_LING);

    public uint GetCurTarget(ActivityType type) =>
        type switch
        {
            ACTIVITY_TYPE_LEVEL_ZHAN_LING => m_curLevelTarget,
            ACTIVITY_TYPE_CHAPTER_ZHAN_LING => m_curChapterTarget,
            _ => 0,
        };

    public CSTargetZhanLingBaseCfgEntry? GetTargetBaseData(ActivityType type, uint stage) => Find(type, stage)?.GetBaseData();

    public List<CSTargetZhanLingLevelCfgEntry>? GetTargetLevelCfg(ActivityType type, uint stage) => Find(type, stage)?.GetLevelCfg();

    public CSTargetZhanLingStageEntry? GetTargetDataActivityType(ActivityType type, uint stage) => Find(type, stage)?.StageData;

    public bool CheckIsHaveTargetRed(ActivityType type, uint stage) => Find(type, stage)?.CheckIsHaveRed(GetCurTarget(type)) ?? false;

    public bool CheckIsTargetGetAward(ActivityType type, uint stage, uint target, ZhanLingType line) =>
        Find(type, stage)?.CheckIsGetAward(target, line) ?? false;

    private ZhanlingData? Find(ActivityType type) => m_zhanLingDataDic.GetValueOrDefault(type);

    private TargetZhanLingData? Find(ActivityType type, uint stage) => m_dicTargetData.GetValueOrDefault((type, stage));

    private List<TargetZhanLingData> StagesOf(ActivityType type) => [.. m_dicTargetData.Values.Where(stage => stage.ActiveType == type)];

    /// <summary>
    /// A stage known from its player data alone has no base config to name a tab with, and is
    /// skipped.
    /// </summary>
    private List<TargetZhanLingData> TabsOf(ActivityType type) => StagesOf(type).FindAll(stage => stage.GetBaseData() != null);

    /// <summary>
    /// Writes back the holder that was found, or a new one. A key that exists keeps its place in
    /// the dictionary.
    /// </summary>
    private ZhanlingData Pass(int type) => m_zhanLingDataDic[(ActivityType)type] = Find((ActivityType)type) ?? new((ActivityType)type);

    private TargetZhanLingData Stage(int type, uint stage) =>
        m_dicTargetData[((ActivityType)type, stage)] = Find((ActivityType)type, stage) ?? new((ActivityType)type, stage);
}
