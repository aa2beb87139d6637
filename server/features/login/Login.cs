namespace Holm.Server;

/// <summary>Lets accounts in, makes their roles and brings them into the game.</summary>
internal sealed class Login : Feature
{
    private const int AnotherDevice = 1,
        AsAsked = 6;

    private const uint LongestTick = 10;

    private bool m_isRehearsed;

    public override void Route(Routes routes)
    {
        routes.OnCaller<CSActLoginReq, CSActLoginRes>(LogIn);
        routes.OnCaller<CSRoleCreateReq, CSRoleCreateRes>(CreateRole);
        routes.OnCaller<CSRoleLoginReq, CSRoleLoginRes>(Enter);
        routes.OnCaller<CSActLogoutReq, CSActLogoutRes>(LogOut);
        routes.OnCaller<CSHeatBeatReq, CSHeatBeatRes>((_, request, reply) => reply.HeatEchoTime = request.HeatEchoTime);
        routes.OnCaller<CSQueryRandNameReq, CSQueryRandNameRes>(
            (caller, _, reply) => reply.Name = World.Names.Make(Draws, Players.IsNameTaken, caller.Connection.Language)
        );
        routes.On<CSFinGuideReq, CSFinGuideRes>((player, _, _) => FinishGuide(player));
    }

    /// <summary>Summer time may have come or gone.</summary>
    public override void OnNewDay(Player player, Turn turn) => player.Push(Time());

    /// <summary>The machine has slept, or its clock was set ahead. The game's own stood still meanwhile.</summary>
    public override void OnTick()
    {
        var last = Store.Get<LastTick>();
        if (Clock.Now > last.Time + LongestTick)
            foreach (var player in Players.Online)
                player.Push(Time());
        last.Time = Clock.Now;
    }

    public CSNotifySvrTime Time() => new() { SvrTime = Clock.Now, tz_minuteswest = Clock.ZoneOffset };

    /// <summary>
    /// A server's first login is slow, since code is compiled and tables are read for it. So it is played through and undone while the player
    /// still looks at the login window: with the account's own role, or else a new one.
    /// </summary>
    public void Expect(uint uin)
    {
        if (m_isRehearsed || !World.Options.TicksByItself)
            return;
        m_isRehearsed = true;
        World.WhenIdle = () => World.Rehearse(() => Rehearse(uin));
    }

    internal void Rehearse(uint uin)
    {
        m_isRehearsed = true;
        if (Players.Online.Any())
            return;
        if (Store.Find<Account>(uin) == null)
            Store.Put(uin, new Account());
        var nobody = World.Listeners.Nobody;
        var session = Store.Get<Session>(nobody.Id);
        (session.Uin, session.WorldId) = (uin, Store.Get<Account>(uin).Roles.Keys.FirstOrDefault(Population.HomeWorld));
        if (RoleOf(session) == null)
            Store.Get<Account>(uin).Roles[session.WorldId] = Players
                .Create(uin, session.WorldId, World.Names.Make(Draws, Players.IsNameTaken, Multilingual.own), 1)
                .Id;

        var reply = new CSRoleLoginRes();
        World.Outbox.ExpectReply(nobody, reply, 0);
        Enter(new Caller(nobody, session, 0), new CSRoleLoginReq { RoleID = RoleOf(session)!.Id }, reply);
        World.Tell(feature => feature.OnTick());
    }

    private void LogIn(Caller caller, CSActLoginReq request, CSActLoginRes reply)
    {
        Refuse.Unless(
            Use<WorldDirectory>().IsRunning(request.SvrID) && Use<Accounts>().CheckLoginKey(request.Uin, request.LoginKey),
            Why.LoginExpired
        );
        // Its victories couldn't be confirmed. Who names no rules brings none.
        Refuse.Unless(request.BattleVersion == 0 || request.BattleVersion == Tables.Param(FuncIdDef.BattleVersion), Why.OtherVersion);
        // On a full disk the server's start can't do that, and he would begin anew.
        Players.RemakeLost(request.Uin);
        caller.Connection.Language = Use<Accounts>().Enter(request.Uin, request.LoginKey);
        var (session, seat) = (caller.Session, Store.Get<Seat>(request.Uin));
        var isResumed = request.Reconnect == 1 && seat.WorldId == request.SvrID;
        Unseat(caller.Connection.Id);
        if (seat.Connection != caller.Connection.Id && Store.Get<Session>(seat.Connection).Uin == request.Uin)
            ShowOut(seat.Connection, isResumed);

        seat.Connection = caller.Connection.Id;
        (session.Uin, session.WorldId) = (request.Uin, request.SvrID);
        var player = RoleOf(session);
        reply.UinInfo = player?.UinInfo() ?? new UinInfo { Uin = request.Uin };
        reply.SvrTime = Clock.Now;
        reply.SvrOpenTime = Clock.OpenTime;
        reply.SimpleEncKey = caller.Connection.SimpleKey;
        reply.IsHaveRole = (player != null).ToFlag();
        reply.Reconnect = isResumed.ToFlag();

        World.Outbox.AfterCommit(caller.Connection.OnAccount);
        World.Outbox.PlaceReply();
        World.Outbox.Push(caller.Connection, Time());
        if (isResumed && player != null)
            Resume(caller, player);
    }

    /// <summary>An account has one connection. The earlier one is told why, unless it is the very one that was lost.</summary>
    private void ShowOut(ulong connection, bool isResumed)
    {
        var earlier = World.Listeners.Find(connection);
        if (isResumed)
            Store.Get<Session>(connection).RoleId = 0;
        else if (earlier != null)
            World.Outbox.Push(earlier, new CSActLogoutRes { GameReason = AnotherDevice });
        if (earlier != null)
            World.Outbox.AfterCommit(earlier.OnReplaced);
        Unseat(connection);
        Store.Delete<Session>(connection);
    }

    private void Unseat(ulong connection)
    {
        var session = Store.Get<Session>(connection);
        Players.Find(session.RoleId)?.Leave();
        session.RoleId = 0;
    }

    private void Resume(Caller caller, Player player)
    {
        CatchUp(player);
        Bring(caller, player);
        player.Dirty(RolePart.All);
        player.Flush();
        TellAll(player, feature => feature.OnResume(player));
    }

    private void CreateRole(Caller caller, CSRoleCreateReq request, CSRoleCreateRes reply)
    {
        var session = caller.Session;
        Refuse.If(session.Uin == 0, Why.LoginExpired);
        Refuse.Unless(RoleOf(session) == null && request.BodyType is 1 or 2);

        var player = Players.Create(session.Uin, session.WorldId, request.RoleName, request.BodyType);
        Store.Get<Account>(session.Uin).Roles[session.WorldId] = player.Id;
        reply.RoleID = player.Id;
        reply.CreateTime = player.Role.CreateTime;
        reply.RoleName = player.Name;
    }

    private void Enter(Caller caller, CSRoleLoginReq request, CSRoleLoginRes reply)
    {
        var player = RoleOf(caller.Session);
        Refuse.Unless(player != null && player.Id == request.RoleID);

        CatchUp(player);
        Bring(caller, player);
        player.Role.LastLoginTime = Clock.Now;
        Store.Get<Seat>(caller.Session.Uin).WorldId = caller.Session.WorldId;
        reply.UinInfo = player.UinInfo();
        reply.LastLogoutTime = player.Role.LastLogoutTime;
        player.Fill(reply.RoleData, RolePart.All);
        player.Reply();

        player.Push(Time());
        TellAll(player, feature => feature.OnEnter(player));
    }

    /// <summary>What happened meanwhile isn't pushed piece by piece: the client hears how things stand.</summary>
    private void CatchUp(Player player)
    {
        Store.Delete<Presence>(player.Id);
        player.CatchUp();
        Calendar.Refresh(player);
        player.Flush();
    }

    private void TellAll(Player player, Action<Feature> tell)
    {
        player.Wallet.MarkChanged();
        player.Wallet.TellChanges();
        World.Tell(tell);
        Calendar.Tell(player);
    }

    private void Bring(Caller caller, Player player)
    {
        caller.Session.RoleId = player.Id;
        Store.Put(player.Id, new Presence { Connection = caller.Connection.Id });
    }

    private void LogOut(Caller caller, CSActLogoutReq request, CSActLogoutRes reply)
    {
        // Nobody waits for him.
        if (RoleOf(caller.Session) is { } player)
            Use<Teams>().Leave(player);
        Unseat(caller.Connection.Id);
        Store.Get<Seat>(caller.Session.Uin).WorldId = 0;
        reply.GameReason = AsAsked;
    }

    public static void FinishGuide(Player player)
    {
        player.Role.IsGuideDone = true;
        player.Dirty(RolePart.Base);
    }

    private Player? RoleOf(Session session) =>
        Players.Find(Store.Find<Account>(session.Uin)?.Roles.GetValueOrDefault(session.WorldId) ?? 0);

    [Unsaved]
    private sealed class LastTick
    {
        public uint Time;
    }

    /// <summary>Where an account is.</summary>
    [Saved("Login.Seat")]
    private sealed class Seat
    {
        public ulong Connection;

        /// <summary>The world in which it has a role in the game and hasn't said goodbye; there a lost connection can be taken up, also by a restarted server.</summary>
        public int WorldId;
    }
}
