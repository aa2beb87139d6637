using static Holm.Battle.FrameCmdType;

namespace Holm.Battle;

/// <summary>The input of a local battle. Each sender makes a command that runs at the start of the next frame.</summary>
public class BattleRuntimeInput : BattleInput
{
    private readonly BattleFrameCmd m_gmCmd = FProtoUtil.BuildFrameCmdData(FRAME_CMD_GM);

    // Commands are queued as they come.
    protected override void CollectInput(uint frameId) { }

    public virtual void AddInputCmd(BattleFrameCmd cmdData, ulong roleID) => AddCmdData(cmdData, Context.playerMgr.GetPlayerID(roleID));

    public virtual void LateUpdate() { }

    public void SendGmCmd(string gmCmd, ulong playerID)
    {
        m_gmCmd.Data.Gm!.GmString = gmCmd;
        AddInputCmd(m_gmCmd, playerID);
    }

    public void SendRelivePlayerCmd(BattlePlayer player, byte cmdReliveType) =>
        Send(player, FRAME_CMD_RELIVE, new BattleFrameData { Relive = new() { ReliveType = cmdReliveType } });

    public void SendSelectRandomSkillCmd(BattlePlayer player, uint gid, int index) =>
        Send(
            player,
            FRAME_CMD_SELECT_RANDOM_SKILL,
            new BattleFrameData
            {
                SelectRandomSkill = new() { EventGID = gid, index = index },
            }
        );

    public void SendSelectAllRandomSkillCmd(BattlePlayer player, uint gid) =>
        Send(player, FRAME_CMD_LEARN_ALL_RANDOM_SKILL, new BattleFrameData { LearnAllRandomSkill = new() { EventGID = gid } });

    public void SendReRandSkillCmd(BattlePlayer player, ReRandSkillType cmdReRandType, uint gid) =>
        Send(
            player,
            FRAME_CMD_RERAND_SKILL,
            new BattleFrameData
            {
                ReRandSkill = new() { EventGID = gid, ReRandomType = (byte)cmdReRandType },
            }
        );

    public void SendSkillCmd(BattlePlayer player, uint skillId) =>
        Send(player, FRAME_CMD_SKILL, new BattleFrameData { UseXianFaSkill = new() { SkillID = skillId } });

    public void SendGenNextBagItemsCmd(BattlePlayer player) =>
        Send(player, FRAME_CMD_GEN_NEXT_BAG_ITEMS, new BattleFrameData { GenNextBagItems = new() });

    public void SendMoveBagItemCmd(BattlePlayer player, uint uid, int targetGridIdx) =>
        Send(
            player,
            FRAME_CMD_MOVE_BAG_ITEM,
            new BattleFrameData
            {
                MoveBagItem = new() { ItemUID = uid, TargetGridIdx = targetGridIdx },
            }
        );

    public void SendEndBagStageCmd(BattlePlayer player) =>
        Send(player, FRAME_CMD_END_BAG_STAGE, new BattleFrameData { EndBagStage = new() });

    public void SendOutBagMergeCmd(BattlePlayer player, uint itemUid, uint targetItemUid) =>
        Send(
            player,
            FRAME_CMD_OUT_BAG_MERGE,
            new BattleFrameData
            {
                OutBagMerge = new() { ItemUID = itemUid, TargetItemUID = targetItemUid },
            }
        );

    public void SendMoveBagGridCmd(BattlePlayer player, int x, int y) =>
        Send(
            player,
            FRAME_CMD_MOVE_BAG_GRID,
            new BattleFrameData
            {
                MoveBagGrid = new() { MoveX = x, MoveY = y },
            }
        );

    public void SendBagItemADCmd(BattlePlayer player, uint itemUid) =>
        Send(player, FRAME_CMD_BAG_ITEM_AD_END, new BattleFrameData { BagItemAdEnd = new() { ItemUID = itemUid } });

    public void SendADGetCurrencyCmd(BattlePlayer player) =>
        Send(player, FRAME_CMD_AD_GET_CURRENCY, new BattleFrameData { ADGetCurrency = new() });

    public void SendADRandomBagCmd(BattlePlayer player) =>
        Send(player, FRAME_CMD_AD_RANDOM_BAG, new BattleFrameData { ADRandomBag = new() });

    public void SendTeamPlayerStageCmd(BattlePlayer player, byte ready) =>
        Send(player, FRAME_CMD_READY_STAGE, new BattleFrameData { ReadyStage = new() { Ready = ready } });

    public void SendPetBagOperateCmd(BattlePlayer player, bool isPutIn, uint uid, byte slotId, uint weaponId, uint mergeLv) =>
        Send(
            player,
            FRAME_CMD_PET_BAG_OPERATE,
            new BattleFrameData
            {
                PetBagOperate = new()
                {
                    IsPutIn = (byte)(isPutIn ? 1 : 0),
                    SlotID = slotId,
                    Uid = uid,
                    WeaponID = weaponId,
                    MergeLv = mergeLv,
                },
            }
        );

    public void SendReturnBattleCmd(BattlePlayer player, bool Return) =>
        Send(player, FRAME_CMD_RETURN_BATTLE, new BattleFrameData { ReturnBattle = new() });

    public void SendResetBagWeaponCmd(BattlePlayer player) =>
        Send(player, FRAME_CMD_RESET_BAGWEAPON, new BattleFrameData { ResetBagWeapon = new() });

    public void SendSelectBoxSkillCmd(BattlePlayer player, uint gid, int learnCount) =>
        Send(
            player,
            FRAME_CMD_SELECT_BOX_SKILL,
            new BattleFrameData
            {
                SelectBoxSkill = new() { BoxGID = gid, LearnCount = learnCount },
            }
        );

    public void SendSuperWeaponMergeCmd(BattlePlayer player, uint superWeaponID) =>
        Send(player, FRAME_CMD_SUPER_WEAPON_MERGE, new BattleFrameData { SuperWeaponMerge = new() { SuperWeaponID = superWeaponID } });

    public void SendWishCmd(BattlePlayer player, int optionID) =>
        Send(player, FRAME_CMD_WISH, new BattleFrameData { SelectWishOption = new() { OptionID = optionID } });

    public void SendPetBagMergeInBagCmd(BattlePlayer player, byte slotId, int targetGridIdx) =>
        Send(
            player,
            FRAME_CMD_PET_BAG_MERGE_IN_BAG,
            new BattleFrameData
            {
                PetBagMergeInBag = new() { SlotID = slotId, MergeInBagGridIdx = targetGridIdx },
            }
        );

    public void SendPetBagMergeOutBagCmd(BattlePlayer player, byte slotId, uint targetUid) =>
        Send(
            player,
            FRAME_CMD_PET_BAG_MERGE_OUT_BAG,
            new BattleFrameData
            {
                PetBagMergeOutBag = new() { SlotID = slotId, MergeOutBagUid = targetUid },
            }
        );

    public void SendPetBagExchangeCmd(BattlePlayer player, byte slotId, byte targetSlotId) =>
        Send(
            player,
            FRAME_CMD_PET_BAG_EXCHANGE,
            new BattleFrameData
            {
                PetBagExchange = new() { SlotID = slotId, TargetSlotId = targetSlotId },
            }
        );

    public void SendSellBagItemCmd(BattlePlayer player, uint itemUid) =>
        Send(player, FRAME_CMD_SELL_BAG_ITEM, new BattleFrameData { SellBagItem = new() { ItemUID = itemUid } });

    private void Send(BattlePlayer player, FrameCmdType type, BattleFrameData data) =>
        AddInputCmd(new BattleFrameCmd { Type = (byte)type, Data = data }, player.PlayerID);
}
