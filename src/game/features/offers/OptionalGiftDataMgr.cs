/*
 * Joins two server messages about gift bags, the offer and the player's purchases, into one record
 * per bag ID. Either message may come first: the manager creates the record on demand, and the
 * half that hasn't arrived stays null. Both handlers fill the records first and then raise a
 * single UI event.
 */
namespace Holm.Game;

/// <summary>A gift bag whose content the player chooses in part.</summary>
public sealed class OptionalGiftData
{
    public uint GiftId { get; private set; }
    public CSCustomBagDataEntry? CustomBagDataEntry { get; private set; }
    public CSBuyDataEntry? BuyDataEntry { get; private set; }

    /// <summary>The boxes that offer a choice: all but the first.</summary>
    public List<uint> SelectItemBoxList { get; } = [];
    public Dictionary<uint, CSItemBoxEntry> m_itemBoxDic { get; } = [];
    /// <summary>
    /// First award by BootyID, pooled over all boxes of the bag. If two contents share a BootyID,
    /// the later one wins.
    /// </summary>
    public Dictionary<uint, CSBootyAwardItem> m_itemBoxBootyAwardDic { get; } = [];
    public Dictionary<uint, CSCustomBagBootyEntry> m_itemOptBoxDataDic { get; } = [];

    /// <summary>
    /// Stores the entry, its boxes and awards by reference, so the caller must hand over an object
    /// that nobody refills later.
    /// </summary>
    public void AnalysisCustomBagDataEntry(CSCustomBagDataEntry entry)
    {
        CustomBagDataEntry = entry;
        GiftId = entry.BagID;
        for (var i = 0; i < entry.ItemBoxCnt; i++)
        {
            var box = entry.ItemBoxList[i];
            // Must run before the box is stored below, or no box would pass the test. It also
            // keeps a repeated offer from listing a box twice. Boxes 5, 6, 7 give the choices 6
            // and 7.
            if (i > 0 && !m_itemBoxDic.ContainsKey(box.ItemBoxID))
                SelectItemBoxList.Add(box.ItemBoxID);
            m_itemBoxDic[box.ItemBoxID] = box;
            // Only the first BootyCnt elements count. Contents without awards are left out because
            // the first award is read next.
            foreach (var content in box.BootyData.Take(box.BootyCnt).Where(content => content.BootyList.AwardItemCnt > 0))
                m_itemBoxBootyAwardDic[content.BootyID] = content.BootyList.AwardItem[0];
        }
    }

    /// <summary>
    /// Choices are replaced as a whole: a box that the new entry doesn't name has no choice
    /// afterwards.
    /// </summary>
    public void AnalysisBuyDataEntry(CSBuyDataEntry entry)
    {
        BuyDataEntry = entry;
        GiftId = entry.BagID;
        m_itemOptBoxDataDic.Clear();
        foreach (var choice in entry.OptBoxData.Take(entry.OptBoxCnt))
            m_itemOptBoxDataDic[choice.ItemBoxID] = choice;
    }
}

public sealed class OptionalGiftDataMgr : DataCenterModule<OptionalGiftDataMgr>
{
    /// <summary>In the order in which they were first heard of.</summary>
    public OrderedDictionary<uint, OptionalGiftData> m_optionalGiftDatas { get; } = [];

    public override void OnRoleLogout() => m_optionalGiftDatas.Clear();

    public void UpdateOptionalCfg(CSNotifyCustomBagConfig cfgs)
    {
        foreach (var offer in ProtoUtil.CloneAll(cfgs.BagData, cfgs.BagCnt))
            Bag(offer.BagID).AnalysisCustomBagDataEntry(offer);
        GameEvent.Get<IWelfareUI>().UpdateOptionalGift();
    }

    public void UpdateOptionalData(CSCustomBagDataRes datas)
    {
        foreach (var purchase in ProtoUtil.CloneAll(datas.BuyBagData, datas.BuyBagCnt))
            Bag(purchase.BagID).AnalysisBuyDataEntry(purchase);
        GameEvent.Get<IWelfareUI>().UpdateOptionalGift();
    }

    private OptionalGiftData Bag(uint id)
    {
        // Does nothing for a known ID, so the half that was stored earlier and the bag's place in
        // the order survive.
        m_optionalGiftDatas.TryAdd(id, new());
        return m_optionalGiftDatas[id];
    }
}
