/*
 * Lets made-up players chat in public on the general tick, and visit or react to one real player
 * on that player's tick. Other features call Expect, which stores a Plan in the real player's
 * saved State; once it is due, Act carries it out through Friends or Chat, under the same rules as
 * for anybody. What they say comes from table rows that Fresh picks and marks as said in Sitting,
 * which public lines and whispers share. It also answers translation calls for those rows and
 * offers two GM commands.
 */
using System.Text.Json;

namespace Holm.Server;

/// <summary>What a made-up player does for a real one, a moment after he was given a reason.</summary>
internal enum Gesture
{
    /// <summary>
    /// Whispers a line back, unless the player has blocked him.
    /// </summary>
    Answer,
    /// <summary>
    /// Accepts or refuses the player's application.
    /// </summary>
    Decide,
    /// <summary>
    /// Lays a gift of stamina before the player.
    /// </summary>
    Give,
}

/// <summary>
/// The made-up players as company: they chat, ask to be friends, accept, and give gifts.
/// Their chance is their own, so that they don't shift the draws of anything else.
/// </summary>
internal sealed class Townsfolk : Feature
{
    /// <summary>
    /// The silences are in the units of Clock.Now. OneRefusesOf goes by id, so the same players
    /// refuse each time.
    /// </summary>
    private const int ShortestSilence = 35,
        LongestSilence = 110,
        LinesToBeginWith = 4,
        AskersADay = 2,
        OneRefusesOf = 9;

    public override void Route(Routes routes)
    {
        routes.Web("/translate", Translate);
        routes.Gm(
            "say",
            (Player player, GmLine line) => Say(Tables.Row<ChatLineConfig>(line.Number(0)), Players.Get((ulong)line.Number(1)))
        );
        routes.Gm("friends", Befriend);
    }

    /// <summary>
    /// Every line may be said again from the new day on.
    /// </summary>
    public override void OnNewDay(Turn turn) => Store.Get<Sitting>().Said.Clear();

    public override void OnTick()
    {
        var sitting = Store.Get<Sitting>();
        // A next line further off than the longest silence can't come from the present clock,
        // which must have been set back; waiting would keep the chat silent. At 1000, a next line
        // at 1100 is waited for, one at 5000 isn't.
        if (Clock.Now < sitting.NextLine && sitting.NextLine <= Clock.Now + LongestSilence)
            return;

        // Nobody comes into a room in which nothing was ever said.
        var (draws, listener) = (Draws.Lasting(Clock.Now), Players.Online.FirstOrDefault());
        // NextLine stays as it is, so the chat goes on at the first tick with somebody online.
        if (listener == null)
            return;
        // Read once before the loop, so all the opening lines go to the same channel even after
        // the first has broken the silence.
        var isSilent = Use<Chat>().LinesOf(listener, CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD).Count == 0;
        for (var i = isSilent ? LinesToBeginWith : 1; i > 0; i--)
            Chatter(listener, draws, isSilent);
        sitting.NextLine = Clock.Now + (uint)draws.Between(ShortestSilence, LongestSilence);
    }

    public override void OnTick(Player player)
    {
        var state = player.State<State>();
        // Compares days instead of using OnNewDay, so the visit also comes when he enters late in
        // the day or opens the feature only then.
        if (state.Day < Clock.Today && player.IsOpen(FuncType.FUNC_TYPE_FRIEND))
        {
            state.Day = Clock.Today;
            Visit(player);
        }

        var due = state.Plans.FindAll(plan => plan.Time <= Clock.Now);
        // Plans are taken off before any is acted on, so one that fails isn't tried again at each
        // tick.
        state.Plans.RemoveAll(due.Contains);
        foreach (var plan in due)
            Act(player, Players.Get(plan.Who), plan.What);
    }

    /// <summary>If the other one is made up, he does this in a few seconds.</summary>
    public void Expect(Player player, Player other, Gesture what)
    {
        // Kept with the real player, since his tick carries them out. The same gesture from the
        // same one isn't planned twice while it waits.
        var plans = player.State<State>().Plans;
        if (other.IsMadeUp && !plans.Exists(plan => plan.Who == other.Id && plan.What == what))
            plans.Add(new Plan(Clock.Now + (uint)Draws.Lasting((long)other.Id, Clock.Now).Between(3, 7), other.Id, what));
    }

    /// <summary>
    /// The player is the real one and the other is made up, so they change places in the calls. Ids
    /// that divide by 9 refuse: 18 says no, 19 yes. Without room on both sides the answer is no as
    /// well, since a yes would fail and leave the application lying. The block is checked before
    /// Fresh, which would otherwise use up a line for nothing.
    /// </summary>
    private void Act(Player player, Player other, Gesture what)
    {
        var friends = Use<Friends>();
        if (what == Gesture.Give)
            friends.Deliver(other, player);
        else if (what == Gesture.Decide)
            friends.TryAnswer(other, player, other.Id % OneRefusesOf != 0 && friends.HasRoom(player) && friends.HasRoom(other));
        else if (!Friends.HasBlocked(player, other.Id) && Fresh(player, CS_CHAT_TYPE.CS_CHAT_PRIATE, Draws.Lasting(Clock.Now)) is { } row)
            Use<Chat>().Whisper(other, player, LineOf(row));
    }

    private void Visit(Player player)
    {
        var (friends, draws) = (Use<Friends>(), Draws.Lasting((long)player.Id, Clock.Today));
        // Each made-up friend comes with an even chance. Deliver changes only the gifts, so the
        // live list of friends can be walked here.
        foreach (var id in Friends.Of(player).Where(id => Population.Has(id) && draws.Chance(0.5)))
            friends.Deliver(Players.Get(id), player);
        // A player without room for friends gets no askers, as he couldn't accept them.
        foreach (var id in friends.Strangers(player, draws, friends.HasRoom(player) ? AskersADay : 0))
            friends.TryAsk(Players.Get(id), player);
    }

    private void Chatter(Player listener, Draws draws, bool isPlain)
    {
        var guilds = Use<Chat>().Guilds;
        var mates = guilds?.GuildOf(listener) is > 0 and var guild ? guilds.MembersOf(guild).Where(Population.Has).ToList() : [];
        // With guild mates the odds are 55% for the local channel and 22.5% each for guild and
        // world; without them the world gets the whole 45%.
        var channel =
            isPlain || draws.Chance(0.55) ? CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD
            : mates.Count > 0 && draws.Chance(0.5) ? CS_CHAT_TYPE.CS_CHAT_LEAGUE
            : CS_CHAT_TYPE.CS_CHAT_WORLD;
        if (Fresh(listener, channel, draws) is not { } row)
            return;

        // The speaker must satisfy both the line's own level and the one at which the channel
        // opens.
        var least = Math.Max(row.MinLevel, Tables.Row<ChatChannelConfig>((int)channel).OpenLv);
        var speaker = draws
            .Shuffled(channel == CS_CHAT_TYPE.CS_CHAT_LEAGUE ? mates : Population.Ids)
            .FirstOrDefault(id => Population.IsAwake(id, Clock.Now) && Population.StandingOf(World, id).Level >= least);
        // Zero means that nobody was awake and of high enough level; then nothing is said.
        if (speaker != 0)
            Say(row, Players.Get(speaker));
    }

    /// <summary>A line that wasn't said in this sitting and doesn't stand in the channel; null when all were.</summary>
    private ChatLineConfig? Fresh(Player listener, CS_CHAT_TYPE channel, Draws draws)
    {
        var (said, standing) = (Store.Get<Sitting>().Said, Use<Chat>().LinesOf(listener, channel));
        var rows = Tables.Group<ChatLineConfig>((int)channel).Where(row => !said.Contains(row.LineID)).ToList();
        // Lines whose text still stands in the channel are avoided only while there are others;
        // otherwise any unsaid one will do.
        if (rows.FindAll(row => standing.All(line => line.Text != row.Text)) is { Count: > 0 } unseen)
            rows = unseen;
        if (rows.Count == 0)
            return null;

        var chosen = draws.OneOf(rows);
        // Marked when chosen, not when spoken, so call this only to use the line.
        said.Add(chosen.LineID);
        return chosen;
    }

    private void Say(ChatLineConfig row, Player speaker)
    {
        // A private line needs somebody to hear it, and there is none here; Act whispers those.
        Refuse.If(row.Channel == (int)CS_CHAT_TYPE.CS_CHAT_PRIATE);
        Use<Chat>().Post(speaker, (CS_CHAT_TYPE)row.Channel, LineOf(row));
    }

    private static ChatLine LineOf(ChatLineConfig row) =>
        new()
        {
            Text = row.Text,
            TextType = row.TextType,
            VoiceId = row.VoiceSound == 0 ? "" : $"{row.LineID}",
            VoiceUrl = row.VoiceSound == 0 ? "" : $"{ChatLineConfig.VoiceAddress}{row.VoiceSound}",
            VoiceTime = row.VoiceSeconds,
        };

    // It knows what the made-up players say in other tongues; all else comes back as it is.
    private object Translate(WebCall call)
    {
        string? text;
        try
        {
            // The body is an array of objects, of which only the first one's Text is read. An
            // empty array or a missing key gives null, and in the end an empty translation.
            text = JsonSerializer.Deserialize<Dictionary<string, string>[]>(call.Body)?.FirstOrDefault()?.GetValueOrDefault("Text");
        }
        catch (JsonException)
        {
            throw new Refusal(Why.Failed);
        }
        var meaning = Tables
            .All<ChatLineConfig>()
            .Find(row => row.Meaning != "" && Multilingual.In(row.Text, call.Language) == text)
            ?.Meaning;
        return new[] { new { translations = new[] { new { text = meaning ?? text ?? "" } } } };
    }

    // friends COUNT: so many more friends, each with a gift
    private void Befriend(Player player, GmLine line)
    {
        var friends = Use<Friends>();
        // TakeWhile asks before each one, after the last was befriended, so it stops as soon as
        // the list is full.
        foreach (var id in friends.Strangers(player, Draws.Lasting(Clock.Now), line.Number(0)).TakeWhile(_ => friends.HasRoom(player)))
        {
            // Must come first: Deliver drops gifts from anybody who isn't a friend yet.
            friends.Befriend(player, Players.Get(id));
            friends.Deliver(Players.Get(id), player);
        }
    }

    /// <summary>
    /// Being a record, it compares by value, which is how OnTick finds the due plans again to
    /// remove them.
    /// </summary>
    private sealed record Plan(uint Time, ulong Who, Gesture What);

    [Saved("Townsfolk.State")]
    private sealed class State
    {
        /// <summary>When they last came by.</summary>
        public int Day;
        public List<Plan> Plans = [];
    }

    [Unsaved]
    private sealed class Sitting
    {
        /// <summary>
        /// Zero at the start, so the first tick with somebody online speaks at once.
        /// </summary>
        public uint NextLine;
        public HashSet<int> Said = [];
    }
}
