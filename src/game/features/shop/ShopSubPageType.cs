namespace Holm.Game;

/// <summary>Pages of the shop tab.</summary>
public enum ShopSubPageType
{
    None,
    Box,
    LevelGift,
    DiamondShop,
    GoldShop,
    GoodsShop,
    Max,
}
