namespace Holm.Game;

public sealed partial class UISys
{
    public static Rect GetWXSafeAreaRect => m_wxSafeAreaRect;

    /// <summary>Battles for two are open to all who have got that far.</summary>
    public static bool IsBanTeamFight() => false;
}
