namespace Holm.Game;

/// <summary>Tabs of the daily specials window.</summary>
public enum DailySpecialsActType
{
    NONE,
    LIMITED_GIFT,
    CycleLogin,
    LianXuGift,
    TotalRecharge,
    LIMITED_GIFT_NEW,
}
