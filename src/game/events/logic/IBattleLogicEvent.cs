using Holm.Battle;

namespace Holm.Game;

/// <summary>What happens in the running battle, told to its screens.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IBattleLogicEvent
{
    void OnGameplayStart();
    void OnBagItemChg();
    void OnBagGridUnlockChg();
    void OnBattleStartExpChange();
    void OnExpChange();
    void OnHpChange();
    void OnGoldChange();
    void OnItemAddGold(PlayerItemAddGoldParam param);
    void OnItemAddGoldV2(int addGoldNum, Vector3 pos);
    void OnBagItemUnlockByADSucc(uint itemUid);
    void OnBagItemMergeSucc(uint itemUid);
    void OnPetBagItemMergeSucc(byte slotId);
    void OnBagItemPutSucc(uint itemUid);
    void OnBulletLvUp();
    void OnPetBagOperate();
    void OnPetBagWeaponChange(uint petId);
    void OnPetBagWeaponReplace(uint slotId, uint uid);
    void OnRefreshRequiredGoldChg();
    void OnShowReinforceWarning();
    void OnRivalHpChange();
    void OnMpChange();
    void OnSpChange();
    void OnManaChange();
    void OnBattleTimeScaleChg();
    delegate void OnStepCntChange();
    void OnLevelStageChg(bool isFirstChg);
    delegate void OnWaitMatchStageChg();
    void OnBattleProcessChg();
    void OnShowGPSkillDescTips();
    void OnLearnNewGPSkill();
    void OnShowGMTotalAttrValTips();
    void ShowBattleStartLevelEffect(int EffectID);
    void OnHpRecoveryEffectActive();
    void OnBossCome();
    void OnEliteMonsterCome();
    void AfterBattleStart();
    delegate void OnDiscardHero();
    delegate void OnResetHeroPos();
    delegate void DisplayActorDieResEff();
    delegate void OnHeroDmgChange();
    delegate void OnRefreshGridDataChg();
    void OnRefreshUsePropUI();
    void OnRefreshStarMission();
    delegate void OnStepChangeExp();
    void OnAutoCombatRunStateChg();
    void OnRefreshLevelProgress();
    void OnAddInBattleExp(bool Stage);
    void OnBagWeaponDamageChange();
    void OnPlayerDamageChange();
    void OnRefreshTeamPlayerStage();
    void OnRefreshTeamMergeTime(int time);
    void OnOpenMergeBag(bool open);
    void OnReturnBattle();
    void OnBagWeaponChange();
    void OnRefreshTeamWaitTime(int time);
    void OnRefreshWorldBossMergeTime(int time);
    void OnPlayerResetBagWeapon();
    void OnTriggerBagItemActEff(uint uid);
    void OnKilledMonster();
    void OnSuperWeaponMergeSucc(List<uint> uid);
    void OnWorldBossBattleBagDataInit();
    void OnBattleTaskFinish(uint taskId);
    void WellHaveBeActDamage(DamageInfo info);
    void OnRelaySpeedUpChange(uint speedUp);
}
