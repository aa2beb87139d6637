namespace Holm.Game;

/// <summary>Entries to the welfare offers that the player may have clicked since logging in.</summary>
public enum WelfareClickType
{
    FIRST_KJ = 1,
    TARGET_GIFT_LEVEL = 2,
    TARGET_GIFT_CHAPTER = 3,
    TARGET_GIFT_LOSE_CHAPTER = 4,
    TARGETGIFT_FASHION = 5,
    TARGETGIFT_GROWTH = 6,
    TARGETGIFT_RANK = 7,
    TARGETGIFT_HERO_UP_LV = 8,
    TARGETGIFT_RANDOM_HERO = 9,
    TARGETGIFT_HERO_UP_STAR = 10,
    TARGETGIFT_HERO_QUALITY = 11,
    VIP_UI = 12,
    NEW_SERVER_REVELRY_GIFT = 13,
    OPTIONAL_GIFT = 14,
}
