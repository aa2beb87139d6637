namespace Holm.Game;

/// <summary>Pages of the rate-up pool window.</summary>
public enum UpPoolPageType
{
    LoginWelfare,
    UpStar,
    UpStar1,
    SevenDayCharge,
    SaleGift,
}
