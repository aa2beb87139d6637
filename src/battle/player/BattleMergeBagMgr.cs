namespace Holm.Battle;

/// <summary>A player's merge bag.</summary>
public sealed class BattleMergeBagMgr
{
    public MergeBagWishPoolData m_wishPoolData { get; } = new();

    public bool GenNextItemGrop(bool dontDecGold, bool isAD, bool isAutoRefresh) => throw new NotImplementedException();
    public bool MoveBagItem(uint uid, int gridIdx) => throw new NotImplementedException();
    public bool TryMergeItemOutBag(uint itemUid, uint targetItemUid) => throw new NotImplementedException();
    public bool MoveBagGrid(int x, int y) => throw new NotImplementedException();
    public void UnlockADItem(uint itemGid) => throw new NotImplementedException();
    public bool TryMergeSuperWeapon(uint superWeaponID) => throw new NotImplementedException();
    public void SellBagItem(uint uid) => throw new NotImplementedException();
    public void DelectAllOutBagItem() => throw new NotImplementedException();
    public void OnMergeStageEnter() => throw new NotImplementedException();
    public void BattleTaskAddItem(uint lib, uint num) => throw new NotImplementedException();
    public void DropBagItem(List<BattleBagItemRandomLibCfg>? resultList) => throw new NotImplementedException();
}

public sealed class MergeBagHPMgr
{
    public int CurBagWeaponMaxHP;
    public int RecoverHP;
    public int OldRecoverHP;
}

public sealed class MergeBagWishPoolData
{
    public BagWeaponWishPoolData Data { get; } = new();

    public void SelectOption(int optionID) => throw new NotImplementedException();
}

public sealed class BagWeaponWishPoolData
{
    public int WishLevel;
    public int WishEnergy;
    public int WishBagWeaponLibID;
    public int WishLastBagWeaponCnt;

    public void Clone(BagWeaponWishPoolData source) => throw new NotImplementedException();
}
