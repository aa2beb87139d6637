/*
 * Puts two chests into one group and lists their contents and odds in a window. The group looks up
 * both configs at each update and passes them to its cards, where a null hides the card; the group
 * shows while the feature is open and at least one config exists. The window turns box types into
 * tabs and uses the type's number as the page's number. The page casts that number back to find
 * the config and splits its text into rows.
 */
namespace Holm.Game;

/// <summary>The two chests of gear.</summary>
[Template("ShopGroupBoxUI")]
public sealed partial class ShopGroupBoxUI : ShopGroupCommonUI
{
    private ShopBoxNormalItem m_normal = null!;
    private ShopBoxNormalItem m_high = null!;

    public override void UpdateUI()
    {
        var normal = ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_GOLD);
        var high = ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_HYS);
        Show(FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SHOP_BOX) && (normal ?? high) != null);
        m_normal.UpdateUi(normal, AdType.AD_TYPE_BOX_SILVER);
        m_high.UpdateUi(high, AdType.AD_TYPE_BOX_GOLD);
    }

    protected override void BindMemberProperty()
    {
        m_normal = CreateWidget<ShopBoxNormalItem>(m_itemNormal)!;
        m_high = CreateWidget<ShopBoxNormalItem>(m_itemHigh)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.OnBuyBoxSrvDataChange, UpdateUI);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLevelChange, UpdateUI);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => UpdateUI());
    }
}

/// <summary>What the chests hold, and how likely.</summary>
[Template("ShopBoxGaiLuiUI")]
public sealed partial class ShopBoxGaiLuiUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Refresh(List<BuyBoxType> boxTypes, int index)
    {
        // OfType drops the nulls of types that have no config, so the tabs and the index below
        // count only the chests that are left.
        var boxes = boxTypes.Select(ShopDataMgr.Instance.GetBuyBoxConfig).OfType<BuyBoxConfig>().ToList();
        if (boxes.Count == 0)
        {
            Close();
            return;
        }
        m_tfTabNode.sceneObject.SetActive(boxes.Count > 1);
        var pages = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        foreach (var box in boxes)
            pages.BindChildPage<ShopBoxGaiLuiChildPage>(box.BoxType, box.Name);
        // An index past the end falls back to the first chest: with only HYS left, index 1 opens
        // place 0, which is HYS.
        pages.CreatTab<SwitchTabItem>(boxes[index < boxes.Count ? index : 0].BoxType);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShopBoxGaiLuiChildPage")]
public sealed partial class ShopBoxGaiLuiChildPage : ChildPageBase
{
    private List<ShopBoxGaiLuiItem>? m_lines;

    public override void OnPageShowed(int oldShowType, int newShowType)
    {
        if (ShopDataMgr.Instance.GetBuyBoxConfig((BuyBoxType)newShowType) is not { } box)
            return;
        // Entries are parted by '?', the quality from the words by '&', and the name from the
        // chance by '*'. So "2&Ring*5%?3&Helm*1%" gives two rows, the first with quality 2, "Ring"
        // and "5%". Further fields are ignored.
        var entries = box.GaiLuiTextId.Split('?');
        AdjustIconNum(ref m_lines, entries.Length, m_tfRows, m_itemRankReward);
        for (var i = 0; i < entries.Length; i++)
            if (entries[i].Split('&') is [var quality, var words, ..] && words.Split('*') is [var what, var chance, ..])
                m_lines[i].Refresh(quality, what, chance);
    }
}

[Template("ShopBoxGaiLuiChildPage/m_itemRankReward")]
public sealed partial class ShopBoxGaiLuiItem : UIWindowWidget
{
    public void Refresh(string quality, string what, string chance)
    {
        // A quality that is not a number counts as 0 instead of throwing.
        var colour = (ColorQuality)(int.TryParse(quality, out var number) ? number : 0);
        m_textRankNum.text = what;
        m_textNum.text = chance;
        UICommonCfg.SetTextQualityColor(m_textRankNum, colour);
        UICommonCfg.SetTextQualityColor(m_textNum, colour);
    }
}
