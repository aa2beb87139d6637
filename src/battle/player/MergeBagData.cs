namespace Holm.Battle;

/// <summary>What lies in a player's bag, and beside it.</summary>
public sealed class MergeBagData
{
    public List<MergeBagUnlockGirdData> UnlockGridDataList = [];
    public List<BattleBagItemData> AllItemDatas = [];
    public List<BattleBagItemData> AllInBagItemDatas = [];
    public List<BattleBagItemData> AllOutBagItemDatas = [];

    public bool CheckGridIsFull() => throw new NotImplementedException();
}

public sealed class BattleBagItemData
{
    public uint uid;
    public int ItemID;
    public int ItemType;
    public int GridIdx;
    public int MergeLv;
    public bool IsFromPet;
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
