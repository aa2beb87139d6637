namespace Holm.Game;

/// <summary>The fashions of one player, the own or another. What can be afforded is always asked of the own bag.</summary>
public sealed partial class PlayerFashionData(PlayerDataBase owner)
{
    private readonly PlayerDataBase m_owner = owner;
    private readonly Dictionary<uint, FashionInfo> m_dictFashionInfoMaps = [];
    private readonly Dictionary<FashionType, List<FashionInfo>> m_dictFashionTypeMaps = [];
    private readonly List<FashionInfo> m_lockFashionInfo = [];
    private readonly Dictionary<FashionType, uint> m_curWearingFashionIdDict = [];
    private readonly List<CSFashionSlotEntry> m_fashionSlotEntryList = [];
    private readonly List<CSFashionSlotEntry> m_bagFashionSlotEntryList = [];
    private readonly List<CSFashionSlotEntry> m_citywallFashionSlotEntryList = [];

    public uint NowCityWallFashionId { get; set; }

    /// <summary>Whether no fashion needs anything more for a star.</summary>
    public bool HasAllStars => m_dictFashionInfoMaps.Values.All(static info => info.IsMaxStar());

    /// <summary>What everybody has of a kind and which offers no skill; 0 for costumes and weapon skins.</summary>
    public static uint GetDefaultFashionId(FashionType type) =>
        type switch
        {
            FashionType.GunFashionType => Params.UInt(FuncIdDef.DefaultGunFashionID),
            FashionType.BagFashionType => Params.UInt(FuncIdDef.DefaultBagFashionID),
            FashionType.WallFashionType => Params.UInt(FuncIdDef.DefaultWallFashionID),
            _ => 0,
        };

    /// <summary>A fashion that the block doesn't list stays as it was.</summary>
    public void UpdateFashionData(CSFashionData data)
    {
        foreach (var entry in data.FashionList.Take(data.FashionCount))
        {
            var info = Keep(new FashionInfoParam((uint)entry.FashionID, entry.IsWear != 0, true, entry.StarLevel, entry.EndTime));
            if (info is { IsWearing: true, FashionType: FashionType.WallFashionType })
                NowCityWallFashionId = info.FashionID;
        }
        foreach (var row in FashionConfigMgr.Instance.GetDicFashionCfgRawList())
            if (!m_dictFashionInfoMaps.ContainsKey(row.FashionID))
                m_lockFashionInfo.Add(Keep(new FashionInfoParam(row.FashionID)));

        m_curWearingFashionIdDict.Clear();
        foreach (var (type, infos) in m_dictFashionTypeMaps)
            if (infos.Find(static info => info.IsWearing) is { } worn)
                m_curWearingFashionIdDict[type] = worn.FashionID;

        CopySlots(m_fashionSlotEntryList, data.SlotList, data.SlotCnt);
        CopySlots(m_bagFashionSlotEntryList, data.BagFashionSlotList, data.BagFashionSlotCnt);
        CopySlots(m_citywallFashionSlotEntryList, data.WallFashionSlotList, data.WallFashionSlotCnt);
    }

    public FashionInfo? GetFashionInfoByID(uint fashionID) => m_dictFashionInfoMaps.GetValueOrDefault(fashionID);

    /// <summary>With nothing worn: the default gun or bag, and 0 for other kinds.</summary>
    public uint GetWearingFashionIdByFashionType(FashionType type)
    {
        var worn = m_curWearingFashionIdDict.GetValueOrDefault(type);
        return worn == 0 && type is FashionType.GunFashionType or FashionType.BagFashionType ? GetDefaultFashionId(type) : worn;
    }

    /// <summary>The fashions of a kind: all, or only those owned.</summary>
    public List<FashionInfo> GetFashions(FashionType type, bool isActive = false) =>
        m_dictFashionTypeMaps.GetValueOrDefault(type)?.FindAll(info => info.IsActive || !isActive) ?? [];

    /// <summary>What is worn comes first, then what waits for a tap, then the other owned ones.</summary>
    public void SortFashionList(List<FashionInfo> list)
    {
        if (PlayerData.Current != null)
            list.Sort((a, b) => Rank(a).CompareTo(Rank(b)));

        (bool, bool, bool, bool, bool, uint) Rank(FashionInfo info) =>
            (
                !info.IsWearing,
                !CheckCanActiveFashion(info),
                !info.IsCanUpStar(),
                !info.IsActive,
                !info.IsMaxStar(),
                info.FashionCfgData.FashionConfig?.Sort ?? 0
            );
    }

    /// <summary>Null for the kinds without skill slots.</summary>
    public List<CSFashionSlotEntry>? GetFashionSlotEntryListByType(FashionType type) =>
        type switch
        {
            FashionType.ClothFashionType => m_fashionSlotEntryList,
            FashionType.BagFashionType => m_bagFashionSlotEntryList,
            FashionType.WallFashionType => m_citywallFashionSlotEntryList,
            _ => null,
        };

    public CSFashionSlotEntry? GetFashionSlotEntry(int slotID, FashionType type) =>
        GetFashionSlotEntryListByType(type)?.Find(entry => entry.SlotID == slotID);

    public CSFashionSlotEntry? GetFashionSlotEntryByFashionID(uint fashionID, FashionType type) =>
        GetFashionSlotEntryListByType(type)?.Find(entry => entry.FashionID == fashionID);

    /// <summary>The fashion whose skill works in a slot.</summary>
    public FashionInfo? GetSlotFashion(int slotID, FashionType type) =>
        GetFashionSlotEntry(slotID, type) is { } entry && GetFashionInfoByID((uint)entry.FashionID) is { IsHaveSkill: true } info
            ? info
            : null;

    public bool CheckBuildIDIEquip(uint fashionID, FashionType type) => GetFashionSlotEntryByFashionID(fashionID, type) != null;

    /// <summary>Whether a slot can't have the fashion's skill: another slot holds it, or it is a default.</summary>
    public bool CheckIsEquipOther(uint fashionID, int slotID, FashionType type) =>
        fashionID != 0 && fashionID == GetDefaultFashionId(type)
        || GetFashionSlotEntryListByType(type)?.Exists(entry => entry.FashionID == fashionID && entry.SlotID != slotID) == true;

    /// <summary>The owned fashions whose skill may go into a slot.</summary>
    public List<FashionInfo> GetSlotCandidates(int slotID, FashionType type) =>
        GetFashions(type, true).FindAll(info => info.IsHaveSkill && !CheckIsEquipOther(info.FashionID, slotID, type));

    /// <summary>The first open slot without a skill, or -1.</summary>
    public int GetFashionSlotID(FashionType type) => FreeSlots(type).DefaultIfEmpty(-1).First();

    public bool CheckCanActiveFashion(FashionInfo? info) =>
        info is { IsActive: false, FashionCfgData: { FashionConfig: { } row, ShowType: not FashionShowType.Hide } }
        && CheckFashionActiveGoodCondition(row.ActiveItemID, row.ActiveItemCnt);

    public bool CheckFashionActiveGoodCondition(uint itemID, uint needCnt) => ActorHelper.GetItemCountByItemId(itemID) >= needCnt;

    private IEnumerable<int> FreeSlots(FashionType type) =>
        FashionConfigMgr
            .Instance.GetFashionSlotConfigList(type)
            .Where(row => row.UnlockParam <= m_owner.Level && GetSlotFashion(row.SlotID, type) == null)
            .Select(static row => row.SlotID);

    private FashionInfo Keep(FashionInfoParam param)
    {
        var isNew = !m_dictFashionInfoMaps.TryGetValue(param.m_fashionID, out var info);
        info ??= m_dictFashionInfoMaps[param.m_fashionID] = new FashionInfo();
        info.UpdateInfo(param);
        if (isNew && !m_dictFashionTypeMaps.TryAdd(info.FashionType, [info]))
            m_dictFashionTypeMaps[info.FashionType].Add(info);
        return info;
    }

    private static void CopySlots(List<CSFashionSlotEntry> slots, CSFashionSlotEntry[] entries, int count)
    {
        slots.Clear();
        slots.AddRange(entries.Take(count).Select(ProtoUtil.Clone));
    }
}
