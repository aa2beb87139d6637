using Holm.Battle;

namespace Holm.Game;

/// <summary>Opens and refreshes the windows of a battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBattleUI
{
    void ShowBattleMainUI();
    delegate void ShowBattleMainReplayUI();
    void CloseAllBattleUI(bool leaveBattle);
    void ShowBattlePauseUI();
    void ShowBattleResultUI(CSNotifyFinChapter result);
    void ShowReliveUI();
    void CloseReliveUI();
    delegate void ShowEnemyAttackUI();
    delegate void ShowMonsterIntroduceUI(uint MonsterID);
    void ShowRandomSkillUI(RandomBuildNormalData param);
    void ShowBattleRandomZhuFuUI(RandomBuildNormalData param);
    void OnRandomSkillUIShow();

    [Unheard]
    void ShowStartRandomSkillUI(BattleRollSkillEventParam param);
    delegate void LevelUpdateCountDown();
    void OnRandomSkillUIClose();
    void OnRandomSkillUIReRand();
    delegate void ShowWinLevelUI();
    delegate void ShowCutLevelUI();
    delegate void BattleMainUIShowHeroAttr(string attr);
    void OnPlayerChallengeDataUpdate();
    delegate void ShowBattleChapterRandomSkillUI(RandomSkillData param);
    delegate void ShowBattleHeroDmgAndAttrInfoUI();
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
    delegate void OnAddBagGrid();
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
    delegate void CloseSuperWeaponMergeUI();
    void CloseBattleResultUI(int jumpId);
    void ShowWorldBossHpUI(ActorEntity actorEntity);
    void ShowStarChallengeUI();
    void ShowDropBagItem(WeaponComposeData data, Vector3 startPos, Vector3 endPos);
}
