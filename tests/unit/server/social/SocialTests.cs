/*
 * Checks what players do to and see of one another: chat, friends and their gifts, letters, the
 * ranking and the role card. Tests mostly enter players through the local Enter, which gives them
 * the level and chapter they need before the test's own commands. An answer to one's own request
 * comes from Ask or Refusal, but what another player caused is found in Heard, after Listen or a
 * new login. Lines takes the chat out of it, and Visit reads or changes the player on the server
 * directly.
 */
using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Server.Tests;

public sealed class SocialTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Messages_to_the_world_keep_their_pause_get_dearer_and_run_out_until_the_next_day()
    {
        var mara = Enter("Mara", "addmoney 3 1000");
        var before = Diamonds(mara);
        for (var i = 0; i < 13; i++)
        {
            mara.Ask<CSChatSpeakRes>(Words(CS_CHAT_WORLD));
            // Sent within the pause, this one is refused and must cost nothing, as the sum below
            // counts only the 13 that were told.
            Assert.Equal(Texts.Social.TooFast, mara.Refusal<CSChatSpeakRes>(Words(CS_CHAT_WORLD)));
            m_server.Pass(TimeSpan.FromSeconds(10));
        }
        // Thirteen messages cost 175 diamonds: three are free, then one costs 5, one 10 and eight
        // 20 each.
        Assert.Equal(5 + 10 + 8 * 20, before - Diamonds(mara));
        Assert.Equal(TextDefine.ID_LABLE_CHAT_CHANNAL_TIP, mara.Refusal<CSChatSpeakRes>(Words(CS_CHAT_WORLD)));

        m_server.Pass(TimeSpan.FromDays(1));
        // One of the three free messages is used on the new day, which leaves 2.
        Assert.Equal(2, mara.Ask<CSChatSpeakRes>(Words(CS_CHAT_WORLD)).LeftWorldChatNum);
    }

    [Theory]
    [InlineData(CS_CHAT_SYSTEM, 0, Why.Failed)]
    [InlineData(CS_CHAT_RECRUIT, 0, Why.Failed)]
    [InlineData(CS_CHAT_LOCAL_WORLD, ChatLine.JoinedGuild, Why.Failed)]
    [InlineData(CS_CHAT_LOCAL_WORLD, ChatLine.GuildCard, Why.Failed)]
    [InlineData(CS_CHAT_LEAGUE, 0, Why.NoGuild)]
    [InlineData(CS_CHAT_LEAGUE, 0, Texts.Social.ChannelLevel, 5)]
    [InlineData(CS_CHAT_PRIATE, 0, Why.NoSuchPlayer)]
    public void Nobody_speaks_as_the_server_too_early_or_into_nowhere(CS_CHAT_TYPE channel, byte textType, TextDefine why, int level = 20)
    {
        var request = Words(channel);
        request.TextType = textType;
        Assert.Equal(why, Enter("Mara", $"setlevel {level}").Refusal<CSChatSpeakRes>(request));
    }

    /// <summary>For an English reader the address would be three times as long as it came, and too long to be told.</summary>
    [Fact]
    public void A_line_of_nonsense_keeps_nobody_out()
    {
        var (mara, ben) = (Enter("Mara"), Enter("Benno"));
        var line = Words(CS_CHAT_LOCAL_WORLD);
        (line.VoiceTime, line.VoiceUrl) = (1, $"\u0001{new string('~', 400)}\u0002cn=short\u0003");
        SpeakChinese(mara);
        // Ben is away when the line is said, so he gets it with his login, and the login has to
        // survive it.
        ben.HangUp();
        // The bytes are changed after the message is written, since 0xFF never occurs in valid
        // UTF-8 and a string couldn't carry it. Read as text, each one becomes U+FFFD, which takes
        // three bytes: 400 grow to 1200.
        mara.Send(line, spoil: static message => message.AsSpan().Replace((byte)'~', (byte)0xFF));
        mara.Listen();
        ben.Enter();
        Assert.Contains(Lines(ben), told => told.RoleBaseData.RoleID == mara.RoleId);

        // Sets the language on Mara's live connection, so she must be online when this runs.
        void SpeakChinese(TestClient client) =>
            m_server.Visit(
                client,
                player => player.World.Listeners.Find(player.World.Store.Get<Presence>(player.Id).Connection)!.Language = "cn"
            );
    }

    [Fact]
    public void A_gift_outlasts_the_friendship_but_a_block_shuts_every_way_to_the_player()
    {
        var (mara, ben) = (Enter("Mara"), Enter("Benno"));
        Befriend();
        // The gift is sent before the friendship ends and claimed after it, so it must not hang on
        // the friendship.
        mara.Ask<CSFriendSendTiLiRes>(new CSFriendSendTiLiReq { RoleID = ben.RoleId });
        mara.Ask<CSFriendDelRes>(new CSFriendDelReq { DelRoleID = ben.RoleId });
        ben.Ask<CSFriendGetTiLiRes>(new CSFriendGetTiLiReq { IsOneClick = 1 });
        // Makes them friends again, so that a gift from Ben is waiting when Mara blocks him. Her
        // claim further down finds nothing.
        Befriend();
        ben.Ask<CSFriendSendTiLiRes>(new CSFriendSendTiLiReq { RoleID = mara.RoleId });

        mara.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = ben.RoleId });
        Assert.Equal(TextDefine.ID_LABEL_CHAT_ISBLACK_NOW, mara.Refusal<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = ben.RoleId }));
        ben.Listen();
        // Ben didn't end the friendship himself, so he is told of it as the passive side, with
        // Mara's ID.
        Assert.Equal((1, mara.RoleId), (ben.Last<CSFriendDelRes>().IsPassive, ben.Last<CSFriendDelRes>().DelRoleID));
        Assert.Equal(Why.Blocked, ben.Refusal<CSChatSpeakRes>(Words(CS_CHAT_PRIATE, mara.RoleId)));
        Assert.Equal(Why.Blocked, ben.Refusal<CSFriendApplyRes>(new CSFriendApplyReq { ApplyRoleID = mara.RoleId }));
        Assert.Equal(Why.NothingToClaim, mara.Refusal<CSFriendGetTiLiRes>(new CSFriendGetTiLiReq { IsOneClick = 1 }));

        // It is the receiver's level that counts here: Ben is at level 18 and still can't write to
        // a player at level 4.
        var newcomer = m_server.Enter("Ada", "setlevel 4");
        Assert.Equal(Texts.Social.TooNew, ben.Refusal<CSChatSpeakRes>(Words(CS_CHAT_PRIATE, newcomer.RoleId)));

        // Ben may still speak in the channel and isn't refused, but Mara must not be told his
        // line.
        ben.Ask<CSChatSpeakRes>(Words(CS_CHAT_LOCAL_WORLD));
        mara.Listen();
        Assert.DoesNotContain(Lines(mara), line => line.RoleBaseData.RoleID == ben.RoleId);

        // There is no separate step to accept: when each has applied to the other, they are
        // friends.
        void Befriend()
        {
            mara.Ask<CSFriendApplyRes>(new CSFriendApplyReq { ApplyRoleID = ben.RoleId });
            ben.Ask<CSFriendApplyRes>(new CSFriendApplyReq { ApplyRoleID = mara.RoleId });
        }
    }

    [Fact]
    public void When_there_are_more_friends_than_gifts_people_have_them_and_those_on_top_of_the_list()
    {
        var (mara, ben) = (Enter("Mara"), Enter("Ben"));
        mara.Ask<CSFriendApplyRes>(new CSFriendApplyReq { ApplyRoleID = ben.RoleId });
        ben.Ask<CSFriendApplyRes>(new CSFriendApplyReq { ApplyRoleID = mara.RoleId });
        // With Ben that makes 26 friends for 20 gifts, so six go without.
        mara.Gm("friends 25");
        // Ben is offline, which would put him behind those who are online if people didn't come
        // first.
        ben.HangUp();
        mara.Ask<CSFriendSendTiLiRes>(new CSFriendSendTiLiReq { IsOneClick = 1 });
        var list = mara.Ask<CSFriendDataRes>(new CSFriendDataReq());
        // Builds the expected order: tuples compare field by field, so Ben leads, then those
        // online, then the higher power and level. The first 20 rows must have a gift and the
        // other 6 none.
        var shown = list
            .FriendData.Take(list.FriendCnt)
            .OrderByDescending(row =>
                (row.RoleBaseData.RoleID == ben.RoleId, row.IsOnline, row.RoleBaseData.FightVal, row.RoleBaseData.Level)
            );
        Assert.Equal([.. Enumerable.Repeat(1, 20), .. Enumerable.Repeat(0, 6)], shown.Select(static row => (int)row.SendCnt));

        // While his still waits, the next one is somebody else's.
        m_server.Pass(TimeSpan.FromDays(1));
        mara.Ask<CSFriendSendTiLiRes>(new CSFriendSendTiLiReq { IsOneClick = 1 });
        list = mara.Ask<CSFriendDataRes>(new CSFriendDataReq());
        Assert.Equal((20, 0), (list.SendTotalCnt, list.FriendData.First(row => row.RoleBaseData.RoleID == ben.RoleId).SendCnt));
    }

    [Fact]
    public void What_was_read_in_a_channel_or_a_talk_is_still_read_after_the_next_login()
    {
        // The key is what CSChatIsRead carries in RoleID: a fixed number for the world and the
        // guild, but the other player's ID for a talk.
        var (mara, ben) = (Enter("Mara", "joinguild Wallflowers"), Enter("Benno", "joinguild Wallflowers"));
        (CS_CHAT_TYPE Channel, ulong Key)[] places = [(CS_CHAT_WORLD, 1), (CS_CHAT_LEAGUE, 3), (CS_CHAT_PRIATE, ben.RoleId)];
        foreach (var (channel, key) in places)
        {
            ben.Ask<CSChatSpeakRes>(Words(channel, mara.RoleId));
            Assert.Equal(0, MarkAfterLogin(channel));
            mara.Send(new CSChatIsRead { RoleID = key });
            // Nothing answers it, and a line that is cut meanwhile may swallow it.
            mara.Listen();
            Assert.Equal(1, MarkAfterLogin(channel));
        }
        ben.Ask<CSChatSpeakRes>(Words(CS_CHAT_LOCAL_WORLD));
        // A line in the local world counts as read at the next login without any CSChatIsRead.
        Assert.Equal(1, MarkAfterLogin(CS_CHAT_LOCAL_WORLD));

        int MarkAfterLogin(CS_CHAT_TYPE channel)
        {
            mara.HangUp();
            // Without this, lines heard before the login could be found instead of those it
            // brings.
            mara.Heard.Clear();
            mara.Enter();
            return Lines(mara).Last(line => line.ChatType == (byte)channel && line.RoleBaseData.RoleID == ben.RoleId).IsRead;
        }
    }

    [Fact]
    public void Strangers_who_say_a_word_push_out_one_another_and_not_all_that_friends_have_said()
    {
        var mara = Enter("Mara");
        // Forty whispers arrive and 30 are kept. The ten strangers share one place, held by the
        // last of them, and that place costs the friends only their oldest line.
        var (friends, strangers) = (Population.Ids.Take(30).ToList(), Population.Ids.Skip(30).Take(10).ToList());
        m_server.Visit(
            mara,
            player =>
            {
                // Whispers are made on the server itself, as these players have no client that
                // could send them.
                var (chat, players) = (player.World.Use<Chat>(), player.World.Players);
                friends.ForEach(id => player.World.Use<Friends>().Befriend(player, players.Get(id)));
                foreach (var id in friends.Concat(strangers))
                    chat.Whisper(players.Get(id), player, new ChatLine { Text = "Hello" });
                return true;
            }
        );
        mara.HangUp();
        mara.Heard.Clear();
        mara.Enter();
        Assert.Equal([.. friends[1..], strangers[^1]], Lines(mara).Select(line => line.RoleBaseData.RoleID));
    }

    [Fact]
    public void The_made_up_players_never_say_a_line_twice_in_a_sitting()
    {
        var mara = Enter("Mara");
        // Four hours pass in steps of two minutes, with Mara online throughout.
        for (var i = 0; i < 120; i++)
        {
            m_server.Pass(TimeSpan.FromMinutes(2));
            mara.Listen();
        }
        var said = Lines(mara).Select(line => line.Text).ToList();
        // Guards the next check, which would also hold if hardly anything had been said.
        Assert.True(said.Count > 50, $"only {said.Count} lines");
        // Distinct keeps the first of each text in its order, so the two are equal only when
        // nothing repeats.
        Assert.Equal(said.Distinct(), said);
    }

    [Fact]
    public void A_letter_pays_once_also_when_it_is_named_twice_and_never_to_another()
    {
        var (mara, ben) = (Enter("Mara"), Enter("Benno"));
        var id = mara.Ask<CSMailQueryListRes>(new CSMailQueryListReq()).MailListData[0].MailID;
        // The ID is a real one but belongs to Mara's letter, so for Ben it is as if there were
        // none.
        Assert.Equal(Why.Gone, ben.Refusal<CSMailGetAttachRes>(new CSMailGetAttachReq { MailID = id }));

        var (before, twice) = (Diamonds(mara), new CSMailGetAllAttachReq { MailCount = 2 });
        twice.AllMailID[0] = twice.AllMailID[1] = id;
        var paid = mara.Ask<CSMailGetAllAttachRes>(twice);
        // Each entry has its own result: the first pays, and the second already finds the letter
        // claimed within the same request.
        Assert.Equal([0, (int)Why.Claimed], paid.MailGetAllAttach.Take(paid.MailCount).Select(entry => entry.Result.Ret));
        Assert.Equal(before + 30, Diamonds(mara));
    }

    [Fact]
    public void Only_the_first_three_are_liked_and_each_once_a_day()
    {
        var mara = Enter("Mara");
        // Asks for 1000 rows, but the board ends at 100.
        var board = mara.Ask<CSGetRankRes>(new CSGetRankReq { RankID = (int)CSRankIDCommonList.RANKID_ROLE_FIGHT_VAL, TopCnt = 1000 });
        var powers = board.RankList.Take(board.RankCnt).Select(row => row.BaseShowData.FightVal).ToList();
        Assert.Equal(100, powers.Count);
        // Sorting changes nothing only if no power is higher than the one before it.
        Assert.Equal(powers.OrderDescending(), powers);

        // The index starts at 0, so 3 is the fourth place, the first that can't be liked.
        Assert.Equal(Why.Outdated, mara.Refusal<CSRankLikeRes>(Like(3)));
        mara.Ask<CSRankLikeRes>(Like(0));
        Assert.Equal(Texts.Social.LikedAlready, mara.Refusal<CSRankLikeRes>(Like(0)));

        CSRankLikeReq Like(int index) => new() { RankTypeID = board.RankID, RoleID = board.RankList[index].BaseShowData.RoleID };
    }

    [Fact]
    public void A_card_does_not_tell_what_is_in_the_purse_or_was_paid_from_it()
    {
        var (mara, ben) = (Enter("Mara", "addmoney 3 1000"), Enter("Benno"));
        // Mara gets money and pays 5 first, so that there is something to hide and the zeros on
        // the card aren't simply true.
        Assert.Equal(0, ShopTests.Pay(mara, ShopTests.CheckAndOrder(mara, ShopTests.SilverCard), 5));
        var card = ben.Ask<CSRoleDetailRes>(new CSRoleDetailReq { RoleID = mara.RoleId }).RoleData.BaseData;
        Assert.Equal(("Mara", 0u, 0u, 0u), (card.RoleName, card.Diamond, card.Gold, card.TotalRmb));
    }

    /// <summary>
    /// The test's commands come last, so a setlevel among them replaces the 18.
    /// </summary>
    private TestClient Enter(string name, params string[] commands) =>
        m_server.Enter(name, ["setlevel 18", "passchapter 1003", .. commands]);

    /// <summary>
    /// Reads the wallet on the server, so the amount doesn't depend on which notices the client has
    /// heard.
    /// </summary>
    private long Diamonds(TestClient client) => m_server.Visit(client, player => player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND));

    /// <summary>
    /// Covers all that was heard since Heard was last cleared. Only the first ChatItmeCnt entries
    /// of a push are filled, so the rest is cut off.
    /// </summary>
    private static IEnumerable<CSChatItemData> Lines(TestClient client) =>
        client.Heard.OfType<CSChatNotifySpeak>().SelectMany(push => push.ChatItemData.Take(push.ChatItmeCnt));

    private static CSChatSpeakReq Words(CS_CHAT_TYPE channel, ulong to = 0) =>
        new()
        {
            ChatType = (byte)channel,
            ToRoleID = to,
            Text = "Hello",
        };
}
