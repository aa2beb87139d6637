/*
 * Runs skill timelines. AllocPlayData takes a run from the pool, DoPlaySkill starts it and lists
 * it in m_listRunPlay, and CheckRunningSkill advances the listed runs each frame through
 * TriggleEvent and returns ended ones to the pool. An active skill may aim, then plays its front
 * part until the main animation stops, and then its back part; other skills start in the back
 * part. m_currPlayData holds the active run that still occupies the actor, and waiting skills
 * begin only once it is null.
 */
namespace Holm.Battle;

/// <summary>How the runs of skills go on, from frame to frame.</summary>
public sealed partial class SkillCaster
{
    private readonly List<SkillPlayData> m_listRunPlay = new(2);
    private SkillPlayData? m_currPlayData;

    /// <summary>The active skill in its first part, or 0.</summary>
    public uint CurrSkillId => m_currPlayData?.m_skillId ?? 0;

    /// <summary>Ends the current skill. Called when the actor leaves its casting state.</summary>
    public void StopSkill()
    {
        // Only marks the run as ended; m_currPlayData is left for CheckCurrentSkill to clear.
        if (m_currPlayData != null)
            ForceStopSkill(m_currPlayData);
    }

    /// <summary>The actor is free again; what is left of the skill goes on beside it.</summary>
    public void FinishCurrSkill()
    {
        // Cleared before the event: leaving the casting state calls StopSkill, which would
        // otherwise end the run whose back part is to go on.
        SetCurrPlayData(null);
        ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_Finish_Cast);
    }

    public void StopAllSkill()
    {
        // In their order, and however many more the end of one begins.
        while (m_listRunPlay.Count > 0)
        {
            var play = m_listRunPlay[0];
            ForceStopSkill(play);
            // Taken out of the list before it goes back to the pool, so the list never holds a run
            // that may be handed out again.
            m_listRunPlay.Remove(play);
            SkillPlayPool.Instance.Free(play);
        }
        m_currPlayData = null;
    }

    public SkillPlayData? GeSkillPlayDataBySkillId(uint skillId)
    {
        // Gives the oldest match, which may be an earlier cast still in its back part or one about
        // to be removed.
        foreach (var play in m_listRunPlay)
            if (play.m_skillId == skillId)
                return play;
        return null;
    }

    private SkillPlayData? FindAttachPlayData(uint skillId)
    {
        // Skips runs that only wait for removal, so that PlayOwnSkill begins a new run instead of
        // adding a stack to an ended one.
        foreach (var play in m_listRunPlay)
            if (play.m_skillId == skillId && play.Status != SkillPlayStatus.PlayingToFree)
                return play;
        return null;
    }

    /// <summary>
    /// Null when there is no timeline, or when an active skill's timeline lacks a fitting main
    /// animation. Callers must handle that before they charge the cast.
    /// </summary>
    private SkillPlayData? AllocPlayData(SkillBaseConfg config)
    {
        var timeline = GetSkillDispData((int)config.SkillDispID);
        var needAim = true;
        if (timeline != null && config.SkillType == (byte)SkillType.ACTIVE_SKILL)
        {
            // Its end ends the skill's first part.
            var main = Array.Find(
                timeline.m_allElemAnimation ?? [],
                static element => element is { m_prepareAnim: false, m_triggerType: SkillElemTriggerType.TriggerTypeRange }
            );
            if (main is { m_dispType: SkillDispType.SKILL_ACTIVE })
                needAim = timeline.m_allElemAnimation![0].m_needAimToTargetDir;
            else
            {
                BLogger.EditorFatal(
                    "RandomSkillLibraryId[{0}] is active skill, but skillDisp Type invalid: {1}",
                    config.SkillID,
                    main?.m_dispType.ToString() ?? "none"
                );
                timeline = null;
            }
        }
        if (timeline == null)
        {
            BLogger.Warning("play skill error: {0}", config.SkillID);
            return null;
        }
        var play = SkillPlayPool.Instance.Alloc(timeline, (SkillType)config.SkillType);
        play.Begin(m_actor, config, needAim);
        return play;
    }

    private void DoPlaySkill(SkillPlayData playData, ActorEntity? targetActor, bool isZhaoShi)
    {
        var (skillId, config) = (playData.m_skillId, playData.m_baseConfig);
        playData.InitHandles();
        RepeatTriggerMgr.CreateRepeatSkill(skillId, playData.m_dispData, config);
        // Without a target, a destination set beforehand by PlaySkillToDestPosition stays in
        // force.
        if (targetActor != null)
        {
            playData.SetLockTarget(targetActor);
            playData.SetDestPosition(targetActor.Position);
        }
        // Has to precede the first TriggleEvent, which would otherwise read a duration of 0 and
        // fire the duration's end at once.
        SwitchSkillCDStatus(skillId, SkillCDStatus.Playing);
        playData.m_startTime = Context.time;
        if (playData.m_skillType == SkillType.ACTIVE_SKILL)
            BeginCast(playData, isZhaoShi);
        else
            playData.Status = SkillPlayStatus.PlayingBack;

        m_listRunPlay.Add(playData);
        // Attached skills start all their elements here, and CheckRunningSkill sends them no time
        // events later.
        if (playData.m_skillType == SkillType.ATTACH_SKILL)
            playData.StartAll();
        else
            TriggleEvent(playData, SkillTriggleEvent.TimeEvent);
        Context.logic.TriggerSkillEvent(m_actor, skillId);
        ActorEntityEventHelper.SendSkillPlay(m_actor, skillId);
    }

    private void BeginCast(SkillPlayData playData, bool isZhaoShi)
    {
        SetCurrPlayData(playData);
        var param = new UseActiveSkillEventParam { isZhaoShi = isZhaoShi };
        // When the skill must aim, the play event is held back until CheckCurrentSkill ends the
        // aiming.
        if (playData.IsNeedShootRot)
        {
            playData.Status = SkillPlayStatus.PlayingAim;
            param.haveDest = playData.TryGetDestPosition(out param.destPos);
        }
        else
        {
            playData.Status = SkillPlayStatus.PlayingFront;
            RepeatTriggerMgr.TriggerPlaySkillEvent(playData);
        }
        ActorEntityEventHelper.SendUseActiveSkill(m_actor, playData.m_skillId, param);
    }

    private void SetCurrPlayData(SkillPlayData? playData)
    {
        if (m_currPlayData == playData)
            return;
        m_currPlayData = playData;
        // The animation scale follows the current run and returns to one when there is none.
        m_actor.VisualRuntime.SkillAnimScale = playData?.m_skillSpeedScale ?? FP.One;
    }

    private void CheckRunningSkill()
    {
        if (m_currPlayData != null)
            CheckCurrentSkill(m_currPlayData);
        // Those that begin meanwhile wait for the next frame.
        var count = m_listRunPlay.Count;
        // With three runs of which the second has ended, i stays 1 and count drops to 2, so the
        // third is still handled and one added meanwhile is not. The second bound covers a list
        // that shrinks while elements are triggered.
        for (var i = 0; i < count && i < m_listRunPlay.Count; )
        {
            var play = m_listRunPlay[i];
            if (play.Status == SkillPlayStatus.PlayingToFree)
            {
                m_listRunPlay.RemoveAt(i);
                SkillPlayPool.Instance.Free(play);
                count--;
                continue;
            }
            if (play.m_skillType != SkillType.ATTACH_SKILL)
                TriggleEvent(play, SkillTriggleEvent.TimeEvent);
            i++;
        }
    }

    private void CheckCurrentSkill(SkillPlayData play)
    {
        // A run stopped here is also finished below and removed by CheckRunningSkill in the same
        // frame.
        if (play.m_requestStop)
            ForceStopSkill(play);
        if (play.Status == SkillPlayStatus.PlayingAim)
        {
            // The target may have moved since the cast began, so its position is read again.
            if (play.m_targetActor != null)
                play.SetDestPosition(play.m_targetActor.Position);
            play.Status = SkillPlayStatus.PlayingFront;
            // Restarts the clock, so that the time spent aiming doesn't count towards the
            // timeline.
            play.m_startTime = Context.time;
            RepeatTriggerMgr.TriggerPlaySkillEvent(play);
        }
        // TriggleEvent moves a run to its back part after this check, so the actor is freed one
        // frame later.
        if (!play.IsFrontStatus)
            FinishCurrSkill();
    }

    private void CheckWaitRunSkill()
    {
        if (m_currPlayData != null || m_nextSkillId == 0)
            return;
        var skillId = m_nextSkillId;
        // Cleared first, because PlayActiveSkill refuses every cast while a next skill is noted. A
        // cast that fails is therefore not tried again.
        m_nextSkillId = 0;
        PlaySkill(skillId, false, false, m_isNextZhaoshi, false);
    }

    /// <summary>The last one first; each gets one chance.</summary>
    private void CheckWaitRunBuildSkill()
    {
        if (m_currPlayData != null)
            return;
        // Backwards, so that removing an entry leaves the indexes still to be visited unchanged.
        for (var i = m_waitToPlayBuildSkill.Count - 1; i >= 0; i--)
        {
            var skillId = m_waitToPlayBuildSkill[i];
            if (IsSkillInCD(skillId))
                continue;
            m_waitToPlayBuildSkill.RemoveAt(i);
            PlaySkill(skillId, false, true, false, false);
        }
    }

    /// <summary>
    /// Starts and stops the elements for which it is time. When that leaves nothing but what waits for the end of the main animation, or of the
    /// skill's duration, and this has come, they get another pass.
    /// </summary>
    public void TriggleEvent(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        while (playData.IsRunningStatus)
        {
            // Timeline time is scaled: 0.5 after the start at a scale of 2, elements due at 1
            // fire.
            var runTime =
                eventType == SkillTriggleEvent.TimeEvent ? (Context.time - playData.m_startTime) * playData.m_skillSpeedScale : FP.Zero;
            if (!TriggerHandles(playData, eventType, runTime))
            {
                // Asked again, because a stopping element may itself have ended the run.
                if (playData.IsRunningStatus)
                    playData.Status = SkillPlayStatus.PlayingToFree;
                return;
            }
            // The extra pass for an animation's or duration's end happens once per call; time
            // events resume in the next frame.
            if (eventType != SkillTriggleEvent.TimeEvent)
                return;
            if (playData.Status == SkillPlayStatus.PlayingFront)
            {
                if (playData.m_animHandle!.Status != SkillElementStatus.ELEM_STATUS_STOP)
                    return;
                // In the frame in which the main animation stops, the run enters its back part and
                // elements waiting for that stop get their pass. The duration is looked at from
                // the next frame on.
                playData.Status = SkillPlayStatus.PlayingBack;
                eventType = SkillTriggleEvent.AnimStopEvent;
            }
            else
            {
                // Gives 0 as soon as the cooldown controller has left the playing status, which is
                // what lets the last pass through.
                if (GetSkillDurationTime(playData.m_skillId) > FP.Zero)
                    return;
                eventType = SkillTriggleEvent.DurationStopEvent;
            }
        }
    }

    /// <summary>False when no element is left.</summary>
    private bool TriggerHandles(SkillPlayData playData, SkillTriggleEvent eventType, FP runTime)
    {
        var isPending = false;
        var handles = playData.Handles;
        for (var i = 0; i < handles.Count; i++)
        {
            var handle = handles[i];
            if (handle.Status == SkillElementStatus.ELEM_STATUS_RUN)
            {
                var stop = handle.GetStopTriggleParam();
                // An element without a stop event ends at the first pass after the one that
                // started it, whatever the event.
                if (stop.m_eventType == SkillTriggleEvent.NoneEvent || CheckTriggleEvent(playData, stop, eventType, runTime))
                    handle.Stop();
                else
                    isPending = true;
            }
            else if (handle.Status == SkillElementStatus.ELEM_STATUS_INIT)
            {
                if (CheckTriggleEvent(playData, handle.GetStartTriggleParam(), eventType, runTime))
                    handle.Start(playData, eventType);
                // Counts as pending whether or not it has just started, so it gets at least one
                // more pass. An element stopped in this pass doesn't count, and the run can end
                // with it.
                isPending = true;
            }
        }
        return isPending;
    }

    private bool CheckTriggleEvent(SkillPlayData playData, SkillTriggleParam triggleParam, SkillTriggleEvent evnetType, FP runTime)
    {
        if (triggleParam.m_eventType != evnetType)
            return false;
        switch (evnetType)
        {
            case SkillTriggleEvent.TimeEvent:
                // Not an exact match, since a frame may step past the time: an element due at 1
                // starts at 1.03.
                return runTime >= triggleParam.m_eventTime;
            case SkillTriggleEvent.AnimStopEvent:
                return true;
            case SkillTriggleEvent.DurationStopEvent:
                // Tested here too, because TriggleEvent is public and may be called with this
                // event while the skill's duration still lasts.
                return GetSkillDurationTime(playData.m_skillId) <= FP.Zero;
            default:
                BLogger.Warning("invalid skill triggle event type: {0} SkillId[{1}]", evnetType, playData.m_skillId);
                return false;
        }
    }

    /// <summary>The run is taken away at the next frame.</summary>
    private static void ForceStopSkill(SkillPlayData playData)
    {
        if (playData.IsRunningStatus)
            playData.StopAll();
        // The status is read again after StopAll, which may have changed it; a run that has
        // already ended is left alone.
        if (playData.IsRunningStatus || playData.Status == SkillPlayStatus.PlayingAim)
            playData.Status = SkillPlayStatus.PlayingToFree;
    }
}
