/*
 * Lists guilds for a player without one, and sends his searches, applications and withdrawals. The
 * guilds live in JiaZuDataMgr.RecommendDataLst, which the rows read by index. Refresh and the
 * search only send requests; the events for recommendations, search results and player data all
 * lead to UpdateJiaZuRecommendData, which sorts that shared list and redraws the rows. A row keeps
 * the entry it shows and asks JiaZuDataMgr afresh whether the player has applied there.
 */
namespace Holm.Game;

/// <summary>The guild tab of a player who has none: guilds to join, and the way to one of his own.</summary>
[Template("JiaZuRecommendJoinUI")]
public sealed partial class JiaZuRecommendJoinUI : UIWindowWidget
{
    private UIRecycleListWidget<JiaZuJoinItem> m_recycleListWidget = null!;
    /// <summary>
    /// The guilds drawn last time, in their order, kept to tell a new list from new facts about the
    /// same one.
    /// </summary>
    private ulong[] m_shownIds = [];

    private static List<LeagueShowData> Guilds => JiaZuDataMgr.Instance.RecommendDataLst;

    public void Refresh() => JiaZuNetMgr.Instance.OnRecommendJiaZuReq();

    public void UpdateJiaZuRecommendData()
    {
        // Sorts the shared list itself, strongest first. It has to happen before the rows are
        // drawn, since they fetch their guild by index.
        Guilds.Sort(static (a, b) => b.Fight.CompareTo(a.Fight));
        ulong[] ids = [.. Guilds.Select(static guild => guild.LeagueID)];
        // The list jumps to the top only if the guilds or their order changed. After [7, 3]
        // another [7, 3] keeps the scroll position, as when an application merely changes a
        // button, but [3, 7] resets it.
        m_recycleListWidget.SetItemCount(ids.Length, resetPosition: !ids.SequenceEqual(m_shownIds));
        m_shownIds = ids;
        m_btnAdd.sceneObject.SetActive(ids.Length > 0);
        m_goEmpty.SetActive(ids.Length == 0);
        m_textAddTime.ShowJoinWait();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuRecommendData, UpdateJiaZuRecommendData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuSearchData, UpdateJiaZuRecommendData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, UpdateJiaZuRecommendData);
    }

    protected override void OnCreate()
    {
        m_inputFieldFind.onSubmit.AddListener(_ => OnClickSearchBtn());
        m_recycleListWidget = CreateWidget<UIRecycleListWidget<JiaZuJoinItem>>(m_scrollList.sceneObject)!;
        // Starts with no rows; the first update gives the count. The callback looks the guild up
        // at each draw, so it needs no new binding when the list changes.
        m_recycleListWidget.Init(0, m_itemJiaZu, static (row, i) => row.InitItem(Guilds[i]));
    }

    private void OnClickSearchBtn()
    {
        if (m_inputFieldFind.text != "")
            JiaZuNetMgr.Instance.OnJiaZuSearchReq(m_inputFieldFind.text);
        else
            UIManager.ShowTipMsg(Texts.Social.SaySomething);
    }

    private void OnClickRefreshBtn() => Refresh();

    private void OnClickAddBtn() => JiaZuNetMgr.Instance.OnJiaZuRandomJoinReq();

    private void OnClickCreateBtn() => GameEvent.Get<IJiaZuUI>().ShowJiaZuCreateUI();
}

/// <summary>A guild in the list, with what it asks of a player.</summary>
[Template("JiaZuRecommendJoinUI/m_itemJiaZu")]
public sealed partial class JiaZuJoinItem : UILoopItemWidget
{
    private JiaZuFlagTotemItem m_jiaZuFlogItem = null!;
    private LeagueShowData m_gangEntry = null!;

    private bool IsApplied => JiaZuDataMgr.Instance.CheckJiaZuIsApply(m_gangEntry.LeagueID);

    public void InitItem(LeagueShowData entry)
    {
        // Comes first, because IsApplied below reads the id from it.
        m_gangEntry = entry;
        m_jiaZuFlogItem.Init(entry.LeagueFlag, entry.LeagueTotem);
        m_textName.text = G.R(Texts.Guild.NameAndLevel, entry.LeagueName, entry.Level);
        m_textCount.ShowMembers(entry);
        m_textFighting.text = $"{entry.Fight}";
        m_textApply.text = G.R(IsApplied ? TextDefine.ID_LABEL_JIAZU_CANCEL_APPLY_TEXT : TextDefine.ID_LABEL_JIAZU_APPLY_TEXT);
        UICommonCfg.SetSprite(m_btnApply.targetImage, IsApplied ? "btn-danger" : "btn-secondary");

        var asked = entry.JoinCondition;
        // A demand of 0 is no demand, so its label is hidden.
        m_textLimitOne.sceneObject.SetActive(asked.Level >= 1);
        m_textLimitOne.text = G.R(TextDefine.ID_LABEL_JIAZU_MIN_LV_TEXT, asked.Level);
        m_textLimitTwo.sceneObject.SetActive(asked.FightVal != 0);
        m_textLimitTwo.text = G.R(TextDefine.ID_LABEL_JIAZU_MIN_FIGHT_TEXT, asked.FightVal);
    }

    protected override void BindMemberProperty()
    {
        m_jiaZuFlogItem = CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!;
        // Bound once for the life of the row. It reads the entry at the click and so opens the
        // guild then shown.
        BindClickEvent(_ => GameEvent.Get<IJiaZuUI>().ShowJiaZuResumeUI(m_gangEntry));
    }

    private void OnClickApplyBtn()
    {
        var asked = m_gangEntry.JoinCondition;
        // Withdrawing comes before the other tests, so neither a running wait nor a demand the
        // player fails to meet can stop it.
        if (IsApplied)
            JiaZuNetMgr.Instance.OnGangCancelApplyReq(m_gangEntry.LeagueID);
        else if (JiaZuDataMgr.Instance.GetJoinCD() > 0)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_APPLY_CD_TEXT);
        else if (PlayerData.Current?.Level < asked.Level)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_APPLY_ERROR_LV);
        else if (PlayerData.Current?.FightVal < asked.FightVal)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_APPLY_ERROR_FIGHT);
        else
            JiaZuNetMgr.Instance.OnJiaZuJoinReq(m_gangEntry.LeagueID, asked.CheckType != 0);
    }
}
