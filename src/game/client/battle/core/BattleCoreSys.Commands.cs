namespace Holm.Game;

using Holm.Battle;

// What a player can do. Nothing happens without a battle that goes on, a player in it, and live input.
public sealed partial class BattleCoreSys
{
    public void RelivePlayer(ReliveType reliveType) => Send((input, player) => input.SendRelivePlayerCmd(player, (byte)reliveType));

    public void SelectRandomSkill(uint gid, int skillIdx)
    {
        Send((input, player) => input.SendSelectRandomSkillCmd(player, gid, skillIdx));
        BattleSys.Instance.ReceiveAndResendCtrl.OnSendSelectSkillCmd(gid, skillIdx);
    }

    public void LearnAllRandomSkill(uint gid) => Send((input, player) => input.SendSelectAllRandomSkillCmd(player, gid));

    public void ReRandSkill(ReRandSkillType reRandType, uint gid) =>
        Send((input, player) => input.SendReRandSkillCmd(player, reRandType, gid));

    public void GenNextBagItems() => Pack((input, player) => input.SendGenNextBagItemsCmd(player));

    /// <summary>-1 takes the piece out of the bag.</summary>
    public void MoveBagItem(uint uid, int targetGridIdx) => Pack((input, player) => input.SendMoveBagItemCmd(player, uid, targetGridIdx));

    public void EndBagStage() => Send((input, player) => input.SendEndBagStageCmd(player));

    public void OutBagMerge(uint itemUid, uint targetItemUid) =>
        Pack((input, player) => input.SendOutBagMergeCmd(player, itemUid, targetItemUid));

    public void MoveBagGrid(int x, int y) => Pack((input, player) => input.SendMoveBagGridCmd(player, x, y));

    public void WathcADUnlockItem(uint gid) => Pack((input, player) => input.SendBagItemADCmd(player, gid));

    public void WatchADGetCurrency() => Send((input, player) => input.SendADGetCurrencyCmd(player));

    public void WatchADRandomBag() => Pack((input, player) => input.SendADRandomBagCmd(player));

    public void TeamPlayerStage(byte ready) => Send((input, player) => input.SendTeamPlayerStageCmd(player, ready));

    public void PetBagOperate(bool isPutin, byte slotId, uint uid, uint weaponId, uint mergeLv) =>
        Pack((input, player) => input.SendPetBagOperateCmd(player, isPutin, uid, slotId, weaponId, mergeLv));

    public void ReturnBatlle(bool Return) => Send((input, player) => input.SendReturnBattleCmd(player, Return));

    public void ResetBagWeapon() => Send((input, player) => input.SendResetBagWeaponCmd(player));

    public void SelectBoxSkill(uint gid, int learnCount)
    {
        Send((input, player) => input.SendSelectBoxSkillCmd(player, gid, learnCount));
        BattleSys.Instance.ReceiveAndResendCtrl.OnSendBoxSkillCmd(gid);
    }

    public void SuperWeaponMerge(uint superWeaponID) => Pack((input, player) => input.SendSuperWeaponMergeCmd(player, superWeaponID));

    public void BattleWish(int optionID) => Pack((input, player) => input.SendWishCmd(player, optionID));

    public void PetBagMergeInBag(byte slotId, int targetGridIdx) =>
        Pack((input, player) => input.SendPetBagMergeInBagCmd(player, slotId, targetGridIdx));

    public void PetBagMergeOutBag(byte slotId, uint targetUid) =>
        Pack((input, player) => input.SendPetBagMergeOutBagCmd(player, slotId, targetUid));

    public void PetBagExchange(byte slotId, byte targetSlotId) =>
        Pack((input, player) => input.SendPetBagExchangeCmd(player, slotId, targetSlotId));

    public void SellBagItem(uint gid) => Pack((input, player) => input.SendSellBagItemCmd(player, gid));

    /// <summary>Tells the player why it can't be.</summary>
    public void UseSkill(uint skillID)
    {
        if (CurrentBattle == null)
            return;
        if (!BattleSys.Instance.LogicVisual.IsFightStage())
            UIManager.ShowTipMsg(Texts.Battle.SkillOnlyInFight);
        else if (
            GetCurBattlePlayer() is { } player
            && SkillConfigMgr.Instance.GetSkillBaseConfig(skillID) is { } skill
            && player.Mana.AsFloat < skill.CostMana
        )
            UIManager.ShowTipMsg(Texts.Battle.SkillLacksMana);
        else
            Send((input, user) => input.SendSkillCmd(user, skillID));
    }

    /// <summary>Whether the bag is open, and the battle's record still takes moves in it. Else the player hears why nothing moves any more.</summary>
    public bool CheckCanPack()
    {
        if (CurrentBattle is not { } battle || GetCurBattlePlayer() is not { } player)
            return true;
        if (!battle.Context.logic.IsBagOpen)
            return false;
        var commands = battle.Context.input.FindCmdMgr(battle.Context.playerMgr.GetPlayerID(player.PlayerID));
        if (commands == null || commands.HasRoomFor(FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM))
            return true;
        UIManager.ShowTipMsg(Texts.Battle.BagIsClosed);
        return false;
    }

    public void SendBattleGm(string gm)
    {
        if (CurrentBattle != null)
            m_runtimeInput?.SendGmCmd(gm, BattleSys.Instance.RoleID);
    }

    private void Pack(Action<BattleRuntimeInput, BattlePlayer> send)
    {
        if (CheckCanPack())
            Send(send);
    }

    /// <summary>What is sent while a frame runs comes too late for that one: it waits for the next.</summary>
    internal void Send(Action<BattleRuntimeInput, BattlePlayer> send)
    {
        if (m_isInFrame)
            m_waitingCmds.Enqueue(send);
        else if (!IsCurrBattleFinish() && m_runtimeInput is { } input && GetCurBattlePlayer() is { } player)
            send(input, player);
    }
}
