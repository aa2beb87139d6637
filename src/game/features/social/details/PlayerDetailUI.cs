/*
 * Shows another player's looks, progress and belongings, with buttons to befriend, block or copy
 * his id. Init must be called with the player's data once the window exists; it stores the role id
 * and fills figures, info lines, equipment slots and rows from that one snapshot. The buttons
 * follow live friend data instead: RefreshBtn runs at the end of Init and again on each
 * UpdateFriendData. Requests go out through FriendNetMsgMgr, some of them after a question.
 */
namespace Holm.Game;

/// <summary>The card of another player, as he was when it was asked for. <see cref="IChatUI.ShowPlayerDetail"/> opens it.</summary>
[Template("PlayerDetailUI")]
public sealed partial class PlayerDetailUI : UIWindow
{
    /// <summary>
    /// Holds the slots in the order of their children in the template, and that order gives each
    /// its equipment position.
    /// </summary>
    private readonly List<EquipPageEquipNodeItem> m_itemList = [];
    private List<PlayerDetailRoleInfoItem>? m_infoItems;
    private List<PlayerDetailOtherEquipRow>? m_otherEquipInfoRows;
    private PlayerHeadItem m_playerHeadItem = null!;
    private UIActorWidget m_actorModel = null!;
    private UIActorWidget m_actorZHModel = null!;
    /// <summary>
    /// Stays 0 until Init has received data, and MayAct refuses to act while it is.
    /// </summary>
    private ulong m_roleID;

    private static FriendNetMsgMgr Requests => FriendNetMsgMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(OtherPlayerData? playerData)
    {
        if (playerData == null)
            return;
        m_roleID = playerData.roleid;
        ShowFigures(playerData);
        ShowInfo(playerData);
        // Positions count from 1 and the list from 0: the first child shows position 1, the second
        // position 2. Moving children in the template would therefore show equipment in the wrong
        // slot.
        foreach (var (index, slot) in m_itemList.Index())
            slot.Init(playerData.EquipData.GetEquippedEquipDataByPos((EquipPosDefine)index + 1), index + 1, playerData);

        var rows = Enum.GetValues<PlayerDetailEquipType>();
        this.Fill(ref m_otherEquipInfoRows, rows, m_tfRows, (row, type) => row.Init(type, playerData), m_itemOtherEquipRow);
        // Comes after m_roleID is set, as the buttons are chosen by that id.
        RefreshBtn();
    }

    protected override void BindMemberProperty()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_playerHeadItem.SetIconBtnCanClick(false);
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_actorZHModel = CreateWidgetByType<UIActorWidget>(m_tfZHModel)!;
        for (var i = 0; i < m_itemSlots.transform.childCount; i++)
            m_itemList.Add(CreateWidget<EquipPageEquipNodeItem>(m_itemSlots.transform.GetChild(i).sceneObject)!);
    }

    protected override void RegisterEvent() => AddUIEvent(IFriendUI_Event.UpdateFriendData, RefreshBtn);

    protected override void OnCreate() => GameEvent.Get<IChatUI>().OnShowPlayerDetail();

    /// <summary>
    /// ChatUIController answers this event by clearing OtherPlayerData in ChatSys, so the data does
    /// not outlive the card there.
    /// </summary>
    protected override void OnDestroy() => GameEvent.Get<IChatUI>().OnClosePlayerDetail();

    private void ShowFigures(OtherPlayerData player)
    {
        // The bag has a model of its own beside the figure. If no config is found for the worn
        // one, that second model is hidden.
        var bag = FashionConfigMgr.Instance.GetFashionConfig(
            player.FashionData.GetWearingFashionIdByFashionType(FashionType.BagFashionType)
        );
        m_actorZHModel.Show(bag != null);
        if (bag != null)
            m_actorZHModel.UpdateModel(UIActorModelType.None, (uint)bag.ModelID);
        m_actorModel.UpdatePlayerModel(player);
    }

    private void ShowInfo(OtherPlayerData player)
    {
        m_playerHeadItem.SetValue(player);
        m_playerHeadItem.SetLv(player.Level, true);
        m_textName.text = player.roleName;
        m_textId.text = $"{player.roleid}";
        m_textAttack.text = Amounts.Short(player.FightVal);

        // The order here is the order on the card. Each kind of progress has a text for having
        // none, so there are four lines for every player.
        string[] lines =
        [
            G.R(Texts.Social.WeaponCount, player.BagWeaponCnt),
            Reached(ChapterType.CHAPTER_TYPE_NORMAL) is { } story
                ? G.R(Texts.Social.Story, story.ChapterNum, story.Name)
                : G.R(Texts.Social.NoStory),
            player.TowerFloor > 0 ? G.R(Texts.Social.Tower, player.TowerFloor) : G.R(Texts.Social.NoTower),
            Reached(ChapterType.CHAPTER_TYPE_DIFFICULTY) is { } hard
                ? G.R(Texts.Social.Hard, hard.ChapterNum, hard.Name)
                : G.R(Texts.Social.NoHard),
        ];
        this.Fill(ref m_infoItems, lines, m_tfRoleInfo, (item, line) => item.SetValue(line), m_itemRoleInfo);

        // Gives null both for a chapter id of 0 and for an id without a config, and the caller
        // then takes the text for no progress. Story and hard chapters differ in the type alone;
        // the difficulty passed is the same.
        ChapterConfig? Reached(ChapterType type) =>
            player.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, type) is > 0 and var id
                ? LevelCfgMgr.Instance.GetChapterCfg(id)
                : null;
    }

    private void RefreshBtn()
    {
        // A guild's leader finds his own card in its yard.
        var isOther = !ActorHelper.IsSelfRoleId(m_roleID);
        // For a stranger, the buttons to add and to block show. For a friend who is not blocked,
        // it is delete and block. On the player's own card isOther hides both add and block.
        var (isFriend, isBlocked) = (FriendMgr.Instance.IsFriend(m_roleID), FriendMgr.Instance.IsBlack(m_roleID));
        m_btnAddFriend.sceneObject.SetActive(isOther && !isFriend);
        m_btnDeleteFriend.sceneObject.SetActive(isFriend);
        m_btnAddBlack.sceneObject.SetActive(isOther && !isBlocked);
        m_btnRemoveBlack.sceneObject.SetActive(isBlocked);
    }

    private bool MayAct() => FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_FRIEND, true) && m_roleID != 0;

    private void AskFirst(TextDefine title, TextDefine question, Action<ulong> request)
    {
        if (!MayAct())
            return;
        // Copied now because the answer comes later: the request must go to the player the
        // question was about, even if the card has been filled anew.
        var role = m_roleID;
        var dialog = Questions.Of(G.R(title), G.R(question), () => request(role));
        // Puts the buttons in the opposite order. All three arrays must be turned together, or a
        // button would carry the name or colour of one answer and the action of the other.
        Array.Reverse(dialog.BtnName);
        Array.Reverse(dialog.BtnColor);
        Array.Reverse(dialog.BtnAction);
        dialog.Show();
    }

    private void OnClickAddFriendBtn()
    {
        // Adding a friend and lifting a block are sent at once; deleting and blocking go through
        // AskFirst.
        if (MayAct())
            Requests.FriendAddReq(m_roleID);
    }

    private void OnClickDeleteFriendBtn() =>
        AskFirst(TextDefine.ID_LABEL_FRIEND_BTN_DELETE, TextDefine.ID_LABEL_FRIEND_CONFIRM_DELETE, Requests.FriendDelReq);

    private void OnClickAddBlackBtn() =>
        AskFirst(TextDefine.ID_LABEL_FRIEND_CONFIRM_BTN_BLACK, TextDefine.ID_LABEL_FRIEND_CONFIRM_BLACK, Requests.SetFriendBlackReq);

    private void OnClickRemoveBlackBtn()
    {
        if (MayAct())
            Requests.FriendDelBlackReq(m_roleID);
    }

    private void OnClickCopyIdBtn()
    {
        // Takes the id from the label, which ShowInfo filled with the bare role id. Any decoration
        // added to that label would be copied too.
        MiniGameLib.Copy(m_textId.text);
        UIManager.ShowTipMsg(Texts.Social.Copied);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("PlayerDetailUI/m_itemRoleInfo")]
public sealed partial class PlayerDetailRoleInfoItem : UIEventItem<PlayerDetailRoleInfoItem>
{
    public void SetValue(string str) => m_textValue.text = str;
}
