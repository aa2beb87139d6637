namespace Holm.Game;

/// <summary>The weapon research centre.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWeaponCenterUI
{
    void UpdateBagWeaponResearchData();
    void WeaponDevelopIsTurning(bool isTurning);
    void OnBagWeaponResearch(CSBagWeaponResearchRes res);

    [Unraised]
    void OnBagWeaponGetReward();
    void OnTopDevelopSucssce(CSBootyAwardList awardList);
    void OnUpDevelopSucssce(CSBootyAwardList awardList);
    void ChangeUpBoxData();
    void ShowWeaponDevelopUpTips();
    void CloseWeaponUpShowTips();
    void ShowWeaponDevelopAutoGetRewardUI(int rate, ColorQuality targetQuality);
    void OnBagWeaponAutoResearch(CSBagWeaponResearchRes res);
    void ChangeNewUpBoxData();
    void ShowWeaponCenterUI(WeaponCenterPageType page);
}
