/*
 * Offers one sender for each action of a player, together with AddInputCmd for a command that is
 * already built. Commands are pushed in from outside, so nothing is collected when a frame asks
 * for input. A subclass can override AddInputCmd, LateUpdate and CollectInput, but not the
 * senders.
 */
namespace Holm.Battle;

/// <summary>The input of a local battle. Each sender makes a command that runs at the start of the next frame.</summary>
public class BattleRuntimeInput : BattleInput
{
    /// <summary>
    /// BattleInput demands this method, and it is empty because there is no source to ask.
    /// </summary>
    protected override void CollectInput(uint frameId) { }
    /// <summary>
    /// Takes a ulong roleID, whereas AddCmdData of the base takes a uint playerID, so one can't be
    /// passed for the other without a cast.
    /// </summary>
    public virtual void AddInputCmd(BattleFrameCmd cmdData, ulong roleID) => throw new NotImplementedException();
    /// <summary>
    /// Does nothing here, so a caller needn't know whether a subclass has work to do.
    /// </summary>
    public virtual void LateUpdate() { }

    /// <summary>
    /// Names the player by id, while the other senders take the BattlePlayer.
    /// </summary>
    public void SendGmCmd(string gmCmd, ulong playerID) => throw new NotImplementedException();
    public void SendRelivePlayerCmd(BattlePlayer player, byte cmdReliveType) => throw new NotImplementedException();
    public void SendSelectRandomSkillCmd(BattlePlayer player, uint gid, int index) => throw new NotImplementedException();
    public void SendSelectAllRandomSkillCmd(BattlePlayer player, uint gid) => throw new NotImplementedException();
    public void SendReRandSkillCmd(BattlePlayer player, ReRandSkillType cmdReRandType, uint gid) => throw new NotImplementedException();
    public void SendSkillCmd(BattlePlayer player, uint skillId) => throw new NotImplementedException();
    public void SendGenNextBagItemsCmd(BattlePlayer player) => throw new NotImplementedException();
    public void SendMoveBagItemCmd(BattlePlayer player, uint uid, int targetGridIdx) => throw new NotImplementedException();
    public void SendEndBagStageCmd(BattlePlayer player) => throw new NotImplementedException();
    /// <summary>
    /// Both ids are uint, so the compiler won't notice if they are swapped.
    /// </summary>
    public void SendOutBagMergeCmd(BattlePlayer player, uint itemUid, uint targetItemUid) => throw new NotImplementedException();
    public void SendMoveBagGridCmd(BattlePlayer player, int x, int y) => throw new NotImplementedException();
    public void SendBagItemADCmd(BattlePlayer player, uint itemUid) => throw new NotImplementedException();
    public void SendADGetCurrencyCmd(BattlePlayer player) => throw new NotImplementedException();
    public void SendADRandomBagCmd(BattlePlayer player) => throw new NotImplementedException();
    public void SendTeamPlayerStageCmd(BattlePlayer player, byte ready) => throw new NotImplementedException();
    /// <summary>
    /// The last two arguments are both uint and easy to swap unnoticed.
    /// </summary>
    public void SendPetBagOperateCmd(BattlePlayer player, bool isPutIn, uint uid, byte slotId, uint weaponId, uint mergeLv) => throw new NotImplementedException();
    public void SendReturnBattleCmd(BattlePlayer player, bool Return) => throw new NotImplementedException();
    public void SendResetBagWeaponCmd(BattlePlayer player) => throw new NotImplementedException();
    public void SendSelectBoxSkillCmd(BattlePlayer player, uint gid, int learnCount) => throw new NotImplementedException();
    public void SendSuperWeaponMergeCmd(BattlePlayer player, uint superWeaponID) => throw new NotImplementedException();
    public void SendWishCmd(BattlePlayer player, int optionID) => throw new NotImplementedException();
    /// <summary>
    /// The target here is a grid index, while in the out-of-bag call below it is an item's uid.
    /// </summary>
    public void SendPetBagMergeInBagCmd(BattlePlayer player, byte slotId, int targetGridIdx) => throw new NotImplementedException();
    public void SendPetBagMergeOutBagCmd(BattlePlayer player, byte slotId, uint targetUid) => throw new NotImplementedException();
    public void SendPetBagExchangeCmd(BattlePlayer player, byte slotId, byte targetSlotId) => throw new NotImplementedException();
    public void SendSellBagItemCmd(BattlePlayer player, uint itemUid) => throw new NotImplementedException();
}
