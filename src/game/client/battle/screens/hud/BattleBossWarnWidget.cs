/*
 * Announces a boss or elite wave while the bag is packed, and marks the monster once it has walked
 * far enough into view. OnStageChange drops what is left of the last stage and notes the next
 * announcement, which OnUpdate shows when the main window has been on top long enough. In the
 * fight, the events queue an arrival in m_arrivals, and OnUpdate plays it where the matching
 * monster stands. m_effects keeps the effects by id, so that they can be hidden or replayed.
 */
namespace Holm.Game;

/// <summary>Warns of bosses and elites: while the bag is packed that they will come, and in the fight that they are there.</summary>
[Template("BattleBossWarnWidget")]
public sealed partial class BattleBossWarnWidget : UIWindowWidget
{
    private const float m_mergeEffShowTime = 4,
        BetweenChoices = 0.5f;

    // Below the bars at the top: then it is seen whose feet shake the ground, and the smoke stays below them.
    private const float Out = 1.6f;

    private readonly Dictionary<CommonEffectID, UIEffectGo?> m_effects = [];
    private readonly List<CommonEffectID> m_arrivals = [];
    private (CommonEffectID Soon, CommonEffectID Arrival)? m_announcement;
    private readonly HashSet<uint> m_arrived = [];
    private GameTimer? m_hideTimer;
    private float m_seenTime;
    /// <summary>
    /// Set again only by an announcement, so several arrivals after one announcement make a single
    /// sound.
    /// </summary>
    private bool m_canPlayAudio = true;

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnBossCome, () => ShowArrival(CommonEffectID.BossComing, CommonEffectID.BossComingSoon));
        AddUIEvent(
            IBattleLogicEvent_Event.OnEliteMonsterCome,
            () => ShowArrival(CommonEffectID.EliteMonsterComing, CommonEffectID.EliteMonsterComingSoon)
        );
        AddUIEvent(IBattleLogicEvent_Event.OnShowReinforceWarning, () => Replay(CommonEffectID.ReinforceWarning));
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnStageChange());
    }

    protected override void OnCreate() => OnStageChange();

    protected override void OnUpdate()
    {
        // Not behind the skills that are chosen before the bag, one after the other.
        m_seenTime = UISys.Mgr.GetTopOpened() is BattleMainUI ? m_seenTime + Time.unscaledDeltaTime : 0;
        // Matches only if an announcement is waiting. It is set to null afterwards, so it comes
        // once.
        if (m_announcement is var (soon, arrival) && m_seenTime > BetweenChoices)
        {
            Announce(soon, arrival);
            m_announcement = null;
        }
        // Runs backwards because entries are removed on the way. An entry without a matching
        // monster stays for a later frame.
        for (var i = m_arrivals.Count - 1; i >= 0; i--)
        {
            if (FindArrived(m_arrivals[i] == CommonEffectID.BossComing) is not { } monster)
                continue;
            // Noted at once, so that a second arrival of the same kind in the queue finds another
            // monster.
            m_arrived.Add(monster.ActorID);
            m_tfArrival.position = UISys.ConvertToUISpace(monster.Position);
            Replay(m_arrivals[i], m_tfArrival);
            m_arrivals.RemoveAt(i);
        }
    }

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_hideTimer);

    private GameActor? FindArrived(bool isBoss)
    {
        foreach (var actor in ActorManager.Instance.GetAllActor().Values)
            if (
                actor is GameMonsterActor { BindEntity: { IsDied: false } monster }
                && (isBoss ? monster.IsBoss() : monster.IsElite())
                && actor.Position.z < FieldView.Top - Out
                && !m_arrived.Contains(actor.ActorID)
            )
                return actor;
        return null;
    }

    private void OnStageChange()
    {
        m_arrivals.Clear();
        m_arrived.Clear();
        // An announcement that was not shown in time lapses with its stage.
        m_announcement = null;
        if (BattleSys.Instance.LogicVisual.GetCurGamePlayStage() != Battle.BattleGamePlayStage.MergeBagStage)
            return;
        // There is room for one: the boss, or else the elite.
        if (BattleSys.Instance.DataMgr.IsBossWave())
            m_announcement = (CommonEffectID.BossComingSoon, CommonEffectID.BossComing);
        else if (BattleSys.Instance.DataMgr.IsEliteMonsterWave())
            m_announcement = (CommonEffectID.EliteMonsterComingSoon, CommonEffectID.EliteMonsterComing);
    }

    private void Announce(CommonEffectID soon, CommonEffectID arrival)
    {
        // An arrival of the same kind may still be showing from an earlier fight.
        Hide(arrival);
        m_canPlayAudio = true;
        Replay(soon);
        if (BattleSys.Instance.DataMgr.FindAnnounced(soon == CommonEffectID.BossComingSoon) is { } monster)
            ShowFace(m_effects[soon], monster);
        // The old timer has to go, or it would hide the new warning before its 4 seconds are over.
        GameTimerMgr.Instance.DestroyTimer(m_hideTimer);
        m_hideTimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(BattleBossWarnWidget),
            m_mergeEffShowTime,
            () =>
            {
                Hide(CommonEffectID.BossComingSoon);
                Hide(CommonEffectID.EliteMonsterComingSoon);
            }
        );
    }

    /// <summary>
    /// Without a band, a model or a face, the effect keeps the picture it has.
    /// </summary>
    private static void ShowFace(UIEffectGo? band, MonsterCfg monster)
    {
        if (
            band != null
            && ModelConfigMgr.Instance.GetModelConfig(monster.ModelID) is { } model
            && BattleModels.FindFace(model) is { } face
        )
            band.SetPicture("words/icon", face);
    }

    /// <summary>The first one is heard.</summary>
    private void ShowArrival(CommonEffectID arrival, CommonEffectID soon)
    {
        Hide(soon);
        if (m_canPlayAudio)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBoosComing);
        m_canPlayAudio = false;
        // The sound comes with the event, but the effect waits here until the monster is in view.
        m_arrivals.Add(arrival);
    }

    private void Replay(CommonEffectID id) => Replay(id, m_tfWarning);

    private void Replay(CommonEffectID id, Transform place)
    {
        // A dictionary entry can't be passed by ref, so the effect goes through a local and is
        // stored again afterwards.
        var effect = m_effects.GetValueOrDefault(id);
        this.Replay(ref effect, id, place);
        m_effects[id] = effect;
    }

    /// <summary>
    /// Does nothing for an effect that has not been played yet.
    /// </summary>
    private void Hide(CommonEffectID id) => m_effects.GetValueOrDefault(id)?.SetActive(false);
}
