/*
 * Sells the fund through Offer and pays its steps one at a time through Claim. Buying gives
 * nothing by itself: the sale sets IsBought and returns no gifts, and the diamonds come as each
 * step is claimed. StateOf derives a step's state from IsBought, Taken and the player's level, and
 * both the messages and the check in Claim rely on it. OnEnter sends the configuration and then
 * the states; a sale or progress resends the states, a claim both.
 */
namespace Holm.Server;

/// <summary>A fund that is bought once, and pays at each of some levels, also at those that were reached before.</summary>
internal sealed class GrowthFund : Feature, ISeller
{
    private enum Payment : byte
    {
        Locked,
        Due,
        Taken,
    }

    private List<GrowthFundConfig> Steps => Tables.All<GrowthFundConfig>();

    public override void Route(Routes routes) => routes.On<CSReceiveGrowFundAwardReq, CSReceiveGrowFundAwardRes>(Claim);

    public override void OnEnter(Player player)
    {
        // The first step names the goods for the whole fund, so the table may not be empty. The
        // ratio below compares all steps with the diamonds of those goods: 3000 against 300 gives
        // 10, and the cast to float keeps a fraction.
        var (goods, all) = (Tables.Row<MoneyGoodsConfig>(Steps[0].GoodsID), Steps.Sum(step => step.Diamonds));
        var config = new CSNotifyGrowFundCfg
        {
            GrowFundParam = new()
            {
                GoodsID = goods.GoodsID,
                AllDiamonCnt = all,
                ReceiveDiamonCnt = Steps.Where(step => StateOf(player, step) == Payment.Taken).Sum(step => step.Diamonds),
                ReturnRatio = (float)all / goods.Diamonds,
            },
        };
        config.GrowFundCnt = config.GrowFundCfg.Fill(
            Steps.Select(step => new CSGrowFundAwardCfgEntry { RoleLevel = step.Level, BootyAwardList = RewardOf(step).ToAwards() })
        );
        player.Push(config);
        Tell(player);
    }

    /// <summary>
    /// Progress may have raised the level, which turns a step of a bought fund from Locked to Due.
    /// </summary>
    public override void OnProgress(Player player) => player.Later(Tell);

    public Sale? Offer(Player player, int goodsId)
    {
        if (goodsId != Steps[0].GoodsID)
            return null;
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_GROW_FUND);
        Refuse.If(player.State<State>().IsBought, Why.Owned);
        return new(() =>
        {
            player.State<State>().IsBought = true;
            player.Later(Tell);
            return [];
        });
    }

    private List<Gift> RewardOf(GrowthFundConfig step) => [Tables.Money(CurrencyType.CURRENCY_DIAMOND, step.Diamonds)];

    /// <summary>
    /// Taken is tested first, since a step that was claimed still meets the conditions for Due and
    /// could otherwise be claimed again.
    /// </summary>
    private static Payment StateOf(Player player, GrowthFundConfig step) =>
        player.State<State>().Taken.Contains(step.Level) ? Payment.Taken
        : player.State<State>().IsBought && player.Level >= step.Level ? Payment.Due
        : Payment.Locked;

    private void Claim(Player player, CSReceiveGrowFundAwardReq request, CSReceiveGrowFundAwardRes reply)
    {
        var step = Tables.Row<GrowthFundConfig>(request.RoleLevel);
        Refuse.Unless(StateOf(player, step) == Payment.Due, Why.NothingToClaim);
        player.State<State>().Taken.Add(step.Level);
        reply.BootyAwardList = player.Wallet.Give(RewardOf(step)).ToAwards();

        // What was received so far is part of the configuration.
        player.Later(OnEnter);
    }

    private void Tell(Player player)
    {
        var data = new CSNotifyGrowFundData
        {
            IsTotal = 1,
            IsBuyGrowFund = player.State<State>().IsBought.ToFlag(),
            CurrRoleLevel = player.Level,
        };
        data.GrowFundCnt = data.GrowFundData.Fill(
            Steps.Select(step => new CSGrowFundAwardDataEntry { RoleLevel = step.Level, State = (byte)StateOf(player, step) })
        );
        player.Push(data);
    }

    [Saved("GrowthFund.State")]
    private sealed class State
    {
        public bool IsBought;
        public HashSet<int> Taken = [];
    }
}
