namespace Holm.Game;

public sealed class VirtualFightNetMgr : DataCenterModule<VirtualFightNetMgr>
{
    private static VirtualFightDataMgr Duels => VirtualFightDataMgr.Instance;
    private static IChallenge Events => GameEvent.Get<IChallenge>();

    public override void Init()
    {
        Net.On<CSVirtualFightNotifyBattleRecordData>(static push => Duels.UpdateBattleRecordData(push));
        Net.On<CSVirtualFightNotifyMatchData>(static push => Duels.UpdateVirFightMatchData(push));
        Net.On<CSNotifyVirtualFightData>(static push => Duels.UpdateVirFightData(push));
        Net.On<CSVirtualFightNotifyCfg>(static push => Duels.UpdateMaxRankAwardCfg(push));
    }

    public static void GetMaxRankAwardReq() =>
        Net.Ask<CSVirtualFightRecvRankAwardRes>(
            new CSVirtualFightRecvRankAwardReq(),
            static reply =>
            {
                Duels.RecvMaxRankAward = reply.RecvHighestRankAward;
                Events.GetMaxRankAwardRes();
                BootyHelper.ShowRewards(reply.BootyList);
            }
        );

    public void SetWeaponPlanReq(VirtualFightPlanData data)
    {
        var plan = new CSVirtualFightPlanData { Plan = data.Plan };
        foreach (var weapon in data.WeaponList)
            plan.WeaponList[plan.WeaponCnt++] = new CSVirtualFightWeaponEntery
            {
                ItemID = weapon.ItemID,
                MergeLevel = weapon.MergeLevel,
                Pos = weapon.Pos,
            };
        Net.Ask<CSVirtualFightSetWeaponPlanRes>(new CSVirtualFightSetWeaponPlanReq { Plan = plan });
    }

    public void ChooseWeaponPlanReq(byte plan) =>
        Net.Ask<CSVirtualFightChooseWeaponPlanRes>(
            new CSVirtualFightChooseWeaponPlanReq { Plan = plan },
            static reply => Duels.CurrWeaponPlan = reply.Plan
        );

    public void VirtualFightSetSlotReq(IEnumerable<VirFightSlotData> slots)
    {
        var request = new CSVirtualFightSetSlotReq();
        foreach (var slot in slots)
            request.SlotList[request.SlotCnt++] = new CSVirtualFightSlotEntry { SlotID = slot.SlotId, UnitID = slot.UnitId };
        Net.Ask<CSVirtualFightSetSlotRes>(request);
    }

    public void QueryRefreshMatchDataReq() => Net.Ask<CSVirtualFightRefreshMatchRes>(new CSVirtualFightRefreshMatchReq());

    public void QueryDefenseListReq(ulong roleID, VirFightPlayerInfoData data, bool showInfoUi) =>
        Net.Ask<CSVirtualFightGetFightPlanRes>(
            new CSVirtualFightGetFightPlanReq { RoleID = roleID },
            reply =>
            {
                Duels.UpdateQueryUnitData(reply);
                Events.UpdateLineUpData(data, showInfoUi);
            }
        );

    public void VirtualFightStartBattleReq(ulong roleId, int rank, byte jumpBattle) =>
        BattleNetMgr.Instance.Start<CSVirtualFightStartBattleRes>(
            new CSVirtualFightStartBattleReq
            {
                RoleID = roleId,
                Rank = rank,
                JumpBattle = jumpBattle,
            }
        );

    public void VirtualFightRcvHangAwardReq() =>
        Net.Ask<CSVirtualFightRecvHangAwardRes>(
            new CSVirtualFightRecvHangAwardReq(),
            static reply =>
            {
                GameEvent.Get<ICommUI>().ShowGetRewardUI(reply.BootyList, true, false);
                Duels.LastDrawHangBootyTime = reply.LastDrawHangBootyTime;
                Events.OnRcvHangAward();
            }
        );

    public void VirtualFightRecvDailyAwardReq() =>
        Net.Ask<CSVirtualFightRecvDailyAwardRes>(
            new CSVirtualFightRecvDailyAwardReq(),
            static reply =>
            {
                BootyHelper.ShowRewards(reply.BootyList);
                Duels.DailyRewardGet = reply.RecvDailyAward;
                Events.OnGetDailyReward();
            }
        );

    public void VirtualFightUnlockSlotReq(int slotId) =>
        Net.Ask<CSVirtualFightUnlockSlotRes>(
            new CSVirtualFightUnlockSlotReq { SlotID = slotId },
            static reply =>
            {
                Duels.UnLockSlotUpdateData((uint)reply.SlotID);
                Events.OnUnLockSlot(reply.SlotID);
                AudioSys.PlayGrown();
                UIManager.ShowTipMsg(Texts.Duel.SlotUnlocked);
            }
        );

    /// <summary>The server knows which one is next.</summary>
    public void VirtualFightUnlockUnitReq(int unitType) =>
        Net.Ask<CSVirtualFightUnlockUnitRes>(
            new CSVirtualFightUnlockUnitReq { UnitType = unitType },
            static reply =>
            {
                Duels.UpdateUnLockUnitTypeToMaxId(reply.UnitType, (uint)reply.UnitID);
                Events.OnUnLockUnit(reply.UnitType);
                AudioSys.PlayGrown();
                UIManager.ShowTipMsg(Texts.Duel.UnitUnlocked);
            }
        );

    public void VirtualFightGetShowTopReq() =>
        Net.Ask<CSVirtualFightGetShowTopRes>(
            new CSVirtualFightGetShowTopReq(),
            static reply =>
                Events.OnShowTopVirFightPlayerInfo(reply.ShowTopCnt, [.. ProtoUtil.CloneAll(reply.ShowTopList, reply.ShowTopCnt)])
        );
}
