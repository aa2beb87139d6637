namespace Holm.Proto;

/// <summary>What a card allows its owner; <see cref="CSPrivilegeEntry.Val"/> says how much of it.</summary>
public enum PrivilegeType
{
    PRIVILEGE_TYPE_EXTRAL_TOUR_AWARD = 1, // percent more from patrols
    PRIVILEGE_TYPE_ADD_TOUR_TIME = 2,
    PRIVILEGE_TYPE_FREE_AD = 3,
    PRIVILEGE_TYPE_ADD_STMA_LIMIT = 4,
    PRIVILEGE_TYPE_BATTLE_SPEED = 5,
    PRIVILEGE_TYPE_QUIK_TOUR = 6, // more quick patrols a day
    PRIVILEGE_TYPE_FREE_REFRESH_CNT = 7,
    PRIVILEGE_TYPE_MORE_REFRESH_ONE = 8,
    PRIVILEGE_TYPE_MORE_FREE_WISH = 9,
    PRIVILEGE_TYPE_AUTO_DEVELOP = 10,
}
