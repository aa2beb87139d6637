using Holm.Battle;

namespace Holm.Game;

/// <summary>What happens in the running battle, told to its screens.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IBattleLogicEvent
{
    /// <summary>All actors that a stage begins with are there; nothing has moved yet.</summary>
    void OnGameplayStart();

    /// <summary>Pieces have come, gone or moved, in the bag or beside it.</summary>
    void OnBagItemChg();
    void OnBagGridUnlockChg();

    [Unheard]
    void OnBattleStartExpChange();
    void OnExpChange();
    void OnHpChange();
    void OnGoldChange();

    /// <summary>A piece in the bag has earned gold.</summary>
    void OnItemAddGold(PlayerItemAddGoldParam param);

    /// <summary>Gold that a monster has left was collected at this place of the screen.</summary>
    void OnItemAddGoldV2(int addGoldNum, Vector3 pos);

    /// <summary>A video has paid for a piece beside the bag.</summary>
    void OnBagItemUnlockByADSucc(uint itemUid);
    void OnBagItemMergeSucc(uint itemUid);
    void OnPetBagItemMergeSucc(byte slotId);

    [Unheard]
    void OnBagItemPutSucc(uint itemUid);

    [Unheard]
    void OnBulletLvUp();

    /// <summary>The bag of a pet has changed.</summary>
    void OnPetBagOperate();

    /// <summary>The weapon of a pet has another level.</summary>
    void OnPetBagWeaponChange(uint petId);

    /// <summary>A pet was given another weapon, or has handed back its own.</summary>
    void OnPetBagWeaponReplace(uint slotId, uint uid);

    /// <summary>The next offer of pieces has another price.</summary>
    void OnRefreshRequiredGoldChg();

    /// <summary>A monster calls others.</summary>
    void OnShowReinforceWarning();

    [Unheard]
    void OnRivalHpChange();

    [Unheard]
    void OnMpChange();

    /// <summary>The shield has changed.</summary>
    void OnSpChange();

    /// <summary>Mana, which pays for skills that the player casts himself, has changed.</summary>
    void OnManaChange();
    void OnBattleTimeScaleChg();

    [Unraised]
    void OnStepCntChange();

    /// <summary>The stage has been set up, its bag has opened, or its fight has begun.</summary>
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

    /// <summary>All that a chapter begins with is on the screen.</summary>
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

    /// <summary>The battle begins or ends to play by itself.</summary>
    void OnAutoCombatRunStateChg();

    [Unheard]
    void OnRefreshLevelProgress();

    [Unheard]
    void OnAddInBattleExp(bool Stage);

    /// <summary>The statistics of what each weapon has dealt have changed.</summary>
    void OnBagWeaponDamageChange();

    /// <summary>The statistics of what each player has dealt have changed.</summary>
    void OnPlayerDamageChange();

    /// <summary>One of two players is ready, or no longer.</summary>
    void OnRefreshTeamPlayerStage();

    /// <summary>While two players pack: how many seconds have gone.</summary>
    void OnRefreshTeamMergeTime(int time);

    /// <summary>The player has opened the bag over the running fight, or closed it.</summary>
    void OnOpenMergeBag(bool open);

    /// <summary>The bag was closed over the running fight, and other weapons fight now.</summary>
    void OnReturnBattle();

    /// <summary>Other weapons fight than before.</summary>
    void OnBagWeaponChange();

    /// <summary>Each second while the next stage of a team waits: how many are left.</summary>
    void OnRefreshTeamWaitTime(int time);

    /// <summary>Each second while the world boss lets the player pack: how many are left.</summary>
    void OnRefreshWorldBossMergeTime(int time);

    /// <summary>A run through the tower begins anew, with an empty bag.</summary>
    void OnPlayerResetBagWeapon();

    /// <summary>A cell of the bag has an effect on this piece, which lights up.</summary>
    void OnTriggerBagItemActEff(uint uid);
    void OnKilledMonster();

    /// <summary>Weapons have become a super weapon; these were they.</summary>
    void OnSuperWeaponMergeSucc(List<uint> uid);

    [Unheard]
    void OnWorldBossBattleBagDataInit();
    void OnBattleTaskFinish(uint taskId);

    /// <summary>The wall was hit.</summary>
    void WellHaveBeActDamage(DamageInfo info);

    /// <summary>Frames of a battle for two come so many times as fast.</summary>
    void OnRelaySpeedUpChange(uint speedUp);
}
