namespace Holm.Server;

/// <summary>A role within one transaction: online, away or made up. What is pushed to someone who isn't online goes nowhere.</summary>
internal sealed partial class Player(World world, ulong id)
{
    private readonly List<Action<Player>> m_later = [];
    private readonly Dictionary<Type, object> m_notes = [];
    private RolePart m_dirty;

    public World World => world;
    public ulong Id => id;
    public Role Role => State<Role>();
    public string Name => Role.Name;
    public int Level => Role.Level;

    /// <summary>1 on the day that the role was made.</summary>
    public int RoleDay => Math.Max(Role.Day, world.Clock.Today) - world.Clock.DayOf(Role.CreateTime) + 1;
    public bool IsMadeUp => Population.Has(id);
    public bool IsOnline => Connection != null;
    public Wallet Wallet => new(this);
    public Progress Progress => new(this);
    public Deeds Deeds => new(this);

    /// <summary>The power number.</summary>
    public uint FightVal => Strength.FightValOf(this);

    private Connection? Connection => world.Store.Find<Presence>(id) is { } here ? world.Listeners.Find(here.Connection) : null;

    /// <summary>The player's document of a class. Changes are kept with the transaction.</summary>
    public T State<T>()
        where T : class, new() => world.Store.Get<T>(id);

    /// <summary>Something to remember until the transaction ends, such as which items have changed.</summary>
    public T Note<T>()
        where T : class, new() => (T)(m_notes.TryGetValue(typeof(T), out var note) ? note : m_notes[typeof(T)] = new T());

    /// <summary>A function without a row is shut.</summary>
    public bool IsOpen(FuncType function) => world.Tables.Find<FuncOpenConfig>((int)function) is { } row && Progress.IsOpen(row);

    public void RequireOpen(FuncType function) => Refuse.Unless(IsOpen(function), Why.NotOpen);

    /// <summary>Reports what the player did, for missions, achievements, passes and tasks. <see cref="BehaviorType"/> says what the details are.</summary>
    public void Did(BehaviorType type, long count = 1, int detail = 0, int second = 0) =>
        Deeds.Report(new Deed(type, count, detail, second));

    /// <summary>The same for a level, a floor or a number owned: only what is beyond the best so far counts.</summary>
    public void Reached(BehaviorType type, long value, int detail = 0) => Did(type, value - Deeds.Exactly(type, detail), detail);

    /// <summary>Queues a message as it is now.</summary>
    public void Push(IMessage message)
    {
        if (Connection is { } connection)
            world.Outbox.Push(connection, message);
    }

    /// <summary>Queues a message that is the same for everybody, since it says only what tables say.</summary>
    public void PushRules<T>(Func<T> make, int edition = 0)
        where T : IMessage, new()
    {
        if (Connection is { } connection)
            world.Outbox.PushRules(connection, make, edition);
    }

    /// <summary>Runs a method once at the end of the request, however often it is named; mostly the one that pushes a feature's state.</summary>
    public void Later(Action<Player> tell)
    {
        if (!m_later.Contains(tell))
            m_later.Add(tell);
    }

    /// <summary>Has these parts of the role's data pushed at the end of the request.</summary>
    public void Dirty(RolePart parts) => m_dirty |= parts;

    /// <summary>Puts the reply here, before whatever is pushed from now on. It can still be filled.</summary>
    public void Reply() => world.Outbox.PlaceReply();

    /// <summary>Does now what waits for the end of the request: the methods of <see cref="Later"/>, then role data and money.</summary>
    public void Flush()
    {
        RunLater();
        Strength.Refresh(this);
        RunLater();

        var parts = m_dirty;
        m_dirty = 0;
        if (parts != 0 && IsOnline)
        {
            var changed = parts == RolePart.Base ? world.BaseNews : new CSNotifyRoleDataDirty();
            Fill(changed.RoleData, parts);
            Push(changed);
        }
        Wallet.TellChanges();
    }

    public void RunLater()
    {
        while (m_later is [var next, ..])
        {
            m_later.RemoveAt(0);
            next(this);
        }
    }

    public bool HasWorkLeft => m_later.Count > 0 || m_dirty != 0;

    /// <summary>The player's level or chapters have changed.</summary>
    public void NoteProgress()
    {
        Dirty(RolePart.Base | RolePart.Progress);
        Later(TellProgress);
    }

    /// <summary>Lets the time pass that has passed since the role was last looked after.</summary>
    public void CatchUp()
    {
        if (Turn.After(Role.Day, world.Clock.Today) is { } turn)
        {
            world.Use<Calendar>().EndBefore(this, turn.To);
            world.Use<Calendar>().EndDay(this);
            Role.Day = turn.To;
            Deeds.BeginDay();
            world.Tell(feature => feature.OnNewDay(this, turn));
            world.Use<Calendar>().Refresh(this);
            Did(BehaviorType.BEHAVIOR_LOGIN);
            NoteProgress();
        }
        Wallet.Rest();
        world.Tell(feature => feature.OnTick(this));
    }

    /// <summary>The role is online no longer.</summary>
    public void Leave()
    {
        world.Store.Delete<Presence>(id);
        Role.LastLogoutTime = world.Clock.Now;
        world.Tell(feature => feature.OnLeave(this));
    }

    private static void TellProgress(Player player) => player.World.Tell(feature => feature.OnProgress(player));
}
