/*
 * Shows one piece of gear, the player's own or another's. Open sets the scene before SetData,
 * because the buttons depend on both the scene and the owner. With isShowStone, CreateSwitch sets
 * up tabs whose pages read the piece and its owner as shared data; otherwise a lone attribute page
 * is handed the piece directly. Taking out or locking a gem only sends a request, and the gem page
 * is redrawn on NotifyEquipGemInlayData.
 */
namespace Holm.Game;

/// <summary>Where the tips of a piece were opened, which decides what they offer.</summary>
public enum TipsUIScene
{
    /// <summary>
    /// For the player's own piece, Equipped offers development, Select a change and Bag putting it
    /// on; None and Booty offer none of these.
    /// </summary>
    None,
    Equipped,
    Select,
    Bag,
    Booty,
}

/// <summary>A piece of somebody's gear: its attributes, and perhaps the gems of its slot.</summary>
[Template("EquipTipsUI")]
public sealed partial class EquipTipsUI : TipsWindow
{
    /// <summary>
    /// The keys under which the pages are bound, and also the index of the tab to start on.
    /// </summary>
    private const int GemTab = 0,
        AttrTab = 1;

    private ItemInfo? m_itemInfo;
    private TipsUIScene m_scene;

    public static void Open(TipsUIScene scene, ItemInfo piece, bool isShowStone, PlayerDataBase? owner) =>
        UISys.Mgr.ShowWindowAsync<EquipTipsUI>(window =>
        {
            window.SetUIScene(scene);
            window.SetData(piece, isShowStone, owner);
        });

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void SetUIScene(TipsUIScene scene) => m_scene = scene;

    /// <summary>Fills it, once.</summary>
    public void SetData(ItemInfo? itemInfo, bool isShowStone, PlayerDataBase? playerDataBase)
    {
        // The icon, gifts and pages are created on the way, so a second filling would create them
        // again. A null piece doesn't use up the one filling.
        if (m_itemInfo != null || itemInfo == null)
            return;
        m_itemInfo = itemInfo;
        // Without an owner the piece counts as somebody else's, and none of the three action
        // buttons is shown.
        SetBaseInfo(itemInfo, playerDataBase != null && ActorHelper.IsSelfRoleId(playerDataBase.roleid));
        m_tfTabContainer.sceneObject.SetActive(isShowStone);
        if (isShowStone)
            CreateSwitch(itemInfo, playerDataBase);
        else
            CreateWidgetByType<EquipTipsNormalAttrPage>(m_tfActivityNode)!.UpdatePage(itemInfo);
    }

    private void SetBaseInfo(ItemInfo piece, bool isOwn)
    {
        // A piece without a prefix config goes by its plain item name.
        m_textTitle.text = piece.GetEquipPrefixParamConfig is { } prefix
            ? G.R(Texts.Items.NameWithQuality, prefix.PrefixNameTextId, piece.ItemName)
            : piece.ItemName;
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)piece.EquipQuality);
        m_textEquipPj.text = G.R(Texts.Items.GearGrade, piece.EquipPinJie);
        m_textEquipLv.text = G.R(Texts.Items.GearLevel, piece.Level);
        m_goUpQa.SetActive(piece.InitQuality < piece.EquipQuality);
        CreateWidget<EquipItem>(m_itemIcon)!.RefreshData(piece);
        CreateWidget<DeveloperGifts>(m_itemGifts)!.OfferItem(piece.ItemID);

        m_btnDevelopment.sceneObject.SetActive(isOwn && m_scene == TipsUIScene.Equipped);
        m_btnChange.sceneObject.SetActive(isOwn && m_scene == TipsUIScene.Select);
        m_btnEquip.sceneObject.SetActive(isOwn && m_scene == TipsUIScene.Bag);
    }

    private void CreateSwitch(ItemInfo piece, PlayerDataBase? owner)
    {
        var pages = new SwitchPageMgr(m_tfTabContainer, m_tfActivityNode, this);
        // While gems are closed their page isn't bound, so the start must be AttrTab, which keeps
        // its key of 1.
        var hasGems = FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_GEM, false);
        if (hasGems)
            pages.BindChildPage<EquipTipsBaoshiAttrPage>(GemTab, Texts.Items.GemsPart);
        pages.BindChildPage<EquipTipsNormalAttrPage>(AttrTab, Texts.Items.StatsPart);
        // Parameter 0 reaches the pages as ShareData1 and parameter 1 as ShareData2. Both are set
        // before CreatTab names the first tab, since the pages have no other source for them.
        pages.SetShareParam(0, piece);
        pages.SetShareParam(1, owner);
        pages.AddSwitchAction((_, _) => pages.RefreshCurrentChildPage());
        pages.CreatTab<SwitchTabItem>(hasGems ? GemTab : AttrTab);
    }

    private void OnClickEquipBtn()
    {
        EquipNetMgr.Instance.WearEquipReq(m_itemInfo!.ItemGID);
        Close();
    }

    private void OnClickDevelopmentBtn()
    {
        EquipDevelopMainUI.Open(m_itemInfo!.EquipPos);
        Close();
    }

    private void OnClickChangeBtn() => Close();

    private void OnClickCloseBtn() => Close();
}

/// <summary>What a piece gives: by itself, by its level, and by its extra attributes.</summary>
[Template("EquipTipsNormalAttrPage")]
public sealed partial class EquipTipsNormalAttrPage : ChildPageBase
{
    private List<UITipsAttrsItem>? m_baseAttrsList;
    private List<UITipsAttrsItem>? m_lvAttrList;
    private List<UITipsAttrsItem>? m_extraAttrsList;

    public override void RefreshCurrentChildPage() => UpdatePage(null);

    /// <param name="info">Null for the piece that the window shares.</param>
    /// <param name="slotLevel">What it gives at this level, if that is above its own.</param>
    public void UpdatePage(ItemInfo? info, uint slotLevel = 0)
    {
        // With neither a piece passed nor one shared, the page stays as it is.
        if ((info ?? ShareData1 as ItemInfo) is not { } piece)
            return;
        var prefix = piece.GetEquipPrefixParamConfig;
        // Without a prefix the list is empty, so prefix! is never reached as null. With one, the
        // factor is 1 + LevelParam: a LevelParam of 0.2 gives 1.2.
        var own = prefix == null ? [] : piece.ConfigData?.EquipCfg?.ImpactData ?? [];
        m_goAttrsContainer.SetActive(own.Length > 0);
        this.Fill(ref m_baseAttrsList, own, m_rectAttrsNode, (line, attr) => line.Refresh(attr, 1 + prefix!.LevelParam));

        // The higher level wins: a piece at 3 for a slot at 20 is shown at 20, while the default
        // of 0 leaves the piece's own.
        var level = Math.Max(piece.Level, slotLevel);
        var byLevel = ItemConfigMgr.Instance.GetEquipUpLevelCfg((uint)piece.EquipPos, level)?.ImpactData ?? [];
        this.Fill(ref m_lvAttrList, byLevel, m_rectLvAttrsNode, (line, attr) => line.Refresh(attr, 1, true, G.R(Texts.Items.FromItsLevel)));

        var extras = piece.ExtraAttrs;
        m_goExtraAttrsContainer.SetActive(extras.Count > 0);
        AdjustIconNum(ref m_extraAttrsList, extras.Count, m_rectExtraAttrsNode);
        foreach (var (line, extra) in m_extraAttrsList.Zip(extras))
        {
            line.SetDataAddType((ActorAttrDataType)extra.AttrID, (ActorAttrAddType)extra.AddType);
            // Total and base get the same product, so the line has no difference to show: a value
            // of 40 at a ratio of 1.5 gives 60 for both.
            line.SetTotalValue(extra.AttrValue * piece.ExtraAttrRatio);
            line.SetBaseValue(extra.AttrValue * piece.ExtraAttrRatio);
            line.Refresh();
        }
        m_textFlavor.text = piece.ConfigData?.Desc ?? "";
    }
}

/// <summary>The five holes of a piece's slot on its owner's gem page.</summary>
[Template("EquipTipsBaoshiAttrPage")]
public sealed partial class EquipTipsBaoshiAttrPage : ChildPageBase
{
    private List<EquipTipsBaoShiAttrItem>? m_gemAttrItems;

    public override void RefreshCurrentChildPage()
    {
        // Without a shared owner, the current player's gems are shown.
        if (ShareData1 is not ItemInfo piece || (ShareData2 as PlayerDataBase ?? PlayerData.Current) is not { } owner)
            return;
        var gems = owner.EquipData.GetGemsInUse((int)piece.EquipPos);
        AdjustIconNum(ref m_gemAttrItems, gems.Length, m_transform, m_itemBaoshiAttr);
        // Holes count from 1 for the server, so index 0 becomes order 1. A null gem is an empty
        // hole.
        for (var i = 0; i < gems.Length; i++)
            m_gemAttrItems[i].Init(gems[i], i + 1, ActorHelper.IsSelfRoleId(owner.roleid));
    }

    protected override void RegisterEvent() => AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, RefreshCurrentChildPage);
}

/// <summary>One hole. The player's own gem can be locked and taken out.</summary>
[Template("EquipTipsBaoshiAttrPage/m_itemBaoshiAttr")]
public sealed partial class EquipTipsBaoShiAttrItem : UIWindowWidget
{
    private EquipItem m_icon = null!;
    private GemBaseConfig m_gem = new();
    private int m_orderId;

    public void Init(GemBaseConfig? gem, int orderId, bool isSelf)
    {
        m_goEmpty.SetActive(gem == null);
        m_goNoEmpty.SetActive(gem != null);
        if (gem == null)
            return;
        (m_gem, m_orderId) = (gem, orderId);
        m_icon.RefreshData(BootyHelper.GetBaseShowData((uint)gem.ItemID, 1));
        m_textDes.text = ItemConfigMgr.Instance.GetGemBaseConfigDesc((uint)gem.ItemID);

        // The lock is looked up by item id, not by hole, so two holes with the same gem show the
        // same state. It comes from the player's own data, which is why isSelf guards both
        // buttons.
        var isLocked = EquipData.Own?.GetGemInfo((uint)gem.ItemID)?.GemIsLock == true;
        m_btnLock.sceneObject.SetActive(isSelf && !isLocked);
        m_btnUnlock.sceneObject.SetActive(isSelf && isLocked);
        m_btnDown.sceneObject.SetActive(isSelf);
    }

    protected override void BindMemberProperty() => m_icon = CreateWidget<EquipItem>(m_itemIcon)!;

    /// <summary>
    /// Needs the player's own gear data, and names the gem by item, page, part and hole, as the
    /// same gem may sit in several.
    /// </summary>
    private void OnClickDownBtn() =>
        EquipNetMgr.Instance.GemRemoveReq((uint)m_gem.ItemID, EquipData.Own!.CurSelectPage, m_gem.BindPart, m_orderId);

    /// <summary>
    /// The lock request names the gem by its item id alone and leaves the other numbers at 0.
    /// </summary>
    private void OnClickLockBtn() => EquipNetMgr.Instance.GemLockReq(true, (uint)m_gem.ItemID, 0, 0, 0);

    private void OnClickUnlockBtn() => EquipNetMgr.Instance.GemLockReq(false, (uint)m_gem.ItemID, 0, 0, 0);
}
