namespace Holm.Game;

/// <summary>Tabs of the main screen.</summary>
public enum GameMainButton
{
    BtnShop,
    BtnEquip,
    BtnFight,
    BtnWeapon,
    BtnGamePlay,
    BtnJiaZu,
    BtnMax,
}
