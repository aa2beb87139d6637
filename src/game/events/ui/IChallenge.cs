namespace Holm.Game;

/// <summary>Challenge modes: tower, star challenge and fights against other players' defences.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IChallenge
{
    void OnDataUpdate();
    void OnClimbTowerDataUpdate();
    void OnStarChallengeDataUpdate();
    void OnStarChallengePlanFightChange(int gridType, int weaponId, bool isFight);
    void OnVirFightMatchDataUpdate();

    [Unraised]
    void UpdateVirFightLastTopThreeData();
    void UpdateLineUpData(VirFightPlayerInfoData data, bool showInfoUi);
    void UpdateVirFightData();
    void OnSelectDefUnit(int unitId, int unitType);
    void OnUnSelectDefUnit(int slot, int unitId);
    void OnRcvHangAward();
    void GetMaxRankAwardRes();
    void OnBuyChangeCntCanEnterBattle(ulong roleId, int rank);
    void OnUnLockSlot(int slotId);
    void OnUnLockUnit(int unitType);
    void UpdateVirtualWeaponPlanCost();
    void OnGetDailyReward();
    void OnShowTopVirFightPlayerInfo(int cnt, CSVirtualFightMatchEntry[] resData);
}
