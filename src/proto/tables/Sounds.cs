/*
 * Declares the table rows that say which sounds and common effects exist, and the enums whose
 * numbers those rows store; it holds data only, no logic. SoundBaseConfig is the centre of the
 * sound part: hit sounds and random groups both store a SoundID that leads to its rows. Sound rows
 * are grouped rather than keyed, so one id yields a list of variants whose order matters, because
 * some settings are read from the first row. Effects are separate: CommonEffectConfig has one row
 * per ID, and CommonEffectID names the ids that code uses.
 */
using Holm.Core;

namespace ResDef;

/// <summary>One variant of a sound.</summary>
[Record, TableGroup(nameof(SoundID))]
public sealed partial class SoundBaseConfig
{
    public int SoundID; // Rows of an id are variants of one sound
    /// <summary>
    /// The enum's numbers are stored in a byte, so a mode must stay within 0 to 255. With rows of
    /// modes 1, 0 and 2 under one id, mode 1 applies.
    /// </summary>
    public byte PlayerMode; // SoundPlayMode; the first row counts

    [MaxBytes(128)]
    public string SoundName;
    public float Volume;
    public float EndPauseTime;
    /// <summary>
    /// Moving rows can change the limit: with 3 on the first row and 5 on the second, 3 applies.
    /// </summary>
    public int MaxPlayNumOnce; // Most that play at once; the first row counts
}

/// <summary>One hit sound for a pair of materials.</summary>
[Record, TableGroup(nameof(SkillMatId))]
public sealed partial class SoundSkillHitMatConfig
{
    public int SkillMatId; // Material of the skill
    /// <summary>
    /// Not part of the group key, so the group of a SkillMatId has to be searched for the row with
    /// this target.
    /// </summary>
    public int TargetMatId; // Material of the target

    [References(typeof(SoundBaseConfig))]
    public int SoundID; // 0: silent
}

/// <summary>One member of a random sound group.</summary>
[Record, TableGroup(nameof(GroupID))]
public sealed partial class RandomSoundGroupConfig
{
    public int GroupID;

    /// <summary>
    /// Leads to a sound that may itself have several variants, so a member stands for a whole
    /// SoundBaseConfig group, not for one row.
    /// </summary>
    [References(typeof(SoundBaseConfig))]
    public int SoundID;
}

/// <summary>One common effect.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class CommonEffectConfig
{
    /// <summary>
    /// Unsigned, while CommonEffectID is an int enum, so a lookup by enum member needs a cast.
    /// </summary>
    public uint ID; // CommonEffectID

    [MaxBytes(1024)]
    public string EffectDes; // A note for designers

    [MaxBytes(256)]
    public string EffectPath;
    public float DurTime; // Seconds
    public float Scale;
    public float DelayDestroyTime;
    /// <summary>
    /// A byte holds 0 to 255, so a negative layer cannot be entered.
    /// </summary>
    public byte EffectSortlayer;
}

/// <summary>How the variants of a sound are played.</summary>
public enum SoundPlayMode
{
    /// <summary>
    /// Zero is also the default of a byte, so a PlayerMode that is never set means this mode.
    /// </summary>
    SOUND_PLAY_ONCE = 0,
    SOUND_PLAY_LOOP_SEQ = 1,
    SOUND_PLAY_LOOP_RANDOM = 2,
    SOUND_PLAY_RANDOM_ONCE_LOOP = 3,
}

/// <summary>Effects that code asks for (CommonEffectConfig). The table may hold more.</summary>
public enum CommonEffectID
{
    /// <summary>
    /// The default value of the enum, so an unset CommonEffectID reads as this.
    /// </summary>
    EffectNone = 0,
    EffectUILevelUp = 1,
    EffectRedPoint = 2,
    EffectHuoDong1 = 3,
    EffectHuoDong2 = 4,
    BossComingSoon = 5,
    BossComing = 6,
    EffectMergeBagItemSucc = 7,
    EffectBagItemAddGold_S = 8,
    EffectBagItemAddGold_M = 9,
    EffectBagItemAddGold_L = 10,
    EffectBagFlyGold = 11,
    EffectBagFlyGoldEnd = 12,
    EffectAddGold_S = 13,
    EffectAddGold_M = 14,
    EffectAddGold_L = 15,
    EffectFlyGold = 16,
    EffectFlyGoldEnd = 17,
    EffectAddDiamond_S = 18,
    EffectAddDiamond_M = 19,
    EffectAddDiamond_L = 20,
    EffectFlyDiamond = 21,
    EffectFuncOpen1 = 22,
    EffectFuncOpen2 = 23,
    EffectDengJiTiSheng = 24,
    EffectJieSuanWin = 25,
    EffectJieSuanLose = 26,
    EffectFuncOpen3 = 27,
    EffectReplyHp = 28,
    EffectReplySpBg = 29,
    EffectReplySp = 30,
    EliteMonsterComingSoon = 31,
    EliteMonsterComing = 32,
    UIgongxihuode1 = 33,
    Effect_PinZhiKuang_Zi = 34,
    Effect_PinZhiKuang_huang = 35,
    Effect_PinZhiKuang_hong = 36,
    Effect_PinZhiKuang_cai = 37,
    Effect_shouchong_01 = 38,
    Effect_shouchong_02 = 39,
    Effect_shouchong_black = 40,
    Effect_shouchong_title = 41,
    ReinforceWarning = 42,
    MainLevelPage_01 = 43,
    MainLevelPage_02 = 44,
    BagItemPowerUpArrowEff = 45,
    BagItemPowerActEff = 46,
    Effect_citywall_shengji_01 = 47,
    Effect_citywall_wall_01 = 48,
    Effect_citywall_qiehuan = 49,
    Effect_QX_ShengJi_01 = 50,
    Effect_QX_ShengJi_Lizi_01 = 51,
    Effect_QX_ShengJi_Icon_B = 52,
    Effect_QX_ShengJi_Icon_S = 53,
    Effect_QX_BG = 54,
    Effect_BagWeapon_Icon_Back = 55,
    Effect_BagWeapon_Icon_UP = 56,
    Effect_BagWeapon_Level = 57,
    Effect_BagWeapon_Shengji = 58,
    Effect_UI_Dianji1 = 59,
    Effect_Fashion_Cloth_Bg = 60,
    Effect_Fashion_Gun_Bg = 61,
    Effect_WeaponCenter_XuanZe = 62,
    Effect_WeaponCenter_Change = 63,
    Effect_WeaponCenter_Quality_Cai = 64,
    Effect_WeaponCenter_Quality_Hong = 65,
    Effect_WeaponCenter_Quality_Huang = 66,
    Effect_WeaponCenter_Quality_Lan = 67,
    Effect_WeaponCenter_Quality_Zi = 68,
    Effect_Battle_Pet_Will_LvUp = 69,
    Effect_Shop_Box_Normal = 70,
    Effect_Shop_Box_Hight = 71,
    Effect_Shop_Box_Star = 72,
    MonsterBootyFlyGold = 73,
    BattleBagWeaponMagicUP_Bing = 74,
    BattleBagWeaponMagicUP_Dian = 75,
    BattleBagWeaponMagicUP_Du = 76,
    BattleBagWeaponMagicUP_Dun = 77,
    BattleBagWeaponMagicUP_Huo = 78,
    BattleBagWeaponMagicUP_WuLi = 79,
    BattleWishPoolRecovery = 80,
    BattleWishPoolAddEnergy = 81,
    BattleWishPoolEnergyFly = 82,
    /// <summary>
    /// Numbering jumps from 82 to 85. Values are matched with table IDs, so closing the gap would
    /// point later names at other rows.
    /// </summary>
    BattleSuperWeaponMergeBtn = 85,
    BattleWeaponDestory = 86,
    BattleSuperWeaponFly = 87,
    BattleSuperWeaponMergeSucc = 88,
    SuperWeaponStarUp = 89,
    BattleSuperWeaponMerge = 90,
    YanfarukouUpper = 91,
    YanfarukouLower = 92,
    BattleSuperWeaponMergeSucc1 = 93,
    BattleSuperWeaponMergeSucc2 = 94,
    UIDengLu = 95,
    StarWishUpGrade = 96,
    BagItemPowerUpArrowEff_New = 97,
    WeaponDevelpRewardBg = 98,
    WeaponDevelpCardBGZi = 99,
    WeaponDevelpCardBGOrange = 100,
    WeaponDevelpCardBGRed = 101,
    WeaponDevelpCardBGColor = 102,
    WeaponDevelpCardFlashBlue = 103,
    WeaponDevelpCardFlashZi = 104,
    WeaponDevelpCardFlashOrange = 105,
    WeaponDevelpCardFlashRed = 106,
    WeaponDevelpCardFlashColor = 107,
    WeaponDevelpCardTurnZi = 108,
    WeaponDevelpCardTurnOrange = 109,
    WeaponDevelpCardTurnRed = 110,
    WeaponDevelpCardTurnColor = 111,
    WeaponActive_Low = 112,
    WeaponActive_Mid = 113,
    WeaponActive_Up = 114,
    FashionActiveBg = 115,
    FashionActiveFlash = 116,
    /// <summary>
    /// A new member needs an explicit number equal to its row's ID; 118 is the next one after this.
    /// </summary>
    EffectJieSuanEnd = 117,
}
