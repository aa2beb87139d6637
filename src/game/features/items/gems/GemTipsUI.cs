/*
 * Shows one gem of the bag next to the gems in use for its slot and, while choosing is on, turns a
 * click on a hole into an inlay request. Init has to supply the gem first, because Refresh and
 * SetChoosing both read m_itemInfo. Closing goes out as a ShowGemTips event instead of a direct
 * hide, so that EquipPage, which owns this widget, also clears the selection in the bag.
 */
namespace Holm.Game;

/// <summary>A gem of the bag beside the five holes of its slot. When all are taken, the player picks here which gem has to go.</summary>
[Template("GemTipsUI")]
public sealed partial class GemTipsUI : UIWindowWidget
{
    private GemEquipInfoPage m_gemEquipInfoPage = null!;
    private List<GemEquipInfoItem>? m_gemEquipInfoList;
    private ItemInfo m_itemInfo = new();
    private bool m_isChoose;

    private static IEquipUI Tell => GameEvent.Get<IEquipUI>();

    public void Init(ItemInfo info)
    {
        m_itemInfo = info;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundDaoJu);
        // Has to come before Refresh, which returns early while the widget isn't visible.
        Show(true);
        // The widget is reused for the next gem, so a choice left unfinished is dropped here.
        SetChoosing(false);
        Refresh();
    }

    protected override void BindMemberProperty() => m_gemEquipInfoPage = CreateWidget<GemEquipInfoPage>(m_itemGemInfoPage)!;

    protected override void RegisterEvent()
    {
        AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, Refresh);
        AddUIEvent(IEquipUI_Event.GemInlay, OnClickCloseBtn);
        AddUIEvent<bool>(IEquipUI_Event.GemChangeMask, SetChoosing);
    }

    private void Refresh()
    {
        // Inlay events also arrive while the tips are hidden. They are skipped then, and the next
        // Init draws the current state.
        if (!m_visible || EquipData.Own is not { } gear)
            return;
        m_gemEquipInfoPage.Init(m_itemInfo, false);
        var gems = gear.GetGemsInUse(m_itemInfo.GemBindType);
        AdjustIconNum(ref m_gemEquipInfoList, gems.Length, m_tfGemRoot, m_itemGemXq);
        foreach (var (index, cell) in m_gemEquipInfoList.Index())
        {
            // Holes count from 1 while the array counts from 0: gems[0] goes to hole 1.
            cell.Init(gems[index], index + 1);
            cell.IsClickSound = false;
            cell.BindClickEvent(OnClickHole);
        }
    }

    private void SetChoosing(bool isChoose)
    {
        m_isChoose = isChoose;
        m_btnReplaceMask.sceneObject.SetActive(isChoose);
        m_textHoles.text = isChoose
            ? G.R(Texts.Items.PickHole)
            : ItemConfigMgr.Instance.GetRoleEquipPosTypeName((EquipPosDefine)m_itemInfo.GemBindType);
    }

    private void OnClickHole(GemEquipInfoItem hole)
    {
        if (!m_isChoose)
            return;
        Tell.GemChangeMask(false);
        EquipNetMgr.Instance.GemInlayReq((int)m_itemInfo.ItemID, EquipData.Own!.CurSelectPage, m_itemInfo.GemBindType, hole.OrderId);
        Tell.ShowGemTips(null, false);
    }

    private void OnClickReplaceMaskBtn() => Tell.GemChangeMask(false);

    private void OnClickCloseBtn() => Tell.ShowGemTips(null, false);
}

/// <summary>One hole, with what its gem does.</summary>
[Template("GemTipsUI/m_itemGemXq")]
public sealed partial class GemEquipInfoItem : UIEventItem<GemEquipInfoItem>
{
    /// <summary>
    /// The hole's number from 1, sent in the inlay request. Init sets it before its null check, so
    /// an empty hole has one too.
    /// </summary>
    public int OrderId { get; private set; }

    public void Init(GemBaseConfig? gem, int orderId)
    {
        OrderId = orderId;
        m_goEmpty.SetActive(gem == null);
        m_goNoEmpty.SetActive(gem != null);
        if (gem == null)
            return;
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemQualityImgName((ColorQuality)gem.Quality));
        UICommonCfg.SetSprite(m_imgIcon, gem.Icon);
        m_textDes.text = ItemConfigMgr.Instance.GetGemBaseConfigDesc((uint)gem.ItemID);
    }
}
