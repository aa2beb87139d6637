/*
 * Builds a full-screen window on the worn gear: a row of slot cells, one chosen slot, and tabs
 * whose pages work on the piece in it. Open shows the window, then Init builds it and SwitchPage
 * picks the tab, in that order, since SwitchPage does nothing before the tabs exist. Window and
 * pages share one EquipUIComInfo, which holds just the slot; the piece is looked up again at each
 * read, so nobody keeps an outdated one. A click on a cell moves the slot and redraws both the
 * window and the open page.
 */
namespace Holm.Game;

/// <summary>The pages on which gear grows.</summary>
public enum EquipDevelopmentType
{
    None,
    LevelUp,
    UpQuality,
    /// <summary>
    /// The exclusive end of the range that CreateTabs walks, not a page. A new page goes before it
    /// and also needs a branch in CreateTabs.
    /// </summary>
    Max,
}

/// <summary>What the window shares with its pages: the chosen slot.</summary>
public sealed class EquipUIComInfo
{
    public EquipPosDefine Pos { get; set; }

    /// <summary>The piece that is worn there; null for none.</summary>
    public ItemInfo? CurShowItemInfo => EquipData.Own?.GetEquippedEquipDataByPos(Pos) is var worn && ItemInfo.IsEquip(worn) ? worn : null;
}

/// <summary>Where the worn pieces gain levels and quality.</summary>
[Template("EquipDevelopMainUI")]
public sealed partial class EquipDevelopMainUI : UIWindow
{
    private readonly EquipUIComInfo m_showEquipData = new();
    private readonly List<SlotEquipItem> m_equipList = [];
    /// <summary>
    /// Null until Init gets past its checks, so it doubles as the mark that the window is built.
    /// </summary>
    private SwitchPageMgr? m_switchPageMgr;

    public override bool IsFullScreen => true;

    /// <summary>
    /// Without a page manager this is 0, that is None, for which CanGrow answers false.
    /// </summary>
    private EquipDevelopmentType CurPageType => (EquipDevelopmentType)(m_switchPageMgr?.GetCurShowType() ?? 0);

    public static void Open(EquipPosDefine pos = EquipPosDefine.EquipHat, EquipDevelopmentType page = EquipDevelopmentType.LevelUp) =>
        UISys.Mgr.ShowFullWindowAsync<EquipDevelopMainUI>(window =>
        {
            // The range starts at LevelUp whatever page was asked for, so both tabs get made; the
            // wanted one is chosen afterwards.
            window.Init(pos, EquipDevelopmentType.LevelUp, EquipDevelopmentType.Max);
            window.SwitchPage(page);
        });

    /// <summary>Builds it, once, with the pages from the first up to the end. An empty slot gives way to the first that holds a piece.</summary>
    public void Init(EquipPosDefine selectPos, EquipDevelopmentType firstType, EquipDevelopmentType endType)
    {
        // Without gear data nothing is built and the mark stays null, so a later call can still do
        // it.
        if (m_switchPageMgr != null || EquipData.Own is not { } gear)
            return;
        var worn = gear.GetEquippedData();
        if (worn.Count == 0)
        {
            UIManager.ShowTipMsg(Texts.Items.NothingWorn);
            Close();
            return;
        }
        m_showEquipData.Pos = worn.Exists(piece => piece.EquipPos == selectPos) ? selectPos : worn[0].EquipPos;

        for (var i = 0; i < m_tfEquipNode.childCount; i++)
        {
            var slot = CreateWidgetByType<SlotEquipItem>(m_tfEquipNode.GetChild(i))!;
            // The child's place decides its slot: PosOf adds 1, so child 0 stands for position 1
            // and child 3 for position 4. The children must lie in the order of EquipPosDefine.
            slot.SlotIndex = i;
            slot.BindRedPointFunc(CanGrow);
            slot.BindClickEvent(SetSelectIndex);
            m_equipList.Add(slot);
        }
        m_switchPageMgr = new SwitchPageMgr(m_rectTabContent, m_tfChildRoot, this);
        // Handed over once, by reference. The pages read it as ShareData1 and so see later changes
        // of Pos.
        m_switchPageMgr.SetShareParam(0, m_showEquipData);
        // What CanGrow answers depends on the open page, so the red dots of the cells have to be
        // worked out again after a switch.
        m_switchPageMgr.AddSwitchAction(static (_, _) => RedDots.MarkAllDue());
        // While the function is closed no tabs are made; the cells still show, and SwitchPage
        // finds no tab and does nothing.
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_EQUIP, false))
            CreateTabs(m_switchPageMgr, firstType, endType);
        m_switchPageMgr.SetTabRedNode((int)EquipDevelopmentType.LevelUp, () => EquipData.Own?.CheckCanLv() == true);
        m_switchPageMgr.SetTabRedNode((int)EquipDevelopmentType.UpQuality, () => EquipData.Own?.CheckCanUpQuality() == true);
        RefreshUI();
    }

    public void SwitchPage(EquipDevelopmentType page)
    {
        if (m_switchPageMgr?.GetTabById((int)page) != null)
            m_switchPageMgr.SwichPage((int)page);
    }

    protected override void BindMemberProperty() =>
        CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrency)!
            .SetShowType(CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND, CurrencyType.CURRENCY_ORE);

    protected override void RegisterEvent()
    {
        // Redraws the window's own part; the pages listen to this event themselves.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, RefreshUI);
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
        AddUIEvent<uint, bool>(IEquipUI_Event.OnEquipLevelUpResult, (_, isSuccess) => Celebrate(isSuccess));
        AddUIEvent(IEquipUI_Event.OnEquipReforgeSuccess, () => Celebrate(true));
    }

    private static EquipPosDefine PosOf(SlotEquipItem slot) => (EquipPosDefine)(slot.SlotIndex + 1);

    private static void CreateTabs(SwitchPageMgr pages, EquipDevelopmentType firstType, EquipDevelopmentType endType)
    {
        for (var type = firstType; type < endType; type++)
        {
            if (type == EquipDevelopmentType.LevelUp)
                pages.BindChildPage<EquipLvUpUI>((int)type, Texts.Items.LevelUp);
            else if (type == EquipDevelopmentType.UpQuality)
                pages.BindChildPage<EquipUpQualityUI>((int)type, Texts.Items.QualityTab);
        }
        pages.CreatTab<SwitchTabItem>((int)firstType);
    }

    private bool CanGrow(SlotEquipItem slot) =>
        CurPageType switch
        {
            EquipDevelopmentType.LevelUp => EquipData.Own?.CheckCanLevelUpByData(slot.GetItemInfo()) == true,
            EquipDevelopmentType.UpQuality => EquipData.Own?.CheckCanUpQualityByData(slot.GetItemInfo()) == true,
            _ => false,
        };

    private void RefreshUI()
    {
        foreach (var slot in m_equipList)
        {
            slot.RefreshData(EquipData.Own?.GetEquippedEquipDataByPos(PosOf(slot)), PosOf(slot));
            // The one selection frame is moved from cell to cell. With false it keeps its local
            // placement, and so sits alike in each.
            if (PosOf(slot) == m_showEquipData.Pos)
                m_imgSelect.transform.SetParent(slot.GetSelectTransform(), false);
        }
        if (m_showEquipData.CurShowItemInfo is { } piece)
        {
            m_textTitle.text = piece.ItemName;
            UICommonCfg.SetSprite(m_imgEquip, piece.ConfigData?.IconName);
            UICommonCfg.SetStage(m_imgStage, (ColorQuality)piece.EquipQuality);
        }
    }

    /// <summary>
    /// An empty slot is turned away before Pos changes, so a click can't choose one. Pos has to be
    /// set before the two refreshes, because both find the piece through it.
    /// </summary>
    private void SetSelectIndex(SlotEquipItem slot)
    {
        AudioSys.Instance.ClickButtonSound();
        if (slot.IsEmptySlot())
        {
            UIManager.ShowTipMsg(Texts.Items.NothingWornHere);
            return;
        }
        if (PosOf(slot) == m_showEquipData.Pos)
            return;
        m_showEquipData.Pos = PosOf(slot);
        RefreshUI();
        // The cells are made in the same run of Init that sets the manager, so a clicked cell
        // implies that it exists.
        m_switchPageMgr!.RefreshCurrentChildPage();
    }

    private void Celebrate(bool hasGrown)
    {
        if (!hasGrown)
            return;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundRoleUpgrade);
        // A second success may come while the picture still shrinks. The old tween is stopped
        // first, or two would work on one scale; then it jumps to 1.3 and settles at 1 in 0.26
        // seconds, even when game time stands still.
        Tween.Cancel(m_imgEquip.sceneObject);
        m_imgEquip.transform.localScale = Vector3.one * 1.3f;
        Tween.Scale(m_imgEquip.sceneObject, Vector3.one, 0.26f).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }

    private void OnClickTipsBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Items.DevelopRules));

    private void OnClickCloseBtn() => Close();
}
