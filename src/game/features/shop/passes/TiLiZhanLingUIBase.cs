/*
 * Fills the pass page for passes that rise with a score, from the config and player data in
 * TiLiZhanLingDataMgr. Refresh draws head, round end, progress, prices and rows, while claims go
 * out through TiLiZhanLingNetMgr, for one reward or for all. The three subclasses differ in the
 * activity type alone.
 */
namespace Holm.Game;

/// <summary>A pass whose levels are reached with a score, in rounds.</summary>
public abstract class TiLiZhanLingUIBase : PassPage
{
    public override uint Reached => Data?.Level ?? 0;

    private CSNotifyZhanLingData? Data => Passes.GetZhanLingData(GetActiveType());

    /// <summary>
    /// Missing data gives null, which doesn't equal 1, so before the first push just the free line
    /// is owned.
    /// </summary>
    public override bool Owns(ZhanLingType line) =>
        line == ZhanLingType.ZHANLING_TYPE_NORMAL || (line == ZhanLingType.ZHANLING_TYPE_STAR ? Data?.BuyStar : Data?.BuySuper) == 1;

    public override bool IsTaken(PassRow row, ZhanLingType line) => Passes.CheckIsGetAward(GetActiveType(), row.Target, line);

    public override void Claim(PassRow row, ZhanLingType line) =>
        TiLiZhanLingNetMgr.Instance.GetZhanLingRewardReq(GetActiveType(), false, row.Target, line);

    protected override void ClaimAll() =>
        TiLiZhanLingNetMgr.Instance.GetZhanLingRewardReq(GetActiveType(), true, Reached, ZhanLingType.ZHANLING_TYPE_NORMAL);

    protected override void Refresh()
    {
        // Config and data arrive separately; until all three values are there, the page is left as
        // it is.
        if (
            Data is not { } data
            || Passes.GetBaseData(GetActiveType()) is not { } pass
            || Passes.GetLevelCfg(GetActiveType()) is not { } levels
        )
            return;
        ShowHead(pass.Name, pass.Desc, data.Level, pass.JumpRoad, pass.JumpText);
        m_textTime.CountTo(data.CurrRoundEndTime);
        // The list is read as sorted from level 1: at level 3 of 10, the score needed is in
        // levels[2]. Level 0 would give index -1, which is raised to 0. An empty list goes to the
        // other branch, as no level is below a count of 0.
        if (data.Level < levels.Count)
            m_progress.Set(data.Score, levels[Math.Max((int)data.Level - 1, 0)].UpNeedScore);
        else
            m_progress.Set(1f, G.R(Texts.Shop.Max));
        ShowPrices(pass.StarGoodsID, pass.SuperGoodsID);
        ShowRows(levels.Select(row => new PassRow(row.Level, row.Level, [row.NormalBootyList, row.StarBootyList, row.SuperBootyList])));
    }
}

public sealed class TiLiZhanLingUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_TILI_ZHAN_LING;
}

public sealed class ZhanLingDevelopUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING;
}

public sealed class ZhanLingGemUI : TiLiZhanLingUIBase
{
    public override ActivityType GetActiveType() => ActivityType.ACTIVITY_TYPE_GEM_ZHAN_LING;
}
