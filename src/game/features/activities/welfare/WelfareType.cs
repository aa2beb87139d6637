/*
 * Gives each tab a fixed number, so adding or moving a member doesn't shift the numbers of the
 * others.
 */
namespace Holm.Game;

/// <summary>Tabs of the welfare window.</summary>
public enum WelfareType
{
    Welfare_LimitTimeCharge = 0,
    Welfare_LianXuCharge = 1,
    Welfare_SuperGift = 2,
    Welfare_ContinueLogin = 3,
    Welfare_TotalCharge = 4,
    Welfare_CollectWords = 5,
    Welfare_IslandGift = 6,
    Welfare_SuperCashGift = 7,
    Welfare_MergeServer = 8,
}
