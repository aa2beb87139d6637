namespace Holm.Game;

/// <summary>Activities of the rate-up pool.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IUpPoolUI
{
    void UpdateSevenDayChargeData();

    [Unraised]
    void UpdateSevenDayClickTime();
    void UpdateHeroUpStarData();

    [Unheard]
    void UpdateUpToParTaskData();

    [Unheard]
    void UpdateGodGiftData();

    [Unheard]
    void UpdateGodGiftCfg();
}
