/*
 * Offers rewards for binding an account and for sharing, and writes web calls to files for
 * developers. On entering, a player is pushed the rewards, the platforms, the reminder channels
 * and his own progress. ClaimBinding and ClaimShare check that progress in the saved State, record
 * the claim, pay out and then have the new progress pushed through Later. The web routes don't
 * touch State: they all end in Note, which appends one line to a file.
 */
using System.Text.Json;

namespace Holm.Server;

/// <summary>
/// What goes with a platform's SDK or a mini game's host: gifts for binding and sharing, which can't be checked from here and so are small and few,
/// and, for developers, places where analytics and reminders end in a file.
/// </summary>
internal sealed class PlatformServices : Feature
{
    private const int ShareActivity = 1,
        MostLetters = 8000,
        InSettings = 3,
        InDySettings = 103;
    private const uint Day = 86400;
    private const string Channel = "holm",
        Reminder = "stamina-full";

    /// <summary>
    /// Serves both the offer and the check in ClaimShare, so a platform is accepted exactly if it
    /// was offered.
    /// </summary>
    private static readonly SharePlatformType[] s_platforms = Enum.GetValues<SharePlatformType>();

    public override void Route(Routes routes)
    {
        routes.On<CSGetAccountBindActAwardReq, CSGetAccountBindActAwardRes>(ClaimBinding);
        routes.On<CSShareAwardReq, CSShareAwardRes>(ClaimShare);
        routes.Web("/events", call => Note("events.jsonl", call["data"]));
        routes.Web("/subscribeMessage/subscribeMessage2.php", NoteReminders);
        routes.Web("/subscribeMessage/subscribeDouyinMessage.php", NoteReminders);
    }

    public override void OnEnter(Player player)
    {
        player.Push(new CSNotifyAccountBindActCfg { IsOpen = 1, BootyLists = Tables.AwardsOf(Tables.Events().BindRewards) });
        TellBinding(player);
        OfferSharing(player);
        OfferReminders(player);
    }

    private void OfferSharing(Player player)
    {
        var (rules, platforms, offers) = (Tables.Events(), new CSSharePlatformConfigData(), new CSShareTextConfigData());
        var offer = new CSShareTextConfigEntry
        {
            ActivityID = ShareActivity,
            TitleName = Tables.Text(Texts.Login.ShareTitle),
            ShareTimes = rules.ShareTimes,
        };
        // Both lists are filled in the same order, so a platform has the same place in each. Every
        // platform carries the same rewards.
        foreach (var (index, platform) in s_platforms.Index())
        {
            platforms.SharePlantformConfigList[platforms.CfgCount++] = new CSInteractivePlatform { PlatformID = (int)platform };
            offer.PlatformList[index] = new CSPlatformEntry { PlatformID = (int)platform, BootyList = Tables.AwardsOf(rules.ShareRewards) };
        }
        offers.CfgList[offers.CfgCount++] = offer;
        player.Push(platforms);
        player.Push(offers);
        TellShares(player);
    }

    private static void OfferReminders(Player player)
    {
        // The counts must agree with the entries filled in below: one channel, with one template
        // in it. The second message repeats this in its own types.
        var wx = new CSNotifyQRVSubscribeCfg
        {
            AllowAuthTimeRange = Day,
            RejectAuthTimeRange = Day,
            ChannelCnt = 1,
        };
        wx.ChannelList[0] = new CSQRVSubscribeChannelCfg { ChannelID = Channel, TemplateCnt = 1 };
        wx.ChannelList[0].TemplateIDList[0] = new CSQRVSubscribeTemplateEntry { Type = InSettings, TemplateID = Reminder };
        player.Push(wx);

        var dy = new CSNotifyDouyinSubscribeCfg
        {
            AllowAuthTimeRange = Day,
            RejectAuthTimeRange = Day,
            ChannelCnt = 1,
        };
        dy.ChannelList[0] = new CSDouyinSubscribeChannelCfg { ChannelID = Channel, TemplateCnt = 1 };
        dy.ChannelList[0].TemplateIDList[0] = new CSDouyinSubscribeTemplateEntry { Type = InDySettings, TemplateID = Reminder };
        player.Push(dy);
    }

    private void ClaimBinding(Player player, CSGetAccountBindActAwardReq request, CSGetAccountBindActAwardRes reply)
    {
        var state = player.State<State>();
        // A BindTime of 0 means not yet claimed. It is set before the reward is given, and any
        // later claim is refused.
        Refuse.If(state.BindTime != 0, Why.Claimed);

        state.BindTime = Clock.Now;
        reply.BootyAwardList = player.Reward(Tables.Events().BindRewards);
        player.Later(TellBinding);
    }

    private void ClaimShare(Player player, CSShareAwardReq request, CSShareAwardRes reply)
    {
        var (rules, state) = (Tables.Events(), player.State<State>());
        // A cast to an enum accepts any number, so the id is looked up among the defined
        // platforms.
        Refuse.Unless(request.ActivityID == ShareActivity && s_platforms.Contains((SharePlatformType)request.PlatformID));
        // One counter serves all platforms together: with a ShareTimes of 3, three shares on one
        // platform leave none for the others.
        Refuse.If(state.Shares >= rules.ShareTimes, Why.Claimed);

        state.Shares++;
        // Within a battle it is offered only to one whose wall has fallen.
        if (Use<Battles>().Find(player) is { IsTeam: false })
            Use<Battles>().GrantRelive(player);
        (reply.PlatformID, reply.BootyList) = (request.PlatformID, player.Reward(rules.ShareRewards));
        player.Later(TellShares);
    }

    /// <summary>
    /// The values are serialized first, so the limit in Note applies to the JSON text, which is
    /// longer than the values alone.
    /// </summary>
    private object? NoteReminders(WebCall call) => Note("reminders.jsonl", JsonSerializer.Serialize(call.Values));

    private object? Note(string file, string line)
    {
        // Outside developer mode, or above 8000 characters, nothing is written and the caller gets
        // null instead of a result.
        if (!World.Options.IsDeveloper || line.Length > MostLetters)
            return null;
        // Line breaks within the text become spaces, so that each call stays one line of the file.
        File.AppendAllLines(Path.Combine(World.Options.DataFolder, file), [line.ReplaceLineEndings(" ")]);
        return new { ret = 0 };
    }

    /// <summary>
    /// Also sent on entering, when the time is still 0 for a player who hasn't claimed.
    /// </summary>
    private static void TellBinding(Player player) =>
        player.Push(new CSNotifyAccountBindActData { AwardTime = (int)player.State<State>().BindTime });

    private static void TellShares(Player player) =>
        player.Push(new CSSharedData { ActivityID = ShareActivity, SharedTimes = player.State<State>().Shares });

    [Saved("PlatformServices.State")]
    private sealed class State
    {
        public uint BindTime;
        /// <summary>
        /// Counts rewarded shares only, since ClaimShare raises it after its checks have passed.
        /// </summary>
        public int Shares;
    }
}
