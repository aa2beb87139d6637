/*
 * Links each placed item that has an area effect to the cells around it and to the matching items
 * on them. A link belongs to one source and one effect, and is indexed by source, by cell and by
 * target; these indexes have to change together. AddEffectFunc and OnPutItem create links through
 * LinkSource, LinkCell and TryLinkTarget, and OnRemoveItem takes them away again. Each of these
 * collects who is affected and ends with TellChanged, which lets the weapons and the gun process
 * their effects anew. The bag's map has to show an item before OnPutItem is called.
 */
namespace Holm.Battle;

/// <summary>
/// What placed bag items do to those around them. Here are the links between them; the actors take their affixes and buffs from these, and do so
/// again whenever their links have changed.
/// </summary>
public sealed class BagGridEffectDataMgr(BattlePlayer owner)
{
    // Who gets an effect: each matching item, the source (a buff that grows with their number), or the gun.
    private const uint MatchingItems = 1;
    private const uint SourceItem = 2;
    private const uint Gun = 3;
    private const uint BuffEffect = 2;

    /// <summary>
    /// By item kind. Entries stay when items leave the bag, since the effect belongs to the kind.
    /// </summary>
    private readonly Dictionary<int, List<GridEffectFuncData>> m_allEffectDic = [];
    private readonly Dictionary<uint, List<GridEffectItemLinkData>> m_sourceToLinkData = [];
    private readonly Dictionary<uint, List<GridEffectItemLinkData>> m_targetToLinkData = [];
    /// <summary>
    /// Empty cells are listed too, so an item that is put there later finds the links that wait for
    /// it.
    /// </summary>
    private readonly Dictionary<int, List<GridEffectItemLinkData>> m_targetGridToLinkData = [];
    private readonly GridCalcHelper m_gridCalcHelper = new();
    private uint m_uid;

    // Who has to be told at the end of an operation.
    private readonly Queue<uint> m_changedWeapons = new();
    private bool m_isGunChanged;

    private BattleMergeBagMgr Bag => owner.m_mergeBagMgr;

    /// <summary>From now on every placed item of that kind has the effect.</summary>
    public void AddEffectFunc(int itemId, uint graphAreaId, uint effectId)
    {
        var area = BattleBagCfgMgr.Instance.GetBagGridAreaCfg(graphAreaId);
        var effect = BattleBagCfgMgr.Instance.GetBagGridEffectCfg(effectId);
        if (area == null || effect == null)
        {
            BLogger.EditorFatal("添加格式效果配置有误. itemId:{0}. graphAreaId:{1}. effectId:{2}", itemId, graphAreaId, effectId);
            return;
        }
        // Uids start at 1, and adding the same effect twice gives two entries that both link.
        var data = new GridEffectFuncData(++m_uid, itemId, area, effect);
        GetOrAdd(m_allEffectDic, itemId).Add(data);
        foreach (var item in Bag.m_mergeBagData.AllInBagItemDatas)
            if (item.ItemID == itemId)
                LinkSource(data, item);
        TellChanged();
    }

    public void OnPutItem(BattleBagItemData item)
    {
        // As a source first, then as a target. The item can't meet its own links in the second
        // step, because LinkCell leaves out the cells that it covers.
        if (GetItemFuncData(item.ItemID) is { } effects)
            foreach (var effect in effects)
                LinkSource(effect, item);
        // Column by column: the order of the links decides who gives first.
        for (var x = 0; x < item.GraphData.W; x++)
        for (var y = 0; y < item.GraphData.H; y++)
            if (item.GraphData.CheckIsFill(x, y))
                LinkToSourcesAround(item, item.GridIdx + x + y * Bag.m_mergeBagData.MaxX);
        TellChanged();
    }

    /// <summary>
    /// Works by uid alone, so the item's cell may already be reset. Links where it was the source
    /// vanish completely; those of others lose it as a target but keep their cells.
    /// </summary>
    public void OnRemoveItem(BattleBagItemData item)
    {
        if (m_sourceToLinkData.Remove(item.uid, out var ownLinks))
            ownLinks.ForEach(UnlinkSource);
        if (m_targetToLinkData.Remove(item.uid, out var links))
        {
            foreach (var link in links)
            {
                link.TargetItemUids.Remove(item.uid);
                MarkChanged(link, item.uid);
            }
        }
        TellChanged();
    }

    public List<GridEffectFuncData>? GetItemFuncData(int itemId) => m_allEffectDic.GetValueOrDefault(itemId);

    public List<GridEffectFuncData>? GetGridEffectByCurBagItem(uint uid) =>
        Bag.GetBagItemDataByUid(uid) is { } item ? GetItemFuncData(item.ItemID) : null;

    /// <summary>The links that lead to the item.</summary>
    public List<GridEffectItemLinkData>? GetTargetItemLinkDataList(uint uid) => m_targetToLinkData.GetValueOrDefault(uid);

    /// <summary>How many items the source's effect reaches.</summary>
    public int GetSourceLinkTargetCnt(uint uid, uint effectUid)
    {
        foreach (var link in m_sourceToLinkData.GetValueOrDefault(uid) ?? [])
            if (link.EffectData.Uid == effectUid)
                return link.TargetItemUids.Count;
        return 0;
    }

    /// <summary>The most items that one effect counts for the source itself.</summary>
    public int GetSourceLinkTargetCnt(uint uid)
    {
        var most = 0;
        foreach (var link in m_sourceToLinkData.GetValueOrDefault(uid) ?? [])
            if (link.EffectData.EffectCfg.TargetType == SourceItem)
                most = Math.Max(most, link.TargetItemUids.Count);
        return most;
    }

    /// <summary>From how many items this one, or the gun for its sake, gets something.</summary>
    public int GetTargeLinkSourcetCnt(uint uid)
    {
        // A set, because a source with two effects on this item counts once. Links that serve
        // their own source give this item nothing.
        var sources = new HashSet<uint>();
        foreach (var link in GetTargetItemLinkDataList(uid) ?? [])
            if (link.EffectData.EffectCfg.TargetType != SourceItem)
                sources.Add(link.SourceItemUid);
        return sources.Count;
    }

    private static bool CheckTriggerCondition(BattleBagGridEffectCfg effect, BattleBagItemData item)
    {
        // Read before the type is looked at, so rows without a trigger need an entry here too. In
        // the other cases a 0 matches nothing.
        var param = effect.TriggerParam[0];
        return (BattleBagGridEffectTriggerType)effect.TriggerType switch
        {
            BattleBagGridEffectTriggerType.BBGE_TRIGGER_TYPE_NONE => true,
            BattleBagGridEffectTriggerType.BBGE_TRIGGER_TYPE_WEAPON_MAGIC_TYPE => param != 0
                && BattleMergeBagDataHelper.GetWeaponMagicType(item) == param,
            BattleBagGridEffectTriggerType.BBGE_TRIGGER_TYPE_WEAPON_DAMAGE_TYPE => param != 0
                && BattleMergeBagDataHelper.GetWeaponDamageType(item) == param,
            BattleBagGridEffectTriggerType.BBGE_TRIGGER_TYPE_ITEM_ID => param != 0 && item.ItemID == param,
            _ => false,
        };
    }

    private static List<T> GetOrAdd<TKey, T>(Dictionary<TKey, List<T>> lists, TKey key)
        where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }

    /// <summary>Lays the effect's area around the item.</summary>
    private void LinkSource(GridEffectFuncData effect, BattleBagItemData source)
    {
        var link = new GridEffectItemLinkData(source.uid, effect);
        GetOrAdd(m_sourceToLinkData, source.uid).Add(link);
        var area = effect.AreaGraphData;
        // LinkGraphStartIdx is the area cell that lies on the item's upper left corner. In an area
        // 3 wide, 4 gives row 1, column 1; with the item at (5, 2) the area then starts at (4, 1).
        var (startY, startX) = Math.DivRem(effect.AreaCfg.LinkGraphStartIdx, area.W);
        m_gridCalcHelper.SetBaseData(Bag.m_mergeBagData.MaxX, Bag.m_mergeBagData.MaxY);
        m_gridCalcHelper.GetGridPosByIdx(source.GridIdx, out var sourceX, out var sourceY);
        for (var x = 0; x < area.W; x++)
        for (var y = 0; y < area.H; y++)
            if (area.CheckIsFill(x, y))
                LinkCell(link, source, m_gridCalcHelper.GetIdxByGridPos(sourceX - startX + x, sourceY - startY + y));
    }

    /// <summary>Cells outside the bag, and those that the source itself covers, don't count.</summary>
    private void LinkCell(GridEffectItemLinkData link, BattleBagItemData source, int cell)
    {
        if (cell < 0)
            return;
        // Needs the source on the bag's map already; otherwise its own cells would look empty and
        // the item could become its own target.
        var item = Bag.GetBagItemDataByGridIdx(cell);
        if (item == source)
            return;
        link.TargetGridIdxs.Add(cell);
        GetOrAdd(m_targetGridToLinkData, cell).Add(link);
        if (item != null)
            TryLinkTarget(link, item);
    }

    private void LinkToSourcesAround(BattleBagItemData item, int cell)
    {
        if (m_targetGridToLinkData.TryGetValue(cell, out var links))
            foreach (var link in links)
                TryLinkTarget(link, item);
    }

    private void TryLinkTarget(GridEffectItemLinkData link, BattleBagItemData item)
    {
        var effect = link.EffectData.EffectCfg;
        // Items count for their source only when the effect is a buff. A pair of types that isn't
        // listed here gets cells but no targets.
        if (effect is not ({ TargetType: MatchingItems or Gun } or { TargetType: SourceItem, EffectType: BuffEffect }))
            return;
        // An item that covers several cells of the area is met several times, but linked once.
        if (link.TargetItemUids.Contains(item.uid) || !CheckTriggerCondition(effect, item))
            return;
        link.TargetItemUids.Add(item.uid);
        GetOrAdd(m_targetToLinkData, item.uid).Add(link);
        MarkChanged(link, item.uid);
    }

    private void UnlinkSource(GridEffectItemLinkData link)
    {
        // Both indexes are read without a check: each cell and target of a link was entered there
        // by LinkCell or TryLinkTarget, and OnRemoveItem drops a target from both sides.
        foreach (var cell in link.TargetGridIdxs)
            m_targetGridToLinkData[cell].Remove(link);
        foreach (var target in link.TargetItemUids)
        {
            m_targetToLinkData[target].Remove(link);
            MarkChanged(link, target);
        }
    }

    private void MarkChanged(GridEffectItemLinkData link, uint target)
    {
        // A buff that counts its neighbours changes the source; otherwise the target changes. The
        // queue takes each weapon once, so a placement that adds several links to it tells it
        // once, with all of them in place.
        var type = link.EffectData.EffectCfg.TargetType;
        var weapon = type == SourceItem ? link.SourceItemUid : target;
        if (type == Gun)
            m_isGunChanged = true;
        else if (!m_changedWeapons.Contains(weapon))
            m_changedWeapons.Enqueue(weapon);
    }

    /// <summary>A weapon that has no actor yet asks when it gets one.</summary>
    private void TellChanged()
    {
        while (m_changedWeapons.TryDequeue(out var uid))
        {
            var weapon = owner.GetBagWeaponByUID(uid);
            if (weapon != null)
                weapon.ProcessGridEffect();
        }
        if (!m_isGunChanged)
            return;
        m_isGunChanged = false;
        if (owner.PlayerEntity != null)
            owner.PlayerEntity.ProcessGunGridEffect();
    }
}
