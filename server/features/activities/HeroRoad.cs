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
        var state = player.State<State>();
        (state.Yesterday, state.Today) = (state.Today, 0);
        player.Later(Tell);
    }

    /// <summary>
    /// What a victory for two brings, by the day on which the battle began. 0 with the switch off or a limit reached: then the usual rewards are due.
    /// </summary>
    public int BadgesFor(Player player, Campaign campaign)
    {
        var state = player.State<State>();
        if (!state.IsOn || Tables.Find<HeroRoadConfig>(campaign.Chapter) is not { } row)
            return 0;
        var ofDay = campaign.Day == Clock.Today ? state.Today : state.Yesterday;
        var room = Math.Min(row.Most - state.Chapters.GetValueOrDefault(row.ChapterID), Tables.Events().RoadBadgesADay - ofDay);
        return Math.Clamp(room, 0, row.Badges);
    }

    /// <summary>Pays for a victory for two, whoever the partner was, and adds that to the rewards. False when the road pays nothing.</summary>
    public bool TryPay(Player player, Campaign campaign)
    {
        var (state, badges) = (player.State<State>(), BadgesFor(player, campaign));
        if (badges == 0)
            return false;

        if (campaign.Day == Clock.Today)
            state.Today += badges;
        state.Chapters[campaign.Chapter] = state.Chapters.GetValueOrDefault(campaign.Chapter) + badges;
        campaign.Of(player).Rewards.AddRange(player.Wallet.Give(CurrencyType.CURRENCY_XIAKE_VALUE, badges));
        player.Later(Tell);
        return true;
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
        public int Today,
            Yesterday;
        public Dictionary<int, int> Chapters = [];
    }
}
