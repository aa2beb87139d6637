using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>
/// The looks that all windows share: which sprite, colour or word belongs to a quality, a currency, a rank. Colours are texts of six
/// hexadecimal digits, perhaps with two more for the opacity; the rainbow's are two of them: top/bottom.
/// </summary>
public static partial class UICommonCfg
{
    /// <summary>Every outline and the darkest text; nothing is pure black.</summary>
    public const string Ink = "1B1F45";
    private static readonly string[] s_ornaments = ["9ABAD6", "9ABAD6", "A0DC96", "78D3F9", "C28AE6", "EEE493", "FFA36B", "FFFFD5"];

    private static readonly List<Text> s_texts = [];

    [GeneratedRegex("<color=#(?:[a-fA-F0-9]{8}|[a-fA-F0-9]{6})>|</color>")]
    private static partial Regex ColorTags { get; }

    /// <summary>Lets rich texts show sprites: "[icon_items/gold]".</summary>
    public static void Init()
    {
        RichTextCfgHelper.SetSpriteTool(UISpriteHelper.Instance);
        RichTextCfgHelper.m_iconPrefix = "[icon_";
    }

    public static string GetQualityColorText(ColorQuality quality) => TextOf(TextDefine.ID_LABEL_COLOR_BAI, quality);

    public static string GetQualityOutlineColorText(ColorQuality quality) => TextOf(TextDefine.ID_LABEL_COLOR_BAI_OUTLINE, quality);

    public static string GetQualityColorName(ColorQuality quality) => TextOf(TextDefine.ID_LABEL_COMM_COLOR_CN_NAME_BAI, quality);

    public static string GetQualityName(ColorQuality quality) => TextOf(TextDefine.ID_LABEL_QUALITY_DES_1, quality);

    /// <summary>A text in the colour of a quality; a rainbow has only its upper colour here.</summary>
    public static string GetQualityColorDesc(string desc, ColorQuality quality) =>
        GetColorDesc(GetQualityColorText(quality).Split('/')[0], desc);

    public static string GetColorDesc(string colorText, string desc) => colorText == "" ? desc : $"<color=#{colorText}>{desc}</color>";

    /// <summary>The colour of a name over dark ground.</summary>
    public static string GetHeroBoxHeroNameColorByQuality(ColorQuality quality) =>
        G.R(
            quality switch
            {
                ColorQuality.COLOR_LAN => TextDefine.ID_LABEL_HERO_BOX_NAME_COLOR_2,
                ColorQuality.COLOR_ZI => TextDefine.ID_LABEL_HERO_BOX_NAME_COLOR_3,
                ColorQuality.COLOR_CHEN => TextDefine.ID_LABEL_HERO_BOX_NAME_COLOR_4,
                ColorQuality.COLOR_CAI => TextDefine.ID_LABEL_HERO_DESC_COLOR5,
                _ => TextDefine.ID_LABEL_HERO_BOX_NAME_COLOR_1,
            }
        );

    public static string GetCurrencyIconName(CurrencyType type, bool isRichText = false)
    {
        var icon = ItemConfigMgr.Instance.GetCurrencyTypeCfg(type)?.Icon ?? "";
        return isRichText ? GetRichIconName(icon) : icon;
    }

    public static string GetCurrencyName(CurrencyType type) =>
        ItemConfigMgr.Instance.GetCurrencyTypeCfg(type)?.CurrencyText
        ?? type switch
        {
            CurrencyType.CURRENCY_STMA => G.R(TextDefine.ID_LABEL_COMM_STMA),
            CurrencyType.CURRENCY_GOLD => G.R(TextDefine.ID_LABEL_COMM_GOLD),
            CurrencyType.CURRENCY_DIAMOND => G.R(TextDefine.ID_LABEL_COMM_DIAMOND),
            _ => "",
        };

    public static string GetRichIconName(string spriteName) => $"{RichTextCfgHelper.m_iconPrefix}{spriteName}]";

    public static string GetChapterTypeDesStr(ChapterType type) =>
        G.R(
            type switch
            {
                ChapterType.CHAPTER_TYPE_TRIAL => TextDefine.ID_LABEL_DIFF_HELL,
                ChapterType.CHAPTER_TYPE_DIFFICULTY => TextDefine.ID_LABEL_DIFF_ELITE,
                _ => TextDefine.ID_LABEL_DIFF_NORMAL,
            }
        );

    public static string GetInt2Chinese(int num) => TextConfigMgr.Instance.NumberToChinese(num);

    public static string GetButtonOutlineColorText(CommonButtonColor color) => Ink;

    /// <summary>Glow behind a card, the flash as it appears, and its turn; only for precious ones.</summary>
    public static CommonEffectID GetEffectType(ColorQuality quality) => Effect(quality, ColorQuality.COLOR_ZI, 95);

    public static CommonEffectID GetEffectBgFlashType(ColorQuality quality) => Effect(quality, ColorQuality.COLOR_CHEN, 100);

    public static CommonEffectID GetEffectBgTurnType(ColorQuality quality) => Effect(quality, ColorQuality.COLOR_ZI, 104);

    /// <summary>The colour of a place's number; the player's own is white.</summary>
    public static string GetRankColor(int rank, bool isSelf = false) =>
        isSelf || rank is 2 or 3 ? "FFFFFF"
        : rank == 1 ? "FFE468"
        : "784D20";

    /// <summary>What is no hexadecimal digit counts as the highest.</summary>
    public static int HexToDecimal(char digit) =>
        char.IsAsciiDigit(digit) ? digit - '0'
        : char.IsAsciiHexDigit(digit) ? char.ToLowerInvariant(digit) - 'a' + 10
        : 15;

    /// <summary>Six digits from the offset on, and two more for the opacity where there are; black for a text that is too short.</summary>
    public static Color ParseColor(string text, int offset = 0)
    {
        if (text.StartsWith('#'))
            offset = Math.Max(offset, 1);
        if (text.Length < offset + 6)
            return Color.black;
        return new Color(Pair(0), Pair(2), Pair(4), offset + 7 < text.Length ? Pair(6) : 1);

        float Pair(int at) => (HexToDecimal(text[offset + at]) * 16 + HexToDecimal(text[offset + at + 1])) / 255f;
    }

    public static string RemoveColorFormat(string text) => ColorTags.Replace(text, "");

    public static void SetSprite(Image? image, string? spriteName, bool bSetNativeSize = false) =>
        UISpriteHelper.Instance.SetSprite(image, spriteName, bSetNativeSize);

    /// <summary>Writes a name in the colour of its quality, on cream or on white.</summary>
    public static void SetTextQualityColor(Text? text, ColorQuality quality, bool isSetOutLine = false)
    {
        if (text == null || !IsQuality(quality))
            return;
        var color = GetQualityColorText(quality);
        if (quality == ColorQuality.COLOR_CAI && !color.Contains('/'))
        {
            DLogger.Warning("TextColor Set Error");
            return;
        }
        SetTextColor(text, color);
        if (isSetOutLine)
            DUIUitl.SetOutlineColor(text.transform, ParseColor(GetQualityOutlineColorText(quality)));
        else
            DUIUitl.DisableOutlineColor(text.transform);
    }

    /// <summary>A player's name looks the same with a pass as without.</summary>
    public static void SetRoleNameTXZColor(Text? text, bool haveBuy)
    {
        if (text == null)
            return;
        SetTextColor(text, Ink);
        DUIUitl.DisableOutlineColor(text.transform);
    }

    /// <summary>A colour, or the two of a rainbow.</summary>
    public static void SetTextColor(Text text, string colorText)
    {
        var colors = colorText.Split('/');
        text.color = colors.Length > 1 ? Color.white : ParseColor(colorText);
        text.gradientTop = colors.Length > 1 ? ParseColor(colors[0]) : Color.white;
        text.gradientBottom = colors.Length > 1 ? ParseColor(colors[1]) : Color.white;
    }

    /// <summary>Makes a picture the ground of a quality.</summary>
    public static void SetQualityFrameBg(Image? image, ColorQuality quality) =>
        SetStage(image, quality > ColorQuality.COLOR_RED ? ColorQuality.COLOR_CAI : quality);

    /// <summary>Tints the ornament of a frame.</summary>
    public static void SetQualityFrameHuaWen(Image? image, ColorQuality quality)
    {
        if (image != null && IsQuality(quality))
            image.color = ParseColor(Of(s_ornaments, quality));
    }

    public static void SetBtnImgDark(Image? image, bool isDark)
    {
        if (image != null)
            image.color = isDark ? ParseColor("C3C3C3") : Color.white;
    }

    /// <summary>Takes the colour out of a button that may still be pressed, to hear why it can't be used.</summary>
    public static void SetBtnGrayFormat(SceneObject? btnGo, bool isGray, CommonButtonColor defaultColor = CommonButtonColor.BLUE)
    {
        if (btnGo == null)
            return;
        UISpriteHelper.Instance.SetGray(btnGo, isGray);
        btnGo.GetComponentsInChildren(s_texts, true);
        foreach (var text in s_texts)
            text.outlineColor = ParseColor(GetButtonOutlineColorText(defaultColor));
        s_texts.Clear();
    }

    public static void SetAlpha(Graphic? graphic, bool isActive)
    {
        if (graphic != null)
            graphic.color = graphic.color with { a = isActive ? 1 : 0 };
    }

    public static void SetAlpha(CanvasGroup? group, bool isActive)
    {
        if (group != null)
            (group.alpha, group.blocksRaycasts) = (isActive ? 1 : 0, isActive);
    }

    /// <summary>Shows a title with all around it, or nothing where there is none.</summary>
    public static void SetTitleText(SceneObject? go, Text? text, string? title)
    {
        DEngineUtil.SetSceneObjectActive(go, !string.IsNullOrEmpty(title));
        if (text != null && !string.IsNullOrEmpty(title))
            text.text = title;
    }

    private static bool IsQuality(ColorQuality quality) => quality is > ColorQuality.COLOR_NONE and < ColorQuality.COLOR_MAX;

    private static string TextOf(TextDefine ofWhite, ColorQuality quality) => IsQuality(quality) ? G.R(ofWhite + ((int)quality - 1)) : "";

    private static T Of<T>(T[] byQuality, ColorQuality quality) =>
        (uint)quality < byQuality.Length ? byQuality[(int)quality] : byQuality[1];

    private static CommonEffectID Effect(ColorQuality quality, ColorQuality lowest, int first) =>
        quality >= lowest && IsQuality(quality) ? (CommonEffectID)(first + (int)quality) : CommonEffectID.EffectNone;
}
