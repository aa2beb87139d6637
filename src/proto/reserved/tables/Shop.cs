using Holm.Core;

namespace ResDef;

/// <summary>The art of one special shop page.</summary>
[Record, TableKey(nameof(ShopSpecialID))]
public sealed partial class ShopSpecialConfig
{
    public int ShopSpecialID;

    [MaxBytes(128)]
    public string BGImage;

    [MaxBytes(128)]
    public string BannerImage;

    [MaxBytes(128)]
    public string TitleImage;
    public int TitleTextstyle;

    [MaxBytes(128)]
    public string CDTimeColor; // Of the countdown

    [MaxBytes(128)]
    public string CDTimeOutline;
}
