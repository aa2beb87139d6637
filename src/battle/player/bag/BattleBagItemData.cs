namespace Holm.Battle;

/// <summary>One item in the merge bag, or beside it.</summary>
public sealed class BattleBagItemData
{
    public uint uid;
    public int ItemID;
    public int ItemType;
    public GridGraphData GraphData = null!;

    /// <summary>The cell of the shape's upper left corner; -1 beside the bag.</summary>
    public int GridIdx = -1;
    public int MergeLv;

    /// <summary>Shown as locked until the player has seen an advert.</summary>
    public bool CurLockByAd;

    /// <summary>The record of a weapon in a pet's slot.</summary>
    public bool IsFromPet;

    public BattleBagItemType Type => (BattleBagItemType)ItemType;

    public bool IsMaxLv() => MergeLv >= BattleBagCfgMgr.Instance.GetItemMaxMergeLv(ItemID);

    public bool IsBagWeapon() => BattleBagCfgMgr.Instance.GetWeaponCfg(ItemID) != null;

    /// <summary>As far as there are levels; false when there is none left.</summary>
    public bool AddMergeLv(int addLv)
    {
        if (IsMaxLv())
            return false;
        MergeLv = Math.Min(MergeLv + addLv, BattleBagCfgMgr.Instance.GetItemMaxMergeLv(ItemID));
        return true;
    }

    /// <summary>Whether an item like that, held over that cell, would merge with this one.</summary>
    public bool CheckCanMerge(int itemID, int gridIdx, int mergeLv) =>
        ItemID == itemID && GridIdx == gridIdx && MergeLv == mergeLv && !IsMaxLv();
}
