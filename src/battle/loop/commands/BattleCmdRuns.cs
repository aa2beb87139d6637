/*
 * Turns commands into calls on the battle logic, the player or one of the player's managers, with
 * arguments from m_data, the runner's own copy of the data. Create must have filled m_data, and
 * BindActor the context, before a runner that uses them is asked anything. Most runners do nothing
 * without a player. Where ChangesNothing is overridden, it answers from the state before the run,
 * and a true answer keeps the command from running and from being recorded.
 */
namespace Holm.Battle;

public sealed class BattleCmdReliveRun : BattleCmdRunTemplate<BattleCmdReliveRun, FrameCmdRelive>
{
    public override void OnRun(BattlePlayer? player)
    {
        if (player != null)
            Context.logic.RelivePlayer(player, m_data.ReliveType);
    }
}

public sealed class BattleCmdSelectRandomSkill : BattleCmdRunTemplate<BattleCmdSelectRandomSkill, FrameCmdSelectRandomSkill>
{
    public override void OnRun(BattlePlayer? player)
    {
        if (player == null)
            return;
        BLogger.Warning("[Battle]CMD SelectRandomSkill. playerId:{0}. gid:{1}. index:{2}", player.PlayerID, m_data.EventGID, m_data.index);
        player.CheckAndSelectSkill(m_data.EventGID, m_data.index);
    }
}

public sealed class BattleCmdLearnAllRandomSkill : BattleCmdRunTemplate<BattleCmdLearnAllRandomSkill, FrameCmdLearnAllRandomSkill>
{
    public override void OnRun(BattlePlayer? player)
    {
        if (player == null)
            return;
        BLogger.Warning("[Battle]CMD SelectRandomSkill. playerId:{0}. gid:{1}.", player.PlayerID, m_data.EventGID);
        player.CheckAndSelectAllSkill(m_data.EventGID);
    }
}

public sealed class BattleCmdReRandSkillRun : BattleCmdRunTemplate<BattleCmdReRandSkillRun, FrameCmdReRandomSkill>
{
    /// <summary>
    /// The type travels as a byte and becomes the enum again here, so ReRandSkillType values must
    /// stay within 0 to 255.
    /// </summary>
    public override void OnRun(BattlePlayer? player) =>
        player?.m_randomBuildCtrl.RequestReRandSkill((ReRandSkillType)m_data.ReRandomType, m_data.EventGID);
}

// Items for use in battle are known to the protocol only.

public sealed class BattleCmdUsePropRun : BattleCmdRunTemplate<BattleCmdUsePropRun, FrameCmdUseBattleProp>;

/// <summary>
/// Has no OnRun of its own, so the base's empty one runs and the battle stays as it was.
/// </summary>
public sealed class BattleCmdGetPropRun : BattleCmdRunTemplate<BattleCmdGetPropRun, FrameCmdGetBattleProp>;

public sealed class BattleCmdAddPropRun : BattleCmdRunTemplate<BattleCmdAddPropRun, FrameCmdAddBattleProp>;

public sealed class BattleCmdGenNextBagItems : BattleCmdRunTemplate<BattleCmdGenNextBagItems, FrameCmdGenNextBagItems>
{
    /// <summary>
    /// Differs from the advert's command only in the flags: this one takes the gold for new items.
    /// </summary>
    public override void OnRun(BattlePlayer? player) =>
        player?.m_mergeBagMgr.GenNextItemGrop(dontDecGold: false, isAD: false, isAutoRefresh: false);
}

public sealed class BattleCmdADRandomBag : BattleCmdRunTemplate<BattleCmdADRandomBag, FrameCmdADRandomBag>
{
    /// <summary>
    /// The advert stands in for the price, so no gold is taken and the call is marked as an
    /// advert's.
    /// </summary>
    public override void OnRun(BattlePlayer? player) =>
        player?.m_mergeBagMgr.GenNextItemGrop(dontDecGold: true, isAD: true, isAutoRefresh: false);
}

public sealed class BattleCmdMoveBagItem : BattleCmdRunTemplate<BattleCmdMoveBagItem, FrameCmdMoveBagItem>
{
    /// <summary>
    /// Comparing with true covers two cases: a move that the bag refuses, and a null player, for
    /// whom the whole expression is null. Both keep the command out of the record.
    /// </summary>
    public override bool ChangesNothing(BattlePlayer? player) =>
        player?.m_mergeBagMgr.CanMoveBagItem(m_data.ItemUID, m_data.TargetGridIdx) != true;

    /// <summary>
    /// Passes the same two values that ChangesNothing checked, so the check and the move must keep
    /// to the same arguments.
    /// </summary>
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.MoveBagItem(m_data.ItemUID, m_data.TargetGridIdx);
}

public sealed class BattleCmdEndBagStage : BattleCmdRunTemplate<BattleCmdEndBagStage, FrameCmdEndBagStage>
{
    /// <summary>In a team each says for himself that he is ready.</summary>
    public override bool ChangesNothing(BattlePlayer? player) => Context.logic.IsMultiPlayerBattle();

    /// <summary>
    /// Ends the stage for the whole battle whoever sent the command, and even without a player.
    /// That is why ChangesNothing holds it back in a team, where BattleCmdReadyStage speaks for one
    /// player.
    /// </summary>
    public override void OnRun(BattlePlayer? player) => Context.logic.EndBagStage();
}

public sealed class BattleCmdOutBagMerge : BattleCmdRunTemplate<BattleCmdOutBagMerge, FrameCmdOutBagMerge>
{
    /// <summary>
    /// Both items are named by uid, not by a grid index as in a move.
    /// </summary>
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.TryMergeItemOutBag(m_data.ItemUID, m_data.TargetItemUID);
}

public sealed class BattleCmdMoveBagGrid : BattleCmdRunTemplate<BattleCmdMoveBagGrid, FrameCmdMoveBagGrid>
{
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.MoveBagGrid(m_data.MoveX, m_data.MoveY);
}

public sealed class BattleCmdBagItemAdEnd : BattleCmdRunTemplate<BattleCmdBagItemAdEnd, FrameCmdBagItemAdEnd>
{
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.UnlockADItem(m_data.ItemUID);
}

public sealed class BattleCmdSuperWeaponMerge : BattleCmdRunTemplate<BattleCmdSuperWeaponMerge, FrameCmdSuperWeaponMerge>
{
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.TryMergeSuperWeapon(m_data.SuperWeaponID);
}

public sealed class BattleCmdWishRun : BattleCmdRunTemplate<BattleCmdWishRun, FrameCmdWish>
{
    /// <summary>
    /// Goes to the wish pool inside the bag manager, so the option's number is judged there.
    /// </summary>
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.m_wishPoolData.SelectOption(m_data.OptionID);
}

public sealed class BattleCmdSellBagItem : BattleCmdRunTemplate<BattleCmdSellBagItem, FrameCmdSellBagItem>
{
    public override void OnRun(BattlePlayer? player) => player?.m_mergeBagMgr.SellBagItem(m_data.ItemUID);
}

public sealed class BattleCmdPetBagOperate : BattleCmdRunTemplate<BattleCmdPetBagOperate, FrameCmdPetBagOperate>
{
    /// <summary>
    /// Only 1 means putting in; 0 or any other byte is passed on as false. The second ?. covers a
    /// player without a pet bag manager, for whom the command does nothing.
    /// </summary>
    public override void OnRun(BattlePlayer? player) =>
        player?.m_petMergeBagMgr?.TryOperatePetBag(m_data.IsPutIn == 1, m_data.Uid, m_data.SlotID, m_data.WeaponID, m_data.MergeLv);
}

public sealed class BattleCmdPetBagMergeInBag : BattleCmdRunTemplate<BattleCmdPetBagMergeInBag, FrameCmdPetBagMergeInBag>
{
    /// <summary>
    /// The target is a grid index in the bag, while the merge outside the bag names its target by
    /// uid.
    /// </summary>
    public override void OnRun(BattlePlayer? player) =>
        player?.m_petMergeBagMgr?.TryPetBagMergeInBag(m_data.SlotID, m_data.MergeInBagGridIdx);
}

public sealed class BattleCmdPetBagMergeOutBag : BattleCmdRunTemplate<BattleCmdPetBagMergeOutBag, FrameCmdPetBagMergeOutBag>
{
    public override void OnRun(BattlePlayer? player) =>
        player?.m_petMergeBagMgr?.TryPetBagMergeOutBag(m_data.SlotID, m_data.MergeOutBagUid);
}

public sealed class BattleCmdPetBagExchange : BattleCmdRunTemplate<BattleCmdPetBagExchange, FrameCmdPetBagExchange>
{
    public override void OnRun(BattlePlayer? player) => player?.m_petMergeBagMgr?.TryPetBagExchange(m_data.SlotID, m_data.TargetSlotId);
}

public sealed class BattleCmdReadyStage : BattleCmdRunTemplate<BattleCmdReadyStage, FrameCmdReadyStage>
{
    /// <summary>
    /// A repeated state is dropped: with ReadyStage at 1, another command with Ready 1 neither runs
    /// nor is recorded, while one with 0 does both.
    /// </summary>
    public override bool ChangesNothing(BattlePlayer? player) => player == null || player.ReadyStage == m_data.Ready;

    public override void OnRun(BattlePlayer? player)
    {
        if (player != null)
            player.ReadyStage = m_data.Ready;
    }
}

public sealed class BattleCmdReturnBattle : BattleCmdRunTemplate<BattleCmdReturnBattle, FrameCmdReturnBattle>
{
    public override void OnRun(BattlePlayer? player) => player?.ReturnBatlle();
}

public sealed class BattleCmdResetBagWeapon : BattleCmdRunTemplate<BattleCmdResetBagWeapon, FrameCmdResetBagWeapon>
{
    /// <summary>
    /// Handled by the player, not the bag manager, though its data is marked as a bag command.
    /// </summary>
    public override void OnRun(BattlePlayer? player) => player?.ResetBagWeaponData();
}

public sealed class BattleCmdSelectBoxSkill : BattleCmdRunTemplate<BattleCmdSelectBoxSkill, FrameCmdSelectBoxSkill>
{
    public override void OnRun(BattlePlayer? player) => player?.CheckAndSelectBoxSkill(m_data.BoxGID, m_data.LearnCount);
}

/// <summary>Gold for an advert, as often as the level allows.</summary>
public sealed class BattleCmdADGetCurrency : BattleCmdRunTemplate<BattleCmdADGetCurrency, FrameCmdADGetCurrency>
{
    /// <summary>
    /// Names both the configured limit and the player's own count, so the two lookups below must
    /// use the same key.
    /// </summary>
    private const int LimitKey = 5;

    public override void OnRun(BattlePlayer? player)
    {
        // Without a configured limit there is no gold at all, rather than gold without end.
        if (player == null || Context.playerMgr.GetFreqLimitCfg(LimitKey) is not { } limit)
            return;
        var count = player.GetBattleFreqLimitVal(LimitKey);
        // With a maxValue of 3, a stored count of 2 still pays and a count of 3 doesn't; a
        // maxValue of 0 never pays.
        if (count >= limit.maxValue)
            return;
        player.AddBattleFreqLimitData(LimitKey, count + 1);
        // The amount comes from the configuration, so the command carries none and a sender can't
        // choose it.
        player.AddGold(ParamConfigMgr.Instance.GetIntParam(FuncIdDef.BattleADGetCurrencyNum), true);
    }
}
