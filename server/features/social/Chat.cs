/*
 * Carries, keeps and replays what players say. Speak checks a request, the pause and the limits,
 * then hands the line to Post for a channel or Whisper for a private talk; other features may call
 * these two directly. Channel lines are stored once in a Room shared by its readers, private ones
 * in the Talks of each real participant. Stamp numbers all lines from one counter, and sorting,
 * read marks and the dropping of old talks depend on those rising ids. TellHistory sends the kept
 * lines when a player enters.
 */
namespace Holm.Server;

/// <summary>For the feature that keeps the guilds: it says who reads and writes in the guild channel.</summary>
internal interface IChatGuilds
{
    /// <summary>0 for none.</summary>
    ulong GuildOf(Player player);

    IEnumerable<ulong> MembersOf(ulong guild);
}

/// <summary>Something said.</summary>
internal sealed class ChatLine
{
    public const byte OnlyFaces = 1,
        JoinedGuild = 2,
        GuildCard = 3;

    public ulong Id;
    public ulong Sender;
    public uint Time;
    public string Text = "";
    public byte TextType;
    public string VoiceId = "",
        VoiceUrl = "";
    public int VoiceTime;
    public CSTeamCardData? Card;

    /// <summary>
    /// A shallow copy: the texts and numbers become separate, but Card still points to the same
    /// object.
    /// </summary>
    public ChatLine Copy() => (ChatLine)MemberwiseClone();
}

/// <summary>The channels and the private talks. Nobody is sent what somebody says whom he has blocked.</summary>
internal sealed class Chat : Feature
{
    private const int KeptLines = 30,
        KeptTalkLines = 50,
        KeptTalks = 30,
        KeptReports = 200,
        MostTextBytes = 256,
        MostFaceLetters = 32,
        MostVoiceSeconds = 30,
        OtherPause = 3,
        RoomBits = 56;

    /// <summary>
    /// The channels whose kept lines are replayed by TellHistory.
    /// </summary>
    private static readonly CS_CHAT_TYPE[] s_channels =
    [
        CS_CHAT_TYPE.CS_CHAT_RECRUIT,
        CS_CHAT_TYPE.CS_CHAT_LEAGUE,
        CS_CHAT_TYPE.CS_CHAT_WORLD,
        CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD,
    ];

    // By these small numbers the client calls what is no private talk.
    private static readonly CS_CHAT_TYPE[] s_channelKeys =
    [
        CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD,
        CS_CHAT_TYPE.CS_CHAT_WORLD,
        CS_CHAT_TYPE.CS_CHAT_RECRUIT,
        CS_CHAT_TYPE.CS_CHAT_LEAGUE,
    ];

    /// <summary>
    /// Null while no feature implements the interface; the guild channel then has no room for
    /// anybody.
    /// </summary>
    public IChatGuilds? Guilds => World.Features.OfType<IChatGuilds>().FirstOrDefault();

    public override void Route(Routes routes)
    {
        routes.On<CSChatSpeakReq, CSChatSpeakRes>(Speak);
        routes.On<CSChatIsRead>(
            (player, request) =>
            {
                if (request.RoleID < (ulong)s_channelKeys.Length)
                    MarkRead(player, s_channelKeys[request.RoleID]);
                else
                    MarkRead(player, request.RoleID);
            }
        );
        routes.On<CSChatDelReq, CSChatDelRes>((player, request, _) => player.State<Talks>().With.Remove(request.RoleID));
        routes.On<CSChatReportReq, CSChatReportRes>(Report);
    }

    // The counts come last: what isn't among the lines by then was never heard.
    public override void OnEnter(Player player)
    {
        player.Later(TellHistory);
        player.Later(TellCounts);
    }

    /// <summary>The town's talk runs over the main screen, so no client reports that it is read.</summary>
    public override void OnLeave(Player player) => MarkRead(player, CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD);

    public override void OnNewDay(Player player, Turn turn)
    {
        // A whole new object replaces the old one, which clears the times of the last lines along
        // with the counts.
        Store.Put(player.Id, new Spoken());
        TellCounts(player);
    }

    /// <summary>Says a line in a channel, past all limits. In the guild channel it goes to the sender's guild. The text may not be empty.</summary>
    public void Post(Player sender, CS_CHAT_TYPE channel, string text, byte textType = 0, CSTeamCardData? card = null) =>
        Post(
            sender,
            channel,
            new ChatLine
            {
                Text = text,
                TextType = textType,
                Card = card,
            }
        );

    public void Post(Player sender, CS_CHAT_TYPE channel, ChatLine line)
    {
        // The room is null only in the guild channel, for a sender without a guild.
        var room = RoomOf(sender, channel) ?? throw new Refusal(Why.NoGuild);
        // The room keeps the very object that was passed in, after Stamp has written to it, so
        // each post needs a new ChatLine.
        Append(Store.Get<Room>(room).Lines, Stamp(line, sender), KeptLines);
        // Readers are matched by room and not by channel, so another guild or another world
        // doesn't hear the line. The sender gets it back in the same way if he is online.
        foreach (var reader in Players.Online.Where(reader => RoomOf(reader, channel) == room && Hears(reader, line)))
            Tell(reader, [ItemOf(reader, channel, line, sender)]);
    }

    /// <summary>Says a line to one player, past all limits.</summary>
    public void Whisper(Player sender, Player reader, ChatLine line)
    {
        Stamp(line, sender);
        // Made-up players keep no talks and get no messages, so only the real sides are handled.
        // Each side has his own copy of the line and sees the other one as the partner.
        foreach (var (owner, partner) in new[] { (sender, reader), (reader, sender) }.Where(side => !side.Item1.IsMadeUp))
        {
            var talks = owner.State<Talks>().With;
            if (!talks.TryGetValue(partner.Id, out var talk))
                talk = talks[partner.Id] = new Talk();
            Append(talk.Lines, line.Copy(), KeptTalkLines);
            // Any number of strangers may say a word: what friends have said is kept longer, though not in place of what is new.
            if (talks.Count > KeptTalks)
                talks.Remove(
                    talks.MinBy(each => (each.Key == partner.Id || Friends.AreFriends(owner, each.Key), each.Value.Lines[^1].Id)).Key
                );
            Tell(owner, [ItemOf(owner, CS_CHAT_TYPE.CS_CHAT_PRIATE, line, partner)]);
        }
        // Whoever answers has seen the talk. This also marks the sender's own new line.
        MarkRead(sender, reader.Id);
    }

    /// <summary>The newest lines of a channel as the player has it, the oldest first.</summary>
    public IReadOnlyList<ChatLine> LinesOf(Player player, CS_CHAT_TYPE channel) =>
        RoomOf(player, channel) is { } room ? Store.Get<Room>(room).Lines : [];

    /// <summary>The last lines of all channels and talks. The client leaves out those that it has.</summary>
    public void TellHistory(Player player)
    {
        // A player's own lines count as read wherever the mark stands.
        var heard = s_channels.SelectMany(channel =>
            LinesOf(player, channel)
                .Select(line =>
                    (channel, line, shown: line.Sender, isRead: line.Sender == player.Id || line.Id <= ReadUpTo(player, channel))
                )
        );
        var told = player
            .State<Talks>()
            .With.SelectMany(talk =>
                talk.Value.Lines.Select(line =>
                    (channel: CS_CHAT_TYPE.CS_CHAT_PRIATE, line, shown: talk.Key, isRead: line.Id <= talk.Value.ReadUpTo)
                )
            );
        // Ids come from one counter for channels and talks alike, so sorting by them restores the
        // order in which everything was said. In a talk the block is checked against the partner,
        // which hides the player's own lines to him as well.
        var items = heard
            .Concat(told)
            .Where(each => !Friends.HasBlocked(player, each.shown))
            .OrderBy(each => each.line.Id)
            .Select(each => ItemOf(player, each.channel, each.line, Players.Get(each.shown), each.isRead));
        Tell(player, items);
    }

    /// <summary>The same for somebody who is here already, and has read the town's talk as it went by.</summary>
    public void TellAgain(Player player)
    {
        MarkRead(player, CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD);
        TellHistory(player);
    }

    /// <summary>Forgets what was said in a guild that is no more.</summary>
    public void ForgetGuild(ulong guild) => Store.Delete<Room>(KeyOf(CS_CHAT_TYPE.CS_CHAT_LEAGUE, guild));

    private void Speak(Player player, CSChatSpeakReq request, CSChatSpeakRes reply)
    {
        var channel = (CS_CHAT_TYPE)request.ChatType;
        // Players can't speak in these two channels; other features can still reach them through
        // Post.
        Refuse.If(channel is CS_CHAT_TYPE.CS_CHAT_SYSTEM or CS_CHAT_TYPE.CS_CHAT_RECRUIT);
        var row = Tables.Row<ChatChannelConfig>(request.ChatType);
        Refuse.If(player.Level < row.OpenLv, Texts.Social.ChannelLevel, row.OpenLv);
        Refuse.If(channel == CS_CHAT_TYPE.CS_CHAT_WORLD && Param(ChatParam.HasWorldChannel) != 1, Why.NotOpen);

        var line = LineOf(request);
        // The line is checked before the pause and the payment, so an empty or overlong one costs
        // nothing.
        KeepPause(player, channel);
        Pay(player, channel);
        if (channel == CS_CHAT_TYPE.CS_CHAT_PRIATE)
        {
            var partner = Players.Get(request.ToRoleID);
            Refuse.If(partner == player, TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
            Refuse.If(Friends.HasBlocked(player, partner.Id), TextDefine.ID_LABEL_CHAT_ISBLACK_NOW);
            Refuse.If(Friends.HasBlocked(partner, player.Id), Why.Blocked);
            // Whoever can be written to can also block.
            Refuse.Unless(partner.IsMadeUp || partner.IsOpen(FuncType.FUNC_TYPE_FRIEND), Texts.Social.TooNew);
            Whisper(player, partner, line);
            Use<Townsfolk>().Expect(player, partner, Gesture.Answer);
        }
        else
            Post(player, channel, line);

        player.Did(BehaviorType.BEHAVIOR_CHAT);
        FillCounts(player, reply);
    }

    // Notices and cards come from the server alone.
    private static ChatLine LineOf(CSChatSpeakReq request)
    {
        // Control characters become spaces before the trimming, so a text of nothing but line
        // breaks ends up empty and is refused unless there is a voice message.
        var text = string.Concat(request.Text.Select(letter => char.IsControl(letter) ? ' ' : letter)).Trim();
        var isSpoken = request.VoiceUrl != "";
        Refuse.If(text == "" && !isSpoken, Texts.Social.SaySomething);
        // The types above OnlyFaces are refused here, which leaves JoinedGuild and GuildCard to
        // callers of Post and Whisper. The length of a voice message is checked only if there is
        // one.
        Refuse.If(request.TextType > ChatLine.OnlyFaces || isSpoken && request.VoiceTime is < 1 or > MostVoiceSeconds);
        Refuse.If(request.TextType == ChatLine.OnlyFaces && text.Length > MostFaceLetters, TextDefine.ID_CHAT_MSG_TOO_LONG);
        return new ChatLine
        {
            Text = text,
            TextType = request.TextType,
            VoiceId = isSpoken ? request.VoiceID : "",
            VoiceUrl = request.VoiceUrl,
            VoiceTime = isSpoken ? request.VoiceTime : 0,
        };
    }

    // The client counts in ticks of a second, so its pause can be almost a second shorter.
    private void KeepPause(Player player, CS_CHAT_TYPE channel)
    {
        var pause = channel switch
        {
            CS_CHAT_TYPE.CS_CHAT_WORLD => Param(ChatParam.WorldPause),
            CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD => Param(ChatParam.ServerPause),
            _ => OtherPause,
        };
        var last = player.State<Spoken>().Last;
        // The seconds still to wait. With a pause of 3 and a last line at 100, 2 are left at 101,
        // which is refused, and 1 at 102, which passes. More than the whole pause can be left only
        // if the last line lies in the future, as after the clock was set back, and that passes
        // too. The cast to long lets the result go below 0.
        var left = (long)last.GetValueOrDefault(channel) + pause - Clock.Now;
        Refuse.If(left > 1 && left <= pause, Texts.Social.TooFast, left);
        last[channel] = Clock.Now;
    }

    private void Pay(Player player, CS_CHAT_TYPE channel)
    {
        var spoken = player.State<Spoken>();
        // The count is raised before it is compared, so a limit of 10 lets the tenth line pass and
        // refuses the eleventh. In the world channel the free lines are used up first; after that
        // the price depends on the number of the paid line, starting with 1. Other channels cost
        // nothing.
        if (channel == CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD)
            Refuse.If(++spoken.Server > Param(ChatParam.ServerLines), TextDefine.ID_LABLE_CHAT_CHANNAL_TIP);
        else if (channel == CS_CHAT_TYPE.CS_CHAT_WORLD && spoken.Free < Param(ChatParam.FreeWorldLines))
            spoken.Free++;
        else if (channel == CS_CHAT_TYPE.CS_CHAT_WORLD)
        {
            Refuse.If(++spoken.Paid > Param(ChatParam.PaidWorldLines), TextDefine.ID_LABLE_CHAT_CHANNAL_TIP);
            player.Wallet.Take(Tables.LadderPrice(Param(ChatParam.WorldPrice), spoken.Paid));
        }
    }

    private void Report(Player player, CSChatReportReq request, CSChatReportRes reply)
    {
        // One bit for each known reason, counted from 1: the bits 1, 2 and 3 give the mask 7, so 5
        // is accepted and 8 refused. The bits in the table must differ, as they are added up.
        var known = Tables.All<ReportReasonConfig>().Sum(row => 1 << (row.Bit - 1));
        Refuse.If(request.ReportReason <= 0 || (request.ReportReason & ~known) != 0);
        var accused = Players.Get(request.ChatItemData.RoleBaseData.RoleID);
        Refuse.If(accused == player, TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        Append(
            player.State<Reports>().Made,
            new Complaint(Clock.Now, accused.Id, request.ReportReason, request.ChatItemData.Text),
            KeptReports
        );
    }

    private static void MarkRead(Player player, ulong partner)
    {
        if (player.State<Talks>().With.TryGetValue(partner, out var talk))
            talk.ReadUpTo = talk.Lines[^1].Id;
    }

    private void MarkRead(Player player, CS_CHAT_TYPE channel)
    {
        // The list pattern fails on an empty room, so no mark is set there. Marks are kept by
        // room, so a player who changes his guild starts unread in the new one.
        if (RoomOf(player, channel) is { } room && LinesOf(player, channel) is [.., var newest])
            player.State<Readings>().UpTo[room] = newest.Id;
    }

    /// <summary>
    /// 0 when nothing was read yet, which leaves all lines unread, as the ids start at 1.
    /// </summary>
    private ulong ReadUpTo(Player player, CS_CHAT_TYPE channel) =>
        RoomOf(player, channel) is { } room ? player.State<Readings>().UpTo.GetValueOrDefault(room) : 0;

    private static void Tell(Player reader, IEnumerable<CSChatItemData> items)
    {
        // Splits the items to fit the fixed array of a message: if it held 10, 25 items would go
        // out as 10, 10 and 5. The chunks are put in a list because the last one is recognised by
        // reference, and only that one has SendFinish set. Without items nothing is pushed.
        var pushes = items.Chunk(new CSChatNotifySpeak().ChatItemData.Length).ToList();
        foreach (var some in pushes)
        {
            var push = new CSChatNotifySpeak { SendFinish = (some == pushes[^1]).ToFlag() };
            push.ChatItmeCnt = (byte)push.ChatItemData.Fill(some);
            reader.Push(push);
        }
    }

    /// <param name="shown">In a private talk the partner, also for the reader's own lines; else the sender.</param>
    private static CSChatItemData ItemOf(Player reader, CS_CHAT_TYPE channel, ChatLine line, Player shown, bool isRead = false) =>
        new()
        {
            ChatType = (byte)channel,
            Time = line.Time,
            SenderRoleNO = line.Sender == reader.Id ? reader.Number : shown.Number,
            IsSender = (line.Sender == reader.Id).ToFlag(),
            RoleBaseData = shown.Looks(),
            WorldID = (uint)shown.Role.WorldId,
            Text = line.Text,
            TextType = line.TextType,
            VoiceID = line.VoiceId,
            VoiceUrl = line.VoiceUrl,
            VoiceTime = line.VoiceTime,
            IsRead = isRead.ToFlag(),
            TeamCardData = line.Card ?? new(),
        };

    private void TellCounts(Player player) => player.Push(FillCounts(player, new CSChatSpeakRes()));

    /// <summary>
    /// Used both for the reply to a spoken line and for the push in TellCounts, so the client gets
    /// the counts in the same message type either way.
    /// </summary>
    private CSChatSpeakRes FillCounts(Player player, CSChatSpeakRes counts)
    {
        var spoken = player.State<Spoken>();
        counts.LeftLocalWorldChatNum = Param(ChatParam.ServerLines) - spoken.Server;
        counts.LeftWorldChatNum = Param(ChatParam.FreeWorldLines) - spoken.Free;
        counts.LeftWorldChatCostNum = Param(ChatParam.PaidWorldLines) - spoken.Paid;
        counts.WorldChatCostNum = spoken.Paid;
        return counts;
    }

    private ChatLine Stamp(ChatLine line, Player sender)
    {
        line.Id = ++Store.Get<Counter>().LastLine;
        line.Sender = sender.Id;
        line.Text = line.Text.Fit(MostTextBytes);
        // A time that the caller has set is kept.
        if (line.Time == 0)
            line.Time = Clock.Now;
        return line;
    }

    /// <summary>
    /// The key of the room in which the player has this channel: his guild's, his world's, or one
    /// shared by everybody. A missing guild feature and a guild of 0 both fail the pattern and give
    /// null.
    /// </summary>
    private ulong? RoomOf(Player player, CS_CHAT_TYPE channel) =>
        channel switch
        {
            CS_CHAT_TYPE.CS_CHAT_LEAGUE => Guilds?.GuildOf(player) is > 0 and var guild ? KeyOf(channel, guild) : null,
            CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD => KeyOf(channel, (ulong)player.Role.WorldId),
            _ => KeyOf(channel, 0),
        };

    /// <summary>
    /// The channel fills the top 8 bits and the room the 56 below: channel 2 with room 5 gives
    /// 0x0200000000000005. Room numbers must stay below 2 to the power of 56, or they would run
    /// into the channel. Saved rooms and read marks use these keys.
    /// </summary>
    private static ulong KeyOf(CS_CHAT_TYPE channel, ulong room) => (ulong)channel << RoomBits | room;

    private static bool Hears(Player reader, ChatLine line) => !Friends.HasBlocked(reader, line.Sender);

    /// <summary>
    /// A missing row counts as 0, which closes the world channel, allows no lines where it is a
    /// limit, and asks for no wait where it is a pause.
    /// </summary>
    private int Param(ChatParam id) => (int)(Tables.Find<ChatParamConfig>((int)id)?.FuncVal ?? 0);

    /// <summary>
    /// Drops at most one entry, the oldest, which keeps the list within its limit as long as it
    /// grows only through here.
    /// </summary>
    private static void Append<T>(List<T> list, T entry, int most)
    {
        list.Add(entry);
        if (list.Count > most)
            list.RemoveAt(0);
    }

    private sealed record Complaint(uint Time, ulong Accused, int Reasons, string Text);

    [Saved("Chat.Reports")]
    private sealed class Reports
    {
        public List<Complaint> Made = [];
    }

    [Saved("Chat.Counter")]
    private sealed class Counter
    {
        public ulong LastLine;
    }

    [Saved("Chat.Room")]
    private sealed class Room
    {
        public List<ChatLine> Lines = [];
    }

    private sealed class Talk
    {
        public List<ChatLine> Lines = [];
        public ulong ReadUpTo;
    }

    [Saved("Chat.Talks")]
    private sealed class Talks
    {
        public Dictionary<ulong, Talk> With = [];
    }

    /// <summary>The last line that the player has read, by room.</summary>
    [Saved("Chat.Readings")]
    private sealed class Readings
    {
        public Dictionary<ulong, ulong> UpTo = [];
    }

    /// <summary>Today.</summary>
    [Saved("Chat.Spoken")]
    private sealed class Spoken
    {
        public int Server,
            Free,
            Paid;
        public Dictionary<CS_CHAT_TYPE, uint> Last = [];
    }
}
