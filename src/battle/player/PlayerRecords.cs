namespace Holm.Battle;

public sealed class BattleFreqLimitData
{
    public int key;
    public int val;
    public int adCnt;
}

public sealed class TaskEventData
{
    public List<WeaponComposeData> WeaponComposeDatas = [];
    public List<uint> KillMonsterIds = [];
}

public sealed class WeaponComposeData
{
    public int WeaponItemId;
    public int WeaponItemLv;
}

public sealed class BattleKillMonsterNumData
{
    public int NormalNum;
    public int EliteNum;
    public int BossNum;

    public void Copy(BattleKillMonsterNumData data) => (NormalNum, EliteNum, BossNum) = (data.NormalNum, data.EliteNum, data.BossNum);
}

public sealed class BattleMonsterKillData
{
    public uint MonsterID;
    public int KillCnt;
}

public sealed class MergeWeaponRecordData
{
    public int WeaponID;
    public int MaxMergeLv;
}

public sealed class BattleWeaponDamageData
{
    public int ItemID;
    public uint SkillID;
    public BigNumber Damage;
}

public sealed class GroupRandomCntData
{
    public int GroupID;
    public int Cnt;
}

public sealed class LimitNumItemCntData
{
    public int GroupID;
    public int ItemID;
    public int Cnt;
}

public sealed class ManHuaSkillEntry
{
    public int Pos;
    public int SkillID;
}

/// <summary>One attribute modifier of a player's lists.</summary>
public sealed class AttrData
{
    public short DataType;
    public byte AddType;
    public FP Value;
}

/// <summary>A pet as it fights.</summary>
public sealed class PetBattleCfg
{
    public uint SkillID;
    public bool IsBattle;
}
