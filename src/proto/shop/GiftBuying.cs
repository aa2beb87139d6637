namespace Holm.Proto;

/// <summary>How a pack on a shelf of gifts is had.</summary>
public enum GiftBuyType
{
    Currency = 1, // free when its price is 0
    Advert = 2,
    Money = 3,
}

public static class GiftAdverts
{
    /// <summary>The kind of advert that pays for a pack on an activity's shelf.</summary>
    public static AdType Of(ActivityType shelf) =>
        shelf switch
        {
            ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY => AdType.AD_TYPE_WHEEL_GIFT,
            ActivityType.ACTIVITY_TYPE_ZHUANSHU_TEHUI => AdType.AD_TYPE_ZHUANSHU_TEHUI,
            ActivityType.ACTIVITY_TYPE_PEAK_ACT => AdType.AD_TYPE_PEAK_GIFT,
            ActivityType.ACTIVITY_TYPE_DAY_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_DAILY,
            ActivityType.ACTIVITY_TYPE_WEEK_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_WEEKLY,
            ActivityType.ACTIVITY_TYPE_MONTH_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_MONTHLY,
            ActivityType.ACTIVITY_TYPE_XIANJUN_ACT => AdType.AD_TYPE_XIANJUN_GIFT,
            ActivityType.ACTIVITY_TYPE_NEW_DAY_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_DAILY_NEW,
            ActivityType.ACTIVITY_TYPE_NEW_WEEK_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_WEEKLY_NEW,
            ActivityType.ACTIVITY_TYPE_NEW_MONTH_GIFT => AdType.AD_TYPE_AD_BUY_GIFT_MONTHLY_NEW,
            _ => AdType.AD_TYPE_NONE,
        };
}
