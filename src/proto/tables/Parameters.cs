/*
 * Declares two keyed settings tables and the two enumerations that number their rows. A
 * FuncParamConfig row is a bare number whose meaning comes from the FuncIdDef member with the same
 * value, while a BattleParamConfig row describes one option numbered by BattleParamFuncIdDef. The
 * rows store the id as a plain int, so the compiler does not check that a row and a member agree;
 * table data and enumeration have to change together. The two numberings are independent: 7 is
 * RoleNameMaxLen in the first and BattleParamADRelive in the second.
 */
using Holm.Core;

namespace ResDef;

/// <summary>One numeric parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class FuncParamConfig
{
    public int FuncID; // FuncIdDef
    /// <summary>
    /// Ids and counts share this float with fractional values, so code that needs an id has to
    /// convert it. A float holds every whole number exactly only up to 16777216; 16777217 would
    /// already be stored as 16777216.
    /// </summary>
    public float FuncVal; // Whole numbers too
}

/// <summary>One limited in-battle option.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class BattleParamConfig
{
    public int FuncID; // BattleParamFuncIdDef
    public byte IsAd; // 1: the option is paid for by watching an advert
    public int BattleAdCnt;
    /// <summary>
    /// Not part of the key, which is FuncID alone, so one option cannot have separate rows for
    /// different values of this field.
    /// </summary>
    public int ChapterType;
    public int TotalCnt; // How many times the option may be used in one battle
    public int IsBattleTeamOpen; // 1: the option is offered in co-op team battles
}

/// <summary>The numeric parameters of the game (FuncParamConfig).</summary>
public enum FuncIdDef
{
    FuncIdStart = 0, DayResetTime = 1, WeekResetWDay = 2, WeekResetTimeOffset = 3, PlayerInitBooty = 4, BaseBagSize = 5,
    StmaRecoveryInterval = 6, RoleNameMaxLen = 7, DefaultMaleModelID = 8, DefaultFemaleModelID = 9, DefaultClothFashionID = 10,
    InitCapEquip = 11, InitClothesEquip = 12, InitGlovesEquip = 13, InitBeltEquip = 14, InitTrousersEquip = 15, InitShoesEquip = 16,
    BuyStmaNum = 17, BuyStmaLadderPrice = 18, DailyBuyStmaNum = 19, FreeBuyStmaNum = 20, FreeBuyStmaLadderPrice = 21,
    DailyFreeBuyStmaNum = 22, DefaultGunFashionID = 23, ReliveMaxCdTime = 24, ReliveUIDelayShow = 25, ReliveLadderPrice = 26,
    /// <summary>
    /// A row carries a single number, so an amount and its currency take two rows that belong
    /// together: 27 with 28 here, and 38 with 39 below.
    /// </summary>
    ChangeNameMoney = 27, ChangeNameMoneyType = 28, ChangeNameDailyCnt = 29, BagFullSysMailNO = 30, OfflineFinChapterMailID = 31,
    FirstGuideChapterID = 32, MonthResetWDay = 33, MonthResetTimeOffset = 34, ChannelGiftRoleLimitCnt = 35, DefaultWeaponID = 36,
    ShowLockChapterCnt = 37, ChangeBodyTypeMoney = 38, ChangeBodyTypeMoneyType = 39, ChangeBodyTypeDailyCnt = 40, TourMaxTime = 41,
    TourIntervalTime = 42, BattleMergeBagItemRotateValue = 43, SelectSvrGroupSpan = 44, AddGoldEffectTypeL = 45, AddGoldEffectTypeM = 46,
    OpenBoxSystemLevel = 47, ReliveItemID = 48, ReliveItemCnt = 49, AddGoldEffTwoGears = 50, AddGoldEffThreeGears = 51,
    AddDiamondEffTwoGears = 52, AddCurrencyEffThreeFly = 53, DefaultBagFashionID = 54, FuncOpenTipsTime = 55,
    /// <summary>
    /// Numbers 56 to 58 have no member; the values are written out, so the gap does not shift those
    /// after it.
    /// </summary>
    InviteTipsBtnInactiveTime = 59, TeamInviteRespondTime = 60, RefeshTeamInviteListCD = 61, AutoRefeshTeamInviteListCD = 62,
    SendTeamCardDuration = 63, TeamWorkResultDelayTime = 64, MergeBagUImoveTime = 65, QuickTourDailyLimitCnt = 66,
    EquipReforgeQiHunBackRate = 67, FUNC_PARAM_TEMP_EMPTY = 68, TeamBattleGameSpeed = 69, TeamBattleAutoSelectSkill = 70,
    TeamMutualRewardFightingRatio = 71, TeamMutualRewardMax = 72, TeamRefreshPlayerNum = 73, TeamCanGetRewardMaxCnt = 74,
    TeamRefreshPlayerCnt = 75, CouponItemID = 76, WallHpStageTwo = 77, WallHpStageThree = 78, TourHalfPre = 79, TourMaxPre = 80,
    PVEEmojiDisplayInterval = 81, BattleEmjioCD = 82, PetIconBreatheTime = 83, PetTipsBreatheTime = 84, PetIconScale = 85,
    PetTipsShowValue = 86, BattleMainRefreshBtnInvite = 87, TotalKJOneClick = 88, SupplyStationMaxSave = 89, MissBuyPowerMaxSave = 90,
    ForceGuideMergeItemID = 91, BuySavedStmaDiamond = 92, PetBroadQuality = 93, BattleSpeedMinChapterId = 94, BattlePetWillLvUPTime = 95,
    FuncOpenFlyTime = 96, FuncOpenFlyScale = 97, FuncForceGuideGroupID = 98, ManHuaSkillUunlockLvPos1 = 99, ManHuaSkillUunlockLvPos2 = 100,
    StarChallengeAvgFightRank = 101, StarChanllengeGridSizeChangeValue = 102, NormalSizeGridXCnt = 103, NormalSizeGridYCnt = 104,
    BattleGridScaleValue = 105, UpPoolBeginTime = 106, TargetGiftCloseTime = 107, TourLevel1 = 108, TourLevel2 = 109, TourLevel3 = 110,
    /// <summary>
    /// The numbering jumps from 110 to 500 here.
    /// </summary>
    BattleVersion = 500, BattleRetryNetPkgTimeout = 501, GameClientHeatBeatDurTime = 502, GameClientHeatBeatRetryCount = 503,
    GameClientAutoReconnectCount = 504, GameClientMsgTimeout = 505, BattleMaxTime = 506, BattleFinRetryCount = 507,
    BattleClientHeatBeatDurTime = 508, PlayerAIID = 509, BattleDropBoxOpenDelay = 510, BattleOpenBoxDurTime = 511,
    BattleADGetCurrencyNum = 512, ShieldMaxPercentage = 513, KillDamageAtkMaxMulti = 514, SecondKillInterval = 515,
    TeamBagMergeReadyTime = 516, TeamUpWaitTime = 517, TeamRobotAssistScale = 518, TeamPetScale = 519, TowerResetCnt = 520,
    WalletItemID = 521, DefaultWallFashionID = 522, BattleRandomBagWeaponCnt = 523, BattleDoubleSpeed = 524, BattleTripleSpeed = 525,
    BagWeaponPlaySkillInter = 526, BattleDropBuildBoxOpenDelay = 527, BattleOpenBuildBoxDurTime = 528, BuildBoxDelayHide = 529,
    CanJumpBattleTableLevel = 530, BattleDropGoldFlyTime = 534, BattleDropGoldOutlineValue = 535, BattleWishPoolEffectFlyTime = 536,
    SuperWeaponEffectFlyTime = 537, SuperWeaponDisplayTime = 538, MonsterMinMoveSpeed = 539, StarChallengeForceGraphID = 540,
    /// <summary>
    /// FuncIdMax is one above the last parameter, 541, and is a bound, not a parameter. Because of
    /// the gaps, lying between FuncIdStart and FuncIdMax does not prove that an id is defined: 300
    /// lies between them and has no member.
    /// </summary>
    StarChallengeForceFuncID = 541, FuncIdMax = 542,
}

/// <summary>What a player may use a limited number of times in a battle (BattleParamConfig).</summary>
public enum BattleParamFuncIdDef
{
    /// <summary>
    /// These run from 1 to 8 without gaps, between the bounds 0 and 9, so adding an option at the
    /// end means raising BattleParamIdMax too.
    /// </summary>
    BattleParamIdStart = 0, NormalRandomSkillCnt = 1, ADRandomSkillCnt = 2, ADGetAllSkillCnt = 3, ADUnlockBagItem = 4,
    ADGetBattleCurrency = 5, ADRandomBagItem = 6, BattleParamADRelive = 7, BattleParamRelive = 8, BattleParamIdMax = 9,
}
