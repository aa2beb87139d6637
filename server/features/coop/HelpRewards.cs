/*
 * Pays a helper from his own wallet when the captain's power was below a set share of his, and
 * counts these payments in Today until the daily limit is reached. OnNewDay drops the count, and
 * each change is pushed to the client.
 */
namespace Holm.Server;

/// <summary>Whoever wins a chapter for a much weaker captain is thanked, a few times a day.</summary>
internal sealed class HelpRewards : Feature
{
    public override void OnEnter(Player player) => Tell(player);

    public override void OnNewDay(Player player, Turn turn)
    {
        Store.Delete<State>(player.Id);
        Tell(player);
    }

    /// <summary>Powers count as they were at the chapter's start.</summary>
    public void Pay(Player player, Campaign campaign)
    {
        var (captain, helper, state) = (campaign.Fighters[0], campaign.Of(player), player.State<State>());
        // With a ratio of 0.5 and a helper of 10000, a captain of 4999 counts as weaker and one of
        // 5000 doesn't.
        var isWeaker = captain.Looks.FightVal < helper.Looks.FightVal * Tables.RealParam(FuncIdDef.TeamMutualRewardFightingRatio);
        if (helper == captain || !isWeaker || state.Today >= Tables.Param(FuncIdDef.TeamCanGetRewardMaxCnt))
            return;

        state.Today++;
        // Go by the use here, not by the parameter names: the first gives the currency, the second
        // the amount.
        var thanks = Tables.Money((CurrencyType)Tables.Param(FuncIdDef.TeamMutualRewardMax), Tables.Param(FuncIdDef.TeamRefreshPlayerNum));
        helper.Rewards.AddRange(player.Wallet.Give([thanks]));
        Tell(player);
    }

    private static void Tell(Player player) =>
        player.Push(new CSNotifyDifficultyLevelData { DailyHelpAwardCnt = player.State<State>().Today });

    [Saved("HelpRewards.State")]
    private sealed class State
    {
        public short Today;
    }
}
