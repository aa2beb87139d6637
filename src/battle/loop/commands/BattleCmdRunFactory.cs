namespace Holm.Battle;

/// <summary>Knows the runner of each type of command.</summary>
public static class BattleCmdRunFactory
{
    // By type; a tester's commands have no runner.
    private static readonly Func<BattleFrameCmd, BattleCmdRun?>[] s_create =
    [
        _ => null,
        cmd => Run<BattleCmdReliveRun, FrameCmdRelive>(cmd, data => data.Relive),
        cmd => Run<BattleCmdSelectRandomSkill, FrameCmdSelectRandomSkill>(cmd, data => data.SelectRandomSkill),
        cmd => Run<BattleCmdLearnAllRandomSkill, FrameCmdLearnAllRandomSkill>(cmd, data => data.LearnAllRandomSkill),
        cmd => Run<BattleCmdReRandSkillRun, FrameCmdReRandomSkill>(cmd, data => data.ReRandSkill),
        cmd => Run<BattleCmdUsePropRun, FrameCmdUseBattleProp>(cmd, data => data.UseBattleProp),
        cmd => Run<BattleCmdGetPropRun, FrameCmdGetBattleProp>(cmd, data => data.GetBattleProp),
        cmd => Run<BattleCmdAddPropRun, FrameCmdAddBattleProp>(cmd, data => data.AddBattleProp),
        cmd => Run<BattleCmdSkillRun, FrameCmdSkill>(cmd, data => data.UseXianFaSkill),
        cmd => Run<BattleCmdGenNextBagItems, FrameCmdGenNextBagItems>(cmd, data => data.GenNextBagItems),
        cmd => Run<BattleCmdMoveBagItem, FrameCmdMoveBagItem>(cmd, data => data.MoveBagItem),
        cmd => Run<BattleCmdEndBagStage, FrameCmdEndBagStage>(cmd, data => data.EndBagStage),
        cmd => Run<BattleCmdOutBagMerge, FrameCmdOutBagMerge>(cmd, data => data.OutBagMerge),
        cmd => Run<BattleCmdMoveBagGrid, FrameCmdMoveBagGrid>(cmd, data => data.MoveBagGrid),
        cmd => Run<BattleCmdBagItemAdEnd, FrameCmdBagItemAdEnd>(cmd, data => data.BagItemAdEnd),
        cmd => Run<BattleCmdADGetCurrency, FrameCmdADGetCurrency>(cmd, data => data.ADGetCurrency),
        cmd => Run<BattleCmdADRandomBag, FrameCmdADRandomBag>(cmd, data => data.ADRandomBag),
        cmd => Run<BattleCmdReadyStage, FrameCmdReadyStage>(cmd, data => data.ReadyStage),
        cmd => Run<BattleCmdPetBagOperate, FrameCmdPetBagOperate>(cmd, data => data.PetBagOperate),
        cmd => Run<BattleCmdReturnBattle, FrameCmdReturnBattle>(cmd, data => data.ReturnBattle),
        cmd => Run<BattleCmdResetBagWeapon, FrameCmdResetBagWeapon>(cmd, data => data.ResetBagWeapon),
        cmd => Run<BattleCmdSelectBoxSkill, FrameCmdSelectBoxSkill>(cmd, data => data.SelectBoxSkill),
        cmd => Run<BattleCmdSuperWeaponMerge, FrameCmdSuperWeaponMerge>(cmd, data => data.SuperWeaponMerge),
        cmd => Run<BattleCmdWishRun, FrameCmdWish>(cmd, data => data.SelectWishOption),
        cmd => Run<BattleCmdPetBagMergeInBag, FrameCmdPetBagMergeInBag>(cmd, data => data.PetBagMergeInBag),
        cmd => Run<BattleCmdPetBagMergeOutBag, FrameCmdPetBagMergeOutBag>(cmd, data => data.PetBagMergeOutBag),
        cmd => Run<BattleCmdPetBagExchange, FrameCmdPetBagExchange>(cmd, data => data.PetBagExchange),
        cmd => Run<BattleCmdSellBagItem, FrameCmdSellBagItem>(cmd, data => data.SellBagItem),
    ];

    public static bool Knows(byte type) => type > (byte)FrameCmdType.FRAME_CMD_GM && type < s_create.Length;

    public static BattleCmdRun? CreateRunData(BattleFrameCmd cmdData) => Knows(cmdData.Type) ? s_create[cmdData.Type](cmdData) : null;

    private static T? Run<T, DataType>(BattleFrameCmd cmd, Func<BattleFrameData, DataType?> member)
        where T : BattleCmdRunTemplate<T, DataType>, new()
        where DataType : class, BProtoBaseStruct, new()
    {
        if (member(cmd.Data) is not { } data)
            return null;
        var run = FMemPool<T>.Instance.Alloc();
        run.Init(cmd.Type);
        run.Create(data, member(run.CmdData.Data)!);
        return run;
    }
}
