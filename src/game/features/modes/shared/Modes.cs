namespace Holm.Game;

/// <summary>What the windows of all modes do alike.</summary>
internal static class Modes
{
    public static string Short(ulong number) => TextConfigMgr.Instance.Numdispose(number, "{0:0.00}", false);

    public static void Play(SysEffectSoundID sound) => AudioSys.GameMgr.PlayUISoundEffect(sound);

    public static void Start(int chapterId)
    {
        Play(SysEffectSoundID.SysSoundBattleEnter);
        BattleNetMgr.Instance.StartChapterReq(chapterId, (int)LevelDifficultType.DifficultNormal);
    }

    /// <summary>Counts down inside a text that takes the time.</summary>
    public static void RunWith(this Countdown countdown, TextDefine text, long end) =>
        countdown.RunTo(end, write: seconds => G.R(text, Countdown.Format(seconds)));

    /// <summary>The end of a mode's days; the end of today while it is closed.</summary>
    public static int EndOf(ActivityType activity) =>
        (int?)ActivityDataMgr.Instance.GetActivityEntry(activity)?.EndTime ?? ChallengeDataMgr.GetNextRefreshTime();

    public static void ShowBoard(CSRankIDCommonList board) => GameEvent.Get<IPlayerRankUI>().ShowPlayerRankUI(board, true, true);

    public static void AskOwnRank(CSRankIDCommonList board)
    {
        if (PlayerData.Current is { } player)
            PlayerRankNetMgr.Instance.PlayerRankReq(board, player.roleid, (int)player.WorldID);
    }

    public static string OwnRankText(int ranking) =>
        ranking > 0 ? G.R(TextDefine.LabelId20330004, ranking) : G.R(TextDefine.LabelId20330010);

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

    public static void OnBoard(this UIWindowBase window, CSRankIDCommonList board, Action<PlayerRankDataMgr> show) =>
        window.AddUIEvent(
            IPlayerRankUI_Event.OnPlayerRankChanged,
            () =>
            {
                if (PlayerRankDataMgr.Instance.CurrRankType == (int)board)
                    show(PlayerRankDataMgr.Instance);
            }
        );

    /// <summary>Nothing for oneself.</summary>
    public static void ShowPlayer(CSRoleBaseShowData? player)
    {
        if (player != null && !ActorHelper.IsSelfRoleId(player.RoleID))
            GameEvent.Get<IChatUI>().ShowPlayerDetail(player.RoleID, player.WorldID, player.Uin, player.RoleName);
    }

    public static void Ask(string question, Action yes, string? yesName = null, string? icon = null, string? note = null) =>
        GameEvent
            .Get<ICommUI>()
            .ShowCommonButtonTipUI(
                new CommonButtonTipUIParam
                {
                    Title = G.R(TextDefine.ID_LABEL_COMM_TIP),
                    Content = question,
                    BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), yesName ?? G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
                    BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
                    BtnExtraIconName = [null, icon],
                    BtnExtraStrTip = [null, note],
                    BtnAction = [null, yes],
                }
            );

    /// <summary>One more attempt, for a video or for money.</summary>
    public static void OfferAttempt(ChapterType mode, CSGamePlayCfgEntry rules, int bought, AdType advert)
    {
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
        if (AdDataMgr.Instance.CanShowAd(advert))
        {
            SetButton(0, G.R(TextDefine.ID_LABEL_COMM_FREE), "actions/advert", advertsLeft, CommonButtonColor.BLUE);
            dialog.BtnAction[0] =
                advertsLeft < 1 ? static () => UIManager.ShowTipMsg(Texts.Modes.NoVideos) : () => AdDataMgr.Instance.ShowAd(advert);
        }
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
        GameEvent.Get<ICommUI>().ShowCommonButtonTipUI(dialog);

        void SetButton(int i, string caption, string icon, int left, CommonButtonColor color)
        {
            (dialog.BtnName[i], dialog.BtnExtraIconName[i], dialog.BtnExtraStrTip[i]) = (caption, icon, G.R(Texts.Modes.LeftToday, left));
            (dialog.BtnColor[i], dialog.Gray[i]) = (left < 1 ? CommonButtonColor.GREY : color, left < 1);
        }
    }
}

/// <summary>What lies around the scene of a mode: currencies, its rules, its board and what places earn.</summary>
[Template("ModeEntries")]
public sealed partial class ModeEntries : UIWindowWidget
{
    private CSRankIDCommonList m_board;
    private TextDefine m_rules;
    private ActivityType? m_activity;

    public CurrencyDisplayBlock Currencies { get; private set; } = null!;

    /// <param name="activity">For a mode whose places are paid when its days are over, and not every day.</param>
    public void Init(CSRankIDCommonList board, TextDefine rules, ActivityType? activity = null) =>
        (m_board, m_rules, m_activity) = (board, rules, activity);

    protected override void BindMemberProperty() => Currencies = CreateWidgetByType<CurrencyDisplayBlock>(m_transform)!;

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(m_rules));

    private void OnClickBoardBtn() => Modes.ShowBoard(m_board);

    private void OnClickRewardBtn() =>
        UISys.Mgr.ShowWindowAsync<ShiLianZhiDiRewardUI>(window =>
            window.Init(m_board, m_activity is { } days ? Modes.EndOf(days) : ChallengeDataMgr.GetNextRefreshTime())
        );
}

/// <summary>The whole screen of a mode. It gives way when the player is led to the shop.</summary>
public abstract class ModeWindow : UIWindow
{
    public override bool IsFullScreen => true;

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnFirstVisible() => Modes.Play(SysEffectSoundID.SysSoundWanFa);
}

/// <summary>A dialog that a tap beside it closes.</summary>
public abstract class ModeDialog : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;
}

/// <summary>Opens the modes for cards, jumps and the way back from a battle.</summary>
public sealed class ModeUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IBattleUI_Event.ShowTrialMainUI, static () => UISys.Mgr.ShowFullWindowAsync<ShiLianZhiDiUI>());
        GameEvent.AddListener(IBattleUI_Event.ShowClimbTowerUI, static () => UISys.Mgr.ShowFullWindowAsync<ClimbTowerUI>());
        GameEvent.AddListener(IBattleUI_Event.ShowWorldBossUI, ShowWorldBoss);
        GameEvent.AddListener(IBattleUI_Event.ShowStarChallengeUI, ShowStarChallenge);
    }

    private static void ShowWorldBoss()
    {
        if (ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_WORLD_BOSS))
            UISys.Mgr.ShowFullWindowAsync<WorldBossUI>();
        else
            UIManager.ShowTipMsg(TextDefine.LabelId20450009);
    }

    private static void ShowStarChallenge()
    {
        if (!ActivityDataMgr.Instance.IsActivtyOpen(StarChallengeDataMgr.Activity))
            UIManager.ShowTipMsg(TextDefine.LabelId20450009);
        else if (StarChallengeDataMgr.Instance.Data == null)
            UIManager.ShowTipMsg(Texts.Modes.WaitAMoment);
        else
            UISys.Mgr.ShowFullWindowAsync<StarChallengeUI>();
    }
}
