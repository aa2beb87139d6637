namespace Holm.Game;

/// <summary>The weapon research centre.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWeaponCenterUI
{
    void UpdateBagWeaponResearchData();

    /// <summary>The research table has stopped.</summary>
    void WeaponDevelopIsTurning(bool isTurning);

    /// <summary>A draw was answered; the table spins to it.</summary>
    void OnBagWeaponResearch(CSBagWeaponResearchRes res);

    [Unraised]
    void OnBagWeaponGetReward();

    /// <summary>The box of top research was opened.</summary>
    void OnTopDevelopSucssce(CSBootyAwardList awardList);

    /// <summary>The box of the featured weapon was opened.</summary>
    void OnUpDevelopSucssce(CSBootyAwardList awardList);

    /// <summary>How far the player is with the box of top research has changed.</summary>
    void ChangeUpBoxData();
    void ShowWeaponDevelopUpTips();
    void CloseWeaponUpShowTips();
    void ShowWeaponDevelopAutoGetRewardUI(int rate, ColorQuality targetQuality);

    /// <summary>A draw was answered without a table that spins.</summary>
    void OnBagWeaponAutoResearch(CSBagWeaponResearchRes res);

    /// <summary>The box of the featured weapon has another weapon, or has closed.</summary>
    void ChangeNewUpBoxData();
    void ShowWeaponCenterUI(WeaponCenterPageType page);
}
