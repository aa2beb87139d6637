namespace Holm.Game;

/// <summary>Activities of the rate-up pool.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IUpPoolUI
{
    /// <summary>The event that rewards paying day after day has changed.</summary>
    [Unheard]
    void UpdateSevenDayChargeData();

    [Unraised]
    void UpdateSevenDayClickTime();

    /// <summary>The event that rewards raising a weapon has changed.</summary>
    void UpdateHeroUpStarData();

    [Unheard]
    void UpdateUpToParTaskData();

    [Unheard]
    void UpdateGodGiftData();

    [Unheard]
    void UpdateGodGiftCfg();
}
