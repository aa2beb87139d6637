using System.Globalization;

namespace Holm.Server;

/// <summary>What the three wheels share: tickets, the free spin, odds, the promise of a grand prize, boxes and the list of winners.</summary>
internal abstract class Wheel(ActivityType type, FuncType function, SvrAwardHistoryType? history = null) : Feature
{
    // Seconds that a client's clock may be ahead: a spin that it shows as free must cost nothing.
    private const uint Grace = 2;

    private const int MostNameBytes = 64;
    private const int FirstWinners = 6,
        DailyWinners = 2;

    protected WheelConfig Row => Tables.Row<WheelConfig>((int)type);
    protected IEnumerable<WheelBoxConfig> Boxes => Tables.Group<WheelBoxConfig>((int)type);

    public override void OnEnter(Player player) => player.Later(TellAll);

    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type != type)
            return;
        player.State<State>().Wheels[type] = new Spins();
        player.Later(TellAll);
    }

    public override IEnumerable<Gift> TakeRest(Player player, Run run)
    {
        if (run.Type != type || !player.IsOpen(function))
            return [];
        var spins = SpinsOf(player);
        return Tables.GiftsOf(
            Boxes.Where(box => CountedOf(spins) >= box.Count && spins.Boxes.Add(box.Count)).SelectMany(box => box.Rewards)
        );
    }

    /// <summary>What opens the boxes.</summary>
    protected virtual int CountedOf(Spins spins) => spins.Total;

    protected abstract void TellConfig(Player player, List<WheelCellConfig> cells);

    protected abstract void TellState(Player player, Spins spins);

    /// <summary>The chance of a cell on a spin that promises nothing.</summary>
    protected static string RateOf(WheelCellConfig cell, IEnumerable<WheelCellConfig> cells) =>
        (100.0 * cell.Weight / cells.Where(other => other.Layer == cell.Layer).Sum(other => other.Weight)).ToString(
            "0.##",
            CultureInfo.InvariantCulture
        ) + "%";

    protected static List<ResGoods> PrizesOf(WheelCellConfig cell) => [.. cell.Prizes.Where(prize => prize.Count > 0)];

    protected Spins SpinsOf(Player player)
    {
        var wheels = player.State<State>().Wheels;
        wheels.TryAdd(type, new Spins());
        return wheels[type];
    }

    /// <summary>Refuses the request unless the wheel is open for the player.</summary>
    protected List<WheelCellConfig> CellsOf(Player player)
    {
        player.RequireOpen(function);
        return CellsOf(Calendar.Require(player, type));
    }

    protected uint SecondsUntilFree(Spins spins) =>
        spins.LastFree == 0 ? 0 : (uint)Math.Max(0, (long)spins.LastFree + Row.FreeInterval - Clock.Now);

    /// <summary>Takes the price, and pays each cell that "next" stops on. The new state leaves before the reply.</summary>
    protected (List<WheelCellConfig> Hits, List<Gift> Gifts) Spin(
        Player player,
        uint count,
        Func<Spins, List<WheelCellConfig>, WheelCellConfig> next
    )
    {
        var (cells, spins) = (CellsOf(player), SpinsOf(player));
        Refuse.Unless(count == 1 || count == Row.MultiCnt);
        if (count == 1 && SecondsUntilFree(spins) <= Grace)
            spins.LastFree = Clock.Now;
        else
        {
            var tickets = Math.Min(count, player.Wallet.CountGoods(Row.TicketID));
            player.Wallet.TakeGoods(Row.TicketID, tickets);
            player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, (count - tickets) * Row.TicketPrice);
        }

        var (hits, gifts) = (new List<WheelCellConfig>(), new List<Gift>());
        for (var i = 0; i < count; i++)
        {
            var cell = next(spins, cells);
            var prizes = PrizesOf(cell);
            var prize = prizes[Math.Clamp(spins.Choice, 0, prizes.Count - 1)];
            hits.Add(cell);
            gifts.AddRange(player.Wallet.Give(Tables.GiftsOf(prize)));
            if (GrandOf(cells).Contains(cell))
                NoteWinner(player, prize);
        }
        spins.Total += (int)count;
        gifts.AddRange(player.Wallet.Give(Tables.GiftsOf(Row.Extra).Select(extra => extra.Times(count))));
        TellState(player, spins);
        return (hits, gifts);
    }

    /// <summary>One more spin towards the promise; the last one can only end on a grand prize.</summary>
    protected WheelCellConfig PickWithPromise(Spins spins, List<WheelCellConfig> cells)
    {
        var isSure = ++spins.Luck >= Row.SureAfter;
        if (isSure)
            spins.Luck = 0;
        return Draws.Pick(isSure ? GrandOf(cells) : cells, cell => cell.Weight);
    }

    protected CSBootyAwardList ClaimBox(Player player, long count)
    {
        CellsOf(player);
        var spins = SpinsOf(player);
        var box = Boxes.FirstOrDefault(row => row.Count == count) ?? throw new Refusal(Why.Gone);
        Refuse.If(CountedOf(spins) < box.Count, Why.NothingToClaim);
        Refuse.Unless(spins.Boxes.Add(box.Count), Why.Claimed);
        TellState(player, spins);
        return player.Wallet.Give(Tables.GiftsOf(box.Rewards)).ToAwards();
    }

    protected void Choose(Player player, long index)
    {
        Refuse.Unless(index >= 0 && index < PrizesOf(GrandOf(CellsOf(player)).First()).Count, Why.Gone);
        SpinsOf(player).Choice = (int)index;
        TellState(player, SpinsOf(player));
    }

    private static IEnumerable<WheelCellConfig> GrandOf(List<WheelCellConfig> cells) =>
        cells.Where(cell => cell.IsGrand != 0 && cell.Layer == cells[^1].Layer);

    private List<WheelCellConfig> CellsOf(Run run) =>
        [
            .. Tables
                .Group<WheelCellConfig>((int)type)
                .Where(cell => cell.Turn == 0 || cell.Turn == run.Number % Row.Turns + 1)
                .OrderBy(cell => (cell.Layer, cell.Cell)),
        ];

    private void TellAll(Player player)
    {
        if (Calendar.Find(player, type) is not { } run)
            return;
        TellConfig(player, CellsOf(run));
        TellState(player, SpinsOf(player));
        LetOthersWin(run);
    }

    private void LetOthersWin(Run run)
    {
        var others = Store.Get<OtherWinners>((ulong)type);
        if (history == null || others.Day == Clock.Today)
            return;
        var draws = Draws.Lasting((int)type, Clock.Today);
        var prizes = GrandOf(CellsOf(run)).SelectMany(PrizesOf).ToList();
        foreach (var winner in draws.Shuffled(Players.MadeUp).Take(others.Day < run.FirstDay ? FirstWinners : DailyWinners))
            NoteWinner(winner, draws.OneOf(prizes));
        others.Day = Clock.Today;
    }

    private void NoteWinner(Player winner, ResGoods prize)
    {
        if (history == null)
            return;
        // The client fills the line in.
        var entry = new CSSvrAwardHistoryEntry { Msg = Tables.Text(Texts.Lottery.Won, "{0}", "{1}", "{2}") };
        string[] words = [winner.Name, Tables.Row<GoodsConfig>(prize.Id).NameText, $"{prize.Count}"];
        entry.FormatMsg.ParamCnt = (byte)entry.FormatMsg.Params.Fill(words.Select(word => word.Fit(MostNameBytes)));
        Use<AwardHistory>().Add(history.Value, entry);
    }

    /// <summary>A player's progress in one run of one wheel.</summary>
    protected sealed class Spins
    {
        public int Total;

        /// <summary>Spins that count towards the promised grand prize.</summary>
        public int Luck;
        public uint LastFree;

        /// <summary>Which grand prize; -1 until the player has chosen, which pays the first.</summary>
        public int Choice = -1;
        public int Layer = 1,
            Rounds;
        public SortedSet<int> Boxes = [];
    }

    [Saved("Wheel.State")]
    private sealed class State
    {
        public Dictionary<ActivityType, Spins> Wheels = [];
    }

    /// <summary>The last day on which made-up players have won.</summary>
    [Saved("Wheel.OtherWinners")]
    private sealed class OtherWinners
    {
        public int Day;
    }
}
