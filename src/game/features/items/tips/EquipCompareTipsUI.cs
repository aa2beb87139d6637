/*
 * Sets two EquipCompareTipsWidgets side by side, the worn piece and the one that was tapped. The
 * window only passes the pieces on; each widget fills itself and picks its buttons by whether its
 * piece is worn. All of its actions go through Leave, which closes the window first.
 */
namespace Holm.Game;

/// <summary>The worn piece beside one from the bag.</summary>
[Template("EquipCompareTipsUI")]
public sealed partial class EquipCompareTipsUI : TipsWindow
{
    private EquipCompareTipsWidget m_curEquipTips = null!;
    private EquipCompareTipsWidget m_clickEquipTips = null!;

    public override UIWindowType GetWindowType() => UIWindowType.WindowNormal;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(ItemInfo curInfo, ItemInfo clickInfo)
    {
        m_curEquipTips.Init(curInfo);
        // The worn piece's level is passed on, so that both are compared at the level the slot
        // would give: a level 1 piece beside a worn one at level 30 shows its level attributes for
        // 30.
        m_clickEquipTips.Init(clickInfo, curInfo.Level);
    }

    protected override void BindMemberProperty()
    {
        m_curEquipTips = CreateWidget<EquipCompareTipsWidget>(m_itemWorn)!;
        m_clickEquipTips = CreateWidget<EquipCompareTipsWidget>(m_itemOffered)!;
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>One side of the comparison.</summary>
[Template("EquipCompareTipsWidget")]
public sealed partial class EquipCompareTipsWidget : UIWindowWidget
{
    private SlotEquipItem m_equipItem = null!;
    private EquipTipsNormalAttrPage m_attrPage = null!;
    private ItemInfo m_curInfo = new();

    /// <param name="slotLevel">That of the slot, which a piece takes over when it is put on.</param>
    public void Init(ItemInfo info, uint slotLevel = 0)
    {
        m_curInfo = info;
        m_attrPage.UpdatePage(info, slotLevel);
        m_equipItem.RefreshData(info);
        m_textName.text = info.FullName;
        UICommonCfg.SetStage(m_imgBg, (ColorQuality)info.EquipQuality);
        m_textEquipPj.text = G.R(Texts.Items.GearGrade, info.EquipPinJie);
        m_textEquipQa.text = G.R(Texts.Items.GearQuality, UICommonCfg.GetQualityName((ColorQuality)info.EquipQuality));
        // Marks a piece whose quality has risen above the one it started with.
        m_goUpQa.SetActive(info.InitQuality < info.EquipQuality);

        // A worn piece can be developed; any other can be put on or taken apart, and is marked if
        // it beats the worn one. Without own gear data there is no mark.
        var isWorn = ItemInfo.IsWearing(info);
        m_textWhere.text = G.R(isWorn ? Texts.Items.Worn : Texts.Items.InBag);
        m_btnDevelopment.sceneObject.SetActive(isWorn);
        m_btnChange.sceneObject.SetActive(!isWorn);
        m_btnDecompose.sceneObject.SetActive(!isWorn);
        m_goChange.SetActive(!isWorn && EquipData.Own?.BeatsWorn(info) == true);
    }

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<SlotEquipItem>(m_itemEquip)!;
        m_attrPage = CreateWidget<EquipTipsNormalAttrPage>(m_itemAttrPage)!;
    }

    private void OnClickDecomposeBtn() => Leave(static () => UISys.Mgr.ShowFullWindowAsync<EquipDisassembleUI>());

    private void OnClickChangeBtn() => Leave(() => EquipNetMgr.Instance.WearEquipReq(m_curInfo.ItemGID));

    private void OnClickDevelopmentBtn() => Leave(() => EquipDevelopMainUI.Open(m_curInfo.EquipPos));

    private void Leave(Action action)
    {
        // Closes the window that holds both widgets, not just this side. The action runs
        // afterwards and can still read m_curInfo, which closing doesn't touch here.
        OwnerWindow?.Close();
        action();
    }
}
