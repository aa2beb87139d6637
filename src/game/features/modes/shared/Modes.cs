/*
 * Holds the steps that the modes' cards and windows share: starting a chapter, asking for boards
 * and places, and offering attempts. Requests return nothing; their answers come as events, which
 * OnOwnRank, OnBoard and OnNextOpening filter for the one board or activity that a window cares
 * about. A window should therefore register its listener before it sends the request. Ask and
 * OfferAttempt build dialogs whose buttons carry out the action.
 */
namespace Holm.Game;

/// <summary>What the windows of all modes do alike.</summary>
internal static class Modes
{
    public static void Play(SysEffectSoundID sound) => AudioSys.GameMgr.PlayUISoundEffect(sound);

    /// <summary>Unless there is room for more weapons, where those of the story fight: a few alone would merge too well.</summary>
    public static void Start(int chapterId)
    {
        // An unknown chapter gives null, which matches none of the types below, so the request
        // goes out without the offer.
        var type = (ChapterType?)LevelCfgMgr.Instance.GetChapterCfg(chapterId)?.ChapterType;
        // The type is tested first, so OfferRoom runs for these three modes only. When it returns
        // true, neither the sound nor the request follows.
        if (
            type is ChapterType.CHAPTER_TYPE_TOWER or ChapterType.CHAPTER_TYPE_TRIAL or ChapterType.CHAPTER_TYPE_GOLD_MATCH
            && LineUps.OfferRoom()
        )
            return;
        Play(SysEffectSoundID.SysSoundBattleEnter);
        BattleNetMgr.Instance.StartChapterReq(chapterId, (int)LevelDifficultType.DifficultNormal);
    }

    /// <summary>The end of a mode's days; the end of today while it is closed.</summary>
    public static int EndOf(ActivityType activity) =>
        (int?)ActivityDataMgr.Instance.GetActivityEntry(activity)?.EndTime ?? ChallengeDataMgr.GetNextRefreshTime();

    public static void ShowBoard(CSRankIDCommonList board) => GameEvent.Get<IPlayerRankUI>().ShowPlayerRankUI(board, true, true);

    public static void AskOwnRank(CSRankIDCommonList board)
    {
        // Without a current player there is nobody to ask for, and no answer will come.
        if (PlayerData.Current is { } player)
            PlayerRankNetMgr.Instance.PlayerRankReq(board, player.roleid, (int)player.WorldID);
    }

    public static string OwnRankText(int ranking) => ranking > 0 ? G.R(Texts.Modes.TrialPlace, ranking) : G.R(Texts.Modes.NoPlaceYet);

    /// <summary>Answers about other boards go unheard.</summary>
    public static void OnOwnRank(this UIWindowBase window, CSRankIDCommonList board, Action<int> show) =>
        window.AddUIEvent<CSGetPlayerRankRes>(
            IPlayerRankUI_Event.OnPlayerSelfRankChanged,
            reply =>
            {
                if (reply.RankID == (int)board)
                    show(reply.Ranking);
            }
        );

    /// <summary>
    /// The event itself carries no data. The board that arrived lies in PlayerRankDataMgr, which
    /// holds one current board at a time, so its type must be compared before the rows are used.
    /// </summary>
    public static void OnBoard(this UIWindowBase window, CSRankIDCommonList board, Action<PlayerRankDataMgr> show) =>
        window.AddUIEvent(
            IPlayerRankUI_Event.OnPlayerRankChanged,
            () =>
            {
                if (PlayerRankDataMgr.Instance.CurrRankType == (int)board)
                    show(PlayerRankDataMgr.Instance);
            }
        );

    /// <summary>Shows when a closed mode opens again, once GetActivityNextOpenTimeReq has asked.</summary>
    public static void OnNextOpening(this UIWindowBase window, ActivityType activity, Countdown time) =>
        window.AddUIEvent<int, int>(
            ICommUI_Event.UpdateActivityNextOpenTime,
            (type, openTime) =>
            {
                // An answer that arrives once the mode is open is dropped, so it can't overwrite
                // the time shown for the open mode.
                if (type == (int)activity && !ActivityDataMgr.Instance.IsActivtyOpen(activity))
                    time.RunWith(Texts.Modes.OpensIn, openTime);
            }
        );

    /// <summary>Tomorrow there are other rules, attempts and prices.</summary>
    public static void Ask(string question, Action yes, string? yesName = null, string? icon = null, string? note = null)
    {
        var dialog = Questions.Of(G.R(TextDefine.ID_LABEL_COMM_TIP), question, yes, yesName).ForToday();
        (dialog.BtnExtraIconName[1], dialog.BtnExtraStrTip[1]) = (icon, note);
        dialog.Show();
    }

    /// <summary>One more attempt, for a video or for money.</summary>
    public static void OfferAttempt(ChapterType mode, CSGamePlayCfgEntry rules, int bought, AdType advert)
    {
        // With 3 purchases a day, 1 of them made and 2 videos left, paidLeft is 2 and the dialog
        // speaks of 4 extra attempts.
        var (paidLeft, advertsLeft) = ((int)rules.DailyBuyChallengeCnt - bought, AdDataMgr.Instance.GetADRemainCnt(advert));
        if (paidLeft + advertsLeft < 1)
        {
            UIManager.ShowTipMsg(Texts.Modes.NoExtraAttempts);
            return;
        }

        var dialog = new CommonButtonTipUIParam
        {
            Title = G.R(TextDefine.ID_LABEL_COMM_TIP),
            Content = G.R(Texts.Modes.ExtraAttempts, paidLeft + advertsLeft),
        };
        // Button 0 is the video, button 1 the purchase. When the videos are used up, button 0
        // turns grey but keeps an action that says why.
        if (AdDataMgr.Instance.CanShowAd(advert))
        {
            SetButton(0, G.R(TextDefine.ID_LABEL_COMM_FREE), "actions/advert", advertsLeft, CommonButtonColor.BLUE);
            dialog.BtnAction[0] =
                advertsLeft < 1 ? static () => UIManager.ShowTipMsg(Texts.Modes.NoVideos) : () => AdDataMgr.Instance.ShowAd(advert);
        }
        // The steps of the price ladder count from 1, so after 2 purchases the price of step 3 is
        // shown.
        if (LadderPriceCfgMgr.Instance.GetLadderPriceCfg((int)rules.PriceID, bought + 1) is { } price)
            SetButton(
                1,
                $"{price.CurrencyNum}",
                UICommonCfg.GetCurrencyIconName((CurrencyType)price.CurrencyType),
                paidLeft,
                CommonButtonColor.ORANGE
            );
        if (paidLeft < 1)
            UIManager.ShowTipMsg(Texts.Modes.NoPurchases);
        else
            dialog.BtnAction[1] = () => ChallengeNetMgr.Instance.ChallengeActBuyCountReq(mode, false);
        dialog.ForToday().Show();

        // A button's properties lie in parallel arrays, so one index must serve them all. With
        // nothing left the given colour gives way to grey.
        void SetButton(int i, string caption, string icon, int left, CommonButtonColor color)
        {
            dialog.BtnName[i] = caption;
            dialog.BtnExtraIconName[i] = icon;
            dialog.BtnExtraStrTip[i] = G.R(Texts.Modes.LeftToday, left);
            (dialog.BtnColor[i], dialog.Gray[i]) = (left < 1 ? CommonButtonColor.GREY : color, left < 1);
        }
    }
}
