/*
 * Feeds server answers and saved games to the login-side data classes and checks the state they
 * keep. The constructor starts the game and clears the two server ids in the login save, which the
 * ClientSaveData singleton hands out, so that what one test stored there cannot steer another. The
 * server directory tests build their JSON from short texts with MakeDirectory, or write it out,
 * and pass it to a fresh WorldDirMgr. The remaining tests cover saves per server, the length of
 * names, URL parameters and pushed lists, each with objects of its own.
 */
namespace Holm.Game.Tests.Login;

/// <summary>What the services around the game answer, and what becomes of it.</summary>
public sealed class LoginDataTests : IDisposable
{
    /// <summary>
    /// Holds each field that the shorter answers below leave out, so it is the one that reaches ret
    /// 0 by being complete.
    /// </summary>
    private const string Good =
        """{"ret":0,"info":"","uin":10001,"authtime":5,"loginkey":"k","channelname":"c","channeltype":3,"accountname":"77","is_bind_guest":1}""";

    private readonly EngineHost m_engine = EngineHost.Silent();
    /// <summary>
    /// Kept as a reference to the shared save, so that ids written here are the ones a WorldDirMgr
    /// made afterwards works with.
    /// </summary>
    private readonly LoginSaveData m_save;

    public LoginDataTests()
    {
        TestGame.Start();
        m_save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
        (m_save.m_lastLoginSvrId, m_save.m_switchLoginSvrId) = (-1, -1);
    }

    public void Dispose() => m_engine.Dispose();

    /// <summary>
    /// A ret other than 0 passes through although nothing but the info comes with it. With ret 0,
    /// what is missing decides the code: -2 without info, -3 without authtime and loginkey, -4
    /// without the channel and account fields. Text that is not JSON gives no result at all, hence
    /// the nullable int.
    /// </summary>
    [Theory]
    [InlineData(Good, 0)]
    [InlineData("""{"ret":7,"info":"taken"}""", 7)]
    [InlineData("""{"ret":0}""", -2)]
    [InlineData("""{"ret":0,"info":"","uin":1}""", -3)]
    [InlineData("""{"ret":0,"info":"","uin":1,"authtime":1,"loginkey":"k"}""", -4)]
    [InlineData("not json", null)]
    public void An_account_needs_a_whole_answer(string text, int? ret) => Assert.Equal(ret, AccountAuthMgr.ParseAuthResult(text)?.ret);

    [Fact]
    public void The_guest_of_an_older_saved_game_stays_the_guest()
    {
        var (quick, guest) = (
            ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>(),
            ClientSaveData.Instance.GetSaveData<GuestSaveData>()
        );
        quick.m_uuid = "guest-1234";
        quick.m_pwd = "old";
        // With no guest of its own, the guest save has to take name and password from the quick
        // login's save.
        guest.m_uuid = null;
        // The result is dropped on purpose: this first call moves the old account over. The quick
        // save is emptied next, so the second call can find the name in the guest save alone.
        AccountAuthMgr.GetGuestAccount();
        (quick.m_uuid, quick.m_pwd) = (null, null);
        Assert.Equal(("guest-1234", "old"), (AccountAuthMgr.GetGuestAccount().m_uuid, guest.m_pwd));
    }

    [Fact]
    public void A_name_on_somebody_elses_server_leaves_the_one_at_home_alone()
    {
        // Whoever looks in without a name leaves nothing behind.
        Load("friend:7780");
        var home = Load(null);
        home.m_uuid = "ann";
        home.Save();
        // No name was saved for this server yet, so it starts with the one from home.
        var away = Load("friend:7780");
        Assert.Equal("ann", away.m_uuid);
        away.m_uuid = "annie";
        away.Save();
        // Another new server is offered "annie" from the first foreign server, not "ann" from
        // home, while home keeps its own name.
        var elsewhere = Load("10.0.0.7:7780");
        Assert.Equal(("ann", "annie"), (Load(null).m_uuid, elsewhere.m_uuid));
        elsewhere.m_uuid = "anna";
        elsewhere.Save();
        Assert.Equal(("annie", "anna"), (Load("friend:7780").m_uuid, Load("10.0.0.7:7780").m_uuid));

        static QuickAuthSaveData Load(string? server)
        {
            // The variable belongs to the whole process, so it is set for the loading alone and
            // removed again. Save runs later, when it is gone, so each object must settle its
            // place while it loads.
            Environment.SetEnvironmentVariable("HOLM_SERVER", server);
            var quick = new QuickAuthSaveData();
            quick.Init("places");
            Environment.SetEnvironmentVariable("HOLM_SERVER", null);
            return quick;
        }
    }

    [Fact]
    public void The_login_key_stays_out_of_the_log()
    {
        using var files = new Config.TableFiles();
        AccountAuthMgr.ParseAuthResult("""{"loginkey": "open sesame", "ret":0}""");
        // Without this line the next one would also pass if nothing had been logged.
        Assert.NotEmpty(files.Log);
        // Looks for the second word of the key, so masking that stops at the blank would be
        // noticed.
        Assert.DoesNotContain(files.Log, static line => line.Contains("sesame"));
    }

    /// <summary>Servers as "id state", roles as "id level"; where the player was last by this machine's own memory.</summary>
    [Theory]
    [InlineData("1 open|run,5 open|run|new,3 open|run", "", -1, -1, 5, true)] // a newcomer
    [InlineData("1 open|run,5 open|run|new", "1 7", 1, -1, 1, true)]
    [InlineData("1 open|run,5 open|run|new", "1 7", -1, -1, 1, false)]
    [InlineData("1 open|run,5 open|run|new", "1 7,5 2", 1, -1, 1, false)]
    [InlineData("1 open|run,5 open|run|new", "1 7", 1, 5, 5, true)] // chosen before the logout
    [InlineData("1 open|run,5 open|run|new", "", 9, 9, 5, false)] // gone
    public void A_server_is_proposed(string worlds, string roles, int last, int switchTo, int chosen, bool isClear)
    {
        (m_save.m_lastLoginSvrId, m_save.m_switchLoginSvrId) = (last, switchTo);
        // A player with a role on one world that is also the last one visited gets it with a clear
        // choice. An unknown last world or roles on two worlds still propose world 1, but without
        // automatic login. A world chosen before the logout beats the last one. Ids that are not
        // in the list, such as 9, fall back to the new world 5 and leave the choice unclear.
        var dir = new WorldDirMgr();
        dir.OnDirLoad(CSMsgResult.NoError, MakeDirectory(worlds, roles));
        Assert.Equal((chosen, isClear), (dir.SelectWorldId, dir.CanAutoLogin));
    }

    [Fact]
    public void A_version_for_some_worlds_holds_until_the_next_list()
    {
        var dir = new WorldDirMgr();
        dir.ParseDirJson(
            """{"world_list":[],"gray_world":[2],"gray_update":{"update":1,"asseturl":"here"},"ban_enter_other":1,"test_flag":1,"auto_sign":1}"""
        );
        // Tuple items are evaluated from left to right, so world 2 is checked before the current
        // version info is asked for.
        Assert.Equal(
            (AssetUpdateType.UPDATE_ASSET, "here"),
            (dir.CheckNeedGrayUpdate(2)!.m_updateType, dir.GetCurrGrayDownVerInfo().m_assetUrl)
        );
        Assert.Null(dir.CheckNeedGrayUpdate(1));
        Assert.True(dir.IsForbidEnterOtherWorld() && dir.IsAutoSignPrivacy);

        // Leaves out the worlds, the update, test_flag and auto_sign, but keeps the ban. What is
        // left out must not survive from the first list, and the ban by itself no longer forbids
        // other worlds.
        dir.ParseDirJson("""{"world_list":[],"ban_enter_other":1}""");
        Assert.Null(dir.CheckNeedGrayUpdate(2));
        Assert.Equal((false, false, true), (dir.IsForbidEnterOtherWorld(), dir.IsAutoSignPrivacy, dir.IsWhiteFlag));
    }

    [Fact]
    public void Running_servers_stand_first_and_then_new_ones()
    {
        var dir = new WorldDirMgr();
        Assert.True(dir.ParseDirJson(MakeDirectory("1 open|new,3 open|run,2 open|run,5 open|run|new|hot,4", "")));
        // World 5 is running and new, 2 and 3 are running and swap their listed order, 1 is new
        // but not running, and 4 has no state at all.
        Assert.Equal([5, 2, 3, 1, 4], dir.worldList.Select(static world => world.world_id));
        Assert.Equal([true, true, true, false, false], dir.worldList.Select(static world => world.CanEnter(out _)));
        // The shared prefix of the icon names is cut off by its length. World 5 is both new and
        // hot, and hot wins.
        Assert.Equal(
            ["huobao", "new", "new", "new", "weihu"],
            dir.worldList.Select(static world => world.StateIconName["icon_fuquqi_".Length..])
        );
        // An answer without world_list is refused as a whole, and the five worlds read before
        // stay.
        Assert.False(dir.ParseDirJson("""{"list":[]}"""));
        Assert.Equal(5, dir.worldList.Count);
    }

    /// <summary>
    /// Each Chinese character counts as two, so six make 12. The question mark counts as two as
    /// well: "Ad?" is 1 + 1 + 2.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("Ada", 3)]
    [InlineData("Ad?", 4)]
    [InlineData("守城的人们呀", 12)]
    public void Names_are_as_long_as_they_look(string name, int length) => Assert.Equal(length, RoleNames.GetStringLength(name));

    [Fact]
    public void Parameters_are_escaped_and_keep_their_order()
    {
        var url = new HttpRequestUrl("http://h/a");
        Assert.Equal("http://h/a", url.UrlFullPath);
        // The first parameter is joined with a question mark and later ones with an ampersand. An
        // ampersand inside a value must become %26, or it would begin another parameter.
        Assert.Equal("http://h/a?b=c%20d&a=%26", url.AddParam("b", "c d").AddParam("a", "&").UrlFullPath);
    }

    [Fact]
    public void Pushes_add_to_what_is_known_or_replace_it()
    {
        var emojis = new EmojiDataMgr();
        // Total decides what a push does: 0 adds its ids to the known ones, 1 puts them in place
        // of the known ones.
        void Own(byte isAll, params uint[] ids) =>
            emojis.UpdateEmojiData(
                new CSNotifyEmojiData
                {
                    Total = isAll,
                    EmojiCnt = (uint)ids.Length,
                    EmojiList = ids,
                }
            );
        Own(1, 1, 2);
        Own(0, 3);
        Assert.Equal([1u, 2, 3], emojis.m_hasEmojiList);
        Own(1, 4);
        // Three are pushed, but the first alone is kept as the one in use.
        emojis.UpdateUsingData(new CSNotifyUsingEmojiData { UsingEmojiCnt = 3, UsingEmojiList = [7, 8, 9] });
        Assert.Equal((4u, 7u), (Assert.Single(emojis.m_hasEmojiList), Assert.Single(emojis.m_useEmojiList)));

        var records = new CommonDataMgr();
        void Win(uint activity, byte isAll) =>
            records.CommBootyNotifyMgr(
                new CSCommBootyNotifyMgrRecord
                {
                    ActivityType = activity,
                    IsAll = isAll,
                    RecordCnt = 1,
                    RecordList = [new()],
                }
            );
        Win(4, 0);
        Win(5, 0);
        Win(5, 0);
        Assert.Equal((1, 2), (records.GetRecords(4).Count, records.GetRecords(5).Count));
        // A full push empties the records of the other activities too: activity 4 drops to 0
        // although the push names 5.
        Win(5, 1);
        Assert.Equal((0, 1), (records.GetRecords(4).Count, records.GetRecords(5).Count));
    }

    /// <summary>
    /// Turns "1 open|run" into a world and "1 7" into a role at level 7 on world 1. Ids are bare
    /// numbers for worlds but quoted for roles, so the parser has to read both. A world without a
    /// second word, such as "4", gets an empty state.
    /// </summary>
    private static string MakeDirectory(string worlds, string roles)
    {
        var list = Split(worlds)
            .Select(static world => $$"""{"world_id":{{world[0]}},"world_name":"w","state":"{{world.ElementAtOrDefault(1)}}"}""");
        var own = Split(roles).Select(static role => $$"""{"world_id":"{{role[0]}}","level":"{{role[1]}}"}""");
        return $$"""{"world_list":[{{string.Join(',', list)}}],"last_vist_worlds":[{{(roles == "" ? "" : "\"1\"")}}],"role_world_ids":[{{string.Join(',', own)}}]}""";
    }

    /// <summary>
    /// Empty text gives no parts rather than one empty part, so a player without roles gets an
    /// empty array.
    /// </summary>
    private static IEnumerable<string[]> Split(string text) =>
        text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static part => part.Split(' '));
}
