namespace Holm.Battle;

/// <summary>One action of a player, to run at the start of a frame. Local play, co-op and records all carry it in this form.</summary>
[BattleRecord]
public sealed partial class BattleFrameCmd
{
    public byte Type;

    [SelectedBy(nameof(Type))]
    public BattleFrameData Data;
}

/// <summary>The data of a command; only the member that the command's type names counts. A new command takes the next number.</summary>
[Union]
public sealed partial class BattleFrameData
{
    [Case(0)]
    public FrameCmdGmInfo? Gm;

    [Case(1)]
    public FrameCmdRelive? Relive;

    [Case(2)]
    public FrameCmdSelectRandomSkill? SelectRandomSkill;

    [Case(3)]
    public FrameCmdLearnAllRandomSkill? LearnAllRandomSkill;

    [Case(4)]
    public FrameCmdReRandomSkill? ReRandSkill;

    [Case(5)]
    public FrameCmdUseBattleProp? UseBattleProp;

    [Case(6)]
    public FrameCmdGetBattleProp? GetBattleProp;

    [Case(7)]
    public FrameCmdAddBattleProp? AddBattleProp;

    [Case(8)]
    public FrameCmdSkill? UseXianFaSkill;

    [Case(9)]
    public FrameCmdGenNextBagItems? GenNextBagItems;

    [Case(10)]
    public FrameCmdMoveBagItem? MoveBagItem;

    [Case(11)]
    public FrameCmdEndBagStage? EndBagStage;

    [Case(12)]
    public FrameCmdOutBagMerge? OutBagMerge;

    [Case(13)]
    public FrameCmdMoveBagGrid? MoveBagGrid;

    [Case(14)]
    public FrameCmdBagItemAdEnd? BagItemAdEnd;

    [Case(15)]
    public FrameCmdADGetCurrency? ADGetCurrency;

    [Case(16)]
    public FrameCmdADRandomBag? ADRandomBag;

    [Case(17)]
    public FrameCmdReadyStage? ReadyStage;

    [Case(18)]
    public FrameCmdPetBagOperate? PetBagOperate;

    [Case(19)]
    public FrameCmdReturnBattle? ReturnBattle;

    [Case(20)]
    public FrameCmdResetBagWeapon? ResetBagWeapon;

    [Case(21)]
    public FrameCmdSelectBoxSkill? SelectBoxSkill;

    [Case(22)]
    public FrameCmdSuperWeaponMerge? SuperWeaponMerge;

    [Case(23)]
    public FrameCmdWish? SelectWishOption;

    [Case(24)]
    public FrameCmdPetBagMergeInBag? PetBagMergeInBag;

    [Case(25)]
    public FrameCmdPetBagMergeOutBag? PetBagMergeOutBag;

    [Case(26)]
    public FrameCmdPetBagExchange? PetBagExchange;

    [Case(27)]
    public FrameCmdSellBagItem? SellBagItem;
}
