/*
 * Picks colours as hex strings by rank or quality. The quality tables are indexed by the quality's
 * number, so their order must follow the enum, and IsQuality guards each lookup.
 */
namespace Holm.Game;

public static partial class UICommonCfg
{
    // By quality, 0 for none.
    private static readonly (string top, string bottom)[] s_frames =
    [
        ("637491", "8296AA"),
        ("637491", "8296AA"),
        ("569B48", "79B177"),
        ("3187C9", "43A4D9"),
        ("6C4CBE", "915FD2"),
        ("E58F07", "EDAA26"),
        ("D04C3E", "DB6642"),
        ("DD4DF7", "2698E7"),
    ];

    /// <summary>
    /// The last entry holds two colours split by a slash, so it is text for SetTextColor, not a
    /// single colour for ParseColor.
    /// </summary>
    private static readonly string[] s_weaponNames = ["", "278BB2", "278BB2", "278BB2", "754AC7", "D26923", "CA381B", "DD4DF7/2698E7"];

    /// <summary>
    /// Ranks 1 and 2 have colours of their own; any other number, 0 and negatives too, gets the
    /// third.
    /// </summary>
    public static string GetRankOutlineColor(int rank) =>
        rank switch
        {
            1 => "9C530B",
            2 => "3B74A7",
            _ => "AB6334",
        };

    /// <summary>
    /// A null text or an unknown quality leaves the colour as it was.
    /// </summary>
    public static void SetTextWeaponNameColor(Text? text, ColorQuality quality)
    {
        if (text != null && IsQuality(quality))
            SetTextColor(text, Of(s_weaponNames, quality));
    }

    /// <summary>Top and bottom of a frame; none for the rainbow, which is drawn.</summary>
    public static Color[] GetQualityFrameGradColor(ColorQuality quality) =>
        IsQuality(quality) && quality != ColorQuality.COLOR_CAI && Of(s_frames, quality) is var (top, bottom)
            ? [ParseColor(top), ParseColor(bottom)]
            : [];
}
