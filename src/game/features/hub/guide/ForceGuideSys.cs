/*
 * Decides which guide may start and records which are finished. Finished guides are kept one by
 * one here, while the server is told of a group once its last guide is done or the group is
 * skipped. The server's notify flows the other way: it replaces the set of groups, adds the guides
 * that follow from it, and only then sets DataReady. Logging out empties all of it, so nothing
 * carries over to the next role.
 */
namespace Holm.Game;

/// <summary>Which guides are done. The server only remembers whole groups.</summary>
public sealed class ForceGuideSys : DataCenterModule<ForceGuideSys>
{
    private readonly HashSet<uint> m_finishGroupIDList = [];
    private readonly HashSet<uint> m_finishGuideList = [];

    /// <summary>The server has told which groups are done.</summary>
    public bool DataReady { get; private set; }

    private static List<ForceGuideConfig> Guides => GuideCfgMgr.Instance.GetForceGuideConfigs();

    public override void Init() => Net.On<CSForceGuideNotify>(HandleForceGuideNotify);

    public override void OnRoleLogout()
    {
        DataReady = false;
        m_finishGroupIDList.Clear();
        m_finishGuideList.Clear();
    }

    public bool HavePassGuide(uint guideID) => DataReady && m_finishGuideList.Contains(guideID);

    /// <summary>The first guide of that kind that is due; 0 when there is none.</summary>
    public int CheckStartGuide(ForceGuideOpenType type) =>
        Guides.Find(row => row.OpenType == (int)type && !HavePassGuide((uint)row.GuideID) && CheckCanStartGuide(row))?.GuideID ?? 0;

    public static bool CheckCanStartGuide(ForceGuideConfig row)
    {
        var battle = BattleSys.Instance;
        // The pattern takes in both states before && applies, so the main UI must be showing in
        // either case.
        var isHome = battle.CurBattleState is ClientBattleState.EndBattle or ClientBattleState.None && UnlockUIController.InMainUI();
        return (ForceGuideOpenType)row.OpenType switch
        {
            ForceGuideOpenType.FORCE_GUIDE_OPEN_ENTER_LEVEL => battle is { CurBattleState: ClientBattleState.InBattle, IsClientOnly: false }
                && battle.DataMgr.LevelId == row.OpenParam,
            ForceGuideOpenType.FORCE_GUIDE_OPEN_PLAYER_LEVEL => isHome && PlayerData.Current?.Level >= row.OpenParam,
            ForceGuideOpenType.FORCE_GUIDE_OPEN_FIN_CHAPTER => isHome
                && PlayerData.Current?.GetChapterInfoByIdType(row.OpenParam, LevelDifficultType.DifficultNormal)?.PassCount > 0,
            _ => false,
        };
    }

    public void FinishGuide(uint guideID)
    {
        // Add gives false for a guide already in the set, so a repeated call doesn't check the
        // group again.
        if (m_finishGuideList.Add(guideID))
            CheckGroupGuideFinish(guideID);
    }

    /// <summary>Reports a group as done. One of them also ends the time in which a login leads straight into the first chapter.</summary>
    public void PassGuideByGroupID(uint groupID)
    {
        if (!m_finishGroupIDList.Contains(groupID))
        {
            ForceGuideNetMgr.Instance.ForceGuideCompleteReq(groupID);
            DZavLib.DealMessage(PlatformReport.GuidePassed, $"{groupID}");
        }
        // Stands outside the check above, so this request goes out even for a group the server
        // already knows.
        if (groupID == Params.Int(FuncIdDef.FuncForceGuideGroupID))
            ForceGuideNetMgr.Instance.FinGuideReq();
    }

    private void CheckGroupGuideFinish(uint guideID)
    {
        // Rows of other groups pass by the first half of the test. With guides 7 and 8 in group 3,
        // finishing 7 reports nothing and finishing 8 then reports 3.
        if (
            GuideCfgMgr.Instance.GetGuideConfig((int)guideID) is { } guide
            && Guides.TrueForAll(row => row.GroupID != guide.GroupID || m_finishGuideList.Contains((uint)row.GuideID))
        )
            PassGuideByGroupID((uint)guide.GroupID);
    }

    private void HandleForceGuideNotify(CSForceGuideNotify notify)
    {
        m_finishGroupIDList.Clear();
        m_finishGroupIDList.UnionWith(notify.ForceGuideList.Take(notify.ForceGuideCnt));
        UpdateGroupGuideFinish();
        DataReady = true;
    }

    /// <summary>
    /// Follows the order of the rows and stops at the first group not done: rows of groups 1, 1, 2,
    /// 3 with 1 and 3 done mark just the two guides of group 1.
    /// </summary>
    private void UpdateGroupGuideFinish() =>
        m_finishGuideList.UnionWith(
            Guides.TakeWhile(row => m_finishGroupIDList.Contains((uint)row.GroupID)).Select(static row => (uint)row.GuideID)
        );
}

public sealed class ForceGuideNetMgr : Singleton<ForceGuideNetMgr>
{
    public void ForceGuideCompleteReq(uint typeID) => Net.Ask<CSForceGuideCompleteRes>(new CSForceGuideCompleteReq { TypeID = typeID });

    public void FinGuideReq() => Net.Ask<CSFinGuideRes>(new CSFinGuideReq());
}
