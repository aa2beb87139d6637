/*
 * Opens the leaderboard window on a given board and lets the player change boards by a dropdown.
 * Init is the one way to change: it stores the board, rebuilds the dropdown, then shows the
 * fitting page and sets the column titles. The page is chosen by the board's configured type, and
 * loading the entries is left to that page's Refresh.
 */
using static Holm.Proto.CSRankIDCommonList;

namespace Holm.Game;

public sealed class PlayerRankUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<CSRankIDCommonList, bool, bool>(IPlayerRankUI_Event.ShowPlayerRankUI, static (type, _, _) => Show(type));
        GameEvent.AddListener<CSRankIDCommonList>(IPlayerRankUI_Event.ShowWXPlayerRankUI, Show);
    }

    private static void Show(CSRankIDCommonList type) =>
        UISys.Mgr.ShowWindowAsync<PlayerRankUI>(boards => boards.Init(type), TweenPop: false);
}

/// <summary>The leaderboards: a chooser, and one page for those of players and one for that of guilds.</summary>
[Template("PlayerRankUI")]
public sealed partial class PlayerRankUI : UIWindow
{
    /// <summary>
    /// Pages are made when their kind is first needed and then kept, so going back to a kind reuses
    /// its page.
    /// </summary>
    private readonly Dictionary<RankType, BRankPageUI> m_childRankPageDic = [];
    /// <summary>
    /// Runs parallel to the dropdown's options: the ID at index 2 belongs to the third option. Both
    /// must be built from the same sorted rows.
    /// </summary>
    private List<uint> m_rankIDArray = [];
    private CSRankIDCommonList m_currRankType;

    public void Init(CSRankIDCommonList type)
    {
        m_currRankType = type;
        UpdateDrapDown();
        Refresh();
    }

    public void Refresh()
    {
        RefreshCurSelectRankType();
        SetTextScoreValue();
    }

    protected override void BindMemberProperty()
    {
        m_ddDropdown.onValueChanged.AddListener(OnValueChangedDropdown);
        m_ddDropdown.ClickAction = OnPointerClick;
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void UpdateDrapDown()
    {
        var boards = RankConfigMgr.Instance.GetShowRankCfgList(false).OrderBy(static row => row.RankSort).ToList();
        m_rankIDArray = boards.ConvertAll(static row => row.RankID);
        m_ddDropdown.ClearOptions();
        // The current board has its own colour within the option text, so the options have to be
        // made anew when the choice changes.
        m_ddDropdown.AddOptions(
            boards.Select(row => UICommonCfg.GetColorDesc(row.RankID == (uint)m_currRankType ? "923B2A" : "A78972", row.RankName))
        );
        // Set without notice, since this is not a choice of the player's and shouldn't run
        // OnValueChangedDropdown. A board that isn't among the shown ones gives -1 and leaves the
        // selection alone.
        if (m_rankIDArray.IndexOf((uint)m_currRankType) is >= 0 and var index)
            m_ddDropdown.SetValueWithoutNotify(index);
        // The name comes from the configuration and not from the options, so a board that isn't
        // listed can still show its name; an unknown one shows an empty text.
        m_textLabel.text = UICommonCfg.GetColorDesc("923B2A", RankConfigMgr.Instance.GetRankCfgById((uint)m_currRankType)?.RankName ?? "");
    }

    private void OnPointerClick()
    {
        // A scale of -1 turns the arrow upside down while the list is closed.
        m_rectArrow.localScale = new Vector3(1, m_ddDropdown.IsShowDrop ? 1 : -1, 1);
        UpdateDrapDown();
    }

    private void OnValueChangedDropdown(int newIndex)
    {
        // Choosing the current board again does nothing, which spares a reload. The range check
        // guards the lookup in m_rankIDArray.
        if (newIndex >= 0 && newIndex < m_rankIDArray.Count && m_rankIDArray[newIndex] != (uint)m_currRankType)
            Init((CSRankIDCommonList)m_rankIDArray[newIndex]);
    }

    private void RefreshCurSelectRankType()
    {
        // A board without configuration has no kind, so the pages stay as they are.
        if (RankConfigMgr.Instance.GetRankCfgById((uint)m_currRankType) is not { } board)
            return;
        var kind = (RankType)board.Type;
        if (!m_childRankPageDic.ContainsKey(kind))
            m_childRankPageDic[kind] =
                kind == RankType.RANK_TYPE_PLAYER
                    ? CreateWidget<RankPageUI>(m_itemRankPageUI)!
                    : CreateWidgetByType<RankLeaguePage>(m_rectInfoPanel)!;
        // All pages are gone through, so that exactly the one of this kind is visible before it is
        // refreshed.
        foreach (var (itsKind, page) in m_childRankPageDic)
            page.Show(itsKind == kind);
        m_childRankPageDic[kind].Refresh(m_currRankType);
    }

    private void SetTextScoreValue()
    {
        m_textPlayerName.text = G.R(m_currRankType == RANKID_LEAGUE_FIGHT ? Texts.Social.RankGuild : Texts.Social.RankPlayer);
        m_textScoreValue.text = G.R(
            m_currRankType switch
            {
                RANKID_NOMAL_CHAPTER => TextDefine.ID_LABEL_RANK_CHAPTER_NUM,
                RANKID_ROLE_LEVEL => TextDefine.ID_LABEL_RANK_LEVEK,
                RANKID_ROLE_FIGHT_VAL => TextDefine.ID_LABEL_RANK_TOTAL_FIGHT_VAL,
                RANKID_WORLD_BOSS => Texts.Social.RankDamage,
                RANKID_STAR_CHALLENGE => Texts.Social.RankStars,
                RANKID_GOLD_MATCH => TextDefine.ID_LABEL_GOLD_MATCH_RANK_TITLE,
                RANKID_VIRTUAL_FIGHT => Texts.Social.RankPlaceTitle,
                RANKID_LEAGUE_FIGHT => Texts.Social.Power,
                _ => TextDefine.ID_LABEL_RANK_SCORE,
            }
        );
    }

    private void OnClickCloseBtn() => Close();
}
