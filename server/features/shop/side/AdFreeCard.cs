/*
 * Sells one card, once per player, while its activity is open. The saved flag is the source of the
 * free-advert privilege, which outlasts the activity since PrivilegesOf does not look at the
 * calendar.
 */
namespace Holm.Server;

/// <summary>The card that skips videos for good.</summary>
internal sealed class AdFreeCard : Feature, ISeller
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_AD_TEQUAN;

    /// <summary>
    /// Only the first row of the table is used, and it must exist.
    /// </summary>
    private AdFreeCardConfig Card => Tables.All<AdFreeCardConfig>()[0];

    public static IEnumerable<ResPrivilege> PrivilegesOf(Player player) =>
        player.State<State>().IsBought ? [new() { Type = (int)PrivilegeType.PRIVILEGE_TYPE_FREE_AD, Value = 1 }] : [];

    public override void OnEnter(Player player)
    {
        player.Push(
            new CSNotifyAdTeQuanConfig
            {
                ActivityType = (uint)Activity,
                ActivityID = RunOf(player),
                ShopID = (uint)Card.GoodsID,
                BootyAwardList = Tables.AwardsOf(Card.Rewards),
            }
        );
        Tell(player);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (goodsId != Card.GoodsID)
            return null;
        Calendar.Require(player, Activity);
        Refuse.If(player.State<State>().IsBought, Why.Owned);
        // The checks above run when the sale is offered; the flag is set and the rewards given
        // only when this action is called. The privileges are told again because they follow from
        // that flag.
        return new(() =>
        {
            player.State<State>().IsBought = true;
            player.Later(Tell);
            player.Later(Use<MonthCards>().TellPrivileges);
            return player.Wallet.Give(Tables.GiftsOf(Card.Rewards));
        });
    }

    /// <summary>
    /// 0 when the activity has no run for this player.
    /// </summary>
    private uint RunOf(Player player) => (uint)(Calendar.Find(player, Activity)?.Id ?? 0);

    private void Tell(Player player) =>
        player.Push(
            new CSNotifyAdTeQuanData
            {
                ActivityType = (uint)Activity,
                ActivityID = RunOf(player),
                IsGetAward = player.State<State>().IsBought.ToFlag(),
            }
        );

    [Saved("AdFreeCard.State")]
    private sealed class State
    {
        public bool IsBought;
    }
}
