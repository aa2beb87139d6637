/*
 * Draws the cards of the modes and leads from a card into its mode. A subclass supplies the board,
 * the activity, the data events, the attempts and the red condition; Refresh turns these into the
 * visible state on creation and again when an event arrives. The own place takes another path:
 * AskOwnRank sends a request when the card becomes visible or its data changes, and the answer
 * reaches SetRankInfo. For a closed activity Refresh also asks when it opens next, and
 * ResActivityEndTime shows that answer.
 */
namespace Holm.Game;

/// <summary>What the modes' cards have in common: the own place, the time until the mode ends or opens, and the red dot.</summary>
public abstract class ModeCard(CSRankIDCommonList board, ActivityType? activity, params int[] dataEvents) : ChallengeDetailItem
{
    /// <summary>
    /// A mode without an activity has no days of its own and counts as running.
    /// </summary>
    protected bool IsRunning => activity is not { } days || ActivityDataMgr.Instance.IsActivtyOpen(days);

    protected abstract bool IsRed { get; }

    /// <summary>Null for a mode that doesn't count them.</summary>
    protected virtual int? AttemptsLeft => null;

    /// <summary>For a mode that is open on every day.</summary>
    protected virtual void ShowTime() { }

    /// <summary>
    /// Places count from 1, so 0 or less switches to the node for players without a place.
    /// </summary>
    protected virtual void SetRankInfo(int ranking)
    {
        m_goRankInfo.SetActive(ranking > 0);
        m_goRankNone.SetActive(ranking < 1);
        m_textRankInfo.text = G.R(Texts.Modes.RankedAt, ranking);
    }

    protected override void RegisterEvent()
    {
        foreach (var id in dataEvents)
            AddUIEvent(id, OnDataChange);
        AddUIEvent(IBattleUI_Event.OnPlayerChallengeDataUpdate, Refresh);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, Refresh);
        AddUIEvent<int, int>(ICommUI_Event.UpdateActivityNextOpenTime, ResActivityEndTime);
        this.OnOwnRank(board, SetRankInfo);
    }

    protected override void OnCreate() => Refresh();

    protected override void OnVisible() => Modes.AskOwnRank(board);

    protected override void OnClickRankBtn() => Modes.ShowBoard(board);

    protected void Refresh()
    {
        // IsRunning comes first, so a closed mode shows no dot and its IsRed is not even read.
        ShowDot(m_tfRedNode.sceneObject, () => IsRunning && IsRed);
        // Only null leaves the text empty: 0 attempts are still written out, as the pattern
        // rejects nothing but null.
        m_textOpenTimeTitle.text =
            IsRunning && AttemptsLeft is { } left ? G.R(TextDefine.ID_LABEL_SHILIANZHIDI_LAST_CHALLENGE_TIP, left) : "";
        UISpriteHelper.Instance.SetGray(m_btnChallenge.sceneObject.GetComponent<Image>(), !IsRunning);
        // Three cases: without an activity the subclass writes the time; a running activity with
        // an entry counts down to its end; a closed one, or one whose entry is missing, falls
        // through to the last branch.
        if (activity is not { } days)
            ShowTime();
        else if (IsRunning && ActivityDataMgr.Instance.GetActivityEntry(days) is { } run)
            m_textAllDayTime.RunWith(Texts.Modes.EndsIn, run.EndTime);
        else
        {
            // This text stands until the answer to the request below replaces it with a countdown.
            // If the answer carries no time, it stays.
            m_textAllDayTime.Stop(G.R(Texts.Events.NotOpenYet));
            MainActivityNetMgr.Instance.GetActivityNextOpenTimeReq(days);
        }
    }

    /// <summary>
    /// New data of the mode can mean a new place, so the board is asked too. The other events call
    /// Refresh alone and send no rank request.
    /// </summary>
    private void OnDataChange()
    {
        Refresh();
        Modes.AskOwnRank(board);
    }

    private void ResActivityEndTime(int activityType, int openTime)
    {
        // The event reaches the cards of other modes as well, hence the comparison. A card without
        // an activity compares with null, which no number equals. An answer that comes after the
        // mode has opened must not replace the countdown to its end.
        if (activityType == (int?)activity && !IsRunning && openTime > 0)
            m_textAllDayTime.RunWith(Texts.Modes.OpensIn, openTime);
    }
}

public sealed class ChallengeClimbTowerItem() : ModeCard(CSRankIDCommonList.RANKID_TOWER, null, IChallenge_Event.OnClimbTowerDataUpdate)
{
    protected override int? AttemptsLeft => ClimbTowerDataMgr.Instance.AttemptsLeft;
    protected override bool IsRed => AttemptsLeft > 0;

    protected override void ShowTime() => m_textAllDayTime.Stop(G.R(Texts.Events.AlwaysOpen));

    protected override void OnClickChallengeBtn() => GameEvent.Get<IBattleUI>().ShowClimbTowerUI();
}

public sealed class ChallengeShiLianZhiDiItem() : ModeCard(CSRankIDCommonList.RANKID_TRIAL, null, IChallenge_Event.OnDataUpdate)
{
    protected override bool IsRed => ShiLianZhiDiDataMgr.Instance.IsUnplayed;

    protected override void ShowTime()
    {
        // Until the trial's data is there the card says that it isn't open; the data event then
        // runs Refresh, which gets to the countdown.
        if (ShiLianZhiDiDataMgr.Instance.Data == null)
            m_textAllDayTime.Stop(G.R(Texts.Events.NotOpenYet));
        else
            m_textAllDayTime.RunWith(TextDefine.ID_LABEL_SHOP_NEXT_REFRESH_TIME, ChallengeDataMgr.GetNextRefreshTime());
    }

    protected override void OnClickChallengeBtn() => GameEvent.Get<IBattleUI>().ShowTrialMainUI();
}

public sealed class ChallengeWorldBossItem()
    : ModeCard(CSRankIDCommonList.RANKID_WORLD_BOSS, ActivityType.ACTIVITY_TYPE_WORLD_BOSS, IWorldBossUI_Event.OnWorldBossDataUpdate)
{
    protected override int? AttemptsLeft => WorldBossDataMgr.Instance.AttemptsLeft;
    protected override bool IsRed => AttemptsLeft > 0;

    /// <summary>
    /// No check for closed days here: ModeUIController makes it and shows a tip instead of the
    /// window.
    /// </summary>
    protected override void OnClickChallengeBtn() => GameEvent.Get<IBattleUI>().ShowWorldBossUI();
}

public sealed class ChallengeStarChallengeItem()
    : ModeCard(CSRankIDCommonList.RANKID_STAR_CHALLENGE, StarChallengeDataMgr.Activity, IChallenge_Event.OnStarChallengeDataUpdate)
{
    /// <summary>
    /// False leaves out the tests for the activity's time and the unlocked function; the base class
    /// already joins this with IsRunning.
    /// </summary>
    protected override bool IsRed => StarChallengeDataMgr.Instance.NeedRed(false);

    protected override void OnClickChallengeBtn() => GameEvent.Get<IBattleUI>().ShowStarChallengeUI();
}

public sealed class ChallengeGoldMatchItem()
    : ModeCard(CSRankIDCommonList.RANKID_GOLD_MATCH, ActivityType.ACTIVITY_TYPE_GOLD_MATCH, IGoldMatchUI_Event.UpdateGoldMatchData)
{
    protected override int? AttemptsLeft => (int)GoldMatchDataMgr.Tickets;
    protected override bool IsRed => AttemptsLeft > 0;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        // Attempts are tickets here, and tickets are a currency, so the card must follow currency
        // changes too. Changes of other currencies are passed over.
        AddUIEvent<CurrencyType, uint>(
            IActorLogicEvent_Event.OnPlayerOtherCurrencyChange,
            (type, _) =>
            {
                if (type == GoldMatchDataMgr.Ticket)
                    Refresh();
            }
        );
    }

    protected override void OnClickChallengeBtn() => GameEvent.Get<IGoldMatchUI>().OpenGoldMatchMainUI();
}

public sealed class ChallengeVirtualFightItem()
    : ModeCard(
        CSRankIDCommonList.RANKID_VIRTUAL_FIGHT,
        VirtualFightDataMgr.Activity,
        IChallenge_Event.UpdateVirFightData,
        IChallenge_Event.GetMaxRankAwardRes,
        IChallenge_Event.OnRcvHangAward,
        IChallenge_Event.OnGetDailyReward
    )
{
    protected override int? AttemptsLeft => VirtualFightDataMgr.Instance.GetTodayCanFightCnt();
    protected override bool IsRed => VirtualFightDataMgr.Instance.HasRed || VirtualFightDataMgr.Instance.CheckDailyReward();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        // These two events carry a number, so they can't go into the constructor's list, whose
        // handler takes no argument. The number itself isn't needed.
        AddUIEvent<int>(IChallenge_Event.OnUnLockSlot, _ => Refresh());
        AddUIEvent<int>(IChallenge_Event.OnUnLockUnit, _ => Refresh());
    }

    protected override void SetRankInfo(int ranking)
    {
        base.SetRankInfo(ranking);
        // The income is shown without a place too; only the two rank nodes of the base class
        // switch with the ranking.
        m_goIncome.SetActive(true);
        Duels.ShowIncome(m_imgIncome, m_textIncome, ranking);
    }

    protected override void OnClickChallengeBtn() => UISys.Mgr.ShowFullWindowAsync<VirtualFightMainUI>();
}
