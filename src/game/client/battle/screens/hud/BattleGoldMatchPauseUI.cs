/*
 * Sums up a treasure hunt while it is paused. InitUI groups the treasures found by their config
 * row, gives each kind one item, and writes the totals; each item remembers its kind and count, so
 * that a tap can ask for the tip.
 */
namespace Holm.Game;

/// <summary>The pause of a treasure hunt: what the player carries, and what it is worth.</summary>
[Template("BattleGoldMatchPauseUI")]
public sealed partial class BattleGoldMatchPauseUI : BattlePauseWindow
{
    private List<BattleGoldMatchPauseUIItem>? m_itemList;

    public void InitUI()
    {
        // Kinds are ordered by what one piece is worth, not by their total: one piece of 500
        // stands before ten of 100.
        var treasures = GoldMatchDataMgr
            .FindTreasures()
            .CountBy(static row => row)
            .OrderByDescending(static kind => kind.Key.RichesValue)
            .ToList();
        AdjustIconNum(ref m_itemList, treasures.Count, m_tfItemNode);
        foreach (var (item, (row, count)) in m_itemList.Zip(treasures))
            item.InitItem(row.ItemID, count);
        m_goEmpty.SetActive(treasures.Count == 0);
        // Worth times count: two pieces of 300 and three of 100 make 900.
        m_textCurValue.text = treasures.Sum(static kind => kind.Key.RichesValue * kind.Value).ToString("N0");
        m_textCumuValue.text = GoldMatchDataMgr.Instance.RichValue.ToString("N0");
    }

    protected override void BindMemberProperty() => CreateWidgetByType<BattlePauseButtons>(m_tfButtons)!.ShowMonstersBtn(false);

    private void OnClickCloseBtn() => Close();
}

/// <summary>A kind of treasure: how many, and what one is worth.</summary>
[Template("BattleGoldMatchPauseUIItem")]
public sealed partial class BattleGoldMatchPauseUIItem : UIWindowWidget
{
    private int m_itemId,
        m_num;

    public void InitItem(int itemID, int cnt)
    {
        // An unknown id leaves the item as it was, with the kind and count that a tap sends.
        if (GoldMatchConfigMgr.Instance.GetBootyCfg(itemID) is not { } row)
            return;
        (m_itemId, m_num) = (itemID, cnt);
        UICommonCfg.SetSprite(m_btnTreasure.GetComponent<Image>(), UICommonCfg.GetItemQualityImgName((ColorQuality)row.Quality));
        UICommonCfg.SetSprite(m_imgIcon, row.Icon);
        m_textCnt.text = cnt.ToString();
        m_textRichValue.text = row.RichesValue.ToString();
    }

    private void OnClickTreasureBtn() => GameEvent.Get<IGoldMatchUI>().ShowTreasureKindTip(m_itemId, m_num);
}
