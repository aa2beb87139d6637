namespace Holm.Game;

using Holm.Battle;

/// <summary>Which skill of a level-up was chosen.</summary>
public readonly record struct SelectLvSkillCMDCache(uint Gid, int SkillIdx);

/// <summary>Shows the skills of treasure boxes one after the other, however many come at once. A box that was answered already is answered again.</summary>
public sealed class ReceiveAndResendCtrl
{
    private readonly Dictionary<uint, SelectLvSkillCMDCache> m_alreadySendCmdCaches = [];
    private readonly HashSet<uint> m_boxSkillCmdCaches = [];
    private readonly Queue<RandomBuildNormalData> m_waitingBoxSkillParam = [];
    private uint m_curBoxSkillGid;
    private bool m_isShowingBoxSkillUI,
        m_isShowingLvSkillUI;

    /// <summary>Whether the open level-up window has asked for other skills.</summary>
    public bool IsReRand { get; private set; }

    public void Init()
    {
        GameEvent.AddListener(IBattleUI_Event.OnRandomSkillUIReRand, () => IsReRand = true);
        GameEvent.AddListener(IBattleUI_Event.OnRandomSkillUIClose, OnRandomSkillUIClose);
        GameEvent.AddListener(IBattleUI_Event.OnRandomSkillUIShow, () => m_isShowingLvSkillUI = true);
        GameEvent.AddListener(IBattleUI_Event.CloseBattleTurnTable, CloseBattleTurnTable);
    }

    public bool IsShowing() => m_isShowingLvSkillUI || m_isShowingBoxSkillUI;

    /// <summary>Boxes wait from now on, also while the window still loads.</summary>
    public void DoShowLvSkill(RandomBuildNormalData param)
    {
        m_isShowingLvSkillUI = true;
        GameEvent.Get<IBattleUI>().ShowRandomSkillUI(param);
    }

    public void OnLearnBoxSkillEvent(RandomBuildNormalData param)
    {
        if (BattleCoreSys.Instance.IsTraceReadyStatus || BattleCoreSys.Instance.IsVisitMode)
            return;
        if (m_boxSkillCmdCaches.Contains(param.GID))
        {
            DLogger.Warning("[battle]send box skill cmd again. gid:{0}.", param.GID);
            Answer(param);
        }
        else if (!IsShowing())
            DoShowBoxSkill(param);
        else if (param.GID != m_curBoxSkillGid && !m_waitingBoxSkillParam.Contains(param))
            m_waitingBoxSkillParam.Enqueue(param);
    }

    /// <summary>False for a choice that was answered before.</summary>
    public bool OnSendSelectSkillCmd(uint gid, int skillIdx) =>
        m_alreadySendCmdCaches.TryAdd(gid, new SelectLvSkillCMDCache(gid, skillIdx));

    public void OnSendBoxSkillCmd(uint gid) => m_boxSkillCmdCaches.Add(gid);

    public void OnRandomSkillUIClose()
    {
        m_isShowingLvSkillUI = IsReRand = false;
        CheckWaitingList();
    }

    public void CloseBattleTurnTable()
    {
        m_isShowingBoxSkillUI = false;
        CheckWaitingList();
    }

    public void OnLeaveBattle()
    {
        m_alreadySendCmdCaches.Clear();
        m_boxSkillCmdCaches.Clear();
        m_waitingBoxSkillParam.Clear();
        m_isShowingBoxSkillUI = false;
        m_isShowingLvSkillUI = false;
        IsReRand = false;
        m_curBoxSkillGid = 0;
    }

    /// <summary>Alone, the player turns the wheel; with others nobody waits for it.</summary>
    private void DoShowBoxSkill(RandomBuildNormalData param)
    {
        m_curBoxSkillGid = param.GID;
        if (!BattleSys.Instance.IsSingleMode)
        {
            Answer(param);
            return;
        }
        m_isShowingBoxSkillUI = true;
        GameEvent.Get<IBattleUI>().ShowBattleTurnTable(param);
    }

    private static void Answer(RandomBuildNormalData param) => BattleCoreSys.Instance.SelectBoxSkill(param.GID, (int)param.CanLearnNum);

    private void CheckWaitingList()
    {
        while (!IsShowing() && m_waitingBoxSkillParam.TryDequeue(out var next))
            if (!m_boxSkillCmdCaches.Contains(next.GID))
                DoShowBoxSkill(next);
    }
}
