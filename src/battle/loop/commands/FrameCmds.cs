/*
 * Defines the data that commands carry from sender to runner and into records. The type argument
 * of ICommand or IBagCommand names the runner that AllocRun takes from its pool, so data and
 * runner must name each other. Choosing IBagCommand makes IsOfBag true, which ties the command to
 * the open bag. The number of a command isn't kept here but in the [Case] of BattleFrameData.
 */
namespace Holm.Battle;

[BattleRecord]
public sealed partial class FrameCmdGmInfo
{
    /// <summary>
    /// The limit counts bytes, so text beyond ASCII can reach it with fewer than 128 characters.
    /// </summary>
    [MaxBytes(128)]
    public string GmString;
}

[BattleRecord]
public sealed partial class FrameCmdRelive : ICommand<BattleCmdReliveRun>
{
    public byte ReliveType;
}

[BattleRecord]
public sealed partial class FrameCmdSelectRandomSkill : ICommand<BattleCmdSelectRandomSkill>
{
    public uint EventGID;
    /// <summary>
    /// Picks one choice of the event; the command for learning all needs only the EventGID.
    /// </summary>
    public int index;
}

[BattleRecord]
public sealed partial class FrameCmdLearnAllRandomSkill : ICommand<BattleCmdLearnAllRandomSkill>
{
    public uint EventGID;
}

[BattleRecord]
public sealed partial class FrameCmdReRandomSkill : ICommand<BattleCmdReRandSkillRun>
{
    public uint EventGID;
    /// <summary>
    /// A ReRandSkillType, narrowed to a byte by the sender.
    /// </summary>
    public byte ReRandomType;
}

[BattleRecord]
public sealed partial class FrameCmdUseBattleProp : ICommand<BattleCmdUsePropRun>
{
    public uint GpSkillID;
    public byte PropID;
    public uint ItemId;
}

[BattleRecord]
public sealed partial class FrameCmdGetBattleProp : ICommand<BattleCmdGetPropRun>
{
    public uint ItemId;
    public uint ItemCnt;
    public byte ItemType;
}

[BattleRecord]
public sealed partial class FrameCmdAddBattleProp : ICommand<BattleCmdAddPropRun>
{
    public uint ItemId;
    public uint ItemCnt;
    public byte ItemType;
    public byte PropID;
    public byte IsFromAd;
}

[BattleRecord]
public sealed partial class FrameCmdSkill : ICommand<BattleCmdSkillRun>
{
    /// <summary>
    /// Must be among the skills that the player has brought along, or the runner ignores the
    /// command.
    /// </summary>
    public uint SkillID;
}

[BattleRecord]
public sealed partial class FrameCmdGenNextBagItems : IBagCommand<BattleCmdGenNextBagItems>
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdMoveBagItem : IBagCommand<BattleCmdMoveBagItem>
{
    public uint ItemUID;
    /// <summary>
    /// Checked together with ItemUID by CanMoveBagItem before the command may run.
    /// </summary>
    public int TargetGridIdx;
}

[BattleRecord]
public sealed partial class FrameCmdEndBagStage : ICommand<BattleCmdEndBagStage>
{
    /// <summary>
    /// The command is an ICommand, not an IBagCommand, so IsOfBag is false for it although it ends
    /// the bag stage.
    /// </summary>
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdOutBagMerge : IBagCommand<BattleCmdOutBagMerge>
{
    public uint ItemUID;
    public uint TargetItemUID;
}

[BattleRecord]
public sealed partial class FrameCmdMoveBagGrid : IBagCommand<BattleCmdMoveBagGrid>
{
    public int MoveX;
    public int MoveY;
}

[BattleRecord]
public sealed partial class FrameCmdBagItemAdEnd : IBagCommand<BattleCmdBagItemAdEnd>
{
    public uint ItemUID;
}

[BattleRecord]
public sealed partial class FrameCmdADGetCurrency : ICommand<BattleCmdADGetCurrency>
{
    /// <summary>
    /// The command's type is the whole request; gold and limit come from the configuration.
    /// </summary>
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdADRandomBag : IBagCommand<BattleCmdADRandomBag>
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdReadyStage : ICommand<BattleCmdReadyStage>
{
    /// <summary>
    /// Compared with the player's ReadyStage first, and stored there only when it differs.
    /// </summary>
    public byte Ready;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagOperate : IBagCommand<BattleCmdPetBagOperate>
{
    /// <summary>
    /// 1 for putting in; the runner treats every other value as false.
    /// </summary>
    public byte IsPutIn;
    public byte SlotID;
    public uint Uid;
    public uint WeaponID;
    public uint MergeLv;
}

[BattleRecord]
public sealed partial class FrameCmdReturnBattle : ICommand<BattleCmdReturnBattle>
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdResetBagWeapon : IBagCommand<BattleCmdResetBagWeapon>
{
    public byte Reverse;
}

[BattleRecord]
public sealed partial class FrameCmdSelectBoxSkill : ICommand<BattleCmdSelectBoxSkill>
{
    public uint BoxGID;
    public int LearnCount;
}

[BattleRecord]
public sealed partial class FrameCmdSuperWeaponMerge : IBagCommand<BattleCmdSuperWeaponMerge>
{
    public uint SuperWeaponID;
}

[BattleRecord]
public sealed partial class FrameCmdWish : IBagCommand<BattleCmdWishRun>
{
    public int OptionID;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagMergeInBag : IBagCommand<BattleCmdPetBagMergeInBag>
{
    public byte SlotID;
    /// <summary>
    /// An index into the bag's grid, not an item's uid.
    /// </summary>
    public int MergeInBagGridIdx;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagMergeOutBag : IBagCommand<BattleCmdPetBagMergeOutBag>
{
    public byte SlotID;
    /// <summary>
    /// The uid of the item to merge with, as it is outside the grid.
    /// </summary>
    public uint MergeOutBagUid;
}

[BattleRecord]
public sealed partial class FrameCmdPetBagExchange : IBagCommand<BattleCmdPetBagExchange>
{
    public byte SlotID;
    /// <summary>
    /// Both slots are bytes, so slot numbers can't go beyond 255.
    /// </summary>
    public byte TargetSlotId;
}

[BattleRecord]
public sealed partial class FrameCmdSellBagItem : IBagCommand<BattleCmdSellBagItem>
{
    public uint ItemUID;
}
