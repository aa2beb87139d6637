namespace Holm.Game;

/// <summary>A slot of somebody's guards.</summary>
public sealed class VirFightSlotData(VirtualFightSlotConfig cfg)
{
    public VirtualFightSlotConfig Cfg => cfg;
    public int SlotId => (int)cfg.SlotID;
    public byte SlotType => cfg.SlotType;
    public bool IsDefSlot => cfg.UnlockType == 0;
    public bool IsUnLock { get; private set; } = cfg.UnlockType == 0;

    /// <summary>0: empty.</summary>
    public int UnitId { get; set; }

    public VirFightSlotData Clone() => (VirFightSlotData)MemberwiseClone();

    public void UpdateSlotData(int unitId, bool isUnLock) => (UnitId, IsUnLock) = (unitId, isUnLock);

    public bool CanUnLock() => !IsUnLock && VirtualFightDataMgr.Instance.TotalChangeCnt >= cfg.UnlockParam;

    public bool CanPlanFight() => IsUnLock && UnitId == 0;
}

/// <summary>A monster that can be made a guard, and the slot in which it stands; 0 for none.</summary>
public sealed record VirFightUnitData(VirtualFightDefUnitConfig Cfg, int SlotId)
{
    public int UnitId => (int)Cfg.UnitID;

    public bool IsUnLock() => VirtualFightDataMgr.Instance.GetMaxUnitIdCurUnLockUnitType(Cfg.UnitType) >= UnitId;

    public bool CanUnLock() => !IsUnLock() && VirtualFightDataMgr.Instance.TotalChangeCnt >= Cfg.UnlockParam;
}

/// <summary>A weapon of a plan, and the cell of its lower left corner.</summary>
public readonly record struct VirtualFightPlanWeaponData(int ItemID, byte MergeLevel, byte Pos);

/// <summary>A bag that is packed for duels.</summary>
public sealed record VirtualFightPlanData(byte Plan, IReadOnlyList<VirtualFightPlanWeaponData> WeaponList)
{
    /// <summary>Each further copy of a weapon at a merge level costs the next step of its ladder; they count from 1.</summary>
    public static int PriceOf(int itemId, int mergeLv, int copy) =>
        BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(itemId, mergeLv) is { } row
            ? (int)(LadderPriceCfgMgr.Instance.GetLadderPriceCfg((int)row.VirtualFightCost, copy)?.CurrencyNum ?? 0)
            : 0;

    public static int CostOf(IEnumerable<(int ItemId, int MergeLv)> weapons) =>
        weapons
            .CountBy(static weapon => weapon)
            .Sum(static same => Enumerable.Range(1, same.Value).Sum(copy => PriceOf(same.Key.ItemId, same.Key.MergeLv, copy)));
}

/// <summary>A player, or a mirror, with a place in the duels.</summary>
public sealed class VirFightPlayerInfoData(CSRoleBaseShowData showData, int rank)
{
    private const ulong FirstPlayerId = 10_000;
    private const int MirrorPictures = 5;

    public CSRoleBaseShowData ShowData { get; } = ProtoUtil.Clone(showData);

    /// <summary>One more than the last place for somebody who has none.</summary>
    public int Rank { get; } = VirtualFightDataMgr.Instance.GetRankVal(rank);
    public bool CanChallenge { get; set; }
    public ulong RoleId => ShowData.RoleID;
    public bool IsRobot => RoleId < FirstPlayerId;
    public string RoleName => IsRobot ? G.R(Texts.Duel.Mirror) : ShowData.RoleName;
    public uint FightVal => ShowData.FightVal;
    public int HangCurrencyCnt => VirtualFightCfgMgr.Instance.GetRankCurrencyCnt(Rank);
    public CurrencyType HangCurrencyType => (CurrencyType)VirtualFightCfgMgr.Instance.GetRankCurrencyType(Rank);

    /// <summary>A mirror looks the same in every window.</summary>
    public string NpcIconStr => $"mirror-{RoleId % MirrorPictures + 1}";
}

public enum VirtualFightMaxRankState
{
    CanGet,
    CantGet,
    HasGet,
}
