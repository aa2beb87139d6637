namespace Holm.Game;

public enum CommonButtonType
{
    BLUE_L,
    RED_L,
    YELLOW_L,
    GREY_L,
    ORANGE_L,
    BLUE_M,
    RED_M,
    YELLOW_M,
    GREY_M,
    ORANGE_M,
    BLUE_S,
    RED_S,
    YELLOW_S,
    GREY_S,
    ORANGE_S,
}

// Which sprite of the kit stands for what.
public static partial class UICommonCfg
{
    private const int ButtonColors = 5;

    // By quality, 0 for none.
    private static readonly string[] s_slots = ["slot-0-empty", .. ByQuality("slot")[1..]],
        s_rounds = ByQuality("round"),
        s_stages = ByQuality("stage");
    private static readonly string[] s_cards = [.. Enumerable.Repeat("card-blue", 4), "card-purple", "card-gold", "card-red", "card-red"];
    private static readonly string[] s_gems =
    [
        .. Enumerable.Repeat("gems/emerald", 3),
        "gems/sapphire",
        "gems/amethyst",
        "gems/topaz",
        "gems/ruby",
        "gems/ruby",
    ];

    // By magic type.
    private static readonly string[] s_elements =
    [
        "elements/physical",
        "elements/physical",
        "elements/ice",
        "elements/fire",
        "elements/poison",
        "elements/thunder",
        "elements/all",
    ];

    // By colour; one sprite serves all sizes.
    private static readonly string[] s_buttons = ["btn-secondary", "btn-danger", "btn-primary", UIButton.DisabledLook, "btn-primary"];
    private static readonly string[] s_medals = ["rank-1", "rank-2", "rank-3"];

    /// <summary>The square frame of an item.</summary>
    public static string GetItemQualityImgName(ColorQuality quality) => Of(s_slots, quality);

    public static string GetItemCircleQualityImgName(ColorQuality quality) => Of(s_rounds, quality);

    /// <summary>A picture area of any size in the colour of a quality.</summary>
    public static string GetStageName(ColorQuality quality) => Of(s_stages, quality);

    public static void SetStage(Image? image, ColorQuality quality) => SetSprite(image, GetStageName(quality));

    /// <summary>A tall card with a coloured head.</summary>
    public static string GetQualityCardName(ColorQuality quality) => Of(s_cards, quality);

    public static string GetGemIconByQuality(ColorQuality quality) => Of(s_gems, quality);

    public static string GetShopGoodsQaBgName(ColorQuality qa) => GetStageName(AtLeast(qa, ColorQuality.COLOR_LV));

    // A card of the weapon research, and the disc that its weapon stands on.
    public static string GetWQYFQualityBGImgName(ColorQuality quality) => GetStageName(quality);

    public static string GetSkillQualityBg(uint quality) => GetQualityCardName(OfSkill(quality, ColorQuality.COLOR_RED));

    // Pictures of skins are named after the weapon, the skin's number or word, and what they are for.
    public static string GetWeaponFashionIconName(string iconName, int index) => DrawnOr($"{iconName}_0{index}", iconName);

    public static string GetWeaponFashionIconName(string iconName, string iconAssist) => DrawnOr($"{iconName}_{iconAssist}", iconName);

    public static string GetWeaponFashionLHName(string iconName, string iconAssist) =>
        DrawnOr($"{iconName}_{iconAssist}_lh", GetWeaponFashionIconName(iconName, iconAssist));

    public static string GetWeaponFashionZDName(string iconName, int index) =>
        DrawnOr($"{iconName}_0{index}_zd", GetWeaponFashionIconName(iconName, index));

    // A skin that has no picture for a purpose shows that of its level, or else its icon.
    private static string DrawnOr(string sprite, string iconName) => DResources.FindSprite(sprite) != null ? sprite : iconName;

    public static string GetMagicTypeIcon(uint magicType) => s_elements[magicType < s_elements.Length ? magicType : 0];

    /// <summary>Empty for brown, which leaves a button as it is.</summary>
    public static string GetCommonButtonLargeIconName(CommonButtonColor color) => (uint)color < ButtonColors ? s_buttons[(int)color] : "";

    public static string GetSexIcon(RoleBodyType bodyType) =>
        bodyType switch
        {
            RoleBodyType.ROLE_BODY_MALE => "sex-male",
            RoleBodyType.ROLE_BODY_FEMALE => "sex-female",
            _ => "",
        };

    public static string GetMailReadStateImg(bool read) => read ? "mail-read" : "mail-new";

    public static string GetMailStateBg(bool useless) => useless ? "row-done" : "row";

    /// <summary>What the number of a place is written on.</summary>
    public static string GetRankIcon(int rank, bool isSelf = false) =>
        rank is >= 1 and <= 3 ? s_medals[rank - 1]
        : isSelf ? "rank-self"
        : "rank-other";

    /// <summary>The whole row; only the player's own looks different.</summary>
    public static string GetRankBgAll(int rank, bool isSelf) => isSelf ? "row-self" : "row";

    private static string[] ByQuality(string kind) =>
        Array.ConvertAll(
            ["1-white", "1-white", "2-green", "3-blue", "4-purple", "5-orange", "6-red", "7-rainbow"],
            (string quality) => $"{kind}-{quality}"
        );

    private static ColorQuality AtLeast(ColorQuality quality, ColorQuality least) => quality < least ? least : quality;

    private static ColorQuality OfSkill(uint quality, ColorQuality best) =>
        quality >= (uint)ColorQuality.COLOR_ZI && quality <= (uint)best ? (ColorQuality)quality : ColorQuality.COLOR_LAN;
}
