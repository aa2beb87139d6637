namespace Holm.Game;

using Holm.Battle;

// What a player can do. Nothing happens without a battle that goes on, a player in it, and live input.
public sealed partial class BattleCoreSys
{
    public void RelivePlayer(ReliveType reliveType) => Send(new FrameCmdRelive { ReliveType = (byte)reliveType });

    public void SelectRandomSkill(uint gid, int skillIdx)
    {
        Send(new FrameCmdSelectRandomSkill { EventGID = gid, index = skillIdx });
        BattleSys.Instance.ReceiveAndResendCtrl.OnSendSelectSkillCmd(gid, skillIdx);
    }

    public void LearnAllRandomSkill(uint gid) => Send(new FrameCmdLearnAllRandomSkill { EventGID = gid });

    public void ReRandSkill(ReRandSkillType reRandType, uint gid) =>
        Send(new FrameCmdReRandomSkill { EventGID = gid, ReRandomType = (byte)reRandType });

    public void GenNextBagItems() => Send(new FrameCmdGenNextBagItems());

    /// <summary>-1 takes the piece out of the bag.</summary>
    public void MoveBagItem(uint uid, int targetGridIdx) => Send(new FrameCmdMoveBagItem { ItemUID = uid, TargetGridIdx = targetGridIdx });

    public void EndBagStage() => Send(new FrameCmdEndBagStage());

    public void OutBagMerge(uint itemUid, uint targetItemUid) =>
        Send(new FrameCmdOutBagMerge { ItemUID = itemUid, TargetItemUID = targetItemUid });

    public void MoveBagGrid(int x, int y) => Send(new FrameCmdMoveBagGrid { MoveX = x, MoveY = y });

    public void WathcADUnlockItem(uint gid) => Send(new FrameCmdBagItemAdEnd { ItemUID = gid });

    public void WatchADGetCurrency() => Send(new FrameCmdADGetCurrency());

    public void WatchADRandomBag() => Send(new FrameCmdADRandomBag());

    public void TeamPlayerStage(byte ready) => Send(new FrameCmdReadyStage { Ready = ready });

    public void PetBagOperate(bool isPutin, byte slotId, uint uid, uint weaponId, uint mergeLv) =>
        Send(
            new FrameCmdPetBagOperate
            {
                IsPutIn = (byte)(isPutin ? 1 : 0),
                SlotID = slotId,
                Uid = uid,
                WeaponID = weaponId,
                MergeLv = mergeLv,
            }
        );

    public void ReturnBatlle() => Send(new FrameCmdReturnBattle());

    public void ResetBagWeapon() => Send(new FrameCmdResetBagWeapon());

    public void SelectBoxSkill(uint gid, int learnCount)
    {
        Send(new FrameCmdSelectBoxSkill { BoxGID = gid, LearnCount = learnCount });
        BattleSys.Instance.ReceiveAndResendCtrl.OnSendBoxSkillCmd(gid);
    }

    public void SuperWeaponMerge(uint superWeaponID) => Send(new FrameCmdSuperWeaponMerge { SuperWeaponID = superWeaponID });

    public void BattleWish(int optionID) => Send(new FrameCmdWish { OptionID = optionID });

    public void PetBagMergeInBag(byte slotId, int targetGridIdx) =>
        Send(new FrameCmdPetBagMergeInBag { SlotID = slotId, MergeInBagGridIdx = targetGridIdx });

    public void PetBagMergeOutBag(byte slotId, uint targetUid) =>
        Send(new FrameCmdPetBagMergeOutBag { SlotID = slotId, MergeOutBagUid = targetUid });

    public void PetBagExchange(byte slotId, byte targetSlotId) =>
        Send(new FrameCmdPetBagExchange { SlotID = slotId, TargetSlotId = targetSlotId });

    public void SellBagItem(uint gid) => Send(new FrameCmdSellBagItem { ItemUID = gid });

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
            Send(new FrameCmdSkill { SkillID = skillID });
    }

    /// <summary>Whether the bag is open, and the battle's record still takes moves in it. Else the player hears why nothing moves any more.</summary>
    public bool CheckCanPack()
    {
        if (CurrentBattle is not { } battle || GetCurBattlePlayer() is not { } player)
            return true;
        if (!battle.Context.logic.IsBagOpen || !CheckLink())
            return false;
        var commands = battle.Context.input.FindCmdMgr(battle.Context.playerMgr.GetPlayerID(player.PlayerID));
        if (commands == null || commands.HasRoomFor(FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM))
            return true;
        UIManager.ShowTipMsg(Texts.Battle.BagIsClosed);
        return false;
    }

    /// <summary>Between two tries to reach a lost battle for two nothing that he does is heard. The player is told so.</summary>
    public bool CheckLink()
    {
        if (m_currClient is not { IsOfflined: true })
            return true;
        UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_RELAY_OFFLINE_AUTOCONNECT));
        return false;
    }

    public void SendBattleGm(string gm)
    {
        if (CurrentBattle != null)
            m_runtimeInput?.SendGmCmd(gm, BattleSys.Instance.RoleID);
    }

    /// <summary>For the player of this game. A command of the bag only while he can pack; else he hears why not.</summary>
    public void Send<T>(T command)
        where T : class, ICommand, new()
    {
        if (!command.IsOfBag || CheckCanPack())
            Send((input, player) => input.Send(player, command));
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
