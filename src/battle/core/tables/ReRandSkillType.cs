namespace Holm.Battle;

/// <summary>The numbers of the battle's parameters. Times are in seconds.</summary>
public enum FuncIdDef
{
    DefaultGunFashionID = 23,
    MergeBagUImoveTime = 65,
    BattleVersion = 500,
    BattleMaxTime = 506,
    BattleClientHeatBeatDurTime = 508,
    PlayerAIID = 509,
    BattleDropBoxOpenDelay = 510,
    BattleOpenBoxDurTime = 511,
    BattleADGetCurrencyNum = 512,
    ShieldMaxPercentage = 513,
    KillDamageAtkMaxMulti = 514,
    SecondKillInterval = 515,
    TeamBagMergeReadyTime = 516,
    TeamUpWaitTime = 517,
    TeamRobotAssistScale = 518,
    TeamPetScale = 519,
    TowerResetCnt = 520,
    WalletItemID = 521,
    DefaultWallFashionID = 522,
    BattleRandomBagWeaponCnt = 523,
    BagWeaponPlaySkillInter = 526,
    BattleDropBuildBoxOpenDelay = 527,
    BattleOpenBuildBoxDurTime = 528,
    BattleDropGoldFlyTime = 534,
    BattleWishPoolEffectFlyTime = 536,
    MonsterMinMoveSpeed = 539,
    StarChallengeForceGraphID = 540,
    StarChallengeForceFuncID = 541,
}

/// <summary>What a player may do only so often in a battle.</summary>
public enum BattleParamFuncIdDef
{
    BattleParamIdStart,
    NormalRandomSkillCnt,
    ADRandomSkillCnt,
    ADGetAllSkillCnt,
    ADUnlockBagItem,
    ADGetBattleCurrency,
    ADRandomBagItem,
}

public enum ReRandSkillType
{
    RERAND_NONE_TYPE,
    NORMAL_TYPE,
    AD_TYPE,
}
