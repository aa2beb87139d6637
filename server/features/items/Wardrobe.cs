namespace Holm.Server;

/// <summary>A player's gear.</summary>
[Saved("Wardrobe")]
internal sealed class Wardrobe
{
    /// <summary>Pieces count on from here, above every id of a pile.</summary>
    public uint LastGid = 1_000_000;

    /// <summary>Those in the bag, by their own id.</summary>
    public Dictionary<uint, Piece> Spare = [];

    /// <summary>By their slot.</summary>
    public SortedDictionary<int, Piece> Worn = [];

    /// <summary>What taking pieces apart has given today, of that which has a limit.</summary>
    public int OreToday;
}

internal sealed record ExtraAttr(int Type, byte AddType, float Value, int Move = 0)
{
    public static ExtraAttr Of(ResZhaoShiAttrImpactData row) => new(row.DataType, row.AddType, row.Value, row.ZhaoShiID);
}

/// <summary>One piece of gear.</summary>
internal sealed class Piece
{
    public uint Gid;
    public int Id;
    public uint CreateTime;
    public int Level = 1;
    public int Quality;
    public int Prefix;
    public int FoundQuality;
    public int FoundPrefix;

    /// <summary>What went into its quality.</summary>
    public int OreSpent;
    public bool IsNew;
    public List<ExtraAttr> Extras = [];

    /// <summary>What a re-roll offers in their place; null once the player has answered.</summary>
    public List<ExtraAttr>? Offered;

    public CSItemData ToData() =>
        new()
        {
            ItemGID = Gid,
            ItemID = (uint)Id,
            StackCnt = 1,
            ItemType = (byte)ItemType.ITEM_EQUIP,
            CreateTime = CreateTime,
            Detail =
            {
                EquipDetail = new CSEquipDetail
                {
                    Level = (uint)Level,
                    Quality = Quality,
                    Prefix = Prefix,
                    InitQuality = (byte)FoundQuality,
                    InitPrefix = (byte)FoundPrefix,
                    ExtraAttrData = ToData(Extras),
                    HaveXiLianTmpData = (Offered != null).ToFlag(),
                    XiLianTmpExtraAttrData = ToData(Offered ?? []),
                    ReforgeUseQiHun = OreSpent,
                    IsNew = IsNew.ToFlag(),
                },
            },
        };

    private static CSExtraAttrData ToData(List<ExtraAttr> extras)
    {
        var data = new CSExtraAttrData();
        var entries = extras.Select(extra => new CSExtraAttrEntry
        {
            ZhaoShiID = extra.Move,
            AttrID = (byte)extra.Type,
            AddType = extra.AddType,
            AttrValue = extra.Value,
        });
        data.ExtraAttrCount = (byte)data.ExtraAttrList.Fill(entries);
        return data;
    }
}
