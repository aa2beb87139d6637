/*
 * Uses a stack of goods, asking for the number only where there is a choice. UseOrAsk is the way
 * in for other windows: it uses the stack directly or opens this window, whose Init then sets up
 * the picker. On confirming, the picked count is checked and turned into a number of goods.
 */
namespace Holm.Game;

public enum UseGoodsType
{
    BatchUse,
    DecomposeGoods,

    /// <summary>The count is of uses, each of which takes as many as the goods' first parameter says.</summary>
    BatchCompound,
}

public sealed class UseGoodsParam
{
    public UseGoodsType m_UseGoodsType;
    public ItemInfo? m_GoodsInfo;
}

/// <summary>Asks how many of a stack are to be used.</summary>
[Template("UseGoodsUI")]
public sealed partial class UseGoodsUI : UIWindow
{
    private EquipItem m_equipItem = null!;
    private CountPicker m_count = null!;
    private ItemInfo m_goodsInfo = new();
    private UseGoodsType m_useType;

    /// <summary>Uses the stack at once where it is good for one use only.</summary>
    public static void UseOrAsk(ItemInfo stack)
    {
        // need is filled by the same call, and at least 1 is used even if it comes back as 0.
        if (ItemHelper.GetItemCanUseCount(stack, out var need) == 1)
            ItemHelper.Use(stack, Math.Max(1, need));
        else
            UISys.Mgr.ShowWindowAsync<UseGoodsUI>(window => window.Init(new UseGoodsParam { m_GoodsInfo = stack }));
    }

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(UseGoodsParam? param)
    {
        if (param?.m_GoodsInfo is not { } stack)
        {
            Close();
            return;
        }
        (m_goodsInfo, m_useType) = (stack, param.m_UseGoodsType);
        var owned = (int)(EquipData.Own?.GetItemNum(stack.ItemID) ?? 0);
        m_equipItem.RefreshData(stack);
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)(stack.ConfigData?.Quality ?? 0));
        m_textName.text = stack.ItemName;
        m_textLeftNum.text = G.R(TextDefine.ID_LABEL_USE_GOODS_UI_HAS_NUM_TIPS, owned);
        // The picker's limit is all that the player owns of the item, while it starts at the size
        // of this stack.
        m_count.Init(1, () => owned, (int)stack.ItemNum);
    }

    public void UpdateUseNum(uint num) => m_count.SetValue(num);

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;
        m_count = CreateWidget<CountPicker>(m_itemCount)!;
        m_count.OnEndEdit.AddListener(text =>
        {
            // Parsed as long, so a typed 5000000000 is still read and then cut to the stack; text
            // that is no whole number changes nothing.
            if (long.TryParse(text, out var typed))
                m_count.SetValue(Math.Min(typed, m_goodsInfo.ItemNum));
        });
    }

    private void OnClickMaxBtn() => UpdateUseNum(m_goodsInfo.ItemNum);

    private void OnClickUseBtn()
    {
        if (!m_count.CheckTyped((int)m_goodsInfo.ItemNum))
            return;
        // One use takes one item, except in BatchCompound: with a first parameter of 10, a count
        // of 3 uses 30. Goods without a config fall back to 1.
        var each = m_useType == UseGoodsType.BatchCompound ? m_goodsInfo.ConfigData?.GoodsConfig?.Func.ArrFuncParam[0] ?? 1 : 1;
        if (m_useType != UseGoodsType.DecomposeGoods)
            ItemHelper.Use(m_goodsInfo, (uint)(m_count.Value * each));
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
