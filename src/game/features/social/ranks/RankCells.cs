/*
 * Draws the entries of leaderboards: rows for players and guilds, and the podium places for the
 * first three. RankLooks holds what they share, such as value texts, step heights and guild flags.
 * The widgets are reused, so a refresh first stores the new entry, resets or hides what the last
 * one left, and returns early for a free place. Click handlers read the stored entry when they
 * run.
 */
using static Holm.Proto.CSRankIDCommonList;

namespace Holm.Game;

/// <summary>How the entries of boards read and look.</summary>
public static class RankLooks
{
    /// <summary>
    /// Indexed by place minus 1. The length also limits the places in ShowStep, so another height
    /// needs another podium picture.
    /// </summary>
    private static readonly float[] s_stepHeights = [160, 140, 126];

    /// <summary>What an entry has reached. Stars are written apart, beside their picture.</summary>
    public static string ValueOf(CSRankIDCommonList board, CSPlayerRankData entry, bool isOnPodium)
    {
        // Only the first SpecParamCnt values are valid. Cutting the rest off lets the list
        // patterns below test the true length, so an entry with too few values reads as an empty
        // text.
        var (values, role) = (entry.SpecParam[..entry.SpecParamCnt], entry.BaseShowData);
        // The order of the arms matters, as a value of 0 must be caught before the general amount.
        // Floor 0 of the tower reads as a floor on the podium, but falls through to the label for
        // 0 in a row. Level, power and the virtual fight don't use the values at all.
        return (board, values) switch
        {
            (RANKID_NOMAL_CHAPTER, [var id, var wave, ..]) => LevelCfgMgr.Instance.GetChapterCfg(unchecked((int)id)) is { } chapter
                ? G.R(TextDefine.ID_LABEL_RANK_CHAPTER_WAVE, chapter.ChapterNum, chapter.Name, wave)
                : "",
            (RANKID_ROLE_LEVEL, _) => G.R(TextDefine.ID_LABEL_COMM_LV_EN, role.Level),
            (RANKID_ROLE_FIGHT_VAL, _) => PlayerRows.Short(role.FightVal),
            (RANKID_TRIAL, [var score, ..]) => $"{score}",
            (RANKID_TOWER, [var floor, ..]) when floor > 0 || isOnPodium => G.R(TextDefine.LabelId20200022, floor),
            (RANKID_TOWER or RANKID_WORLD_BOSS or RANKID_GOLD_MATCH, [0, ..]) => G.R(TextDefine.LabelId20330010),
            (RANKID_WORLD_BOSS or RANKID_GOLD_MATCH, [var amount, ..]) => PlayerRows.Short(amount),
            (RANKID_VIRTUAL_FIGHT, _) when entry.Rank >= 1 => G.R(TextDefine.LabelId20200025, entry.Rank),
            _ => "",
        };
    }

    public static string StarsOf(CSPlayerRankData entry) =>
        G.R(TextDefine.LabelId20390003, entry.SpecParamCnt > 0 ? entry.SpecParam[0] : 0);

    public static string LevelOf(LeagueShowData guild) => G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, guild.Level);

    public static void ShowStep(Image step, int rank)
    {
        // Any rank gets a valid step: 0 is drawn like place 1 with a height of 160, and 5 like
        // place 3 with 126.
        var place = Math.Clamp(rank, 1, s_stepHeights.Length);
        UICommonCfg.SetSprite(step, $"podium-{place}");
        step.rectTransform.SetSizeWithCurrentAnchors(1, s_stepHeights[place - 1]);
    }

    public static void ShowFlag(Image flag, Image totem, LeagueShowData guild)
    {
        UICommonCfg.SetSprite(flag, IconOf(LeagueFlagType.LEAGUE_FLAG, guild.LeagueFlag, "guild/flag-red"));
        UICommonCfg.SetSprite(totem, IconOf(LeagueFlagType.LEAGUE_TOTEM, guild.LeagueTotem, "guild/castle"));

        // An empty icon name means that none was found for the ID, and the plain picture takes its
        // place.
        static string IconOf(LeagueFlagType type, int id, string plain) =>
            JiaZuDataMgr.Instance.GetJiaZuFlagOrTotemIcon(type, id) is not "" and var icon ? icon : plain;
    }
}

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
        // Begin hides all the optional parts, so returning early for a free place leaves just the
        // place and the tip.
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

        // Only the player's own row can stand for having no guild, told by an ID of 0. It then
        // shows that notice instead of the place and the guild's details.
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
        // Bound once, as the handler reads the current entry at the click; a row reused for
        // another player needs no new binding.
        m_playerHeadItem.BinkAction(OnCliCkHead);
    }

    /// <summary>Leaves nothing of the last entry, and shows the place.</summary>
    private void Begin(int rank, bool isSelf, bool isFree)
    {
        m_isSelf = isSelf;
        UICommonCfg.SetSprite(m_imgBgAll, UICommonCfg.GetRankBgAll(rank, isSelf));
        m_goRankInfo.SetActive(true);
        // A rank below 1 has no number. The player's own row then says that he has no place, while
        // another's shows neither.
        m_rank.sceneObject.SetActive(rank >= 1);
        m_rank.Set(rank, isSelf);
        m_goNoRank.SetActive(rank < 1 && isSelf);
        m_goPlayerTip.SetActive(isFree);
        m_textMidValue.text = "";
        // These parts belong to one kind of entry each, so all are hidden here and the callers
        // show their own again.
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_goPlayerInfo, m_goJiaZuInfo, m_goNoJiaZu, m_goStarCnt])
            part.SetActive(false);
    }

    private void OnCliCkHead()
    {
        // The own head doesn't open a card, nor does an ID up to 10,000; 10,001 is the first that
        // does.
        if (!m_isSelf && m_curPlayerdata?.BaseShowData is { RoleID: > LastStandIn } role)
            GameEvent.Get<IChatUI>().ShowPlayerDetail(role.RoleID, role.WorldID, role.Uin, role.RoleName);
    }

    private void OnClickLeagueBtn()
    {
        if (m_gangEntry != null)
            GameEvent.Get<IJiaZuUI>().ShowJiaZuResumeUI(m_gangEntry);
    }
}

/// <summary>One of a board's first three players, with his bag beside him and the button to like him.</summary>
[Template("RankUIShowModelItem")]
public sealed partial class RankUIShowModelItem : UIEventItem<RankUIShowModelItem>
{
    private UIActorWidget m_actorModel = null!;
    private UIActorWidget m_robotModel = null!;
    private PlayerTitleItem m_title = null!;
    private CSRankIDCommonList m_kingRankListType;
    private CSRoleBaseShowData? m_role;
    private int m_rank;

    public void RefreshItem(CSRankIDCommonList type, CSPlayerRankData? data, int rank, bool isSelf)
    {
        // Taken before the fields are overwritten, to tell below whether the player has changed. A
        // push of likes leaves the board's entries untouched, so a redraw after it finds the same
        // role and doesn't set up the figures again.
        var before = m_role;
        (m_kingRankListType, m_role, m_rank) = (type, data?.BaseShowData, rank);
        SetRankInfo(rank);
        m_goPlayerTip.SetActive(data == null);
        m_tfModel.sceneObject.SetActive(data != null);
        m_tfModelRobot.sceneObject.SetActive(data != null);
        m_textPlayerName.text = m_role?.RoleName ?? "";
        PlayerRows.ShowTitle(m_title, m_role?.TitleID ?? 0);
        m_textMidValue.text = data == null ? "" : RankLooks.ValueOf(type, data, true);
        m_goStarCnt.SetActive(data != null && type == RANKID_STAR_CHALLENGE);
        CheckLike(isSelf);
        if (data == null)
            return;

        m_textStarCnt.text = RankLooks.StarsOf(data);
        if (m_role != before)
            ShowFigures(data.BaseShowData);
    }

    protected override void BindMemberProperty()
    {
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_robotModel = CreateWidgetByType<UIActorWidget>(m_tfModelRobot)!;
        m_title = CreateWidgetByType<PlayerTitleItem>(m_tfTitle)!;
    }

    private void SetRankInfo(int rank)
    {
        RankLooks.ShowStep(m_imgStep, rank);
        // The number picture is hidden without a place, although the step is still drawn, with its
        // rank clamped.
        m_imgRankNum.sceneObject.SetActive(rank >= 1);
        UICommonCfg.SetSprite(m_imgRankNum, UICommonCfg.GetRankIcon(rank));
        m_textRankNum.text = $"{rank}";
    }

    private void ShowFigures(CSRoleBaseShowData role)
    {
        // A sex of 0 is shown with the male body; other values are taken as the body type
        // directly.
        m_actorModel.UpdatePlayerModel(role.Sex == 0 ? RoleBodyType.ROLE_BODY_MALE : (RoleBodyType)role.Sex, role.ClothID, role.GunID);
        // Without a bag of his own the player gets the default one from the parameters.
        var bag = role.BagID != 0 ? role.BagID : (uint)ParamConfigMgr.Instance.GetIntParam((int)FuncIdDef.DefaultBagFashionID);
        if (FashionConfigMgr.Instance.GetFashionConfig(bag) is { } fashion)
            m_robotModel.UpdateModel(UIActorModelType.None, (uint)fashion.ModelID);
    }

    private void CheckLike(bool isSelf)
    {
        var data = PlayerRankDataMgr.Instance;
        // The button is hidden for the item of the player himself, for a free place, and for a
        // role without an entry in the likes of this board.
        var likes = isSelf || m_role == null ? null : data.GetRankLikeEntry(m_kingRankListType, m_role.RoleID);
        m_btnLike.sceneObject.SetActive(likes != null);
        if (likes == null)
            return;

        // The player sees how he is liked, but can't like himself.
        var canLike = !data.IsLiked(m_kingRankListType, likes.RoleID) && !ActorHelper.IsSelfRoleId(likes.RoleID);
        // The button depends on whom it would like, the dot also on the likes left today: with 0
        // left the dot is gone, but the button doesn't change.
        m_btnLike.interactable = canLike;
        m_goRed.SetActive(canLike && data.GetTodayLikeRemain() > 0);
        m_textLikeNum.text = $"{likes.Like}";
    }

    /// <summary>
    /// The button is visible only with a like entry, which needs a role, so m_role is set here. The
    /// count isn't raised on the spot; it changes with the server's next push of likes.
    /// </summary>
    private void OnClickLikeBtn() => PlayerRankNetMgr.Instance.SetRankLikeReq(m_kingRankListType, m_role!.RoleID, m_rank);
}

/// <summary>One of the first three guilds. Its flag opens its card.</summary>
[Template("RankPageTopJiaZuItem")]
public sealed partial class RankPageTopJiaZuItem : UIWindowWidget
{
    private LeagueShowData? m_gangEntry;

    public void RefreshItem(LeagueRankData? data, int rank)
    {
        m_gangEntry = data?.LeagueShowData;
        RankLooks.ShowStep(m_imgStep, rank);
        m_rank.Set(rank);
        // A free place shows the tip alone; flag and details are hidden, so the texts of the last
        // guild may stay in them unseen.
        m_btnImgFlag.sceneObject.SetActive(data != null);
        m_goInfo.SetActive(data != null);
        m_goPlayerTip.SetActive(data == null);
        if (m_gangEntry is not { } guild)
            return;

        RankLooks.ShowFlag(m_imgFlag, m_imgTuTeng, guild);
        m_textPlayerName.text = guild.LeagueName;
        m_textLv.text = RankLooks.LevelOf(guild);
        m_textMidValue.text = $"{guild.Fight}";
    }

    /// <summary>
    /// The flag is hidden without data, so a click can come only while a guild is stored.
    /// </summary>
    private void OnClickImgFlagBtn() => GameEvent.Get<IJiaZuUI>().ShowJiaZuResumeUI(m_gangEntry!);
}
