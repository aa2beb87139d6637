/*
 * Plain records that describe what happened to an entity or a player, for code that shows it. They
 * have no logic beyond two ways of copying: RandomBuildNormalData.Clone makes a new record, while
 * BagWeaponSkillDataVisual.Copy overwrites an existing one.
 */
namespace Holm.Battle;

public sealed class EntityVisualSkillPlayParam
{
    public uint m_skillGID;
    public uint m_skillId;
    public int m_skillDispId;
    public SkillDispData? m_dispData;
    public SkillPlayData? m_entityPlayData;
}

public sealed class EntityVisualSkillDestroyParam
{
    public uint m_skillGID;
    public uint m_skillId;
}

public sealed class EntityVisualSkillCreateRepeatMgrParam
{
    public SkillRepeatVisualInterface? visualInter;
}

public sealed class EntityBindSkillImpactParam
{
    public SkillEntityImpactVisualInter? visualInter;
}

public sealed class EntityBuffStateChangeParam
{
    public int buffStateId;
}

public sealed class EntityBuffVisualBind
{
    public BuffMangerVisualInter? visualInter;
}

public sealed class PlayerItemAddGoldParam
{
    public ulong playerId;
    public uint ItemUid;
    public int AddGoldNum;
}

public sealed class PlayerMergeBagItemSuccParam
{
    public ulong playerId;
    public uint ItemUid;
}

public sealed class PlayerPutBagItemParam
{
    public ulong playerId;
    public uint ItemUid;
}

public sealed class PlayerUnlockBagItemByADSuccParam
{
    public ulong playerId;
    public uint ItemUid;
}

public sealed class PlayerPetBagWeaponLvUpParam
{
    public ulong playerId;
    public uint PetId;
}

public sealed class PlayerPetBagWeaponReplaceParam
{
    public ulong playerId;
    public uint SlotId;
    public uint Uid;
}

public sealed class PlayerMergeSuperWeaponItemSuccParam
{
    public ulong playerId;
    /// <summary>
    /// The initializer runs for a new record only. One that EntityVisualEventParam hands out again
    /// still holds its old ids, so clear the list before adding.
    /// </summary>
    public List<uint> ItemUids = [];
}

public sealed class PlayerPetBagItemSuccParam
{
    public ulong playerId;
    public byte slotId;
}

/// <summary>A marker without content.</summary>
public sealed class SummonNpcShowReinforceWarning;

/// <summary>An offer of builds to choose from.</summary>
public sealed class RandomBuildNormalData
{
    public uint ActorID;
    public uint GID;
    public List<uint> BuildIDs = [];
    public int LogicType;
    public uint LibraryID;
    public uint CanLearnNum;
    public byte RandomSkillEventType;

    /// <summary>
    /// BuildIDs gets a list of its own, the rest are plain values. If an offer of builds 7 and 9 is
    /// cloned and its list then cleared, the clone still has both. A field added to the class must
    /// be added here too.
    /// </summary>
    public RandomBuildNormalData Clone() =>
        new()
        {
            ActorID = ActorID,
            GID = GID,
            BuildIDs = [.. BuildIDs],
            LogicType = LogicType,
            LibraryID = LibraryID,
            CanLearnNum = CanLearnNum,
            RandomSkillEventType = RandomSkillEventType,
        };
}

public sealed class BagWeaponSkillDataVisual
{
    public uint uID;
    public int ItemID;
    public int MergeLv;
    public bool IsFromPet;
    public int ItemType;

    /// <summary>
    /// Sets all five fields, so an instance can be used again without a reset. It keeps no link to
    /// the item: a later change of the item's MergeLv shows only after another Copy.
    /// </summary>
    public void Copy(BattleBagItemData item)
    {
        uID = item.uid;
        ItemID = item.ItemID;
        MergeLv = item.MergeLv;
        IsFromPet = item.IsFromPet;
        ItemType = item.ItemType;
    }
}
