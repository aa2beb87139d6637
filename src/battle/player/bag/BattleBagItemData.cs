namespace Holm.Battle;

/// <summary>How an item has come to lie beside the bag. That decides who may take it away.</summary>
public enum BagItemClaim
{
    /// <summary>Drawn, and never touched: new draws replace it.</summary>
    Offered,

    /// <summary>Came during a fight: the next merge stage still shows it.</summary>
    Found,

    /// <summary>The player has had it in the bag or with a pet, has merged or won it, or was promised it.</summary>
    Own,
}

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

    public BagItemClaim Claim;

    /// <summary>Shown as locked until the player has seen an advert.</summary>
    public bool CurLockByAd;

    /// <summary>The record of a weapon in a pet's slot.</summary>
    public bool IsFromPet;

    public BattleBagItemType Type => (BattleBagItemType)ItemType;

    /// <summary>Merged, or a super weapon: nobody loses it without having said so.</summary>
    public bool IsPrecious => !CurLockByAd && (MergeLv > 1 || Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON);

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
