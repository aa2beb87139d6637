using System.Text;

namespace Holm.Game;

// The gem pages. An inlaid gem stays in its stack, and serves all pages at once.
public sealed partial class EquipData
{
    public const int GemPages = 3,
        GemHoles = 5;

    private readonly Dictionary<uint, ItemInfo> m_gemDictMaps = [];
    private readonly Dictionary<int, CSGemPageData> m_gemPageDatas = [];

    /// <summary>The gem page in use, from 1.</summary>
    public int CurSelectPage { get; set; } = 1;

    /// <summary>Keeps the pages of the message, which must be a copy.</summary>
    public void UpdateEquipGemInlayData(CSEquipData equipData)
    {
        m_gemPageDatas.Clear();
        foreach (var gem in m_gemDictMaps.Values)
            gem.UpdateGemData(null);
        CurSelectPage = equipData.UsingPageID;

        foreach (var page in equipData.GemPageData.AsSpan(0, equipData.GemPageCnt))
        {
            m_gemPageDatas[page.GemPageID] = page;
            foreach (var hole in HolesOf(page))
            {
                if (GetGemInfo(hole.GemData.ItemID) is not { } gem)
                    continue;
                gem.IsEquipGem = true;
                if (page.GemPageID == CurSelectPage)
                    gem.CurPageGemEquipOrder = hole.OrderID;
            }
        }
        if (this == Own)
            ActorAttrDataMgr.Instance.UpdateGemAttr(HolesOf(GetGemPageData(CurSelectPage)).Select(static hole => hole.GemData.ItemID));
        GameEvent.Get<IEquipUI>().NotifyEquipGemInlayData();
    }

    public ItemInfo? GetGemInfo(uint itemId) => m_gemDictMaps.GetValueOrDefault(itemId);

    public ItemInfo? GetEquipGemDataByItemId(uint itemId) => GetGemInfo(itemId);

    public CSGemPageData? GetGemPageData(int pageId) => m_gemPageDatas.GetValueOrDefault(pageId);

    /// <summary>The gems of a slot by their hole; null where the page doesn't name the slot.</summary>
    public Dictionary<int, CSItemData>? GetEquipGemByEquip(int pageId, int equipType) =>
        GetGemPageData(pageId) is { } page && PartsOf(page).FirstOrDefault(part => part.Type == equipType) is { } found
            ? found
                .GemList.Take(found.GemCnt)
                .DistinctBy(static hole => hole.OrderID)
                .ToDictionary(static hole => hole.OrderID, static hole => hole.GemData)
            : null;

    /// <summary>What lies in the five holes of a slot on the page in use; null for an empty hole.</summary>
    public GemBaseConfig?[] GetGemsInUse(int equipType)
    {
        var gems = GetEquipGemByEquip(CurSelectPage, equipType);
        return [.. Enumerable.Range(1, GemHoles).Select(hole => gems?.GetValueOrDefault(hole) is { } gem ? RowOf(gem) : null)];
    }

    /// <summary>The gems at hand of a quality, by the slot that they fit.</summary>
    public Dictionary<int, List<ItemInfo>> GetAllGemsByQualityAndType(int quality) =>
        m_gemDictMaps
            .Values.Where(gem => gem.ItemNum > 0 && gem.GetGemBaseConfig?.Quality == quality)
            .GroupBy(static gem => gem.GemBindType)
            .ToDictionary(static slot => slot.Key, static slot => slot.ToList());

    /// <summary>What the gems of a page give, summed by kind: attributes, and all else.</summary>
    public void GetAllEquipGemAttr(int pageId, out List<string> attrList, out List<string> buffList)
    {
        (attrList, buffList) = ([], []);
        var gems = HolesOf(GetGemPageData(pageId)).Select(static hole => RowOf(hole.GemData)).OfType<GemBaseConfig>();
        foreach (var kind in gems.GroupBy(static gem => gem.GemType))
        {
            var pattern = kind.First();
            var lines = pattern.Attr.DataType == 0 ? buffList : attrList;
            object[] sums = [Sum(static gem => gem.DescParam1), Sum(static gem => gem.DescParam2), Sum(static gem => gem.DescParam3)];
            if (pattern.DescParamCnt == 0)
                lines.AddRange(kind.Select(_ => pattern.Desc));
            else if (pattern.DescParamCnt is > 0 and <= 3)
                lines.Add(TextFormat.Fill(pattern.Desc, sums[..pattern.DescParamCnt]));

            string Sum(Func<GemBaseConfig, float> value) => SetAttrValueFormat(new StringBuilder(), kind.Sum(value)).ToString();
        }
    }

    public static StringBuilder SetAttrValueFormat(StringBuilder sb, float value) =>
        sb.Append("<color=#368C69>").Append(TextFormat.Number(value)).Append("</color>");

    /// <summary>Whether the gem is new, and its slot has an empty hole and none of its kind.</summary>
    public bool CheckNewGemCanWear(ItemInfo? data)
    {
        if (data?.GetGemBaseConfig is not { } gem || !NewItemSaveDataMgr.Instance.IsNewTemp(data.ItemGID))
            return false;
        var inlaid = InlaidBeside(gem);
        return inlaid.Count < GemHoles && inlaid.TrueForAll(other => other != null && other.GemType != gem.GemType);
    }

    /// <summary>Whether a worse gem of its kind is inlaid.</summary>
    public bool CheckGemCanChange(ItemInfo? data) => data?.GetGemBaseConfig is { } gem && InlaidOfKind(gem)?.Quality < gem.Quality;

    /// <summary>Whether a gem of its kind is inlaid that is at least as good.</summary>
    public bool CheckGemCantWear(ItemInfo? data) => data?.GetGemBaseConfig is { } gem && InlaidOfKind(gem)?.Quality >= gem.Quality;

    /// <summary>The hint that a gem is worth inlaying.</summary>
    public bool CheckGemCanXq() =>
        m_gemDictMaps.Values.Any(gem => gem.CurPageGemEquipOrder == 0 && (CheckNewGemCanWear(gem) || CheckGemCanChange(gem)));

    public bool CheckGemCanCompose() => Tables.GetCanComposeQuality().Count > 0;

    private static GemBaseConfig? RowOf(CSItemData gem) => Tables.GetGemBaseConfig((int)gem.ItemID);

    private static IEnumerable<CSEquipGemData> PartsOf(CSGemPageData page) => page.GemPageEquipData.Take(page.GemPageEquipCnt);

    private static IEnumerable<CSEquipInlayGemEntry> HolesOf(CSGemPageData? page) =>
        page == null ? [] : PartsOf(page).SelectMany(static part => part.GemList.Take(part.GemCnt));

    private List<GemBaseConfig?> InlaidBeside(GemBaseConfig gem) =>
        [.. GetEquipGemByEquip(CurSelectPage, gem.BindPart)?.Values.Select(RowOf) ?? []];

    private GemBaseConfig? InlaidOfKind(GemBaseConfig gem) => InlaidBeside(gem).Find(other => other?.GemType == gem.GemType);
}
