/*
 * Each kind of activity has its own table keyed by ActResID, so the same number can stand for a
 * different look in each, and the caller must pick the getter by the kind of activity. The ids
 * arrive unsigned and are cast to the tables' int keys.
 */
namespace Holm.Game;

/// <summary>The looks that the server picks from for timed activities.</summary>
public sealed class ActivityExtraCfgMgr : Singleton<ActivityExtraCfgMgr>
{
    private readonly ResDictionary<int, LoginActResConfig> m_dicLoginActRescIds = new(row => row.ActResID);
    private readonly ResDictionary<int, StarUpRewardResConfig> m_dicStarUpActRescIds = new(row => row.ActResID);
    private readonly ResDictionary<int, SaleGiftResConfig> m_dicSaleGiftResIds = new(row => row.ActResID);

    public LoginActResConfig? GetLoginActResCfg(uint actResrcId) => m_dicLoginActRescIds.Get((int)actResrcId);

    public StarUpRewardResConfig? GetStarUpRewardActResCfg(uint actResrcId) => m_dicStarUpActRescIds.Get((int)actResrcId);

    public SaleGiftResConfig? GetSaleGiftActResCfg(uint actResrcId) => m_dicSaleGiftResIds.Get((int)actResrcId);
}
