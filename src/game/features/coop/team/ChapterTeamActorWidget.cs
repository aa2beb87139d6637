/*
 * Draws one place of a team before a hard chapter and answers its buttons. Init takes the place's
 * entry and decides from the role id and captaincy which model, name and buttons are seen;
 * RefreshChapterInfo stores the chapter that an invitation is for. Clicks go out as team requests,
 * with leaving and sending away asked about first.
 */
namespace Holm.Game;

/// <summary>One of the two places before a hard chapter: a player with what can be done about him, or the button that invites one.</summary>
[Template("ChapterTeamActorWidget")]
public sealed partial class ChapterTeamActorWidget : UIEventItem<ChapterTeamActorWidget>
{
    private const int SortingOrder = 5;

    private UIActorWidget m_actorModel = null!;
    /// <summary>
    /// A RoleID of 0 means an empty place, which is also the state before the first Init.
    /// </summary>
    private CSRoleBaseShowData m_curBaseData = new();
    /// <summary>
    /// Used when inviting, so RefreshChapterInfo has to run before that button is pressed.
    /// </summary>
    private int m_curSelectChapterId,
        m_curSelectDifficultType;
    private bool m_isSelf,
        m_curIsCap;

    private bool HasOther => m_curBaseData.RoleID != 0 && !m_isSelf;

    /// <summary>
    /// A null entry leaves the place as it is. To empty it, an entry with RoleID 0 is needed: that
    /// hides the model and brings up the invite button.
    /// </summary>
    public void Init(CSBattleTeamPlayerEntry? entry)
    {
        if (entry == null)
            return;
        m_curBaseData = entry.RoleBaseData;
        m_isSelf = ActorHelper.IsSelfRoleId(m_curBaseData.RoleID);
        m_curIsCap = entry.IsCaptain == 1;
        m_btnInvitePlayer.sceneObject.SetActive(m_curBaseData.RoleID == 0);
        SetPlayerModelOn(m_curBaseData.RoleID != 0);
        if (m_isSelf)
            m_actorModel.UpdateCurPlayerModel(0, 0);
        else if (HasOther)
        {
            // Someone who wears nothing special has ClothID 0 and is drawn in the default clothes
            // from the parameters.
            var usual = Params.UInt(ResDef.FuncIdDef.DefaultClothFashionID);
            m_actorModel.UpdatePlayerModel((RoleBodyType)m_curBaseData.Sex, m_curBaseData.ClothID == 0 ? usual : m_curBaseData.ClothID, 0);
        }
        m_actorModel.SetSortingOrder(SortingOrder);
        // A logout time other than 0 marks the other player as offline; OnClickUrgeBtn reads it
        // the same way.
        m_goOffline.SetActive(HasOther && m_curBaseData.LastLogoutTime != 0);
        m_textActorName.text = m_isSelf ? PlayerData.Current!.roleName : m_curBaseData.RoleName;
        // m_curIsCap is about the player shown here, not the one looking. A captain sees no button
        // on his own place and the kick button on his mate's; the mate sees quit on his own place
        // and urge on the captain's.
        m_btnUrge.sceneObject.SetActive(HasOther && m_curIsCap);
        m_btnKick.sceneObject.SetActive(HasOther && !m_curIsCap);
        m_btnQuit.sceneObject.SetActive(m_isSelf && !m_curIsCap);
    }

    public void RefreshChapterInfo(int chapterId, int difficultType) =>
        (m_curSelectChapterId, m_curSelectDifficultType) = (chapterId, difficultType);

    public void SetPlayerModelOn(bool isOn) => m_goModelGroup.SetActive(isOn);

    protected override void BindMemberProperty() => m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;

    // Each battle ends with new places.
    protected override void OnCreate() => TeamSys.Instance.TellWhoIsGone();

    private static void Confirm(TextDefine question, Action onYes) =>
        TeamSys.Confirm(G.R(question), G.R(Texts.Coop.Cancel), G.R(Texts.Coop.Confirm), onYes);

    private void OnClickActorInfoBtn()
    {
        if (m_isSelf)
            UIManager.ShowTipMsg(TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        else
            GameEvent
                .Get<IChatUI>()
                .ShowPlayerDetail(m_curBaseData.RoleID, m_curBaseData.WorldID, m_curBaseData.Uin, m_curBaseData.RoleName);
    }

    private void OnClickInvitePlayerBtn()
    {
        // For a locked chapter the player is told why, and no friend list is asked for.
        if (SelectChapterDataMgr.Instance.m_curChapterIsLock && LevelCfgMgr.Instance.GetChapterCfg(m_curSelectChapterId) is { } chapter)
            UIManager.ShowTipMsg(G.R(Texts.Coop.ChapterLocked, SelectChapterDataMgr.WhyLocked(chapter)));
        else
            TeamworkNetMgr.Instance.SendRefreshFriendListReq(m_curSelectChapterId, m_curSelectDifficultType, false, false);
    }

    /// <summary>
    /// Someone offline can't be urged, so no request goes out then and the tip says he is away.
    /// </summary>
    private void OnClickUrgeBtn()
    {
        var isAway = m_curBaseData.LastLogoutTime != 0;
        if (!isAway)
            TeamworkNetMgr.Instance.SendUrgeStartBattleReq();
        UIManager.ShowTipMsg(G.R(isAway ? Texts.Coop.MateOffline : Texts.Coop.MateIsTold, m_curBaseData.RoleName));
    }

    // He may be gone by the time the question is answered.
    private void OnClickKickBtn() =>
        Confirm(
            Texts.Coop.AskSendAway,
            () =>
            {
                // The fields are read when the answer comes, not when the question was put, as
                // Init may have filled the place anew in between.
                if (HasOther && !m_curIsCap)
                    TeamworkNetMgr.Instance.SendKickOutTeamRoomReq(m_curBaseData.RoleID);
            }
        );

    private void OnClickQuitBtn() => Confirm(Texts.Coop.AskLeave, static () => TeamworkNetMgr.Instance.SendLeaveTeamRoomReq());
}
