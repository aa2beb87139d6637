namespace Holm.Game;

/// <summary>The rows of one fashion at its star. A locked one reads as it will be at its first star.</summary>
public sealed class FashionConfigData
{
    public FashionConfig? FashionConfig { get; private set; }
    public FashionUpStarConfig? FashionUpStarConfig { get; private set; }
    public FashionUpStarConfig? NextFashionUpStarConfig { get; private set; }
    public List<FashionUpStarConfig>? StarList { get; private set; }

    public uint UpStarConsumeItemId => FashionUpStarConfig?.Consume[0].ItemID ?? 0;
    public uint UpStarConsumeItemCnt => FashionUpStarConfig?.Consume[0].ItemCnt ?? 0;
    public uint UpStarOtherConsumeItemId => FashionUpStarConfig?.Consume[1].ItemID ?? 0;
    public uint UpStarOtherConsumeItemCnt => FashionUpStarConfig?.Consume[1].ItemCnt ?? 0;
    public uint FashionWeaponID => FashionConfig?.WeaponID ?? 0;
    public string FashionName => FashionConfig?.Name ?? "";
    public ColorQuality FashionQuality => (ColorQuality)(FashionConfig?.Quality ?? 1);
    public FashionType FashionType => (FashionType)(FashionConfig?.FashionType ?? 0);
    public FashionShowType ShowType => FashionConfig == null ? FashionShowType.Hide : (FashionShowType)FashionConfig.ShowType;

    /// <summary>For the body of the player who is logged in.</summary>
    public string FashionIcon =>
        PlayerData.Current?.BodyType switch
        {
            null or RoleBodyType.ROLE_BODY_MALE => FashionConfig?.IconMale,
            RoleBodyType.ROLE_BODY_FEMALE => FashionConfig?.IconFemale,
            _ => null,
        } ?? "";

    public void UpdateData(uint fashionId, uint fashionStar)
    {
        var tables = FashionConfigMgr.Instance;
        var star = Math.Max(fashionStar, 1);
        FashionConfig = tables.GetFashionConfig(fashionId);
        FashionUpStarConfig = tables.GetFashionUpStarConfig(fashionId, star);
        NextFashionUpStarConfig = tables.GetFashionUpStarConfig(fashionId, star + 1);
        StarList = tables.GetFashionUpStarConfigList(fashionId);
    }

    public string GetCityWallFashionIcon(bool isBig) => WallPicture(FashionIcon, isBig);

    /// <summary>A wall skin is drawn twice: large for its stage and small for cells.</summary>
    public static string WallPicture(string icon, bool isBig) => icon == "" ? "" : $"{icon}_{(isBig ? "b" : "s")}";
}
