using Holm.Battle;

namespace Holm.Game;

/// <summary>Opens and refreshes the windows of a battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBattleUI
{
    void ShowBattleMainUI();

    [Unraised]
    void ShowBattleMainReplayUI();
    void CloseAllBattleUI(bool leaveBattle);
    void ShowBattlePauseUI();
    void ShowBattleResultUI(CSNotifyFinChapter result);
    void ShowReliveUI();
    void CloseReliveUI();

    [Unraised]
    void ShowEnemyAttackUI();

    [Unraised]
    void ShowMonsterIntroduceUI(uint MonsterID);
    void ShowRandomSkillUI(RandomBuildNormalData param);
    void ShowBattleRandomZhuFuUI(RandomBuildNormalData param);
    void OnRandomSkillUIShow();

    [Unheard]
    void ShowStartRandomSkillUI(BattleRollSkillEventParam param);

    [Unraised]
    void LevelUpdateCountDown();
    void OnRandomSkillUIClose();
    void OnRandomSkillUIReRand();

    [Unraised]
    void ShowWinLevelUI();

    [Unraised]
    void ShowCutLevelUI();

    [Unraised]
    void BattleMainUIShowHeroAttr(string attr);
    void OnPlayerChallengeDataUpdate();

    [Unraised]
    void ShowBattleChapterRandomSkillUI(RandomSkillData param);

    [Unraised]
    void ShowBattleHeroDmgAndAttrInfoUI();
    void ShowBattleFirstPassBoxInfoUI(Vector3 btnPos);
    void ShowBattleAutoCombatUI();
    void ShowBattleHpBarRootUI();
    void ShowBattleADTip(AdType type, BattleBagItemData itemData);
    void ShowDamageTipsUIRoot();
    void OnShowBattleEmojiUI(byte emojiType);
    void OnCloseBattleEmojiUI();
    void UpdateUnlockLevelEmojiData();
    void OnSelectEmojiInBattle(int selectGiftId);
    void OnUpdateBattleRoleEmojiShow(CSBattleZoneNotifyGif notifyGif);
    void OnShowBattleStatisticUI(Vector3 btnPos);
    void ShowTrialMainUI();
    void ShowClimbTowerUI();
    void ShowWorldBossUI();
    void ShowBattleTipsUI(int tipsType);
    void CloseBattleTipsUI();
    void OnOpenMergeBagOver();
    void OnBagItemChange();
    void OnClickCloseWatchADUI(uint uid);

    [Unraised]
    void OnAddBagGrid();
    void ShowBattleTurnTable(RandomBuildNormalData data);
    void CloseBattleTurnTable();
    void OnLevelStartSpawn();
    void ShowBattleTaskInfoUI();
    void OpenWishPoolUI();
    void RefreshWishPoolData();
    void WishPoolRecoveryBagWeapon(WishPoolRecoveryParam param);
    void RecoveryTreasure(RecoveryTreasureParam param);
    void OnSelectWishPoolResult(WishPoolRandomResult param);
    void ShowSuperWeaponMergeUI(uint superWeaponID);

    [Unraised]
    void CloseSuperWeaponMergeUI();
    void CloseBattleResultUI(int jumpId);
    void ShowWorldBossHpUI(ActorEntity actorEntity);
    void ShowStarChallengeUI();
    void ShowDropBagItem(WeaponComposeData data, Vector3 startPos, Vector3 endPos);
}
