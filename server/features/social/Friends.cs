/*
 * Keeps friends, applicants, blocked players and waiting gifts as lists of ids in each player's
 * saved Circle, with counters that a new day clears. A request is checked first, by Refuse calls
 * that throw; then the Circles change, and the Tell methods are queued with Later to push the
 * lists in full. They build them with the same Fill overloads that answer the client's own
 * queries. A friendship stands in the Circles of both players, so Befriend makes it and Part ends
 * it on both sides at once. TryAsk, TryAnswer, Befriend and Deliver hold the rules that also bind
 * made-up players, for whom Townsfolk calls them.
 */
using static ResDef.FriendFuncIdDef;

namespace Holm.Server;

/// <summary>Friendships, applications, blocked players and gifts of stamina. Replies say little, so the lists are pushed whole after them.</summary>
internal sealed class Friends : Feature
{
    /// <summary>
    /// HasRoomFor turns a gift away once 30 wait. NearLevels is the weight that Strangers gives to
    /// somebody of the player's own level.
    /// </summary>
    private const int MostWaitingGifts = 30,
        NearLevels = 30;
    private const uint LookPause = 3;

    public override void Route(Routes routes)
    {
        routes.On<CSFriendDataReq, CSFriendDataRes>((player, _, reply) => Fill(player, reply));
        routes.On<CSFriendApplyListReq, CSFriendApplyListRes>((player, _, reply) => Fill(player, reply));
        routes.On<CSQueryBlackListDataReq, CSQueryBlackListDataRes>((player, _, reply) => Fill(player, reply));
        routes.On<CSFriendTiLiListReq, CSFriendTiLiListRes>((player, _, reply) => Fill(player, reply));
        routes.On<CSFriendRecommendReq, CSFriendRecommendRes>(Recommend);
        routes.On<CSFriendSearchReq, CSFriendSearchRes>(Search);
        routes.On<CSFriendApplyReq, CSFriendApplyRes>(Apply);
        routes.On<CSFriendApplyProcReq, CSFriendApplyProcRes>(Answer);
        routes.On<CSFriendDelReq, CSFriendDelRes>(Delete);
        routes.On<CSAddBlackListReq, CSAddBlackListRes>(Block);
        routes.On<CSDelBlackListReq, CSDelBlackListRes>(Unblock);
        routes.On<CSFriendSendTiLiReq, CSFriendSendTiLiRes>(SendGifts);
        routes.On<CSFriendGetTiLiReq, CSFriendGetTiLiRes>(TakeGifts);
    }

    public override void OnEnter(Player player) => TellPresence(player);

    public override void OnLeave(Player player) => TellPresence(player);

    // Made-up friends come and go as well, and all of them grow.
    public override void OnTick(Player player)
    {
        var shown = player.State<Shown>();
        // Working out the look goes through all friends, so it is done only every 3 units of the
        // clock: after a look at 100 the next is at 103.
        if (Clock.Now < shown.Time + LookPause)
            return;
        var look = Of(player).Select(Players.Get).Look();
        // Only a hash of the rows is kept. It starts at 0 in a new Shown, so the first look
        // normally sends the list once.
        if (shown.Look != look)
            player.Later(TellFriends);
        (shown.Look, shown.Time) = (look, Clock.Now);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        var circle = player.State<Circle>();
        // Friends, applicants and waiting gifts outlast the day; only the counters behind the
        // daily limits start again.
        circle.GivenToday.Clear();
        circle.TakenToday = circle.AskedToday = 0;
        // The friend list carries these counters, in SendCnt, SendTotalCnt and GetTiLiVal, so the
        // client's copy is now out of date.
        player.Later(TellFriends);
    }

    // The client asks for suggestions only at the login, when there may have been none yet.
    public override void OnProgress(Player player)
    {
        // Recommend raises Pages only when the feature is open, so a request that came too early
        // leaves it at 0. The first progress after the opening then pushes one page, and later
        // calls stop here.
        if (!player.IsOnline || player.State<Browsing>().Pages > 0 || !player.IsOpen(FuncType.FUNC_TYPE_FRIEND))
            return;
        var first = new CSFriendRecommendRes();
        Recommend(player, new(), first);
        player.Push(first);
    }

    /// <summary>
    /// This is the live list and not a copy: a loop over it must not make or end friendships of
    /// this player.
    /// </summary>
    public static IReadOnlyList<ulong> Of(Player player) => player.State<Circle>().Friends;

    public static bool AreFriends(Player player, ulong other) => player.State<Circle>().Friends.Contains(other);

    public static bool HasBlocked(Player player, ulong other) => player.State<Circle>().Blocked.Contains(other);

    /// <summary>Whether either has blocked the other.</summary>
    public static bool AreAtOdds(Player one, Player other) => HasBlocked(one, other.Id) || HasBlocked(other, one.Id);

    /// <summary>A player as a row of somebody's lists.</summary>
    public CSOneFriendData RowOf(Player viewer, Player shown) =>
        new()
        {
            RoleBaseData = shown.Looks(),
            IsOnline = shown.SeemsOnline.ToFlag(),
            IsBattle = (shown.IsOnline && Use<Battles>().Find(shown) != null).ToFlag(),
            SendCnt = (ushort)viewer.State<Circle>().GivenToday.Count(id => id == shown.Id),
        };

    /// <summary>Made-up players whom the player has nothing to do with yet; those of his level are the likeliest.</summary>
    public List<ulong> Strangers(Player player, Draws draws, int count)
    {
        var circle = player.State<Circle>();
        // The weight falls by 3 for each level between the two and stops at 1, so nobody is ruled
        // out: the same level weighs 30, 5 levels away 15, and 10 or more away 1.
        var weights = Population
            .Ids.Except([.. circle.Friends, .. circle.Blocked, .. circle.Applicants])
            .ToDictionary(id => id, id => Math.Max(1, NearLevels - 3 * Math.Abs(Population.StandingOf(World, id).Level - player.Level)));
        return draws.PickSome(weights.Keys, id => weights[id], count);
    }

    /// <summary>Puts an application before a player. False when he can't have it.</summary>
    public bool TryAsk(Player asker, Player asked)
    {
        // All is checked in the Circle of the one who is asked, where the application will lie.
        // Room among the friends isn't looked at here; that matters when he answers.
        var circle = asked.State<Circle>();
        if (
            circle.Applicants.Count >= Limit(ApplyCntLimit)
            || circle.Friends.Concat(circle.Blocked).Concat(circle.Applicants).Contains(asker.Id)
        )
            return false;
        circle.Applicants.Add(asker.Id);
        asked.Later(TellApplicants);
        return true;
    }

    /// <summary>Answers an application. False when there is none, or a yes finds no room; then it stays.</summary>
    public bool TryAnswer(Player player, Player asker, bool isYes)
    {
        // The order counts: a yes without room on both sides stops before Remove, so the
        // application stays. A no needs no room.
        if (isYes && !(HasRoom(player) && HasRoom(asker)) || !player.State<Circle>().Applicants.Remove(asker.Id))
            return false;

        player.Later(TellApplicants);
        if (isYes)
            Befriend(player, asker);
        asker.Push(isYes ? new CSNotifyAgreeFriend { RoleName = player.Name } : new CSNotifyRefuseFriend { RoleName = player.Name });
        return true;
    }

    /// <summary>
    /// Checks neither for room nor for a friendship that exists already. A second call for the same
    /// pair would list each id twice, and Part takes out only one.
    /// </summary>
    public void Befriend(Player one, Player other)
    {
        foreach (var (player, friend) in new[] { (one, other), (other, one) })
        {
            var circle = player.State<Circle>();
            circle.Friends.Add(friend.Id);
            // The friendship settles an application in either direction. Left in the list, it
            // could be accepted again and add the friend twice.
            if (circle.Applicants.Remove(friend.Id))
                player.Later(TellApplicants);
            // Reports the new total of friends, not a step of one.
            player.Reached(BehaviorType.BEHAVIOR_FRIENDS, circle.Friends.Count);
            player.Later(TellFriends);
        }
    }

    /// <summary>Lays a gift before a friend; one from each giver can wait.</summary>
    public void Deliver(Player giver, Player friend)
    {
        // A gift that can't be laid down is dropped without a word to the giver. Made-up players
        // never keep any.
        if (friend.IsMadeUp || !AreFriends(friend, giver.Id) || !HasRoomFor(friend, giver))
            return;
        friend.State<Circle>().Gifts.Add(giver.Id);
        friend.Push(new CSFriendTiLiNotify { HaveTiLi = 1 });
        friend.Later(TellGifts);
    }

    public bool HasRoom(Player player) => Of(player).Count < Limit(FriendCntLimit);

    private void Recommend(Player player, CSFriendRecommendReq request, CSFriendRecommendRes reply)
    {
        // Every login asks, also of those who can't have friends yet.
        if (!player.IsOpen(FuncType.FUNC_TYPE_FRIEND))
            return;
        // Runs only when the reply is filled below. Players online come before the made-up ones,
        // who take the places left over.
        var real = Players.Online.Where(other => other != player && !AreFriends(player, other.Id) && !AreAtOdds(player, other));
        // The page number goes into the draw, so that asking again on the same day can bring up
        // others.
        var draws = Draws.Lasting((long)player.Id, Clock.Today, player.State<Browsing>().Pages++);
        // Strangers are drawn for the full number and then cut: with a limit of 10 and 4 fitting
        // players online, at most 6 strangers follow.
        var found = real.Concat(Strangers(player, draws, Limit(RecommendNum)).Select(Players.Get)).Take(Limit(RecommendNum));
        reply.PlayerCnt = (byte)reply.RecommendFriendList.Fill(found.Select(other => RowOf(player, other)));
    }

    private void Search(Player player, CSFriendSearchReq request, CSFriendSearchRes reply)
    {
        var words = request.Name.Trim();
        // The name goes first, so a player whose name is all digits is found before one with that
        // id. Digits are then tried as an id, and last as a number.
        var found = Players.FindByName(words) ?? (ulong.TryParse(words, out var id) ? Players.Find(id) ?? Players.FindByNumber(id) : null);
        Refuse.If(found == null, Why.NoSuchPlayer);
        Refuse.If(found == player, TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        reply.SearchRoleData = RowOf(player, found);
    }

    private void Apply(Player player, CSFriendApplyReq request, CSFriendApplyRes reply)
    {
        var other = RequireOther(player, request.ApplyRoleID);
        Refuse.If(AreFriends(player, other.Id), Texts.Social.FriendsAlready);
        Refuse.If(HasBlocked(player, other.Id), TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
        Refuse.If(HasBlocked(other, player.Id), Why.Blocked);
        // With room on both sides made sure, TryAnswer below can fail only because the other one
        // hasn't asked.
        RequireRoom(player, other);

        // Two who ask each other need no answer.
        if (TryAnswer(player, other, true))
            return;
        // Asking the same player twice is refused before the counter moves, so it costs none of
        // the day's applications.
        Refuse.If(other.State<Circle>().Applicants.Contains(player.Id), Texts.Social.AskedAlready);
        // With a limit of 20, the 20th application raises the counter to 20 and passes; the 21st
        // is refused.
        Refuse.If(++player.State<Circle>().AskedToday > Limit(DayApplyLimit), Why.DailyLimit);
        Refuse.Unless(TryAsk(player, other), Texts.Social.TooManyAsk);
        // Does nothing for a real player. A made-up one gets a plan, and answers through TryAnswer
        // a little later.
        Use<Townsfolk>().Expect(player, other, Gesture.Decide);
    }

    private void Answer(Player player, CSFriendApplyProcReq request, CSFriendApplyProcRes reply)
    {
        var how = (ApplyProcEnum)request.Proc;
        // The cast from the request accepts any number, so values outside the enum are refused
        // here.
        Refuse.Unless(Enum.IsDefined(how));
        var isYes = how is ApplyProcEnum.APPLY_PROC_PASS or ApplyProcEnum.APPLY_PROC_ALLPASS;
        var isAll = how is ApplyProcEnum.APPLY_PROC_ALLPASS or ApplyProcEnum.APPLY_PROC_ALLREFUSE;
        // FindAll makes a list of its own, which is needed because TryAnswer removes from
        // Applicants during the loop below.
        var askers = player.State<Circle>().Applicants.FindAll(id => isAll || id == request.RoleID).ConvertAll(Players.Get);
        Refuse.If(askers.Count == 0, Why.Gone);

        // Count is used for its effect: it answers every asker, where Any would stop at the first
        // success. A yes to all may fill the list halfway, and those left over stay as applicants.
        // If none succeeded, room was missing, and RequireRoom throws with the list that is full.
        if (askers.Count(asker => TryAnswer(player, asker, isYes)) == 0)
            RequireRoom(player, askers[0]);
        reply.Proc = request.Proc;
        reply.RoleID = isAll ? 0 : request.RoleID;
    }

    private void Delete(Player player, CSFriendDelReq request, CSFriendDelRes reply)
    {
        Refuse.Unless(AreFriends(player, request.DelRoleID), Texts.Social.NoFriend);
        Part(player, Players.Get(request.DelRoleID));
        reply.DelRoleID = request.DelRoleID;
    }

    private void Block(Player player, CSAddBlackListReq request, CSAddBlackListRes reply)
    {
        var (other, blocked) = (RequireOther(player, request.RoleID), player.State<Circle>().Blocked);
        Refuse.If(blocked.Contains(other.Id), TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
        Refuse.If(blocked.Count >= Limit(BlackCntLimit), Texts.Social.TooManyBlocked);
        blocked.Add(other.Id);
        // Part ends the friendship and drops applications both ways, but leaves gifts waiting; the
        // loop below takes those out too.
        Part(player, other);
        TeamInvitations.Forget(player, other);
        // Only a team that the two share is left, and not while the player is in a battle.
        if (Use<Teams>().Of(player)?.OtherThan(player) == other.Id && Use<Battles>().Find(player) == null)
            Use<Teams>().Leave(player);
        foreach (var (taker, giver) in new[] { (player, other), (other, player) })
            if (taker.State<Circle>().Gifts.Remove(giver.Id))
                taker.Later(TellGifts);
        player.Later(TellBlocked);
    }

    private void Unblock(Player player, CSDelBlackListReq request, CSDelBlackListRes reply)
    {
        // Remove is also the check: it gives false for an id that isn't blocked. The friendship
        // that the block ended doesn't come back.
        Refuse.Unless(player.State<Circle>().Blocked.Remove(request.RoleID), Why.Gone);
        player.Later(TellBlocked);
        player.Later(Use<Chat>().TellAgain);
    }

    /// <summary>Gifts that still wait can be taken.</summary>
    private void Part(Player leaver, Player left)
    {
        // Must come before the loop, which removes the very id that AreFriends looks for. Somebody
        // who was blocked without being a friend hears nothing.
        if (AreFriends(left, leaver.Id))
            left.Push(new CSFriendDelRes { IsPassive = 1, DelRoleID = leaver.Id });
        foreach (var (player, other) in new[] { (leaver, left), (left, leaver) })
        {
            var circle = player.State<Circle>();
            circle.Friends.Remove(other.Id);
            if (circle.Applicants.Remove(other.Id))
                player.Later(TellApplicants);
        }
    }

    /// <summary>
    /// At 29 waiting gifts there is room for one more, unless this giver's last one is still there.
    /// </summary>
    private static bool HasRoomFor(Player friend, Player giver) =>
        friend.State<Circle>().Gifts is { Count: < MostWaitingGifts } waiting && !waiting.Contains(giver.Id);

    private void SendGifts(Player player, CSFriendSendTiLiReq request, CSFriendSendTiLiRes reply)
    {
        var circle = player.State<Circle>();
        var chosen = circle.Friends.FindAll(id => request.IsOneClick == 1 || id == request.RoleID);
        Refuse.If(chosen.Count == 0, Texts.Social.NoFriend);
        // GivenToday has an id once for each gift, so counting it shows what a friend has had
        // today. Of those left, only as many stay as the day allows: with a limit of 30 and 28
        // given, two. At zero or below, Take yields nobody and the refusal follows.
        var friends = chosen
            .Where(id => circle.GivenToday.Count(given => given == id) < Limit(SendOnePlayerTiLiLimit))
            .Select(Players.Get)
            // As the list shows them, people first, and last those for whom it would be lost.
            .OrderByDescending(friend => (HasRoomFor(friend, player), !friend.IsMadeUp, friend.SeemsOnline, friend.FightVal, friend.Level))
            .Take(Limit(DailyTiLiCntLimit) - circle.GivenToday.Count)
            .ToList();
        Refuse.If(friends.Count == 0, Why.DailyLimit);

        foreach (var friend in friends)
        {
            // Counts even if Deliver drops the gift, as it does for every made-up friend, so the
            // daily limits hold for them too.
            circle.GivenToday.Add(friend.Id);
            Deliver(player, friend);
            // A made-up friend gives one back after a few moments; for real ones this does
            // nothing.
            Use<Townsfolk>().Expect(player, friend, Gesture.Give);
        }
        player.Did(BehaviorType.BEHAVIOR_GIVE_STAMINA, friends.Count);
        player.Later(TellFriends);
    }

    // On the reply the client strikes rows from its list by a count of its own, so the true list must follow it.
    private void TakeGifts(Player player, CSFriendGetTiLiReq request, CSFriendGetTiLiRes reply)
    {
        var circle = player.State<Circle>();
        var chosen = circle.Gifts.FindAll(id => request.IsOneClick == 1 || id == request.RoleID);
        Refuse.If(chosen.Count == 0, Why.NothingToClaim);
        // When more wait than may still be taken today, the earliest are taken and the others stay
        // for another day.
        var taken = chosen.Take(Limit(DailyTiLiMaxCnt) - circle.TakenToday).ToList();
        Refuse.If(taken.Count == 0, Why.DailyLimit);

        // A giver has at most one gift here, so exactly as many go as are counted and paid below.
        circle.Gifts.RemoveAll(taken.Contains);
        circle.TakenToday += taken.Count;
        player.Wallet.Give(CurrencyType.CURRENCY_STMA, taken.Count * Limit(SendTiLiVal));
        player.Did(BehaviorType.BEHAVIOR_TAKE_STAMINA, taken.Count);
        reply.GetedRoleID = request.IsOneClick == 1 ? 0 : request.RoleID;
        // The reply must be complete by now. The lists are then told directly and not through
        // Later, so that they come after it.
        player.Reply();
        TellFriends(player);
        TellGifts(player);
    }

    private Player RequireOther(Player player, ulong id)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_FRIEND);
        Refuse.If(id == player.Id, TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        return Players.Get(id);
    }

    /// <summary>
    /// Names the list that is full, the player's own first; HasRoom only says yes or no.
    /// </summary>
    private void RequireRoom(Player player, Player other)
    {
        Refuse.Unless(HasRoom(player), Texts.Social.OwnListFull);
        Refuse.Unless(HasRoom(other), Texts.Social.OtherListFull);
    }

    /// <summary>
    /// A missing row counts as 0, which closes whatever it limits, or makes a gift worth nothing.
    /// </summary>
    private int Limit(FriendFuncIdDef id) => (int)(Tables.Find<FriendParamConfig>((int)id)?.FuncVal ?? 0);

    private void TellPresence(Player player)
    {
        // Picks the online players whose own Circle names this one; as friendship is mutual, these
        // are his friends.
        foreach (var friend in Players.Online.Where(other => AreFriends(other, player.Id)))
            friend.Later(TellFriends);
    }

    private void TellFriends(Player player) => TellIfOnline<CSFriendDataRes>(player, Fill);

    private void TellApplicants(Player player) => TellIfOnline<CSFriendApplyListRes>(player, Fill);

    private void TellBlocked(Player player) => TellIfOnline<CSQueryBlackListDataRes>(player, Fill);

    private void TellGifts(Player player) => TellIfOnline<CSFriendTiLiListRes>(player, Fill);

    /// <summary>
    /// The list is built when this runs, so after Later it shows the state of that moment. The
    /// player may have left by then, hence the check.
    /// </summary>
    private static void TellIfOnline<T>(Player player, Action<Player, T> fill)
        where T : IMessage, new()
    {
        if (!player.IsOnline)
            return;
        var list = new T();
        fill(player, list);
        player.Push(list);
    }

    private void Fill(Player player, CSFriendDataRes list)
    {
        var circle = player.State<Circle>();
        list.IsAll = 1;
        list.SendTotalCnt = (ushort)circle.GivenToday.Count;
        // The number of gifts taken today, in spite of the field's name, not the stamina they
        // brought.
        list.GetTiLiVal = (ushort)circle.TakenToday;
        // The count is what Fill reports as written, not the length of the list.
        list.FriendCnt = (ushort)list.FriendData.Fill(RowsOf(player, circle.Friends));
    }

    private void Fill(Player player, CSFriendApplyListRes list)
    {
        list.IsAll = 1;
        list.ApplyCnt = (byte)list.ApplyList.Fill(RowsOf(player, player.State<Circle>().Applicants));
    }

    private void Fill(Player player, CSQueryBlackListDataRes list) =>
        list.BlackListCnt = (uint)list.BlackList.Fill(RowsOf(player, player.State<Circle>().Blocked));

    private void Fill(Player player, CSFriendTiLiListRes list)
    {
        list.IsAll = 1;
        list.PlayerCnt = (byte)
            list.FriendList.Fill(
                RowsOf(player, player.State<Circle>().Gifts)
                    .Select(row => new CSFriendTiLiData
                    {
                        RoleBaseData = row.RoleBaseData,
                        IsOnline = row.IsOnline,
                        RecvCnt = 1,
                    })
            );
    }

    private IEnumerable<CSOneFriendData> RowsOf(Player viewer, List<ulong> ids) => ids.Select(id => RowOf(viewer, Players.Get(id)));

    [Saved("Friends.Circle")]
    private sealed class Circle
    {
        /// <summary>
        /// Friends is mirrored in each friend's Circle. Applicants are those who have asked this
        /// player; his own applications lie in the Circles of the others.
        /// </summary>
        public List<ulong> Friends = [],
            Applicants = [],
            Blocked = [];

        /// <summary>Whose gifts wait.</summary>
        public List<ulong> Gifts = [];
        /// <summary>
        /// One entry for each gift, so an id can stand here more than once.
        /// </summary>
        public List<ulong> GivenToday = [];
        /// <summary>
        /// TakenToday counts gifts, and AskedToday the applications he has made.
        /// </summary>
        public int TakenToday,
            AskedToday;
    }

    /// <summary>The friends as the list shows them.</summary>
    [Unsaved]
    private sealed class Shown
    {
        public int Look;
        public uint Time;
    }

    [Unsaved]
    private sealed class Browsing
    {
        /// <summary>
        /// How many pages of suggestions were made since this state began; above 0, OnProgress
        /// pushes none.
        /// </summary>
        public int Pages;
    }
}
