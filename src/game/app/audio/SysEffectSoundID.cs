/*
 * Gives names to rows of the sound table, so that callers need not write bare numbers. The two
 * enums share one range of ids without overlap: music has 1 and 2, interface sounds start at 200.
 * A member cast to int is therefore enough to tell which sound is meant, whichever enum it came
 * from. The values are written out because they must match the table: a new member takes the id of
 * its row, and moving a member within the list changes nothing.
 */
namespace Holm.Game;

/// <summary>Pieces of music by their id in the sound table.</summary>
public enum SysBGMSoundID
{
    /// <summary>
    /// There is no member for 0 here, so a variable of this type that was never set holds a value
    /// without a name.
    /// </summary>
    SysSoundLogin = 1,
    SysSoundHome = 2,
}

/// <summary>Sounds of the interface by their id in the sound table.</summary>
public enum SysEffectSoundID
{
    /// <summary>
    /// NONE is 0 and thereby the default of the type: a field that nobody set means no sound. The
    /// ids of sounds begin at 200 and rise from there.
    /// </summary>
    NONE = 0, SysSoundClick_1 = 200, SysSoundClick_2 = 201, SysSoundClick_3 = 202, SysSoundCloseClick = 203, SysSoundTuoDong = 204,
    SysSoundFangZhi = 205, SysSoundHeCheng = 206, SysSoundGongXiHuoDe = 207, SysSoundFuBenShiBai = 208, SysSoundFuBenChengGong = 209,
    /// <summary>
    /// Gold has 210 to 212 and diamonds 213 to 215, both in the order S, M, L.
    /// </summary>
    SysSoundAddGold_S = 210, SysSoundAddGold_M = 211, SysSoundAddGold_L = 212, SysSoundAddDiamond_S = 213, SysSoundAddDiamond_M = 214,
    SysSoundAddDiamond_L = 215, SysSoundCommonTips = 216, SysSoundRoleUpgrade = 217, SysSoundFuBenBaoXiang = 218, SysSoundFuBenHuoBi = 219,
    SysSoundWallBeHitOne = 220, SysSoundWallBeHitTwo = 221, SysSoundWallBeHitThree = 222, SysSoundBoosComing = 223,
    SysSoundJuWaiHuoBi = 224, SysSoundChuanDai = 225, SysSoundXieXia = 226, SysSoundShouChong = 227, SysSoundYouXiangKaiQi = 228,
    SysSoundYouXiangGuanBi = 229, SysSoundZhuanPan_Enter = 230, SysSoundZhuanPan = 231, SysSoundShangCheng = 232, SysSoundWanFa = 233,
    SysSoundBattleEnter = 234, SysSoundFanYe = 235, SysSoundDaoJu = 236, SysSoundWeaponCenter_1 = 237, SysSoundWeaponCenter_2 = 238,
    SysSoundBattleXuanJiNeng = 239, SysSoundBattleZhuanPanZg = 240, SysSoundBattleZhuanPanYh = 241, SysSoundBattleZhuanPanHd = 242,
    SysSoundBattleZhuanPanXd = 243, SysSoundBattleZhuanPanSzg = 244, SysSoundBattleZhuanPanSyh = 245, SysSoundBattleZhuanPanWyh = 246,
    UIBuJiZhanOpen = 247, UIYanfaOpen = 248, UIEnter = 249, UIAwardAppear = 250, SysSoundUpPower = 251, SysSoundQiCheng = 252,
    SysSoundMiZang = 253, SysSoundMiZangClick = 254, SysSoundMiZangZouGe = 255, SysSoundMiZangDingGe = 256, SysSoundTuJianOpen = 257,
    SysSoundTuJianClose = 258, SysSoundWishExp = 259, SysSoundWishOpen = 260, SysSoundWishMoney = 261, SysSoundReplaceHero = 262,
    SysSoundBlendGold = 263, SysSoundBlendOpenBox = 264, SysSoundCutToFlag = 265, SysSoundCutToMove = 266, SysSoundCutToRemove = 267,
    SysSoundCutToBlack = 268, SysSoundCutToAdd = 269, SysSoundCutToUp = 270, SysSoundBattleVictory = 271, SysSoundBattleLose = 272,
    SysSoundBattleBlast = 273, SysSoundBattleAddHp = 274, SysSoundBattleHurt = 275, SysSoundBattleStart = 276, SysSoundBlendLongPress = 277,
    /// <summary>
    /// The numbers have gaps: 279 and 282 are missing here, 335 and 342 further down. A loop from
    /// the first id to the last thus meets values without a name, and C# casts such a number to the
    /// enum without complaint, so a successful cast doesn't prove that a member exists.
    /// </summary>
    SysSoundCardSummon = 278, SysSoundTalentUpgrade = 280, SysSoundBoxUpgrade = 281, SysSoundSkillUnlock = 283, SysSoundPlayerUpgrade = 284,
    /// <summary>
    /// The card colours follow one another as green 289, blue 290 and violet 291.
    /// </summary>
    SysSoundFuncUnlock = 285, SysSoundShopBoxEffect = 286, SysSoundShopCardEffect = 287, SysSoundShopBoxOpen = 288, SysSoundCardGreen = 289,
    SysSoundCardBlue = 290, SysSoundCardViolet = 291, SysSoundShopBoxOpenSkin = 292, SysSoundBattleSelectSkillClick = 293,
    SysSoundFirstCharge = 294, SysSoundSuperWelfareWheel = 295, SysSoundChouKa = 296, SysSoundchoukaZi = 297, SysSoundChouKaJin = 298,
    SysSoundShengJi = 299, SysSoundTuPo = 300, SysSoundZhuangBeiQiangHua = 301, SysSoundZhuangBeiShengXing = 302,
    SysSoundChouKaLiangXiang = 303, SysSoundYingXiongChuXian = 304, SysSoundChouKaFenJie = 305, SysSoundHuoDongYinXiao = 306,
    SysSoundTabLan = 307, SysSoundBeiBao = 308, SysSoundJuNeiDaoJuDaKaio = 309, SysSoundJuNeiDaoJuGuanBi = 310,
    SysSoundYingXiongShangZhen = 311, SysSoundYingXiongXiaChang = 312, SysSoundJinBi = 313, SysSoundZuanShi = 314,
    SysSoundChuanTuoZhuangBei = 315, SysSoundHuaDongYinXiao = 316, SysSoundJueSeShengXing = 317, SysSoundQieHuanShuXing = 318,
    SysSoundYingXiongXiangQing = 319, SysSoundJinRuChouKa = 320, SysSoundXinYuanDan = 321, SysSoundQieHuanKaChi = 322,
    SysSoundYingXiongBeiBaoTuoZhan = 323, SysSoundKaiShiYouXi = 324, SysSoundChouKaLiangKa = 325, SysSoundXiuWeiSuccess = 326,
    SysSoundXiuWeiFaGuang = 327, SysSoundXiuWeiGuangQiu = 328, SysSoundXiuWeiLeiDian = 329, SysSoundXiuWeiShiBai = 330,
    SysSoundDaKaiYouLi = 331, SysSoundYouLiUIBg = 332, SysSoundHuoDeWuJiang = 333, SysSoundClickWenJuan = 334,
    SysSoundEnterWeiLieDuoBao = 336, SysSoundZhuanPanChouJiang = 337, SysSoundCommonPrize = 338, SysSoundBigPrize = 339,
    SysSoundOncePop = 340, SysSoundMoreRewardPop = 341, SysSoundBingHua = 343, SysSoundKaiJuan = 344, SysSoundEnterYongPan = 345,
    SysSoundYongPanChouJiang = 346, SysSoundYongPanCommonPrize = 347, SysSoundYongPanAdvancedPrize = 348, SysSoundYongPanBigPrize = 349,
    /// <summary>
    /// 353 is the highest id in use here; two members with the same number would compile and be the
    /// same sound.
    /// </summary>
    SysSoundEnterEastHan = 350, SysSoundEastHanChouJiang = 351, SysSoundEastHanCommonPrize = 352, SysSoundEastHanBigPrize = 353,
}
