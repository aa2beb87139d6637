/*
 * Counts the videos a player finishes, by kind, and pays for them. Finish checks the limits,
 * raises the counts, gives the row's reward and then calls each IAdvertListener, so that other
 * features can add their own gifts. OnTick sets a kind's count back once NextReset has passed,
 * which opens it again after the limit was reached. OnEnter sends the table and the player's
 * counts, and Tell repeats the counts after a change.
 */
namespace Holm.Server;

/// <summary>A feature that gives something for a video of a kind, which has its row in <see cref="AdvertConfig"/>.</summary>
internal interface IAdvertListener
{
    /// <summary>Hears of every kind. What it adds to the list is shown to the player; a refusal leaves the video uncounted.</summary>
    void OnAdvert(Player player, AdType type, List<Gift> given);
}

/// <summary>Counts the videos of each kind, and tells the features of each one.</summary>
internal sealed class Adverts : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSFinWatchAdReq, CSFinWatchAdRes>(Finish);
        // Accepted without effect; videos are counted in Finish.
        routes.On<CSWatchAdLogReq>(static (_, _) => { });
    }

    public override void OnEnter(Player player)
    {
        var config = new CSNotifyAdConfigData();
        config.AdTypeCount = config.AdTypeConfigDataList.Fill(Tables.All<AdvertConfig>().Select(Describe));
        player.Push(config);
        Tell(player);
    }

    public override void OnTick(Player player)
    {
        foreach (var (type, watched) in player.State<State>().Kinds)
        {
            // Kinds without a video since the last reset have nothing to clear, and those without
            // a row have no rule for when.
            if (watched.Count == 0 || Tables.Find<AdvertConfig>((int)type) is not { } row || Clock.Now < NextReset(row, watched))
                continue;
            // This changes the object and not the dictionary, so the loop may go on. Ever and
            // LastTime stay.
            watched.Count = watched.Skipped = 0;
            player.Later(Tell);
        }
    }

    /// <summary>
    /// A chapter is reached when the one before it is won: 5 asks for 4. If there is no row before
    /// it, as for a first chapter, it counts as reached.
    /// </summary>
    private bool HasReached(Player player, int chapter) =>
        Tables.Find<ChapterConfig>(chapter - 1) == null || player.Progress.HasWon(chapter - 1);

    /// <summary>
    /// Without a ResetTime the count ends with the day of the last video. Otherwise it runs from
    /// that video: last at 10000 with 3600 gives 13600, and each further video moves it on.
    /// </summary>
    private uint NextReset(AdvertConfig row, Watched watched) =>
        row.ResetTime == 0 ? Clock.StartOf(Clock.DayOf(watched.LastTime) + 1) : watched.LastTime + row.ResetTime;

    private static CSAdConfigDataEntry Describe(AdvertConfig row)
    {
        var entry = new CSAdConfigDataEntry
        {
            AdType = row.AdType,
            MaxWatchNum = row.MaxWatchNum,
            TeQuanNum = row.MaxWatchNum,
            WatchInterval = row.WatchInterval,
            ResetTime = row.ResetTime,
            FreeAdItemId = row.TicketItemID,
            OpenLevel = row.OpenLevel,
            OpenChapter = row.OpenChapter,
            BootyParam = [row.Reward.Id, row.Reward.Count, 0],
        };

        // The client learns from this which kind has ended.
        Array.Fill(entry.ShowAdParam, $$"""{"Extra":"{{row.AdType}}"}""");
        return entry;
    }

    private void Finish(Player player, CSFinWatchAdReq request, CSFinWatchAdRes reply)
    {
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_WATCH_AD);
        var (row, type) = (Tables.Row<AdvertConfig>(request.AdType), (AdType)request.AdType);
        Refuse.If(player.Level < row.OpenLevel || !HasReached(player, row.OpenChapter), Why.NotOpen);
        var kinds = player.State<State>().Kinds;
        // The entry is made on the first video of a kind and stored at once, so the counts below
        // are raised on the saved object.
        var watched = kinds[type] = kinds.GetValueOrDefault(type) ?? new();
        // The count is taken as it stands; a reset that is due takes effect through OnTick.
        Refuse.If(watched.Count >= row.MaxWatchNum, Why.DailyLimit);

        // A ticket goes before the privilege: who uses one pays with it, and the video isn't
        // counted as skipped.
        if (request.IsUseTicket != 0)
        {
            Refuse.If(row.TicketItemID == 0);
            player.Wallet.TakeGoods(row.TicketItemID, 1);
        }
        else if (Use<MonthCards>().Privilege(player, PrivilegeType.PRIVILEGE_TYPE_FREE_AD) > 0)
            watched.Skipped++;
        watched.Count++;
        watched.Ever++;
        watched.LastTime = Clock.Now;

        // Listeners add to this same list, so it must be pushed after the loop to show their gifts
        // too.
        var given = player.Wallet.Give(Tables.GiftsOf(row.Reward));
        foreach (var listener in World.Features.OfType<IAdvertListener>())
            listener.OnAdvert(player, type, given);
        player.Did(BehaviorType.BEHAVIOR_WATCH_AD);

        // The client chooses its words by the counts as they were before.
        player.Push(new CSNotifyWatchAd { AdType = request.AdType, BootyList = given.ToAwards() });
        player.Later(Tell);
        reply.AdType = request.AdType;
    }

    private void Tell(Player player)
    {
        var data = new CSNotifyAdData();
        data.AdTypeCount = data.AdTypeDataList.Fill(
            from row in Tables.All<AdvertConfig>()
            let watched = player.State<State>().Kinds.GetValueOrDefault((AdType)row.AdType) ?? new()
            select new CSAdTypeDataEntry
            {
                AdType = row.AdType,
                TotalWatchNum = watched.Ever,
                WatchNum = watched.Count,
                TeQuanNum = (uint)watched.Skipped,
                LastWatchTime = watched.LastTime,
                IsActive = 1,
                HasWatched = (watched.Ever > 0).ToFlag(),
            }
        );
        player.Push(data);
    }

    private sealed class Watched
    {
        public int Count;
        /// <summary>
        /// How many of Count were skipped by privilege; the two are cleared together.
        /// </summary>
        public int Skipped;
        /// <summary>
        /// Over all time; no reset touches it.
        /// </summary>
        public int Ever;
        /// <summary>
        /// The second of the last video, from which NextReset reckons.
        /// </summary>
        public uint LastTime;
    }

    [Saved("Adverts.State")]
    private sealed class State
    {
        public Dictionary<AdType, Watched> Kinds = [];
    }
}
