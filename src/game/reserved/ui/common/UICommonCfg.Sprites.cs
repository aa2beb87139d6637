namespace Holm.Game;

public static partial class UICommonCfg
{
    // The heads of tips, and the picture of goods.
    public static string GetItemTipsBgQualityImgName(ColorQuality quality) => GetStageName(quality);

    public static string GetEquipTipsQualityImgName(ColorQuality quality) => GetStageName(quality);

    public static string GetCompareTipsQualityImgName(ColorQuality quality) => GetStageName(quality);

    /// <summary>The frame of a weapon, which is blue at least.</summary>
    public static string GetQualityFrameName(ColorQuality quality) =>
        GetItemQualityImgName(IsQuality(quality) ? AtLeast(quality, ColorQuality.COLOR_LAN) : ColorQuality.COLOR_LV);

    public static string GetWQYFQualityDZImgName(ColorQuality quality) =>
        GetItemCircleQualityImgName(AtLeast(quality, ColorQuality.COLOR_LAN));

    // Frames (Kuang) and grounds of skills: blue, but for the precious qualities that they come in.
    public static string GetSkillQualityKuang(uint quality) => GetItemQualityImgName(OfSkill(quality, ColorQuality.COLOR_RED));

    public static string GetWeaponSkillQualityKuang(uint quality) => GetStageName(OfSkill(quality, ColorQuality.COLOR_CHEN));

    public static string GetWeaponSkillQualityKuangBG(uint quality) => GetItemQualityImgName(OfSkill(quality, ColorQuality.COLOR_CHEN));

    // A weapon's skin is red unless it is a rainbow.
    public static string GetWeaponFashionTitle(uint quality) => GetStageName(OfSkin(quality));

    public static string GetWeaponFashionShowIconBg(uint quality) => GetStageName(OfSkin(quality));

    public static string GetWeaponFashionIconBg(uint quality) => GetItemQualityImgName(OfSkin(quality));

    /// <summary>The ground of a bonus for a magic type; empty for an unknown one.</summary>
    public static string GetBattleAddBagMagicName(uint magicType)
    {
        string[] grounds = ["", s_stages[1], s_stages[3], s_stages[6], s_stages[2], s_stages[5], s_stages[7]];
        return grounds[magicType < grounds.Length ? magicType : 0];
    }

    public static string GetCommonButtonIconName(CommonButtonType type) =>
        type is >= CommonButtonType.BLUE_L and <= CommonButtonType.ORANGE_S ? s_buttons[(int)type % ButtonColors] : "";

    /// <summary>Behind the head of a place, and behind its score.</summary>
    public static string GetRankBg(int rank, bool isSelf = false) => GetItemQualityImgName(OfRank(rank));

    public static string GetRankRightBg(int rank, bool isSelf = false) => GetStageName(OfRank(rank));

    private static ColorQuality OfSkin(uint quality) =>
        quality == (uint)ColorQuality.COLOR_CAI ? ColorQuality.COLOR_CAI : ColorQuality.COLOR_RED;

    private static ColorQuality OfRank(int rank) =>
        rank switch
        {
            1 => ColorQuality.COLOR_CHEN,
            2 => ColorQuality.COLOR_ZI,
            _ => ColorQuality.COLOR_LAN,
        };
}
