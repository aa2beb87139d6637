/*
 * Holds the steps that UnlockUIController walks through, in the order of its array, when the main
 * screen has popups to show. StartProgress returns false to let the next step try at once, or
 * opens something and returns true; the queue then rests until that step calls EndProgress. Most
 * steps hook EndProgress to a window's close event in Init, others hand it over as a callback.
 * News that arrives later asks for another round through RequestReCheck, and OnRoleLogout drops
 * what belonged to the old role.
 */
namespace Holm.Game;

/// <summary>The choice of what to keep from the last battle.</summary>
public sealed class ShowKeppSkillProgress : UnlockProgress
{
    public override void Init() =>
        GameEvent.AddListener(
            ICommUI_Event.OnKeepSkillUIClose,
            () =>
            {
                // Cleared before EndProgress, because that call runs the later steps and, if a
                // recheck is pending, starts again with this one.
                KeepSkillDataMgr.Instance.ClearKeepSkillData();
                EndProgress();
            }
        );

    public override bool StartProgress()
    {
        if (!KeepSkillDataMgr.Instance.CheckKeepSkillOpen())
            return false;
        GameEvent.Get<ICommUI>().ShowKeepSkillUI();
        return true;
    }
}

/// <summary>The reward behind the card through which a host app has started the game.</summary>
public sealed class DyRewardProgress : UnlockProgress
{
    public override void Init()
    {
        GameEvent.AddListener(IWelfareUI_Event.OnSevenDayClose, OnClosed);
        GameEvent.AddListener(IWelfareUI_Event.OnSuperMonthCardClose, OnClosed);
        GameEvent.AddListener(IWelfareUI_Event.OnSignInClose, OnClosed);
    }

    /// <summary>
    /// Null without a host, a card or an entry for the card; StartProgress then gives up its turn.
    /// </summary>
    private static uint? CardJump => DouYinDataMgr.Instance is { CardId: not "" } host ? host.GetCardEntry(host.CardId)?.JumpID : null;

    /// <summary>
    /// The jump stands last because it acts: it runs only when the way is known, no battle is on
    /// and the function is open. Its own result decides whether the queue waits for a window or
    /// goes on.
    /// </summary>
    public override bool StartProgress() =>
        CardJump is { } id
        && ItemConfigMgr.Instance.GetGetGoodsWayConfig(id) is { } way
        && !BattleSys.Instance.IsInBattle()
        && FuncOpenMgr.Instance.CheckFuncOpenUint(way.FuncID)
        && UIJumpMgr.Instance.JumpUI(way.ParameterList);

    private void OnClosed()
    {
        // Reset before EndProgress, which can come round to this step again within the same call.
        DouYinDataMgr.Instance.CardId = "";
        EndProgress();
    }
}

/// <summary>The question whether a chapter that was interrupted shall go on.</summary>
public sealed class ShowContinueLastLevelProgress : UnlockProgress
{
    /// <summary>
    /// The chapter still to be asked about; null when there is none. StartProgress empties it as it
    /// asks, so one notice leads to one question.
    /// </summary>
    private ChapterConfig? m_unFinishCpCfg;

    public override void Init() =>
        GameEvent.AddListener<CSNotifyUnFinishLevelData>(ICommUI_Event.CacheUnFinishLevelData, CacheUnFinishLevelData);

    public override void OnRoleLogout() => m_unFinishCpCfg = null;

    public override bool StartProgress()
    {
        if (m_unFinishCpCfg == null)
            return false;
        // Read before the field is cleared in the next line; it picks the wording for story
        // chapters or for other fights.
        var isStory = (ChapterType)m_unFinishCpCfg.ChapterType is ChapterType.CHAPTER_TYPE_NORMAL or ChapterType.CHAPTER_TYPE_DIFFICULTY;
        m_unFinishCpCfg = null;
        // Tells a close that follows an answer from one without an answer. Only the latter ends
        // the step in OnClickCloseBtn; after "continue" the step must stay current until
        // ContinueChapterReq calls back, or the next popup would open in between.
        var isAnswered = false;
        var question = Questions.Of(
            G.R(Texts.Common.Note),
            G.R(isStory ? TextDefine.ID_LABEL_UNFINISH_CONFIRM_CONTENT : Texts.Battle.UnfinishedFight),
            // The battle takes the main screen away, and with it the rest of the popups.
            () =>
            {
                isAnswered = true;
                BattleNetMgr.Instance.ContinueChapterReq(EndProgress);
            },
            G.R(Texts.Battle.Continue),
            () =>
            {
                isAnswered = true;
                BattleNetMgr.Instance.RefuseContinueChapterReq();
                EndProgress();
            }
        );
        question.BtnName[0] = G.R(Texts.Battle.GiveUp);
        (question.HaveCloseBtn, question.IsFixedUI) = (false, true);
        // A teammate may end the battle meanwhile.
        question.OnClickCloseBtn = () =>
        {
            if (!isAnswered)
                EndProgress();
        };
        question.While(static () => BattleNetMgr.Instance.IsResultDue).Show();
        return true;
    }

    private void CacheUnFinishLevelData(CSNotifyUnFinishLevelData resData)
    {
        // A chapter that already waits is kept, and a later notice doesn't replace it. An unknown
        // chapter ID leaves the field null, and no question follows.
        m_unFinishCpCfg ??= LevelCfgMgr.Instance.GetChapterCfg(resData.Chapter.ChapterID);
        // Whoever starts another battle first has lost this one.
        UnlockUIController.Instance.CheckNow();
    }
}

/// <summary>The weapons that the last battle has brought.</summary>
public sealed class NewWeaponProgress : UnlockProgress
{
    /// <summary>
    /// Needs no Init: EndProgress goes along as the callback instead of being tied to a close
    /// event.
    /// </summary>
    public override bool StartProgress() => BagWeaponProgressController.Instance.CelebrateNews(EndProgress);
}

/// <summary>The functions that have opened, oldest first.</summary>
public sealed class UnlockFuncProgress : UnlockProgress
{
    /// <summary>
    /// Functions that have opened but were not shown yet. They outlive a round that breaks off, and
    /// only a logout discards them.
    /// </summary>
    private readonly Queue<FuncType> m_waitToShowQueue = [];

    public override void Init()
    {
        GameEvent.AddListener<FuncType>(IFuncOpenLogic_Event.OnFuncOpen, OnFuncOpen);
        GameEvent.AddListener(IFuncOpenUI_Event.OnFuncOpenUIClose, OnFuncOpenUIClose);
    }

    public override void OnRoleLogout() => m_waitToShowQueue.Clear();

    public override bool StartProgress()
    {
        // Takes one function for each window; OnFuncOpenUIClose calls this again for the rest.
        if (!m_waitToShowQueue.TryDequeue(out var func))
            return false;
        GameEvent.Get<IFuncOpenUI>().ShowFuncOpenUI(func);
        return true;
    }

    private void OnFuncOpen(FuncType type)
    {
        // Only functions whose config exists and sets UseOpenHint to 1 are announced.
        if (FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)type) is not { UseOpenHint: 1 })
            return;
        m_waitToShowQueue.Enqueue(type);
        RequestReCheck();
    }

    private void OnFuncOpenUIClose()
    {
        // Stays in the same turn while functions wait: with two queued, the first close opens the
        // second window and the second close ends the step. The main screen is tested first, so
        // that nothing is dequeued when it is gone and the rest can be shown later.
        if (!UnlockUIController.InMainUI() || !StartProgress())
            EndProgress();
    }
}

/// <summary>The role's new level and its gifts.</summary>
public sealed class ShowLvUpProgress : UnlockProgress
{
    public override void Init()
    {
        GameEvent.AddListener(ICommUI_Event.OnLevelUpUIClose, EndProgress);
        GameEvent.AddListener(IActorLogicEvent_Event.OnMainPlayerLevelChange, RequestReCheck);
    }

    public override bool StartProgress()
    {
        // Needs both the flag and a real rise. From level 4 to 6 there is one window, which names
        // both levels.
        if (PlayerData.Current is not { } player || !BoxNetMgr.Instance.isNeedShowLevelUpUI || player.OldLevel >= player.Level)
            return false;
        // Lowered before the window opens, so a further round doesn't show the same rise again.
        BoxNetMgr.Instance.isNeedShowLevelUpUI = false;
        GameEvent.Get<ICommUI>().ShowLevelUpUI();
        return true;
    }
}

/// <summary>The offer for a first purchase, once for each role.</summary>
public sealed class ShowFirstChargeProgress : UnlockProgress
{
    public override bool IsOffer => true;

    public override void Init() => GameEvent.AddListener(IWelfareUI_Event.OnFirstChargeUIClose, EndProgress);

    public override bool StartProgress()
    {
        var gifts = FirstChargeDataMgr.Instance;
        var isOffered = Offers.IsOpen(FuncType.FUNC_TYPE_FIRST_KJ, ActivityType.ACTIVITY_TYPE_FIRST_KJ) && !gifts.IsGetAllReward();
        // While the offer isn't open the flag stays up, so a later round can still show it.
        if (!isOffered || !gifts.IsNeedShowFirstCharge)
            return false;
        gifts.IsNeedShowFirstCharge = false;
        GameEvent.Get<IWelfareUI>().ShowFirstChargeUI(1);
        return true;
    }
}

/// <summary>A gift that has just come on offer; one in each round.</summary>
public sealed class TargetGiftProgress : UnlockProgress
{
    public override bool IsOffer => true;

    public override void Init()
    {
        GameEvent.AddListener(ITargetGiftUI_Event.OnTargetGiftUIRealClose, EndProgress);
        GameEvent.AddListener(ITargetGiftUI_Event.CheckAutoTargetGiftUIPop, RequestReCheckTargetGift);
        GameEvent.AddListener(IWelfareUI_Event.TargetGiftDataChange, RequestReCheckTargetGift);
    }

    public override bool StartProgress()
    {
        // The gift leaves the queue here. Others that wait are left for another round, since the
        // close event ends this step instead of calling StartProgress again.
        if (TargetGiftDataMgr.Instance.TryDequeueToBeShowTargetGiftEntry(0) is not { } gift)
            return false;
        GameEvent
            .Get<IWelfareUI>()
            .ShowTargetGiftUI(gift.GiftID, (byte)ShopConfigMgr.Instance.GetTargetGiftTypeGroupID((int)gift.Type), true);
        return true;
    }

    private static void RequestReCheckTargetGift()
    {
        // Data changes with no gift waiting would otherwise set off rounds for nothing.
        if (TargetGiftDataMgr.Instance.HasToBeShowTargetGiftUI())
            RequestReCheck();
    }
}

/// <summary>The patrol that can carry no more, once for each login.</summary>
public sealed class ShowGuaJiTipProgress : UnlockProgress
{
    private bool m_showed;

    public override bool HasTime => true;

    public override void Init() => GameEvent.AddListener(ITourUI_Event.OnMainTourUIClose, EndProgress);

    public override void OnRoleLogout() => m_showed = false;

    public override bool StartProgress()
    {
        // The time must exceed the maximum: with a limit of 100 seconds, 100 is not enough and 101
        // is. If the controller skips this step because another window is in front, m_showed stays
        // false and the tip is tried again later.
        if (m_showed || TourDataMgr.Instance.SecondsToured <= MainTourUI.GetMaxTourTime())
            return false;
        m_showed = true;
        // Its quick patrol, which costs stamina, comes up where PLAY was.
        UISys.Mgr.ShowWindowAsync<MainTourUI>(static window => window.HoldBackHands());
        return true;
    }
}

/// <summary>The weapon that research favours for a while.</summary>
public sealed class WeapnDevelopUpProgress : UnlockProgress
{
    public override bool HasTime => true;

    public override void Init() => GameEvent.AddListener(IWeaponCenterUI_Event.CloseWeaponUpShowTips, EndProgress);

    public override bool StartProgress()
    {
        var center = WeaponCenterDataMgr.Instance;
        // A current pool is required besides the check; without one the step gives up its turn and
        // leaves the state below untouched.
        if (!center.CheckIsCanShowTips() || center.GetCurUpPoolCfg() == null)
            return false;
        center.IsShowPop = true;
        center.SetCurWeaponUpEndTime();
        GameEvent.Get<IWeaponCenterUI>().ShowWeaponDevelopUpTips();
        return true;
    }
}
