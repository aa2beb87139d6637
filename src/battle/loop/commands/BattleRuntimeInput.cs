/*
 * Turns requests made during a local battle into queued commands. The typed senders fill in the
 * data of one command and pass it to Send, which has BattleCmdRunFactory wrap it under its number.
 * AddInputCmd then finds the player and queues the command with that player's BattleCmdMgr, from
 * which the base class runs it. SendGmCmd skips Send, because GM data is no ICommand and its
 * number is given directly.
 */
namespace Holm.Battle;

/// <summary>The input of a local battle. Each sender makes a command that runs at the start of the next frame.</summary>
public class BattleRuntimeInput : BattleInput
{
    /// <summary>
    /// One object serves all GM commands, so its text lasts only until the next SendGmCmd; whoever
    /// keeps the command longer must copy it.
    /// </summary>
    private readonly BattleFrameCmd m_gmCmd = FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_GM);

    // Commands are queued as they come.
    protected override void CollectInput(uint frameId) { }

    /// <summary>
    /// Send and SendGmCmd both end here, so an override can redirect all of them at once. The id is
    /// first translated by playerMgr, and a command for a player without a command manager is
    /// dropped.
    /// </summary>
    public virtual void AddInputCmd(BattleFrameCmd cmdData, ulong roleID) => AddCmdData(cmdData, Context.playerMgr.GetPlayerID(roleID));

    public virtual void LateUpdate() { }

    public void SendGmCmd(string gmCmd, ulong playerID)
    {
        // Relies on the GM data having been created together with the command.
        m_gmCmd.Data.Gm!.GmString = gmCmd;
        AddInputCmd(m_gmCmd, playerID);
    }

    public void SendRelivePlayerCmd(BattlePlayer player, byte cmdReliveType) =>
        Send(player, new FrameCmdRelive { ReliveType = cmdReliveType });

    public void SendSelectRandomSkillCmd(BattlePlayer player, uint gid, int index) =>
        Send(player, new FrameCmdSelectRandomSkill { EventGID = gid, index = index });

    public void SendSelectAllRandomSkillCmd(BattlePlayer player, uint gid) =>
        Send(player, new FrameCmdLearnAllRandomSkill { EventGID = gid });

    /// <summary>
    /// The enum is narrowed to a byte here and widened again by the runner, so a value above 255
    /// would arrive as another one.
    /// </summary>
    public void SendReRandSkillCmd(BattlePlayer player, ReRandSkillType cmdReRandType, uint gid) =>
        Send(player, new FrameCmdReRandomSkill { EventGID = gid, ReRandomType = (byte)cmdReRandType });

    /// <summary>
    /// Carries the skill's id alone; ownership, mana and cooldown are checked when the command
    /// runs, as they may change until then.
    /// </summary>
    public void SendSkillCmd(BattlePlayer player, uint skillId) => Send(player, new FrameCmdSkill { SkillID = skillId });

    public void SendGenNextBagItemsCmd(BattlePlayer player) => Send(player, new FrameCmdGenNextBagItems());

    public void SendMoveBagItemCmd(BattlePlayer player, uint uid, int targetGridIdx) =>
        Send(player, new FrameCmdMoveBagItem { ItemUID = uid, TargetGridIdx = targetGridIdx });

    /// <summary>
    /// Has no effect in a team battle, where SendTeamPlayerStageCmd tells of one player's readiness
    /// instead.
    /// </summary>
    public void SendEndBagStageCmd(BattlePlayer player) => Send(player, new FrameCmdEndBagStage());

    public void SendOutBagMergeCmd(BattlePlayer player, uint itemUid, uint targetItemUid) =>
        Send(player, new FrameCmdOutBagMerge { ItemUID = itemUid, TargetItemUID = targetItemUid });

    public void SendMoveBagGridCmd(BattlePlayer player, int x, int y) => Send(player, new FrameCmdMoveBagGrid { MoveX = x, MoveY = y });

    public void SendBagItemADCmd(BattlePlayer player, uint itemUid) => Send(player, new FrameCmdBagItemAdEnd { ItemUID = itemUid });

    /// <summary>
    /// Sends no amount and no count, since the runner reads both the limit and the gold itself.
    /// </summary>
    public void SendADGetCurrencyCmd(BattlePlayer player) => Send(player, new FrameCmdADGetCurrency());

    public void SendADRandomBagCmd(BattlePlayer player) => Send(player, new FrameCmdADRandomBag());

    /// <summary>
    /// Sending the value that the player already has changes nothing and leaves no trace in the
    /// record.
    /// </summary>
    public void SendTeamPlayerStageCmd(BattlePlayer player, byte ready) => Send(player, new FrameCmdReadyStage { Ready = ready });

    /// <summary>
    /// The bool travels as a byte, and the runner compares it with 1, so 1 and 0 must keep these
    /// meanings on both sides.
    /// </summary>
    public void SendPetBagOperateCmd(BattlePlayer player, bool isPutIn, uint uid, byte slotId, uint weaponId, uint mergeLv) =>
        Send(
            player,
            new FrameCmdPetBagOperate
            {
                IsPutIn = (byte)(isPutIn ? 1 : 0),
                SlotID = slotId,
                Uid = uid,
                WeaponID = weaponId,
                MergeLv = mergeLv,
            }
        );

    public void SendReturnBattleCmd(BattlePlayer player) => Send(player, new FrameCmdReturnBattle());

    public void SendResetBagWeaponCmd(BattlePlayer player) => Send(player, new FrameCmdResetBagWeapon());

    public void SendSelectBoxSkillCmd(BattlePlayer player, uint gid, int learnCount) =>
        Send(player, new FrameCmdSelectBoxSkill { BoxGID = gid, LearnCount = learnCount });

    public void SendSuperWeaponMergeCmd(BattlePlayer player, uint superWeaponID) =>
        Send(player, new FrameCmdSuperWeaponMerge { SuperWeaponID = superWeaponID });

    public void SendWishCmd(BattlePlayer player, int optionID) => Send(player, new FrameCmdWish { OptionID = optionID });

    /// <summary>
    /// Takes a grid index as the target, whereas the merge outside the bag takes an item's uid.
    /// </summary>
    public void SendPetBagMergeInBagCmd(BattlePlayer player, byte slotId, int targetGridIdx) =>
        Send(player, new FrameCmdPetBagMergeInBag { SlotID = slotId, MergeInBagGridIdx = targetGridIdx });

    public void SendPetBagMergeOutBagCmd(BattlePlayer player, byte slotId, uint targetUid) =>
        Send(player, new FrameCmdPetBagMergeOutBag { SlotID = slotId, MergeOutBagUid = targetUid });

    public void SendPetBagExchangeCmd(BattlePlayer player, byte slotId, byte targetSlotId) =>
        Send(player, new FrameCmdPetBagExchange { SlotID = slotId, TargetSlotId = targetSlotId });

    public void SendSellBagItemCmd(BattlePlayer player, uint itemUid) => Send(player, new FrameCmdSellBagItem { ItemUID = itemUid });

    /// <summary>
    /// The number is found from T, so T must be the very data class that has a [Case]; otherwise
    /// TypeOf throws. The data is copied into the command, so the caller may change or reuse its
    /// object afterwards.
    /// </summary>
    public void Send<T>(BattlePlayer player, T data)
        where T : class, ICommand, new() => AddInputCmd(BattleCmdRunFactory.CreateCmd(data), player.PlayerID);
}
