namespace Holm.Game;

/// <summary>What the game remembers of a role: choices, things shown once, times of last visits.</summary>
public sealed class ActorSaveData : BaseClientData, IRoleSaveData
{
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
    public int WeaponDevelopUpBoxId;
    public int LastRelaySpeedUp = 15;

    protected override void Exchange(SaveFields fields)
    {
        fields.Int(nameof(LastSelectChapterID), ref LastSelectChapterID);
        fields.Int(nameof(HavePassGuide), ref HavePassGuide);
        fields.Int(nameof(IsNeedShowFirstCharge), ref IsNeedShowFirstCharge);
        fields.Int(nameof(IsNeedShowSecondCharge), ref IsNeedShowSecondCharge);
        fields.Int(nameof(DivisionID), ref DivisionID);
        fields.Int(nameof(DivisionScore), ref DivisionScore);
        fields.Int(nameof(IsNeedShowLoginReward), ref IsNeedShowLoginReward);
        fields.Int(nameof(m_lastDailyAutoShowTime), ref m_lastDailyAutoShowTime);
        fields.Int(nameof(LoginRewardSaveTime), ref LoginRewardSaveTime);
        fields.Int(nameof(MatchInfoSaveTime), ref MatchInfoSaveTime);
        fields.Int(nameof(LastGameSpeed), ref LastGameSpeed);
        fields.Int(nameof(LastVipGameSpeed), ref LastVipGameSpeed);
        fields.Int(nameof(LastRealTimeGameSpeed), ref LastRealTimeGameSpeed);
        fields.Int(nameof(LastGetTiLiTime), ref LastGetTiLiTime);
        fields.Int(nameof(ToDayThisGetTiLiVal), ref ToDayThisGetTiLiVal);
        fields.Int(nameof(IsPassHeroSettingGuide), ref IsPassHeroSettingGuide);
        fields.Int(nameof(IsSkipSuperWelfareWheelAnim), ref IsSkipSuperWelfareWheelAnim);
        fields.Int(nameof(IsSkipDuShiMiZangAnim), ref IsSkipDuShiMiZangAnim);
        fields.Int(nameof(IsSkipYongPanAnim), ref IsSkipYongPanAnim);
        fields.Int(nameof(RoleEquipDisassembleQua), ref RoleEquipDisassembleQua);
        fields.Int(nameof(RoleEquipDisassembleGrade), ref RoleEquipDisassembleGrade);
        fields.Int(nameof(IsSkipWeaponResearchAnim), ref IsSkipWeaponResearchAnim);
        fields.Int(nameof(WeaponDevelopAutoQuality), ref WeaponDevelopAutoQuality);
        fields.Int(nameof(WeaponDevelopAutoMultiple), ref WeaponDevelopAutoMultiple);
        fields.Int(nameof(LastStarChallengeTime), ref LastStarChallengeTime);
        fields.Int(nameof(IsShowOpenLeagueTip), ref IsShowOpenLeagueTip);
        fields.Int(nameof(IsShowOpenWeaponShopTip), ref IsShowOpenWeaponShopTip);
        fields.Int("WeaponDevelopUpEndTime", ref WeaponDevelopUpBoxId);
        fields.Int(nameof(LastRelaySpeedUp), ref LastRelaySpeedUp);
    }
}
