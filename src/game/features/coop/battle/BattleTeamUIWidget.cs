/*
 * Adds the teammate to the battle window: markers over both players, two emoji bubbles, an offline
 * sign and the buttons for bag, damage and chat. OnCreate reads who takes part, and from then on
 * events for the stage, the camera and the team drive RefreshMarkers and RefreshTeammate. Both
 * place things through PutOver, which the emoji bubbles use as well. Clicks mostly raise events
 * for other windows to answer.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What a hard chapter adds to the battle's window: the way to the bag, the damage so far, and all about the teammate.</summary>
[Template("BattleTeamUIWidget")]
public sealed partial class BattleTeamUIWidget : UIWindowWidget
{
    private const int AnyWorld = 1;

    /// <summary>
    /// Added to the mate's place on the screen for the offline sign.
    /// </summary>
    private static readonly Vector2 s_offlinePlace = new(40, 160);

    private CSMiniRoleBaseShowData? m_selfPlayerData,
        m_otherPlayerData;
    private List<BattleEmojiShowItem>? m_emojiShowItems;
    /// <summary>
    /// The state the player knows of. RefreshTeammate compares with it, so going away and coming
    /// back are each told once.
    /// </summary>
    private bool m_isMateAway;

    /// <summary>They stand with the window's bars.</summary>
    public RectTransform Buttons => m_rectButtons;

    private static BattleCoreSys Core => BattleCoreSys.Instance;

    private static bool IsMateAway => !TeamSys.Instance.IsCurRoomHasOtherPlayers();

    /// <summary>The two of this battle; there may be no other.</summary>
    internal static (CSMiniRoleBaseShowData? Self, CSMiniRoleBaseShowData? Other) Players()
    {
        var data = BattleSys.Instance.DataMgr;
        var all = Enumerable.Range(0, data.GetPlayerCnt()).Select(data.GetMiniRoleBaseShowData).OfType<CSMiniRoleBaseShowData>().ToList();
        return (all.Find(IsOwn), all.Find(static player => !IsOwn(player)));

        static bool IsOwn(CSMiniRoleBaseShowData player) => ActorHelper.IsSelfRoleId(player.RoleID);
    }

    /// <summary>False, and nothing moves, when that player isn't on the field.</summary>
    internal static bool PutOver(Transform node, BattlePlayer? player, Vector2 offset = default)
    {
        if (player == null || player.PlayerEntity == null)
            return false;
        node.position = UISys.ConvertToUISpace(BattleCoreUtil.TsToGround(player.PlayerEntity.transform.position));
        ((RectTransform)node).anchoredPosition += offset;
        return true;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ITeamUI_Event.UpdateInviteTeamData, RefreshTeammate);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => RefreshMarkers());
        AddUIEvent(ICommUI_Event.DesignSceneChange, RefreshMarkers);
    }

    protected override void OnCreate()
    {
        (m_selfPlayerData, m_otherPlayerData) = Players();
        (m_textSelfName.text, m_textOtherName.text) = (m_selfPlayerData?.RoleName ?? "", m_otherPlayerData?.RoleName ?? "");
        m_goSelfPlate.SetActive(m_otherPlayerData != null);
        AdjustIconNum(ref m_emojiShowItems, 2, sceneObject.transform);
        // Index 0 makes the first bubble the own player's, index 1 the mate's.
        for (var i = 0; i < m_emojiShowItems.Count; i++)
            m_emojiShowItems[i].SetPlayerIndex(i);
        m_btnChat.sceneObject.SetActive(Core.IsMultiPlayerBattle());
        // Set before the first refresh, so a mate who is already away when the widget opens brings
        // no message.
        m_isMateAway = IsMateAway;
        RefreshMarkers();
    }

    private static void ShowPlayerDetail(CSMiniRoleBaseShowData? player)
    {
        if (player == null || PlayerData.Current == null)
            return;
        if (ActorHelper.IsSelfRoleId(player.RoleID))
            UIManager.ShowTipMsg(TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        else
            GameEvent.Get<IChatUI>().ShowPlayerDetail(player.RoleID, AnyWorld, player.Uin, player.RoleName);
    }

    // The camera moves between bag and fight, and with the window.
    private void RefreshMarkers()
    {
        // PutOver moves the button and its answer decides whether it is seen, so a button with no
        // player under it is hidden.
        m_btnSelf.sceneObject.SetActive(PutOver(m_btnSelf.transform, Core.GetCurBattlePlayer()));
        m_btnOther.sceneObject.SetActive(PutOver(m_btnOther.transform, Core.GetOtherBattlePlayer()));
        m_btnBagMerge.sceneObject.SetActive(BattleSys.Instance.LogicVisual.IsFightStage());
        RefreshTeammate();
    }

    private void RefreshTeammate()
    {
        var isAway = IsMateAway;
        // The sign is moved just while the mate is away, and stays hidden if he has no entity on
        // the field.
        m_rectPlayerOffline.sceneObject.SetActive(isAway && PutOver(m_rectPlayerOffline, Core.GetOtherBattlePlayer(), s_offlinePlace));
        // Outside a battle, or after leaving it, the change is neither told nor noted; if it still
        // holds at a later refresh in battle, it is told then.
        if (isAway == m_isMateAway || !BattleSys.Instance.IsInBattle() || BattleSys.Instance.WasLeft)
            return;
        m_isMateAway = isAway;
        if (m_otherPlayerData is { } mate)
            UIManager.ShowTipMsg(G.R(isAway ? Texts.Coop.MateIsAway : Texts.Coop.MateIsBack, mate.RoleName));
    }

    /// <summary>
    /// While the relay waits for the mate, a click explains that. With the bag already open or on
    /// its way it does nothing, so the bag isn't opened twice.
    /// </summary>
    private void OnClickBagMergeBtn()
    {
        var battle = BattleSys.Instance;
        if (battle.CheckRelayWaitState())
            UIManager.ShowTipMsg(Texts.Battle.WaitingForMate);
        else if (!battle.MergeWidgetIng && !battle.MergeMoveIng)
            GameEvent.Get<IBattleLogicEvent>().OnOpenMergeBag(true);
    }

    /// <summary>
    /// The button's position goes along with the event for the statistics window.
    /// </summary>
    private void OnClickDamageTipsBtn() => GameEvent.Get<IBattleUI>().OnShowBattleStatisticUI(m_btnDamageTips.transform.position);

    private void OnClickChatBtn() => GameEvent.Get<IBattleUI>().OnShowBattleEmojiUI((byte)ResDef.BattleChatType.EmojiType);

    private void OnClickSelfBtn() => ShowPlayerDetail(m_selfPlayerData);

    private void OnClickOtherBtn() => ShowPlayerDetail(m_otherPlayerData);
}
