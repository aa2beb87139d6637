using Microsoft.Data.Sqlite;

namespace Holm.Server;

/// <summary>What all features share, and the transaction that they work in. It belongs to the game thread.</summary>
internal sealed class World
{
    private readonly Dictionary<Type, Feature> m_features;

    // What has asked for more than a number holds. Anybody can do that as often as he likes, so each is told once.
    private readonly HashSet<string> m_excessive = [];
    private uint m_tickedAt;
    private int m_spareDay;
    private long m_toldLead;
    private bool m_isGathering;

    // What is known already for the request that is being answered; null where nothing can wait.
    private IReadOnlyDictionary<object, Func<object?>>? m_known;

    public World(ServerOptions options, Database database, IReadOnlyList<Feature> features)
    {
        Options = options;
        Database = database;
        Store = new Store(database);
        Tables = new Tables(options.ReadContent);
        Clock = new Clock(options.Time, Store, Tables);
        Draws = new Draws(options.Seed is { } seed ? new Random(seed) : new Random());
        Names = new Names(Tables);
        Players = new Players(this);
        Outbox = new Outbox(options.LogError);
        Features = features;
        m_features = features.ToDictionary(feature => feature.GetType());
        foreach (var feature in features)
            feature.World = this;
        Tell(feature => feature.Route(Routes));
    }

    public ServerOptions Options { get; }
    public Database Database { get; }
    public Store Store { get; }
    public Tables Tables { get; }
    public Clock Clock { get; }
    public Draws Draws { get; }
    public Names Names { get; }
    public string[] MadeUpNames => field ??= Names.OfTheMadeUp(Population.Count);
    public Players Players { get; }
    public IReadOnlyList<Feature> Features { get; }
    public Routes Routes { get; } = new();
    public Outbox Outbox { get; }

    /// <summary>The classes of all documents that a sum of strength has read.</summary>
    public HashSet<Type> StrengthSources { get; } = [];

    /// <summary>The commonest push, filled again for each who gets it: a new one comes with room for a whole bag, some thousand records.</summary>
    public CSNotifyRoleDataDirty BaseNews { get; } = new();

    /// <summary>The listeners; they are there before the first transaction.</summary>
    public Listeners Listeners { get; set; } = null!;

    /// <summary>Done once, as soon as nobody asks anything of a server that keeps its own time.</summary>
    public Action? WhenIdle { get; set; }

    /// <summary>What is wrong with the saved game, for the player to be told; null when nothing is.</summary>
    public TextDefine? Trouble =>
        Database.State switch
        {
            StoreState.SpareUsed => Texts.Server.SpareUsed,
            StoreState.StartedAnew => Texts.Server.StartedAnew,
            StoreState.InUse => Texts.Server.InUse,
            StoreState.ReadOnly => Texts.Server.ReadOnly,
            StoreState.Newer => Texts.Server.Newer,
            _ => null,
        };

    public T Use<T>()
        where T : Feature => (T)m_features[typeof(T)];

    public void Tell(Action<Feature> news)
    {
        foreach (var feature in Features)
            news(feature);
    }

    /// <summary>Does all of it or nothing. Messages leave after the commit. Null when it was done, else why not.</summary>
    public Refusal? Transact(string what, Action work)
    {
        try
        {
            Clock.Read();
            work();
            Players.Flush();
            Outbox.Seal();
            Store.Commit();
            if (!m_isGathering)
                Store.Write();
        }
        catch (Exception e)
        {
            Store.Undo();
            Outbox.Clear();
            return ToRefusal(what, e);
        }
        finally
        {
            Players.Forget();
        }

        Outbox.Keep();
        if (!m_isGathering)
            Outbox.Deliver();
        return null;
    }

    /// <summary>The same for a request that may have to wait for long work.</summary>
    public Refusal? Transact(string what, IReadOnlyDictionary<object, Func<object?>> known, Action work)
    {
        m_known = Options.TicksByItself ? known : null;
        var refusal = Transact(what, work);
        m_known = null;
        return refusal;
    }

    /// <summary>
    /// The result of work that takes long and touches no documents but those that it was handed. A request is undone for it, and answered anew when
    /// it is done beside the game thread. Elsewhere, and where time only passes when it is told to, it is done here and now.
    /// </summary>
    /// <param name="topic">The same for the same work when the request is answered anew.</param>
    /// <param name="length">Shorter work is done before longer.</param>
    public T Beside<T>(object topic, long length, Func<T> work) =>
        m_known == null ? work()
        : m_known.TryGetValue(topic, out var result) ? (T)result()!
        : throw new Delay(topic, length, () => work());

    /// <summary>Does all that a transaction does but for the commit, and undoes it. Nobody hears of it.</summary>
    public void Rehearse(Action work)
    {
        try
        {
            Clock.Read();
            work();
            Players.Flush();
            Outbox.Seal();
            Store.Rehearse();
        }
        catch (Exception e)
        {
            Options.LogWarning($"server: a rehearsal: {e}");
        }
        Store.Undo();
        Outbox.Clear();
        Players.Forget();
    }

    /// <summary>Lets several transactions share one write, which is most of what each costs. False when that failed, and none of them has happened.</summary>
    public bool TryTogether(Action transactions)
    {
        m_isGathering = true;
        transactions();
        m_isGathering = false;
        try
        {
            Store.Write();
        }
        catch (SqliteException)
        {
            Outbox.DropWaiting();
            return false;
        }
        Outbox.Deliver();
        return true;
    }

    /// <summary>Lets time pass, if it has: first for the world, then for each who is online. One that fails holds up no other.</summary>
    public void Tick()
    {
        if (m_tickedAt == 0)
            Transact("lost roles", Players.RemakeLost);
        while (Database.Losses.TryDequeue(out var loss))
            Tell(loss);
        var isDue = false;
        Transact("the clock", () => isDue = Clock.Now != m_tickedAt);
        TellOfWrongClock();
        if (!isDue)
            return;

        m_tickedAt = Clock.Now;
        Transact("the latest time", Clock.KeepInBetween);
        Report("the day's turn", Transact("the day's turn", TurnDay));
        // The start has made one.
        if (m_spareDay != 0 && m_spareDay != Clock.Today)
            Database.RenewSpare();
        m_spareDay = Clock.Today;
        var online = Store.Keys<Presence>();
        if (online.Count == 0)
            return;
        foreach (var feature in Features)
            Report(feature.GetType().Name, Transact(feature.GetType().Name, feature.OnTick));
        foreach (var id in online)
            Report("a player's time", Transact("a player's time", () => Players.Get(id).CatchUp()));
    }

    /// <summary>Whoever hosts the server may wonder why days turn in the afternoon.</summary>
    private void TellOfWrongClock()
    {
        if (Math.Abs(Clock.Lead - m_toldLead) < Clock.Hour / 10)
            return;
        m_toldLead = Clock.Lead;
        var hours = Math.Round(Math.Abs(m_toldLead) / (double)Clock.Hour, 1);
        if (m_toldLead > 0)
            Options.LogWarning(
                $"server: the game's time is {hours} hours ahead of this machine's clock, which was ahead once or has been set back. It never goes back: they agree again when the server has been off for as long."
            );
        else if (m_toldLead < 0)
            Options.LogWarning($"server: the game's time is {hours} hours behind this machine's clock, which can't be right.");
    }

    /// <summary>The same within a transaction that has moved the clock.</summary>
    public void PassTime()
    {
        TurnDay();
        Tell(feature => feature.OnTick());
        foreach (var player in Players.Online)
            player.CatchUp();
    }

    /// <summary>What belongs to nobody alone may have been anybody's.</summary>
    private void Tell(Loss loss)
    {
        Options.LogError($"server: {loss} and is set aside");
        Transact(
            "a letter about a loss",
            () =>
            {
                foreach (var player in Players.Find(loss.Key) is { } owner ? [owner] : Players.Real.ToList())
                    Mailbox.Send(player, Tables.Text(Texts.Server.LossTitle), Tables.Text(Texts.Server.LossText));
            }
        );
    }

    private void TurnDay()
    {
        var last = Store.Get<LastDay>();
        if (Turn.After(last.Day, Clock.Today) is not { } turn)
            return;

        last.Day = turn.To;
        if (turn.From != 0)
            Tell(feature => feature.OnNewDay(turn));
    }

    // Nobody asked, so nobody would hear of it. Failures are logged already.
    private void Report(string what, Refusal? refusal)
    {
        if (refusal is { Why: not (Why.Failed or Texts.Server.CantSave) })
            Options.LogError($"server: {what}: {refusal}");
    }

    private Refusal ToRefusal(string what, Exception e)
    {
        if (e is Refusal refusal)
            return refusal;
        if (e is not OverflowException)
            Options.LogError($"server: {what}: {e}");
        else if (m_excessive.Add(what))
            Options.LogWarning($"server: {what}: {e}");
        return new Refusal(e is SqliteException ? Texts.Server.CantSave : Why.Failed);
    }
}
