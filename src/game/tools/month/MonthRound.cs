/*
 * Makes one sitting's round as a lazy sequence that Make yields step by step. Rewards that have
 * piled up and the archery come first, then the walks through the fight, shop and guild screens,
 * and after them the shopping and growing of MonthGrowth. It keeps no state of its own; whether a
 * step is due is read from the data managers when the sequence reaches it.
 */
namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;

/// <summary>The round that the player of a month makes in each sitting: patrol, events, guild and shops.</summary>
internal static class MonthRound
{
    /// <summary>
    /// The price, the count and the request all use this ID, so they speak of the same building.
    /// </summary>
    private const uint Brick = 1;

    /// <summary>
    /// True while there are arrows for a whole race and a box is still out of reach. With boxes at
    /// 300 and 600, a score of 500 goes on and one of 600 stops. Missing configuration or data
    /// fails the pattern and gives false.
    /// </summary>
    private static bool CanShoot =>
        IsOn(FuncType.FUNC_TYPE_XFCF_ACT, ActivityType.ACTIVITY_TYPE_XIANJIE_ACT)
        && XFCFDataMgr.Instance is { ArcheryCfg: { } race, ArcheryData.Score: var metres } party
        && party.GetArcheryCnt() >= race.ArcheryCount
        && race.RewardCfgList.Take((int)race.RewardCfgCnt).Any(box => box.ScoreCnt > metres);

    public static IEnumerable Make(MonthHand hand)
    {
        // Strictly more than an hour: at 3600 seconds the booty is left to grow.
        if (IsOpen(FuncType.FUNC_TYPE_TOUR) && TourDataMgr.Instance.SecondsToured > TimeSpan.SecondsPerHour)
            yield return Do(TourNetMgr.Instance.DrawHangTourBootyReq);
        if (BuJiZhanDataMgr.Instance.NowSupplyCnt > 0)
            yield return Do(static () => BuJiZhanNetMgr.Instance.SendGetSupplyReq(0));
        yield return While(static () => CanShoot, XFCFNetMgr.Instance.SendActArcheryReq);

        yield return hand.Explore(GameMainButton.BtnFight);
        if (IsOpen(FuncType.FUNC_TYPE_SHOP))
            yield return hand.Explore(GameMainButton.BtnShop);
        if (IsOpen(FuncType.FUNC_TYPE_LEAGUE))
            yield return VisitGuild(hand);

        yield return MonthGrowth.Shop();
        yield return MonthGrowth.Grow();
        yield return hand.GoHome();
    }

    /// <summary>He joins the first guild that takes him, and lays his brick each day.</summary>
    private static IEnumerable VisitGuild(MonthHand hand)
    {
        var guild = JiaZuDataMgr.Instance;
        // An ID of 0 means that he is in no guild.
        if (guild.JiaZuID == 0)
            yield return Do(JiaZuNetMgr.Instance.OnJiaZuRandomJoinReq);

        var price = ResBinUtil.ReadResBin<LeagueBuildConfig>()!.Find(static row => row.BuildID == Brick)!.CostCurrencyCnt;
        if (guild.GetBuildCnt(Brick) == 0 && Has(CurrencyType.CURRENCY_GOLD, price))
            yield return Do(static () => JiaZuNetMgr.Instance.SendJiaZuBuildReq(Brick));
        yield return hand.Explore(GameMainButton.BtnJiaZu);
    }
}
