/*
 * Shows a single piece with its grade, quality, attributes and the level needed to wear it, and
 * offers no action but closing. Init fills the widgets that BindMemberProperty creates.
 */
namespace Holm.Game;

/// <summary>A piece of gear that is a reward or for sale.</summary>
[Template("EquipDetailTipsUI")]
public sealed partial class EquipDetailTipsUI : TipsWindow
{
    private SlotEquipItem m_equipItem = null!;
    private EquipTipsNormalAttrPage m_attrPage = null!;

    public void Init(ItemInfo info)
    {
        // Without a slot level, the page takes the piece's own.
        m_attrPage.UpdatePage(info);
        m_textTitle.text = info.FullName;
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)info.EquipQuality);
        m_textEquipPj.text = G.R(Texts.Items.GearGrade, info.EquipPinJie);
        m_textEquipQa.text = G.R(Texts.Items.GearQuality, UICommonCfg.GetQualityName((ColorQuality)info.EquipQuality));
        // A piece without config data is shown as wearable from level 1.
        m_textWearLv.text = G.R(TextDefine.ID_LABEL_TIP_UI_NEED_TEXT, info.ConfigData?.WearMinLv ?? 1);
        m_equipItem.RefreshData(info);
    }

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<SlotEquipItem>(m_itemIcon)!;
        // The icon gets no click action, as its details are already on view here.
        m_equipItem.SetClickAction(null);
        m_attrPage = CreateWidget<EquipTipsNormalAttrPage>(m_itemAttrPage)!;
    }

    private void OnClickCloseBtn() => Close();
}
