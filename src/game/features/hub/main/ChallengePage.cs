/*
 * Lists the challenge modes as cards and remembers how far the list was scrolled. ChallengePage
 * sorts the configured modes and fills a ChallengeItem with each, both on being shown and when the
 * set of open functions changes. A card shows its lock text or, once its mode is open, builds the
 * ChallengeDetailItem for its type. Because both occasions take the same path, a mode that opens
 * while the page is there gets its details without a new page.
 */
namespace Holm.Game;

/// <summary>The challenge tab: a card for each mode.</summary>
[Template("ChallengePage")]
public sealed partial class ChallengePage : ChildPageBase
{
    // Each battle ends with a new page: who comes back goes on where he was.
    private static (ulong Role, float Place) s_left;

    private List<ChallengeItem>? m_itemList;
    private ulong m_role;

    public void RefreshChallenge()
    {
        var modes = ChallengeConfigMgr.Instance.GetCfgList().OrderBy(static row => row.SortingID).ToList();
        this.Fill(ref m_itemList, modes, m_rectGroupRoot, (cell, row) => cell.SetCfg(row));
    }

    protected override void RegisterEvent() =>
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => RefreshChallenge());

    protected override void OnVisible()
    {
        // Has to be read first, since RefreshChallenge fills m_itemList.
        var isNew = m_itemList == null;
        RefreshChallenge();
        if (!isNew)
            return;
        m_role = PlayerData.Current?.roleid ?? 0;
        if (s_left.Role != m_role)
            return;
        // The normalized position is a share of the scrollable height, which the new cells change
        // only with a layout; without this one the stored place would be set against the old
        // height.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectGroupRoot);
        m_scrollItem.verticalNormalizedPosition = s_left.Place;
    }

    protected override void OnDestroy()
    {
        // A page whose list was never filled leaves the stored place alone.
        if (m_itemList != null)
            s_left = (m_role, m_scrollItem.verticalNormalizedPosition);
    }
}

/// <summary>The card of a mode. While it is locked it says what opens it; then the mode's own details lie on it.</summary>
[Template("ChallengeItem")]
public sealed partial class ChallengeItem : UIWindowWidget
{
    /// <summary>
    /// Holds factories and not widgets, so that each card gets a detail of its own. A type without
    /// an entry gets none.
    /// </summary>
    private static readonly Dictionary<FuncType, Func<ChallengeDetailItem>> s_details = new()
    {
        [FuncType.FUNC_TYPE_TOWER] = static () => new ChallengeClimbTowerItem(),
        [FuncType.FUNC_TYPE_TRIAL] = static () => new ChallengeShiLianZhiDiItem(),
        [FuncType.FUNC_TYPE_WORLD_BOSS] = static () => new ChallengeWorldBossItem(),
        [FuncType.FUNC_TYPE_STAR_CHALLENGE] = static () => new ChallengeStarChallengeItem(),
        [FuncType.FUNC_TYPE_GOLD_MATCH] = static () => new ChallengeGoldMatchItem(),
        [FuncType.FUNC_TYPE_VIRTUAL_FIGHT] = static () => new ChallengeVirtualFightItem(),
    };

    private FuncType m_curType;
    private ChallengeDetailItem? m_detailItem;
    private List<RewardItem>? m_itemList;

    public void SetCfg(ChallengeConfig row)
    {
        // Must be set before ShowBoss, which reads it.
        m_curType = (FuncType)row.ChallengeID;
        m_go.name = $"challenge-{row.ChallengeID}";
        var func = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)m_curType);
        UICommonCfg.SetSprite(m_imgChallengeBg, row.Bg);
        UICommonCfg.SetSprite(m_imgIcon, func?.FuncIcon);
        ShowBoss();
        m_textTitle.text = row.ChallengeName;
        SetAward(row.RewardBootyID);

        var isOpen = FuncOpenMgr.Instance.CheckFuncOpen(m_curType);
        m_goUnlock.SetActive(!isOpen);
        m_textLockTip.text = func?.NotOpenTipsDesc ?? "";
        if (isOpen)
            InitDetail();
    }

    protected override void RegisterEvent() => AddUIEvent(IWorldBossUI_Event.OnWorldBossDataUpdate, ShowBoss);

    /// <summary>
    /// Runs from SetCfg and again on a data update, so a face that arrives after the card was
    /// filled still appears.
    /// </summary>
    private void ShowBoss()
    {
        m_imgBoss.sprite = WorldBossDataMgr.Instance.Face;
        m_imgBoss.sceneObject.SetActive(m_curType == FuncType.FUNC_TYPE_WORLD_BOSS && m_imgBoss.sprite != null);
    }

    public void SetAward(int bootyID) => this.ShowBooty(ref m_itemList, bootyID, m_tfRewardNode);

    private void InitDetail()
    {
        if (m_detailItem != null || !s_details.TryGetValue(m_curType, out var create))
            return;
        m_detailItem = create();
        // The path names the base class, so the detail types share its one template.
        m_detailItem.CreateByPath(UIManager.GetUIResourcePath(nameof(ChallengeDetailItem)), this, m_tfDetail);
    }
}

/// <summary>What a mode tells and offers on its card: times, the own rank, and the way in.</summary>
[Template("ChallengeDetailItem")]
public partial class ChallengeDetailItem : UIWindowWidget
{
    protected virtual void OnClickChallengeBtn() { }

    protected virtual void OnClickRankBtn() { }
}
