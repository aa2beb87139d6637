/*
 * Opens gear chests for keys, money or a watched video. Buy looks up the row a client names and
 * asks each IBoxDrawer feature about it until one returns a list; this class answers for the two
 * kinds in s_kinds. Draw checks the row and takes the price, then Open rolls the loot. A video
 * goes straight to Open, so it costs nothing yet still counts as a draw. The saved count per kind
 * decides both the sure draw and the countdown in the role data.
 */
namespace Holm.Server;

/// <summary>A feature with boxes of its own among <see cref="BuyBoxConfig"/>.</summary>
internal interface IBoxDrawer
{
    /// <summary>Takes the price and tells what the draws gave; null for a box that isn't its own.</summary>
    List<Gift>? Draw(Player player, BuyBoxConfig box, int times);
}

/// <summary>The shop's two chests of gear: opened with keys while they last, else for their price. Every tenth draw is the sure one.</summary>
internal sealed class Chests : Feature, IBoxDrawer, IAdvertListener
{
    private const int Ten = 10;
    private const int DrawsToSure = 10;

    /// <summary>
    /// The order matters: OnAdvert finds the kind by how far the advert type lies from
    /// AD_TYPE_BOX_SILVER.
    /// </summary>
    private static readonly BuyBoxType[] s_kinds = [BuyBoxType.BOX_TYPE_GOLD, BuyBoxType.BOX_TYPE_HYS];

    public override void Route(Routes routes) => routes.On<CSBuyBoxReq, CSBuyBoxRes>(Buy);

    // What a chest holds goes by level and chapter.
    public override void OnProgress(Player player) => player.Push(new CSNotifyBootyUpdate());

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (!parts.HasFlag(RolePart.Boxes))
            return;
        // The countdown runs from 10 to 1 and never shows 0: after 9 draws it is 10 - 9 = 1, after
        // 10 draws it is 10 - 0 = 10 again.
        foreach (var kind in s_kinds)
            data.BuyBoxData.BuyBoxDataList[data.BuyBoxData.BuyBoxDataCount++] = new()
            {
                BoxType = (byte)kind,
                BaodiLeftTime = DrawsToSure - player.State<State>().Draws.GetValueOrDefault(kind) % DrawsToSure,
            };
    }

    public List<Gift>? Draw(Player player, BuyBoxConfig box, int times)
    {
        if (!s_kinds.Contains((BuyBoxType)box.BoxType))
            return null;
        // The client names a row by its ID, so a row meant for another level is refused here.
        // BoxOf also checks that the shop is open to the player.
        Refuse.Unless(box == BoxOf(player, (BuyBoxType)box.BoxType), Why.Gone);
        var keys = Gift.Goods(box.CostItemID, box.CostItemCount * times);
        // Keys pay for all the draws or for none. At one key a draw, ten draws with nine keys held
        // are paid wholly in money.
        player.Wallet.Take(
            box.CostItemID != 0 && player.Wallet.Has(keys)
                ? keys
                : Tables.Money((CurrencyType)box.CostMoneyType, box.CostMoneyCount * times)
        );
        return Open(player, box, times);
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type is AdType.AD_TYPE_BOX_SILVER or AdType.AD_TYPE_BOX_GOLD)
            given.AddRange(Open(player, BoxOf(player, s_kinds[type - AdType.AD_TYPE_BOX_SILVER]), 1));
    }

    private BuyBoxConfig BoxOf(Player player, BuyBoxType kind)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_SHOP_BOX);
        Refuse.If(player.Level < Tables.Param(FuncIdDef.OpenBoxSystemLevel), Why.NotOpen);
        return Tables
                .All<BuyBoxConfig>()
                .Find(row => row.BoxType == (byte)kind && row.levelMin <= player.Level && player.Level <= row.levelMax)
            ?? throw new Refusal(Why.Gone);
    }

    private void Buy(Player player, CSBuyBoxReq request, CSBuyBoxRes reply)
    {
        var box = Tables.All<BuyBoxConfig>().Find(row => row.BoxID == request.BoxID) ?? throw new Refusal(Why.Gone);
        // Select is lazy and FirstOrDefault stops at the first list, so no drawer after that one
        // is asked or takes a price.
        var drawn = World
            .Features.OfType<IBoxDrawer>()
            .Select(drawer => drawer.Draw(player, box, request.IsTen != 0 ? Ten : 1))
            .FirstOrDefault(gifts => gifts != null);
        reply.BoxID = box.BoxID;
        reply.BootyList = (drawn ?? throw new Refusal(Why.Gone)).ToSingleAwards();
    }

    private static List<Gift> Open(Player player, BuyBoxConfig box, int times)
    {
        var (draws, kind) = (player.State<State>().Draws, (BuyBoxType)box.BoxType);
        List<Gift> given = [];
        for (var i = 0; i < times; i++)
        {
            // The count goes up before the roll, so the draw that brings it to a multiple of ten
            // is the sure one. Ten draws from a count of 7 have it third, at 10.
            draws[kind] = draws.GetValueOrDefault(kind) + 1;
            given.AddRange(player.Wallet.GiveBooty(draws[kind] % DrawsToSure == 0 ? box.BaodiBootyID : box.BootyID));
        }
        player.Did(BehaviorType.BEHAVIOR_OPEN_BOX, times, box.BoxType);
        player.Dirty(RolePart.Boxes);
        return given;
    }

    [Saved("Chests.State")]
    private sealed class State
    {
        public Dictionary<BuyBoxType, int> Draws = [];
    }
}
