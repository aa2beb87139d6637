namespace Holm.Server;

/// <summary>Who walks the road helps others through hard chapters, and is paid in badges instead of the chapter's rewards.</summary>
internal sealed class HeroRoad : Feature
{
    public override void Route(Routes routes) => routes.On<CSSetXiaKeStateReq, CSSetXiaKeStateRes>(Switch);

    public override void OnEnter(Player player)
    {
        var config = new CSNotifyXiaKeRoadConfig { DailyValueMax = (uint)Tables.Events().RoadBadgesADay };
        foreach (var row in Tables.All<HeroRoadConfig>())
            config.XiaKeRoadValueCfgList[config.XiaKeRoadValueCfgCnt++] = new CSXiaKeRoadValueConfigEntry
            {
                ChapterID = (uint)row.ChapterID,
                PassValue = row.Badges,
                ValueMax = row.Most,
            };
        player.Push(config);
        Tell(player);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<State>().Today = 0;
        player.Later(Tell);
    }

    /// <summary>What a victory for two that begins now will bring. 0 with the switch off or a limit reached: then the usual rewards are due.</summary>
    public int BadgesFor(Player player, ChapterConfig chapter)
    {
        var state = player.State<State>();
        if (!state.IsOn || Tables.Find<HeroRoadConfig>(chapter.ChapterID) is not { } row)
            return 0;
        var room = Math.Min(row.Most - state.Chapters.GetValueOrDefault(row.ChapterID), Tables.Events().RoadBadgesADay - state.Today);
        return Math.Clamp(room, 0, row.Badges);
    }

    /// <summary>Whether so many come in the place of the chapter's rewards. The last few of a day are worth less than those, and come beside them.</summary>
    public bool IsFullPay(int chapter, int badges) => badges > 0 && badges == Tables.Row<HeroRoadConfig>(chapter).Badges;

    /// <summary>Pays what a victory for two was to bring, whoever the partner was, and adds that to the rewards.</summary>
    public void Pay(Player player, ChapterConfig chapter, int badges, List<Gift> rewards)
    {
        var state = player.State<State>();
        state.Today += badges;
        state.Chapters[chapter.ChapterID] = state.Chapters.GetValueOrDefault(chapter.ChapterID) + badges;
        rewards.AddRange(player.Wallet.Give(CurrencyType.CURRENCY_XIAKE_VALUE, badges));
        player.Later(Tell);
    }

    private void Switch(Player player, CSSetXiaKeStateReq request, CSSetXiaKeStateRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_XIA_KE_ROAD);
        player.State<State>().IsOn = request.IsXiaKe != 0;
        player.Later(Tell);
    }

    private static void Tell(Player player)
    {
        var state = player.State<State>();
        var data = new CSNotifyXiaKeRoadData
        {
            IsXiaKe = state.IsOn.ToFlag(),
            XiaKeValue = (uint)state.Chapters.Values.Sum(),
            DailyXiaKeValue = (uint)state.Today,
        };
        foreach (var (chapter, badges) in state.Chapters)
            data.XiaKeValueList[data.XiaKeValueCnt++] = new CSXiaKeValueDataEntry { ChapterID = (uint)chapter, XiaKeValue = (uint)badges };
        player.Push(data);
    }

    [Saved("HeroRoad.State")]
    private sealed class State
    {
        public bool IsOn;
        public int Today;
        public Dictionary<int, int> Chapters = [];
    }
}
