/*
 * Serves the notices over the web, pushes broadcasts to everyone online, and rewards a survey once
 * for each player. The survey's answer is a saved flag, which FinishSurvey checks and sets and
 * TellSurvey sends.
 */
namespace Holm.Server;

/// <summary>What the server has to say: notices before the login, a survey, and the broadcast of rare gains.</summary>
internal sealed class News : Feature
{
    /// <summary>
    /// The booty rolled for the survey, the longest text and item name a broadcast is given, and
    /// the template that AnnounceRareGain uses.
    /// </summary>
    private const int SurveyBooty = 28100,
        MostMsgBytes = 255,
        MostParamBytes = 64,
        GainTemplate = 2;

    public override void Route(Routes routes)
    {
        routes.Web("/notices", _ => ListNotices());
        // The reply has no room for a reward: it comes by mail.
        routes.On<CSQuestionFinishReq, CSQuestionFinishRes>((player, _, _) => FinishSurvey(player));
        routes.Gm("broadcast", (Player _, GmLine line) => Broadcast(new CSBroadcastNotifyRes { Msg = line.Rest.Fit(MostMsgBytes) }));
    }

    public override void OnEnter(Player player)
    {
        player.Push(new CSQuestionnaireCfg { Title = Tables.Text(Texts.Hub.SurveyTitle), Url = Use<SurveyPage>().AddressFor(player) });
        TellSurvey(player);
    }

    /// <summary>Tells all who are online of the best thing that a draw has brought, if it is mythic or better.</summary>
    public void AnnounceRareGain(Player player, IEnumerable<Gift> gifts)
    {
        // Equal gifts are merged first, so the count told is the total. Of several with the best
        // quality the last one wins; no gifts at all give a default with quality 0, which goes no
        // further than the next check.
        var best = gifts.Merged().Select(gift => (gift, look: LookOf(gift))).OrderBy(each => each.look.quality).LastOrDefault();
        if (best.look.quality < (uint)ColorQuality.COLOR_RED)
            return;

        // The client sets the name of the very best things apart, behind the text.
        var isSetApart = best.look.quality > (uint)ColorQuality.COLOR_RED;
        var news = new CSBroadcastNotifyRes
        {
            Msg = Tables.Row<TextConfig>((long)(isSetApart ? Texts.Hub.FoundTheBest : Texts.Hub.Found)).Content,
            TempType = GainTemplate,
            Quality = best.look.quality,
        };
        // The order is fixed by the text they fill: who, what, how many.
        news.FormatMsg.ParamCnt = (byte)news.FormatMsg.Params.Fill([player.Name, best.look.name.Fit(MostParamBytes), $"{best.gift.Count}"]);
        Broadcast(news);
    }

    /// <summary>
    /// Anything but goods found in the table has quality 0, so money, for one, is never announced.
    /// </summary>
    private (string name, uint quality) LookOf(Gift gift) =>
        gift.Type == BootyItemType.BOOTY_ITEM_TYPE_GOODS && Tables.Find<GoodsConfig>(gift.Id) is { } goods
            ? (goods.NameText, (uint)goods.Quality)
            : ("", 0);

    private void Broadcast(CSBroadcastNotifyRes news)
    {
        foreach (var listener in Players.Online)
            listener.Push(news);
    }

    /// <summary>
    /// A row with FirstDay 3 and Days 2 shows on server days 3 and 4. Whoever asks hasn't logged
    /// in, so he can't be told apart: a row for newcomers shows only as long as no account has a
    /// role, which also holds when there are no accounts.
    /// </summary>
    private object ListNotices() =>
        new
        {
            list = Tables
                .All<NoticeConfig>()
                .Where(row => Clock.ServerDay >= row.FirstDay && Clock.ServerDay < row.FirstDay + row.Days)
                .Where(row => row.IsForNewcomers == 0 || Store.Keys<Account>().All(uin => Store.Get<Account>(uin).Roles.Count == 0))
                .Select(row => new
                {
                    title = row.Title,
                    status = "new",
                    url = "",
                    descTxt = row.Text,
                })
                .ToList(),
        };

    public void FinishSurvey(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_QUESTIONNAIRE);
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_QUESTIONNAIRE);
        // Three conditions: the function is open to him, the activity is on, and he hasn't been
        // rewarded yet.
        Refuse.If(player.State<State>().HasAnswered, Why.Claimed);

        // Set before the mail goes out, so that a second call is refused, and before TellSurvey,
        // which reads it.
        player.State<State>().HasAnswered = true;
        Mailbox.Send(player, Tables.Text(Texts.Hub.SurveyTitle), Tables.Text(Texts.Hub.SurveyThanks), player.Wallet.Roll(SurveyBooty));
        TellSurvey(player);
    }

    private static void TellSurvey(Player player) =>
        player.Push(new CSQuestionnaireData { IsAward = player.State<State>().HasAnswered.ToFlag() });

    [Saved("News.State")]
    private sealed class State
    {
        public bool HasAnswered;
    }
}
