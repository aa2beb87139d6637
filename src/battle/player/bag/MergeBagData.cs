namespace Holm.Battle;

/// <summary>What lies in a player's merge bag, and beside it.</summary>
public sealed partial class MergeBagData
{
    public int MaxX;
    public int MaxY;

    /// <summary>In the order in which they were unlocked.</summary>
    public List<MergeBagUnlockGirdData> UnlockGridDataList = [];

    /// <summary>In the order in which they came.</summary>
    public List<BattleBagItemData> AllItemDatas = [];

    /// <summary>In the order in which they were placed.</summary>
    public List<BattleBagItemData> AllInBagItemDatas = [];

    /// <summary>In the order in which they were put aside.</summary>
    public List<BattleBagItemData> AllOutBagItemDatas = [];

    /// <summary>Row by row.</summary>
    public List<BattleBagGridData> MapGridItems = [];

    public int GridCnt => MapGridItems.Count;
    public int LockNum => GridCnt - UnlockNum;

    public int UnlockNum
    {
        get
        {
            var count = 0;
            foreach (var cell in MapGridItems)
                if (cell.IsUnlock)
                    count++;
            return count;
        }
    }

    /// <summary>No unlocked cell is free.</summary>
    public bool CheckGridIsFull()
    {
        foreach (var cell in MapGridItems)
            if (cell is { IsUnlock: true, LinkBagItem: null })
                return false;
        return true;
    }

    /// <summary>How many items of that kind are placed.</summary>
    public int GetInBagItemCnt(int itemId)
    {
        var count = 0;
        foreach (var item in AllInBagItemDatas)
            if (item.ItemID == itemId)
                count++;
        return count;
    }
}

public sealed class BattleBagGridData
{
    public int GridIdx;
    public BattleBagItemData? LinkBagItem;
    public bool IsUnlock;

    /// <summary>Weapons of this magic that stand here get the build.</summary>
    public uint MagicType;
    public int BuildID;

    public void Clear()
    {
        IsUnlock = false;
        LinkBagItem = null;
        MagicType = 0;
        BuildID = 0;
    }

    public void Unlock(MergeBagUnlockGirdData data)
    {
        IsUnlock = true;
        MagicType = data.MagicType;
        BuildID = data.BuildID;
    }
}

/// <summary>An unlocked cell, as it goes on from stage to stage.</summary>
public sealed class MergeBagUnlockGirdData
{
    public int GridIdx;
    public uint MagicType;
    public int BuildID;

    public MergeBagUnlockGirdData Clone() => (MergeBagUnlockGirdData)MemberwiseClone();
}
