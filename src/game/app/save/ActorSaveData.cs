/*
 * Holds one role's numbers as public int fields, which SaveFields stores by reflection under their
 * names. Code changes a field and then calls Save or SaveSoon.
 */
namespace Holm.Game;

/// <summary>What the game remembers of a role: choices, things shown once, times of last visits.</summary>
public sealed class ActorSaveData : BaseClientData, IRoleSaveData
{
    /// <summary>
    /// Starting values such as this one last only until a stored text is loaded: a key missing
    /// there reads as 0, so a field added later starts at 0 for roles with an older record.
    /// </summary>
    public int LastSelectChapterID = -1;
    public int HavePassGuide;
    public int IsNeedShowFirstCharge = 1;
    public int IsNeedShowSecondCharge = 1;
    public int DivisionID = 1;
    public int DivisionScore;
    public int IsNeedShowLoginReward = 1;
    public int m_lastDailyAutoShowTime;
    public int LoginRewardSaveTime = 1;
    public int MatchInfoSaveTime = 1;
    public int LastGameSpeed = 1;
    public int LastVipGameSpeed;
    public int LastRealTimeGameSpeed = 1;
    public int LastGetTiLiTime;
    public int ToDayThisGetTiLiVal;
    public int IsPassHeroSettingGuide;
    public int IsSkipSuperWelfareWheelAnim;
    public int IsSkipDuShiMiZangAnim;
    public int IsSkipYongPanAnim;
    public int RoleEquipDisassembleQua;
    public int RoleEquipDisassembleGrade;
    public int IsSkipWeaponResearchAnim;
    public int WeaponDevelopAutoQuality;
    public int WeaponDevelopAutoMultiple = 1;
    public int LastStarChallengeTime;
    public int IsShowOpenLeagueTip;
    public int IsShowOpenWeaponShopTip;

    /// <summary>
    /// The number is stored under this key; with another, the values already saved would no longer
    /// be found.
    /// </summary>
    [SaveKey("WeaponDevelopUpEndTime")]
    public int WeaponDevelopUpBoxId;
    public int LastRelaySpeedUp = 15;
}
