/*
 * Builds the widgets of the gear tab and passes events between them. The bag node asks for gem
 * tips through the ShowGemTips event; the page opens or hides them and, on hiding, tells the bag
 * node to drop its selection. BindMemberProperty creates the widgets that RegisterEvent and
 * OnCreate use, so it has to run first. EquipPageEquipNode fills the worn slots by itself from the
 * player's data and needs no call from the page.
 */
namespace Holm.Game;

/// <summary>The gear tab of the main screen: the player in what he wears, the doors to all that grows, and the bag.</summary>
[Template("EquipPage")]
public sealed partial class EquipPage : ChildPageBase
{
    private UIActorWidget m_actorModel = null!;
    private SuitBadge m_suit = null!;
    private GemSwitchTabNode m_gemSwitchTabNode = null!;
    private EquipPageBagNode m_bagNode = null!;
    /// <summary>
    /// Null until a gem is first shown; afterwards the same widget is hidden and reused.
    /// </summary>
    private GemTipsUI? m_gemTips;

    /// <summary>Whether anything on this tab waits for the player.</summary>
    public static bool HasRed() =>
        EquipData.Own?.CheckCanChangeEquip() == true
        || EquipPageBagNode.HasRed(EquipPageTabType.Material)
        || EquipPageBagNode.HasRed(EquipPageTabType.Stone)
        || Enum.GetValues<EquipBtnType>().Any(EquipPageFuncBtnNode.GetRedStateByType);

    public void SelectBagTabNodeByType(uint type) => m_bagNode.ShowChooseTapTypeItems((EquipPageTabType)type);

    /// <summary>False when no gem's were open.</summary>
    public bool CloseGemTips()
    {
        // Covers both tips that were never created and tips that are hidden.
        if (m_gemTips?.sceneObject.activeSelf != true)
            return false;
        ShowGemTips(null, false);
        return true;
    }

    /// <summary>
    /// Only a gem together with isShow opens the tips; any other pair hides them. A second tap on
    /// the same gem, for example, arrives as the gem with false and takes the hiding branch.
    /// </summary>
    public void ShowGemTips(ItemInfo? info, bool isShow)
    {
        if (isShow && info != null)
        {
            m_gemTips ??= CreateWidgetByType<GemTipsUI>(m_tfGemTipRoot)!;
            m_gemTips.Init(info);
        }
        else if (m_gemTips != null)
        {
            m_gemTips.Show(false);
            // The selection mark in the bag stands for open tips, so it goes whenever they are
            // hidden from here.
            m_bagNode.ClearSelection();
        }
    }

    protected override void BindMemberProperty()
    {
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_suit = CreateWidget<SuitBadge>(m_itemSuit)!;
        CreateWidget<EquipPageEquipNode>(m_itemEquipNode);
        CreateWidget<EquipPageFuncBtnNode>(m_itemFuncBtn);
        m_bagNode = CreateWidget<EquipPageBagNode>(m_itemBagNode)!;
        m_gemSwitchTabNode = CreateWidget<GemSwitchTabNode>(m_itemGemTabNode)!;
    }

    protected override void RegisterEvent()
    {
        // The event reports changes only; OnCreate writes the first value.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnShowFigthChange, (_, now) => m_textFight.text = $"{now}");
        AddUIEvent<ItemInfo?, bool>(IEquipUI_Event.ShowGemTips, ShowGemTips);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, UpdateModel);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerSexDataChange, UpdateModel);
        // The delegate binds to the object in m_suit at this moment, so the badge has to exist
        // before events are registered.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, m_suit.UpdateAttrShow);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => UpdateFunc());
    }

    protected override void OnCreate()
    {
        m_textFight.text = $"{PlayerData.Current?.FightVal ?? 0}";
        UpdateModel();
        UpdateFunc();
    }

    /// <summary>
    /// Without this the tips and the selected cell would still be there when the player comes back
    /// to the tab.
    /// </summary>
    protected override void OnHidden() => ShowGemTips(null, false);

    private void UpdateModel() => m_actorModel.UpdateMainPlayerModel();

    /// <summary>
    /// The gem switch is shown only while the gem function is open, so this runs at creation and
    /// again whenever the open functions change.
    /// </summary>
    private void UpdateFunc() => m_gemSwitchTabNode.Show(FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_GEM, false));

    // The template keeps this button hidden.
    private void OnClickGemAttrBtn() => AddAttrDetailMainUI.Open(AttrDetailShowType.StoneAdd);

    private void OnClickRoleAttrBtn() => UISys.Mgr.ShowWindowAsync<EquipPropertyDetailUI>();
}

/// <summary>The six worn slots, one on each anchor.</summary>
[Template("EquipPage/m_itemEquipNode")]
public sealed partial class EquipPageEquipNode : UIWindowWidget
{
    /// <summary>
    /// Entry i shows slot i + 1.
    /// </summary>
    private readonly List<EquipPageEquipNodeItem> m_itemList = [];

    public void UpdateData()
    {
        if (PlayerData.Current is not { } player)
            return;
        // Slots count from 1: slot 1 is drawn by m_itemList[0], slot 6 by m_itemList[5].
        for (var pos = 1; pos <= m_itemList.Count; pos++)
            m_itemList[pos - 1].Init(player.EquipData.GetEquippedEquipDataByPos((EquipPosDefine)pos), pos, player);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, UpdateData);
        AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, UpdateData);
    }

    protected override void OnCreate()
    {
        // The order of the child nodes decides which slot each one shows, so moving an anchor in
        // the hierarchy moves its slot.
        for (var i = 0; i < m_transform.childCount; i++)
            m_itemList.Add(CreateWidget<EquipPageEquipNodeItem>(m_transform.GetChild(i).sceneObject)!);
        UpdateData();
    }
}

/// <summary>A worn slot of any player, with its gems. It needs no template: any empty node will do.</summary>
public sealed class EquipPageEquipNodeItem : UIWindowWidget
{
    private SlotEquipItem m_equipItem = null!;

    /// <summary>
    /// Needs OnCreate to have run, since that creates m_equipItem.
    /// </summary>
    public void Init(ItemInfo equipData, int equipPosDefine, PlayerDataBase playerDataBase) =>
        m_equipItem.RefreshData(equipData, (EquipPosDefine)equipPosDefine, true, playerDataBase);

    protected override void OnCreate() => m_equipItem = CreateWidgetByType<SlotEquipItem>()!;
}
