/*
 * Draws the podium cells, one class for players and one for guilds. Both are refreshed with an
 * entry or null, where null leaves the step and rank in place but swaps the details for the
 * free-place tip. The player cell also loads two models, the figure and its bag, and offers a like
 * button whose state comes from PlayerRankDataMgr. Each cell remembers its entry for later clicks.
 */
using static Holm.Proto.CSRankIDCommonList;

namespace Holm.Game;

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
        // Read before m_role is overwritten, as the comparison at the end decides whether the
        // models are loaded again.
        var before = m_role;
        m_kingRankListType = type;
        m_role = data?.BaseShowData;
        m_rank = rank;
        SetRankInfo(rank);
        m_goPlayerTip.SetActive(data == null);
        m_tfModel.sceneObject.SetActive(data != null);
        m_tfModelRobot.sceneObject.SetActive(data != null);
        m_textPlayerName.text = m_role?.RoleName ?? "";
        PlayerRows.ShowTitle(m_title, m_role?.TitleID ?? 0);
        m_textMidValue.text = data == null ? "" : RankLooks.ValueOf(type, data, true);
        m_goStarCnt.SetActive(data != null && type == RANKID_STAR_CHALLENGE);
        // Reads m_role and m_kingRankListType, so it follows their assignment. It also runs for a
        // free place, where it hides the button.
        CheckLike(isSelf);
        if (data == null)
            return;

        m_textStarCnt.text = RankLooks.StarsOf(data);
        // A redraw with the same role object leaves the models alone. A free place sets m_role to
        // null, so the next player to come is loaded again.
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
        m_imgRankNum.sceneObject.SetActive(rank >= 1);
        UICommonCfg.SetSprite(m_imgRankNum, UICommonCfg.GetRankIcon(rank));
        m_textRankNum.text = $"{rank}";
    }

    private void ShowFigures(CSRoleBaseShowData role)
    {
        // Sex 0 is shown with the male body; other values are used as the body type directly.
        m_actorModel.UpdatePlayerModel(role.Sex == 0 ? RoleBodyType.ROLE_BODY_MALE : (RoleBodyType)role.Sex, role.ClothID, role.GunID);
        // A player with no bag chosen, id 0, gets the default bag from the parameters.
        var bag = role.BagID != 0 ? role.BagID : Params.UInt(FuncIdDef.DefaultBagFashionID);
        if (FashionConfigMgr.Instance.GetFashionConfig(bag) is { } fashion)
            m_robotModel.UpdateModel(UIActorModelType.None, (uint)fashion.ModelID);
    }

    private void CheckLike(bool isSelf)
    {
        var data = PlayerRankDataMgr.Instance;
        // Null for the own cell, for a free place and when no like entry is found for the role;
        // each of these hides the button.
        var likes = isSelf || m_role == null ? null : data.GetRankLikeEntry(m_kingRankListType, m_role.RoleID);
        m_btnLike.sceneObject.SetActive(likes != null);
        if (likes == null)
            return;

        // The player sees how he is liked, but can't like himself.
        var canLike = !data.IsLiked(m_kingRankListType, likes.RoleID) && !ActorHelper.IsSelfRoleId(likes.RoleID);
        m_btnLike.interactable = canLike;
        // canLike stays as it was at this refresh, while the likes left today are read each time
        // the condition is run.
        ShowDot(m_goRed, () => canLike && data.GetTodayLikeRemain() > 0);
        m_textLikeNum.text = $"{likes.Like}";
    }

    /// <summary>
    /// Relies on CheckLike: the button shows only when a like entry was found, which needs a role.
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
        // The flag is the button that opens the guild's card, so hiding it on a free place also
        // keeps OnClickImgFlagBtn from running without a guild.
        m_btnImgFlag.sceneObject.SetActive(data != null);
        m_goInfo.SetActive(data != null);
        m_goPlayerTip.SetActive(data == null);
        // A free place stops here: the old texts remain in the info part, which is hidden above.
        if (m_gangEntry is not { } guild)
            return;

        RankLooks.ShowFlag(m_imgFlag, m_imgTuTeng, guild);
        m_textPlayerName.text = guild.LeagueName;
        m_textLv.text = RankLooks.LevelOf(guild);
        m_textMidValue.text = $"{guild.Fight}";
    }

    private void OnClickImgFlagBtn() => GameEvent.Get<IJiaZuUI>().ShowJiaZuResumeUI(m_gangEntry!);
}
