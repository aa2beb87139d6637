/*
 * Shows a shop window with icon tabs and six packs. Choosing a tab changes nothing. The recycled
 * list calls UpdateItem on its rows, and each derives its rewards, price, tag and sold-out state
 * from the index alone.
 */
namespace Holm.Game;

[Template("PacksExample")]
internal sealed partial class PacksExample : UIWindow
{
    public override bool IsFullScreen => true;

    protected override void OnCreate()
    {
        // Matched to the tabs by position, so the icons and the names have to stay in the same
        // order and there must not be more icons than tabs.
        string[] icons = ["features/weekly-gift", "features/daily-deals", "features/monthly-card", "features/growth-fund", "features/vip"];
        var tabs = TabRow.Create<BarTab>(this, m_tfTabs, ["Weekly", "Daily Deals", "Monthly Card", "Growth Fund", "VIP"], static _ => { });
        foreach (var (i, icon) in icons.Index())
            tabs[i].SetTabIcon(icon);
        tabs[1].SetRedNote(static () => true);
        m_textTime.RunFor(200_000);
        CreateWidget<UIRecycleListWidget<PacksExampleRow>>(m_scrollList.sceneObject)!.Init(6, m_itemRow);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("PacksExample/m_itemRow")]
internal sealed partial class PacksExampleRow : UILoopItemWidget
{
    /// <summary>
    /// Belongs to the row and lasts through recycling, so its icons are used again for another
    /// pack.
    /// </summary>
    private List<RewardItem>? m_rewards;

    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        m_textName.text = $"Builder's Pack {index + 1}";
        m_textLimit.text = "1 left this week";
        m_textTag.text = "x8 value";
        // Each pack starts one reward further on and shows two more: the first has 2 and the sixth
        // 2 + 5 * 2 = 12.
        FamilyGallery.ShowRewards(this, ref m_rewards, m_tfRewards, index, 2 + index * 2);
        m_btnBuy.SetPrice($"${index * 3 + 0.99}");
        m_goTag.SetActive(index == 1);
        m_goSoldOut.SetActive(index >= 3);
    }
}
