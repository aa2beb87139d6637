namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;

/// <summary>The player of a month joins the first guild that takes him, lays his brick each day, and collects.</summary>
internal static class MonthGuild
{
    private const uint Brick = 1;

    public static IEnumerable Visit(MonthHand hand)
    {
        if (!IsOpen(FuncType.FUNC_TYPE_LEAGUE))
            yield break;
        var guild = JiaZuDataMgr.Instance;
        if (guild.JiaZuID == 0)
            yield return Do(JiaZuNetMgr.Instance.OnJiaZuRandomJoinReq);

        var price = ResBinUtil.ReadResBin<LeagueBuildConfig>()!.Find(static row => row.BuildID == Brick)!.CostCurrencyCnt;
        if (guild.GetBuildCnt(Brick) == 0 && Has(CurrencyType.CURRENCY_GOLD, price))
            yield return Do(static () => JiaZuNetMgr.Instance.SendJiaZuBuildReq(Brick));
        yield return hand.Explore(GameMainButton.BtnJiaZu);
    }
}
