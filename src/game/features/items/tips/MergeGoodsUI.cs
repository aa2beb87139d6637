/*
 * Lets the player pick how many goods to merge and sends the request. Init works out the largest
 * number from the recipe and the amount owned, then hands the picker a callback that redraws both
 * sides. The count is always of goods made, and the goods spent are derived from it.
 */
namespace Holm.Game;

/// <summary>Asks how many better goods are to be made of a stack.</summary>
[Template("MergeGoodsUI")]
public sealed partial class MergeGoodsUI : UIWindow
{
    private RewardItem m_equipItemLeft = null!;
    private RewardItem m_equipItemRight = null!;
    private CountPicker m_count = null!;
    private ItemComposeConfig? m_composeConfig;
    private int m_maxNum = 1;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(ItemComposeConfig? composeConfig, int curNum)
    {
        if (composeConfig is not { } recipe)
        {
            Close();
            return;
        }
        // At least 1, as the next steps divide by it.
        var each = (int)Math.Max(1, recipe.SrcItemCount);
        m_composeConfig = recipe;
        // Whole merges only: 25 owned at 10 each give 2, and 5 are left over.
        m_maxNum = curNum / each;
        m_textLeftNum.text = G.R(TextDefine.ID_LABEL_USE_GOODS_UI_HAS_NUM_TIPS, curNum);
        m_count.Init(1, () => m_maxNum, m_maxNum, ShowBoth);

        // Both sides follow the one count: at 10 each, a count of 2 shows 20 on the left and 2 on
        // the right.
        void ShowBoth()
        {
            ShowSide(m_equipItemLeft, BootyHelper.GetBaseShowData(recipe.SrcItemID, m_count.Value * each));
            ShowSide(m_equipItemRight, BootyHelper.GetBaseShowData(recipe.DstItemID, m_count.Value));
        }
    }

    protected override void BindMemberProperty()
    {
        m_equipItemLeft = CreateWidget<RewardItem>(m_itemLeft)!;
        m_equipItemRight = CreateWidget<RewardItem>(m_itemRight)!;
        m_count = CreateWidget<CountPicker>(m_itemCount)!;
    }

    private static void ShowSide(RewardItem cell, BootyBaseShowData goods)
    {
        cell.InitItem(goods);
        cell.SetName(goods.ItemName);
    }

    private void OnClickMaxBtn() => m_count.SetValue(m_maxNum);

    private void OnClickUseBtn()
    {
        if (!m_count.CheckTyped(m_maxNum))
            return;
        // Sends the number of goods made, not of those spent.
        EquipNetMgr.Instance.ItemComboundReq(m_composeConfig, m_count.Value);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
