namespace Holm.Battle;

// What a player brings into a battle.

/// <summary>A bag weapon that the player has picked for the battle.</summary>
public sealed class BattlePickWeaponData
{
    public uint weaponId;
    public uint Lv;
    public uint Star;
    public List<int> ElementIDList = [];
}

/// <summary>A super weapon that the player owns.</summary>
public sealed class BattleSuperWeaponEntry
{
    public uint SuperWeaponId;
    public uint Star;

    public BattleSuperWeaponEntry Clone() => (BattleSuperWeaponEntry)MemberwiseClone();
}

/// <summary>One attribute modifier of a player's lists.</summary>
public sealed class AttrData
{
    public short DataType;
    public byte AddType;
    public FP Value;
}

/// <summary>Attribute modifiers for every weapon of a group.</summary>
public sealed class BagWeaponGroupAttrData
{
    public int GroupID;
    public List<AttrData> AttrDataList = [];
}

/// <summary>A pet that comes along.</summary>
public sealed class BattlePetData
{
    public byte SlotID;
    public uint PetID;
    public byte Star;
}

/// <summary>The weapon that the player has kept from the last battle.</summary>
public sealed class BattleAfterKeepWeaponData
{
    public int WeaponID;
    public int WeaponLv;
    public int BuildID;
}

public sealed class ManHuaSkillEntry
{
    public int Pos;
    public int SkillID;
}

/// <summary>How far the player has developed a kind of wish.</summary>
public sealed class PlayerWishPoolOptionLvData
{
    public int OptionType;
    public int OptionLv;
}

// What goes on from stage to stage.

public sealed class BattleFreqLimitData
{
    public int key;
    public int val;
    public int adCnt;

    public BattleFreqLimitData Clone() => (BattleFreqLimitData)MemberwiseClone();
}

public sealed class BattleGridItemData
{
    public int ItemId;
    public int MergeLevel;

    /// <summary>Its cell. Beside the bag -1, or less, by its <see cref="BagItemClaim"/>.</summary>
    public int Pos;

    public BagItemClaim Claim => (BagItemClaim)Math.Clamp(-1 - Pos, 0, (int)BagItemClaim.Own);

    public static int PosBeside(BagItemClaim claim) => -1 - (int)claim;
}

public sealed class BattlePetRunData
{
    public byte SlotID;
    public uint PetID;
    public int Energy;

    /// <summary>One weapon at most.</summary>
    public List<BattlePetBagWeaponData> PetBagWeaponList = [];

    public BattlePetRunData Clone() =>
        new()
        {
            SlotID = SlotID,
            PetID = PetID,
            Energy = Energy,
            PetBagWeaponList = PetBagWeaponList.ConvertAll(weapon => weapon.Clone()),
        };
}

public sealed class BattlePetBagWeaponData
{
    public uint Uid;
    public int ItemID;
    public int Mergelevel;

    public BattlePetBagWeaponData Clone() => (BattlePetBagWeaponData)MemberwiseClone();
}

/// <summary>How often a group was passed over since it was last drawn.</summary>
public sealed class GroupRandomCntData
{
    public int GroupID;
    public int Cnt;

    public GroupRandomCntData Clone() => (GroupRandomCntData)MemberwiseClone();
}

/// <summary>How often an item that is limited was drawn from its group.</summary>
public sealed class LimitNumItemCntData
{
    public int GroupID;
    public int ItemID;
    public int Cnt;

    public LimitNumItemCntData Clone() => (LimitNumItemCntData)MemberwiseClone();
}

public sealed class BagWeaponWishPoolData
{
    public int WishLevel;
    public int WishEnergy;

    /// <summary>From which library the next refreshes draw, and how many of them.</summary>
    public int WishBagWeaponLibID;
    public int WishLastBagWeaponCnt;

    public void Clone(BagWeaponWishPoolData source)
    {
        (WishLevel, WishEnergy) = (source.WishLevel, source.WishEnergy);
        (WishBagWeaponLibID, WishLastBagWeaponCnt) = (source.WishBagWeaponLibID, source.WishLastBagWeaponCnt);
    }
}

// Statistics.

public sealed class BattleKillMonsterNumData
{
    public int NormalNum;
    public int EliteNum;
    public int BossNum;

    public void Copy(BattleKillMonsterNumData data)
    {
        NormalNum = data.NormalNum;
        EliteNum = data.EliteNum;
        BossNum = data.BossNum;
    }
}

public sealed class BattleMonsterKillData
{
    public uint MonsterID;
    public int KillCnt;

    public BattleMonsterKillData Clone() => (BattleMonsterKillData)MemberwiseClone();
}

/// <summary>A weapon's damage, or that of one of the player's own skills.</summary>
public sealed class BattleWeaponDamageData
{
    public int ItemID;
    public uint SkillID;
    public BigNumber Damage;

    public BattleWeaponDamageData Clone() => (BattleWeaponDamageData)MemberwiseClone();
}

public sealed class MergeWeaponRecordData
{
    public int WeaponID;
    public int MaxMergeLv;
}

public sealed class WeaponComposeData
{
    public int WeaponItemId;
    public int WeaponItemLv;
}

/// <summary>Each merge result and each kind of killed monster once.</summary>
public sealed class TaskEventData
{
    public List<WeaponComposeData> WeaponComposeDatas = [];
    public List<uint> KillMonsterIds = [];

    public void RecordWeaponComposeId(int id, int lv)
    {
        foreach (var merge in WeaponComposeDatas)
            if (merge.WeaponItemId == id && merge.WeaponItemLv == lv)
                return;
        WeaponComposeDatas.Add(new WeaponComposeData { WeaponItemId = id, WeaponItemLv = lv });
    }

    public void RecordKillMonsterId(uint id)
    {
        if (!KillMonsterIds.Contains(id))
            KillMonsterIds.Add(id);
    }
}
