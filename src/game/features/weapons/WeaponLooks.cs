namespace Holm.Game;

/// <summary>What the windows of weapons have in common.</summary>
internal static class WeaponLooks
{
    private static readonly string[] s_stages = ["B4C4D8", "B4C4D8", "7CD070", "4FB4F2", "A36CEB", "F7B42F", "EE6A50", "E47CF0"];

    /// <summary>The colour of the ground that a thing of this quality stands on.</summary>
    public static Color StageColor(long quality) => UICommonCfg.ParseColor(s_stages[Math.Clamp(quality, 0, s_stages.Length - 1)]);

    public static void SetFrame(Image image, long quality) =>
        UICommonCfg.SetSprite(image, UICommonCfg.GetItemQualityImgName((ColorQuality)quality));

    /// <summary>How a piece of the merge bag looks in windows.</summary>
    public static string PieceIcon(int bagItemId, int mergeLv = 1) =>
        BagWeaponConfigMgr.Instance.GetItemMergeCfg(bagItemId, mergeLv)?.UIIcon ?? "";

    public static string HaveOfNeed(long have, long need) =>
        G.R(have >= need ? Texts.Weapons.Enough : Texts.Weapons.Lacking, Amounts.Short(have), Amounts.Short(need));

    /// <summary>The chip's tip tells all about its weapon.</summary>
    public static void ShowChipTip(int weaponId, int count = 1)
    {
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId) is { } weapon)
            BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData((uint)weapon.ChipItemID, count));
    }
}
