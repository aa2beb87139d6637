using Holm.Battle;

namespace Holm.Game;

/// <summary>What happens in the running battle, told to its screens.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IBattleLogicEvent
{
    void OnGameplayStart();
    void OnBagItemChg();
    void OnBagGridUnlockChg();

    [Unheard]
    void OnBattleStartExpChange();
    void OnExpChange();
    void OnHpChange();
    void OnGoldChange();
    void OnItemAddGold(PlayerItemAddGoldParam param);
    void OnItemAddGoldV2(int addGoldNum, Vector3 pos);
    void OnBagItemUnlockByADSucc(uint itemUid);
    void OnBagItemMergeSucc(uint itemUid);
    void OnPetBagItemMergeSucc(byte slotId);

    [Unheard]
    void OnBagItemPutSucc(uint itemUid);

    [Unheard]
    void OnBulletLvUp();
    void OnPetBagOperate();
    void OnPetBagWeaponChange(uint petId);
    void OnPetBagWeaponReplace(uint slotId, uint uid);
    void OnRefreshRequiredGoldChg();
    void OnShowReinforceWarning();

    [Unheard]
    void OnRivalHpChange();

    [Unheard]
    void OnMpChange();
    void OnSpChange();
    void OnManaChange();
    void OnBattleTimeScaleChg();

    [Unraised]
    void OnStepCntChange();
    void OnLevelStageChg(bool isFirstChg);

    [Unraised]
    void OnWaitMatchStageChg();

    [Unheard]
    void OnBattleProcessChg();

    [Unheard]
    void OnShowGPSkillDescTips();

    [Unheard]
    void OnLearnNewGPSkill();

    [Unheard]
    void OnShowGMTotalAttrValTips();
    void ShowBattleStartLevelEffect(int EffectID);

    [Unheard]
    void OnHpRecoveryEffectActive();
    void OnBossCome();
    void OnEliteMonsterCome();
    void AfterBattleStart();

    [Unraised]
    void OnDiscardHero();

    [Unraised]
    void OnResetHeroPos();

    [Unraised]
    void DisplayActorDieResEff();

    [Unraised]
    void OnHeroDmgChange();

    [Unraised]
    void OnRefreshGridDataChg();

    [Unheard]
    void OnRefreshUsePropUI();

    [Unheard]
    void OnRefreshStarMission();

    [Unraised]
    void OnStepChangeExp();
    void OnAutoCombatRunStateChg();

    [Unheard]
    void OnRefreshLevelProgress();

    [Unheard]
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

    [Unheard]
    void OnWorldBossBattleBagDataInit();
    void OnBattleTaskFinish(uint taskId);
    void WellHaveBeActDamage(DamageInfo info);
    void OnRelaySpeedUpChange(uint speedUp);
}
