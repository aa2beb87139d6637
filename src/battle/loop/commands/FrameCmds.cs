namespace Holm.Battle;

[BattleRecord]
public sealed partial class FrameCmdGmInfo
{
    [MaxBytes(128)]
    public string GmString;
}

[BattleRecord]
public sealed partial class FrameCmdRelive
{
    public byte ReliveType;
}

[BattleRecord]
public sealed partial class FrameCmdSelectRandomSkill
{
    public uint EventGID;
    public int index;
}

[BattleRecord]
public sealed partial class FrameCmdLearnAllRandomSkill
{
    public uint EventGID;
}

[BattleRecord]
public sealed partial class FrameCmdReRandomSkill
{
    public uint EventGID;
    public byte ReRandomType;
}

[BattleRecord]
public sealed partial class FrameCmdUseBattleProp
{
    public uint GpSkillID;
    public byte PropID;
    public uint ItemId;
}

[BattleRecord]
public sealed partial class FrameCmdGetBattleProp
{
    public uint ItemId;
    public uint ItemCnt;
    public byte ItemType;
}

[BattleRecord]
public sealed partial class FrameCmdAddBattleProp
{
    public uint ItemId;
    public uint ItemCnt;
    public byte ItemType;
    public byte PropID;
    public byte IsFromAd;
}

[BattleRecord]
public sealed partial class FrameCmdSkill
{
    public uint SkillID;
}

[BattleRecord]
public sealed partial class FrameCmdGenNextBagItems
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdMoveBagItem
{
    public uint ItemUID;
    public int TargetGridIdx;
}

[BattleRecord]
public sealed partial class FrameCmdEndBagStage
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdOutBagMerge
{
    public uint ItemUID;
    public uint TargetItemUID;
}

[BattleRecord]
public sealed partial class FrameCmdMoveBagGrid
{
    public int MoveX;
    public int MoveY;
}

[BattleRecord]
public sealed partial class FrameCmdBagItemAdEnd
{
    public uint ItemUID;
}

[BattleRecord]
public sealed partial class FrameCmdADGetCurrency
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdADRandomBag
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdReadyStage
{
    public byte Ready;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagOperate
{
    public byte IsPutIn;
    public byte SlotID;
    public uint Uid;
    public uint WeaponID;
    public uint MergeLv;
}

[BattleRecord]
public sealed partial class FrameCmdReturnBattle
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdResetBagWeapon
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdSelectBoxSkill
{
    public uint BoxGID;
    public int LearnCount;
}

[BattleRecord]
public sealed partial class FrameCmdSuperWeaponMerge
{
    public uint SuperWeaponID;
}

[BattleRecord]
public sealed partial class FrameCmdWish
{
    public int OptionID;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagMergeInBag
{
    public byte SlotID;
    public int MergeInBagGridIdx;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagMergeOutBag
{
    public byte SlotID;
    public uint MergeOutBagUid;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagExchange
{
    public byte SlotID;
    public byte TargetSlotId;
}

[BattleRecord]
public sealed partial class FrameCmdSellBagItem
{
    public uint ItemUID;
}
