namespace Holm.Game;

/// <summary>Challenge modes: tower, star challenge and fights against other players' defences.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IChallenge
{
    /// <summary>The trials have changed.</summary>
    void OnDataUpdate();
    void OnClimbTowerDataUpdate();
    void OnStarChallengeDataUpdate();
    void OnStarChallengePlanFightChange(int gridType, int weaponId, bool isFight);

    /// <summary>The mirror duel offers other rivals.</summary>
    void OnVirFightMatchDataUpdate();

    [Unraised]
    void UpdateVirFightLastTopThreeData();

    /// <summary>Somebody's guards in the mirror duel have come; they are shown if the player asked for that.</summary>
    void UpdateLineUpData(VirFightPlayerInfoData data, bool showInfoUi);

    /// <summary>The player's own place, attempts or income in the mirror duel have changed.</summary>
    void UpdateVirFightData();

    /// <summary>A guard was chosen for the player's own defence.</summary>
    void OnSelectDefUnit(int unitId, int unitType);
    void OnUnSelectDefUnit(int slot, int unitId);

    /// <summary>The income of a place in the mirror duel was claimed.</summary>
    void OnRcvHangAward();

    /// <summary>The gift for the best place so far was claimed.</summary>
    void GetMaxRankAwardRes();

    /// <summary>An attempt was bought for a duel that now can begin.</summary>
    void OnBuyChangeCntCanEnterBattle(ulong roleId, int rank);
    void OnUnLockSlot(int slotId);
    void OnUnLockUnit(int unitType);
    void UpdateVirtualWeaponPlanCost();
    void OnGetDailyReward();
    void OnShowTopVirFightPlayerInfo(int cnt, CSVirtualFightMatchEntry[] resData);
}
