namespace Holm.Server;

/// <summary>
/// Every cost and reward goes through here. It keeps money, stamina and experience itself and hands all else to its keeper.
/// A count of 0 does nothing, as tables have empty costs; one below 0 refuses the request. What changed is pushed by itself.
/// </summary>
internal readonly struct Wallet(Player player)
{
    private const uint LevelUpRewards = 2;

    // The game shows amounts as signed numbers.
    private const long Most = int.MaxValue;

    public long MaxStamina
    {
        get
        {
            var self = player;
            return Tables.Row<PlayerExpConfig>(player.Level).MaxStma + player.World.Features.Sum(feature => feature.MoreStamina(self));
        }
    }

    /// <summary>When the last point of stamina came back.</summary>
    public uint StaminaTime => player.State<State>().StaminaTime is > 0 and var time ? time : player.World.Clock.Now;

    private Tables Tables => player.World.Tables;

    public uint Count(CurrencyType currency) => player.State<State>().Money.GetValueOrDefault(currency);

    public long Count(Gift kind) => CurrencyOf(kind) is { } currency ? Count(currency) : KeeperOf(kind).Count(player, kind);

    public long CountGoods(long id) => Count(Gift.Goods(id, 0));

    public bool Has(Gift cost) => cost.Count == 0 || Count(cost) >= cost.Count;

    public void Take(CurrencyType currency, long count)
    {
        if (count != 0)
            Take(Tables.Money(currency, count));
    }

    public void TakeGoods(long id, long count) => Take(Gift.Goods(id, count));

    /// <summary>Refuses the request, naming what is short, unless the player has it.</summary>
    public void Take(Gift cost)
    {
        Refuse.If(cost.Count < 0);
        if (cost.Count == 0)
            return;
        if (!Has(cost))
            throw new Refusal(Why.NotEnough, NameOf(cost));

        if (CurrencyOf(cost) is not { } currency)
        {
            KeeperOf(cost).Take(player, cost);
            return;
        }
        Add(currency, -cost.Count);
        player.Did(BehaviorType.BEHAVIOR_SPEND, cost.Count, (int)currency);
    }

    public List<Gift> Give(CurrencyType currency, long count) => count == 0 ? [] : Give(Tables.Money(currency, count));

    public List<Gift> GiveGoods(long id, long count) => Give(Gift.Goods(id, count));

    /// <summary>Draws a reward of the tables and gives it; id 0 is no reward.</summary>
    public List<Gift> GiveBooty(long bootyId, long times = 1) => Give(Roll(bootyId, times));

    /// <summary>Tells what the player really got.</summary>
    public List<Gift> Give(params IEnumerable<Gift> gifts)
    {
        var given = new List<Gift>();
        foreach (var gift in gifts.Where(gift => gift.Count != 0))
        {
            Refuse.If(gift.Count < 0);
            if (CurrencyOf(gift) is { } currency)
            {
                Add(currency, gift.Count);
                given.Add(gift);
            }
            else
                given.AddRange(KeeperOf(gift).Give(player, gift));
        }
        return given;
    }

    /// <summary>What a reward brings this time, without giving it: all its plain rows, and one of those with a weight.</summary>
    public List<Gift> Roll(long bootyId, long times = 1)
    {
        var (level, chapter) = (player.Level, player.Progress.Furthest.ChapterID);
        var rows = Tables
            .Group<BootyConfig>(bootyId)
            .Where(row => IsWithin(level, row.MinLevel, row.MaxLevel) && IsWithin(chapter, row.MinNormalChapterID, row.MaxNormalChapterID))
            .ToLookup(row => row.RandParam > 0);

        var gifts = rows[false].Select(row => Gift.Of(row).Times(times)).ToList();
        for (var i = 0; i < times && rows[true].Any(); i++)
            gifts.Add(Gift.Of(player.World.Draws.Pick(rows[true], row => row.RandParam)));
        return gifts;

        static bool IsWithin(int value, int least, int most) => value >= least && (most == 0 || value <= most);
    }

    /// <summary>Stamina comes back by the clock until it is full.</summary>
    public void Rest()
    {
        var (state, now) = (player.State<State>(), player.World.Clock.Now);
        var missing = MaxStamina - Count(CurrencyType.CURRENCY_STMA);
        if (missing <= 0 || state.StaminaTime == 0 || state.StaminaTime > now)
        {
            state.StaminaTime = missing <= 0 ? 0 : now;
            return;
        }

        var interval = (uint)Tables.Param(FuncIdDef.StmaRecoveryInterval);
        var points = (now - state.StaminaTime) / interval;
        if (points == 0)
            return;
        state.StaminaTime += points * interval;
        Add(CurrencyType.CURRENCY_STMA, Math.Min(points, missing));
    }

    /// <summary>Has all amounts pushed at the end of the request.</summary>
    public void MarkChanged() => player.Note<Changes>().HasMoney = true;

    public void TellChanges()
    {
        var changes = player.Note<Changes>();
        if (!changes.HasMoney)
            return;

        changes.HasMoney = false;
        var amounts = new CSNotifyCurrencyData();
        amounts.CurrencyCnt = (uint)
            amounts.CurrencyList.Fill(
                player
                    .State<State>()
                    .Money.Select(pile => new CSCurrencyDataEntry { CurrencyType = (uint)pile.Key, CurrencyValue = pile.Value })
            );
        player.Push(amounts);
    }

    private void Add(CurrencyType currency, long amount)
    {
        player.State<State>().Money[currency] = (uint)Math.Min(Most, Count(currency) + amount);
        player.Dirty(RolePart.Base);
        MarkChanged();
        if (currency == CurrencyType.CURRENCY_EXP)
            RaiseLevel();
        if (currency == CurrencyType.CURRENCY_STMA)
            Rest();
    }

    private void RaiseLevel()
    {
        while (
            Tables.Row<PlayerExpConfig>(player.Level).Exp is > 0 and var needed
            && Count(CurrencyType.CURRENCY_EXP) >= needed
            && Tables.Find<PlayerExpConfig>(player.Level + 1) is { } next
        )
        {
            player.State<State>().Money[CurrencyType.CURRENCY_EXP] -= needed;
            player.Role.Level++;
            player.Note<Changes>().LevelGifts.AddRange(GiveBooty(next.BootyID));
            player.Reached(BehaviorType.BEHAVIOR_PLAYER_LEVEL, player.Level);
            player.Later(TellLevelGifts);
            player.NoteProgress();
        }
    }

    private static void TellLevelGifts(Player player)
    {
        var gifts = player.Note<Changes>().LevelGifts;
        player.Push(new CSBootyNotifyRes { GetBootyType = LevelUpRewards, BootyList = gifts.ToAwards() });
        gifts.Clear();
    }

    // Each currency also has goods that stand for it.
    private CurrencyType? CurrencyOf(Gift gift) =>
        (CurrencyType?)
            Tables
                .All<CurrencyTypeConfig>()
                .Find(row => gift.Type == BootyItemType.BOOTY_ITEM_TYPE_GOODS ? row.ItemId == gift.Id : row.BootyType == (uint)gift.Type)
                ?.CurrencyType;

    private IKeeper KeeperOf(Gift gift) =>
        player.World.Routes.FindKeeper(gift.Type, gift.Type == BootyItemType.BOOTY_ITEM_TYPE_GOODS ? UseOf(gift) : null)
        ?? throw new InvalidOperationException($"nobody keeps {gift}");

    private GoodsFuncType? UseOf(Gift goods) => (GoodsFuncType?)Tables.Find<GoodsConfig>(goods.Id)?.Func.FuncValue;

    private string NameOf(Gift cost) =>
        CurrencyOf(cost) is { } currency
            ? Tables.Row<CurrencyTypeConfig>((long)currency).CurrencyText
            : Tables.Find<GoodsConfig>(cost.Id)?.NameText ?? "";

    [Saved("Wallet.State")]
    private sealed class State
    {
        public Dictionary<CurrencyType, uint> Money = [];

        /// <summary>0 while stamina is full, which needs no clock.</summary>
        public uint StaminaTime;
    }

    private sealed class Changes
    {
        public bool HasMoney;
        public List<Gift> LevelGifts = [];
    }
}
