using Holm.Battle;

namespace Holm.Game;

/// <summary>Opens and refreshes the windows of a battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBattleUI
{
    void ShowBattleMainUI();

    [Unraised]
    void ShowBattleMainReplayUI();

    /// <summary>Before a chapter begins, and when one is left.</summary>
    void CloseAllBattleUI(bool leaveBattle);
    void ShowBattlePauseUI();
    void ShowBattleResultUI(CSNotifyFinChapter result);
    void ShowReliveUI();
    void CloseReliveUI();

    [Unraised]
    void ShowEnemyAttackUI();

    [Unraised]
    void ShowMonsterIntroduceUI(uint MonsterID);

    /// <summary>A new level in battle, with skills to choose from.</summary>
    void ShowRandomSkillUI(RandomBuildNormalData param);

    /// <summary>A blessing is to be chosen.</summary>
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

    /// <summary>Attempts or records of any challenge mode have changed.</summary>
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

    /// <summary>The bag has slid in or out.</summary>
    void OnOpenMergeBagOver();

    /// <summary>After the pieces on the screen have followed a change of the bag.</summary>
    void OnBagItemChange();
    void OnClickCloseWatchADUI(uint uid);

    [Unraised]
    void OnAddBagGrid();

    /// <summary>A box was opened in battle; a wheel draws what is in it.</summary>
    void ShowBattleTurnTable(RandomBuildNormalData data);
    void CloseBattleTurnTable();

    /// <summary>The first monsters of a wave come.</summary>
    void OnLevelStartSpawn();
    void ShowBattleTaskInfoUI();
    void OpenWishPoolUI();
    void RefreshWishPoolData();

    /// <summary>A piece was thrown into the wishing well.</summary>
    void WishPoolRecoveryBagWeapon(WishPoolRecoveryParam param);

    /// <summary>A treasure was sold.</summary>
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
