/*
 * Draws one line of a ranking, in the scrolling list or as the player's own row. Both Refresh
 * overloads first call Begin, which resets the visible parts and shows the rank, and then turn on
 * and fill only what their kind of entry needs. The entry is kept in a field so that a later click
 * can open the details of the player or guild.
 */
using static Holm.Proto.CSRankIDCommonList;

namespace Holm.Game;

/// <summary>A row of a board: a player, a guild, or a free place.</summary>
[Template("RankUIItem")]
public sealed partial class RankUIItem : UILoopItemWidget
{
    // Ids up to this one are no roles.
    private const ulong LastStandIn = 10_000;

    private PlayerHeadItem m_playerHeadItem = null!;
    private PlayerTitleItem m_title = null!;
    private CSPlayerRankData? m_curPlayerdata;
    private LeagueShowData? m_gangEntry;
    private bool m_isSelf;

    public void Refresh(CSRankIDCommonList type, CSPlayerRankData? data, int rank, bool isSelf)
    {
        // Comes before the null check, so that a free place is cleared too and shows its rank and
        // tip.
        Begin(rank, isSelf, isFree: data == null);
        m_curPlayerdata = data;
        if (data is not { BaseShowData: var role })
            return;

        m_goPlayerInfo.SetActive(true);
        m_playerHeadItem.SetValue(role);
        m_textPlayerName.text = role.RoleName;
        PlayerRows.ShowTitle(m_title, role.TitleID);
        m_textMidValue.text = RankLooks.ValueOf(type, data, false);
        m_goStarCnt.SetActive(type == RANKID_STAR_CHALLENGE);
        m_textStarCnt.text = RankLooks.StarsOf(data);
    }

    public void Refresh(LeagueRankData? data, int rank, bool isSelf)
    {
        Begin(rank, isSelf, isFree: data == null);
        m_gangEntry = data?.LeagueShowData;
        if (m_gangEntry is not { } guild)
            return;

        // The own row can carry guild data with an id of 0, meaning the player is in no guild. It
        // then shows the no-guild part in place of rank and guild info.
        var hasNone = isSelf && guild.LeagueID == 0;
        m_goNoJiaZu.SetActive(hasNone);
        m_goRankInfo.SetActive(!hasNone);
        m_goJiaZuInfo.SetActive(!hasNone);
        RankLooks.ShowFlag(m_imgFlag, m_imgTuTeng, guild);
        m_textJiaZuName.text = guild.LeagueName;
        m_textJiaZuLv.text = RankLooks.LevelOf(guild);
        m_textFightVal.text = $"{guild.Fight}";
    }

    protected override void BindMemberProperty()
    {
        m_title = CreateWidgetByType<PlayerTitleItem>(m_tfTitle)!;
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfPlayerIcon)!;
        m_playerHeadItem.BinkAction(OnCliCkHead);
    }

    /// <summary>Leaves nothing of the last entry, and shows the place.</summary>
    private void Begin(int rank, bool isSelf, bool isFree)
    {
        m_isSelf = isSelf;
        UICommonCfg.SetSprite(m_imgBgAll, UICommonCfg.GetRankBgAll(rank, isSelf));
        // Turned on again here because the guild overload hides it for a player without a guild.
        m_goRankInfo.SetActive(true);
        // Ranks start at 1. At 0 the number is hidden, and only the own row shows the "no rank"
        // mark instead.
        m_rank.sceneObject.SetActive(rank >= 1);
        m_rank.Set(rank, isSelf);
        m_goNoRank.SetActive(rank < 1 && isSelf);
        m_goPlayerTip.SetActive(isFree);
        m_textMidValue.text = "";
        // List rows are reused for other positions, so whatever the last entry turned on has to go
        // off first.
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_goPlayerInfo, m_goJiaZuInfo, m_goNoJiaZu, m_goStarCnt])
            part.SetActive(false);
    }

    private void OnCliCkHead()
    {
        // Nothing opens for the own row, a free place or an id up to LastStandIn: id 10000 is
        // ignored, 10001 opens the details.
        if (!m_isSelf && m_curPlayerdata?.BaseShowData is { RoleID: > LastStandIn } role)
            GameEvent.Get<IChatUI>().ShowPlayerDetail(role.RoleID, role.WorldID, role.Uin, role.RoleName);
    }

    private void OnClickLeagueBtn()
    {
        // Null on a free place and on player rows, which never set it.
        if (m_gangEntry != null)
            GameEvent.Get<IJiaZuUI>().ShowJiaZuResumeUI(m_gangEntry);
    }
}
