/*
 * Hands out gifts for the stars of a weapon, step by step, while a run of one of two activity
 * types is open. The turn of the research gives the weapon through TurnOf and WeaponOf, and the
 * player's Armoury gives its stars. Claim pays the free gift and Offer sells the paid one; both go
 * through RequireReached and mark the step in the Taken of that run. OnRunOpen replaces that
 * record, TakeRest collects free gifts left unclaimed, and Tell sends config and progress after
 * each change.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Server;

/// <summary>Gifts for the stars of the featured weapon, and in some weeks of last week's too: a free one for each step, and one for money.</summary>
internal sealed class StarGifts : Feature, ISeller
{
    /// <summary>
    /// The order matters, because TurnOf subtracts the index from the number of the research run.
    /// At run 7 the first type is about turn 7 and the second about turn 6. Without an open
    /// research the number of the activity's own run is used.
    /// </summary>
    private static readonly ActivityType[] s_types = [ACTIVITY_TYPE_WEAPON_UP_LEV, ACTIVITY_TYPE_HERO_UPSTAR_1];

    public override void Route(Routes routes) => routes.On<CSWeaponUpLevActRecvAwardReq, CSWeaponUpLevActRecvAwardRes>(Claim);

    public override void OnEnter(Player player) => player.Later(Tell);

    public override void OnRunOpen(Player player, Run run)
    {
        if (!s_types.Contains(run.Type))
            return;
        // A new run starts with nothing taken, so its steps can be claimed again.
        player.State<State>().Runs[run.Type] = new Taken();
        player.Later(Tell);
    }

    public override IEnumerable<Gift> TakeRest(Player player, Run run)
    {
        if (!s_types.Contains(run.Type) || !player.IsOpen(FuncType.FUNC_TYPE_UP_POOL_UP_STAR))
            return [];
        var (stars, taken) = (StarsOf(player, WeaponOf(TurnOf(player, run))), TakenOf(player, run.Type));
        // The star test comes first, so Add marks only steps that were reached, and it returns
        // false for those already claimed. The query does this work as it is read, so it must be
        // read just once: a second pass would find nothing.
        var steps = Tables.Group<StarGiftConfig>((int)run.Type).Where(step => step.Star <= stars && taken.Free.Add(step.Star));
        return Tables.GiftsOf(steps.Select(step => step.Free));
    }

    public override void OnDeed(Player player, Deed deed)
    {
        if (deed.Type == BehaviorType.BEHAVIOR_WEAPON_STAR)
            player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        // Null tells the caller that the goods are not sold here, while a refusal means that they
        // are but this player may not buy them now.
        if (Tables.All<StarGiftConfig>().Find(row => row.GoodsID == goodsId) is not { } step)
            return null;
        var taken = RequireReached(player, step);
        Refuse.If(taken.Paid.Contains(step.Star), Why.Owned);
        // The checks are made when the offer is asked for, but the step is marked and the gifts
        // given only when this delegate runs.
        return new(() =>
        {
            taken.Paid.Add(step.Star);
            player.Later(Tell);
            return player.Wallet.Give(Tables.GiftsOf(step.Paid));
        });
    }

    private static Taken TakenOf(Player player, ActivityType type)
    {
        var runs = player.State<State>().Runs;
        // Keeps an existing record and adds an empty one where there is none, so callers need no
        // test for a missing run.
        runs.TryAdd(type, new Taken());
        return runs[type];
    }

    /// <summary>
    /// A weapon that the player does not own counts as 0 stars, which keeps its steps out of reach.
    /// </summary>
    private static int StarsOf(Player player, int weapon) => player.State<Armoury>().Find(weapon)?.Star ?? 0;

    private void Claim(Player player, CSWeaponUpLevActRecvAwardReq request, CSWeaponUpLevActRecvAwardRes reply)
    {
        var step =
            Tables.Group<StarGiftConfig>(request.ActivityType).FirstOrDefault(row => row.Star == request.StarLevel)
            ?? throw new Refusal(Why.Gone);
        // The ID must be that of the run open now, so a request made for an earlier run cannot
        // claim from this one.
        Refuse.Unless(Calendar.Require(player, (ActivityType)step.ActivityType).Id == request.ActivityID, Why.Over);
        // RequireReached throws before Add is called, so a step that is out of reach is not
        // marked. Add itself reports a second claim.
        Refuse.Unless(RequireReached(player, step).Free.Add(step.Star), Why.Claimed);
        reply.BootyAwardList = player.Wallet.Give(Tables.GiftsOf(step.Free)).ToAwards();
        player.Later(Tell);
    }

    private Taken RequireReached(Player player, StarGiftConfig step)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_UP_POOL_UP_STAR);
        var run = Calendar.Require(player, (ActivityType)step.ActivityType);
        // Stars are those of the weapon that this run is about, so stars on other weapons do not
        // help.
        Refuse.If(StarsOf(player, WeaponOf(TurnOf(player, run))) < step.Star, Texts.Lottery.RaiseStarsFirst);
        return TakenOf(player, run.Type);
    }

    /// <summary>Whose turn of the featured research it is about.</summary>
    private int TurnOf(Player player, Run run) =>
        Math.Max(0, (Calendar.Find(player, ACTIVITY_TYPE_UP_POOL_BUY_BOX) ?? run).Number - Array.IndexOf(s_types, run.Type));

    private int WeaponOf(int turn)
    {
        var boxes = Tables.All<BuyBoxConfig>().FindAll(box => box.BoxType == (int)BuyBoxType.BOX_TYPE_BAG_WEAPON_UP_POOL);
        // The boxes repeat in table order: with 4 of them, turn 5 uses the one at index 1. TurnOf
        // keeps the turn at 0 or more, as a negative one would give a negative index.
        return (int)
            Tables.All<BagWeaponRateConfig>().First(row => row.BoxID == boxes[turn % boxes.Count].BoxID && row.IsUp != 0).UpWeaponID;
    }

    private void Tell(Player player)
    {
        // Find gives null for a type without an open run, and OfType drops it.
        foreach (var run in s_types.Select(type => Calendar.Find(player, type)).OfType<Run>())
        {
            // Looks repeat by their own count, independently of the boxes.
            var (turn, taken, looks) = (TurnOf(player, run), TakenOf(player, run.Type), Tables.All<StarUpRewardResConfig>());
            var weapon = WeaponOf(turn);
            var config = new CSNotifyWeaponUpLevActCfg
            {
                WeaponID = (uint)weapon,
                ActivityID = (uint)run.Id,
                ActivityType = (uint)run.Type,
            };
            var data = new CSNotifyWeaponUpLevActData
            {
                WeaponID = config.WeaponID,
                ActivityID = config.ActivityID,
                ActivityType = config.ActivityType,
                CurrLevel = (uint)StarsOf(player, weapon),
            };
            // Both messages are filled in one pass, so entry i of each list describes the same
            // step.
            foreach (var step in Tables.Group<StarGiftConfig>((int)run.Type))
            {
                config.WeaponUpLevBootyList[config.WeaponUpLevBootyCnt++] = new CSWeaponUpLevBootyCfg
                {
                    Level = (uint)step.Star,
                    GoodID = (uint)step.GoodsID,
                    FreeBootyAwardList = Tables.AwardsOf(step.Free),
                    PPPBootyAwardList = Tables.AwardsOf(step.Paid),
                    ResrcID = (uint)looks[turn % looks.Count].ActResID,
                };
                data.RecvAwardList[data.RecvAwardCnt++] = new CSWeaponUpLevAwardEntry
                {
                    Level = (uint)step.Star,
                    FreeBootyReceived = taken.Free.Contains(step.Star).ToFlag(),
                    PPPBootyReceived = taken.Paid.Contains(step.Star).ToFlag(),
                };
            }
            player.Push(config);
            player.Push(data);
        }
    }

    private sealed class Taken
    {
        /// <summary>
        /// Each set holds the star numbers of the steps taken, so free and paid gifts of a step are
        /// independent.
        /// </summary>
        public HashSet<int> Free = [],
            Paid = [];
    }

    [Saved("StarGifts.State")]
    private sealed class State
    {
        public Dictionary<ActivityType, Taken> Runs = [];
    }
}
