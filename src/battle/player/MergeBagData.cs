namespace Holm.Battle;

/// <summary>What lies in a player's bag, and beside it.</summary>
public sealed class MergeBagData
{
    public List<MergeBagUnlockGirdData> UnlockGridDataList = [];
    public List<BattleBagItemData> AllItemDatas = [];
    public List<BattleBagItemData> AllInBagItemDatas = [];
    public List<BattleBagItemData> AllOutBagItemDatas = [];

    public bool CheckGridIsFull() => !UnlockGridDataList.Exists(cell => GetItem(cell.GridIdx) == null);

    /// <summary>The item that covers a cell.</summary>
    public BattleBagItemData? GetItem(int gridIdx) => AllInBagItemDatas.Find(item => item.Cells.Contains(gridIdx));
}

public sealed class BattleBagItemData
{
    public uint uid;
    public int ItemID;
    public int ItemType;

    /// <summary>The cell of the shape's upper left corner; -1 beside the bag.</summary>
    public int GridIdx = -1;
    public int MergeLv;
    public bool IsFromPet;

    /// <summary>The cells that the item covers.</summary>
    public List<int> Cells = [];
}

public sealed class MergeBagUnlockGirdData
{
    public int GridIdx;
    public uint MagicType;
    public uint BuildID;
}

public sealed class BattleGridItemData
{
    public int ItemId;
    public int MergeLevel;
    public int Pos;
}
