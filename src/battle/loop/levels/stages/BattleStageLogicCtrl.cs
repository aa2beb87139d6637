/*
 * Holds one logic object per stage and drives the current one. Init registers the stages;
 * ChangeStage ends the old stage, enters the new one and asks for a start, which the next Update
 * delivers before its update call. The fight calls near the end reach the fight stage only while
 * it is the current one, and do nothing otherwise.
 */
namespace Holm.Battle;

/// <summary>Leads a battle through its stages; there is no way back.</summary>
public sealed class BattleStageLogicCtrl
{
    private readonly List<(BattleGamePlayStage Type, BattleStageLogicBase Logic)> m_stageList = [];
    private BattleStageLogicBase? m_curRunLogic;
    private bool m_callStart;

    public BattleGamePlayStage CurStage { get; private set; }
    public BattleLevelLogic OwnerLogic { get; private set; } = null!;

    public void Init(BattleLevelLogic owner)
    {
        OwnerLogic = owner;
        AddStage(BattleGamePlayStage.InitStage, new BattleStageInitLogic(this));
        AddStage(BattleGamePlayStage.MergeBagStage, new BattleMergeBagStageLogic(this));
        AddStage(BattleGamePlayStage.FightStage, new BattleFightStageLogic(this));
    }

    public void AddStage(BattleGamePlayStage stageType, BattleStageLogicBase stageLogic)
    {
        // The first logic for a type stays; Find would not reach a second one.
        if (Find(stageType) == null)
            m_stageList.Add((stageType, stageLogic));
        else
            BLogger.Warning("repeat stageType:{0}", stageType);
    }

    /// <summary>A stage may lead on to the next one while it is entered.</summary>
    public void ChangeStage(BattleGamePlayStage stageType, bool isFirstEnter)
    {
        // A change to the current stage is ignored, without OnEnd, OnEnter or an event.
        if (stageType == CurStage)
            return;
        m_curRunLogic?.OnEnd();
        // Set before OnEnter, so that a nested ChangeStage compares with the new stage. The nested
        // change also sends its event before this one does.
        CurStage = stageType;
        m_curRunLogic = Find(stageType);
        if (m_curRunLogic != null)
        {
            m_curRunLogic.IsFirstEnterCurStage = isFirstEnter;
            m_curRunLogic.OnEnter();
            m_callStart = true;
        }
        else
        {
            BLogger.Warning("stageLogic not support. type:{0}", stageType);
        }
        OwnerLogic.SendVisualEvent(EntityVisualEvent.LEVEL_STAGE_CHG, isFirstEnter, canMerged: true);
    }

    public void Update()
    {
        if (m_callStart)
        {
            m_curRunLogic?.OnStart();
            // Also for a stage that was entered just now: it gets no start of its own.
            m_callStart = false;
        }
        // Reads the field again: if OnStart changed the stage, the new one is updated in this same
        // frame, as happens after the init stage.
        m_curRunLogic?.OnUpdate();
    }

    public void Destroy()
    {
        // Reaches each registered stage, entered or not; the current one gets no OnEnd.
        foreach (var (_, logic) in m_stageList)
            logic.OnDestroy();
    }

    public void FightEndAddHp() => FightStage?.OnFightEndAddHp();

    public void DropBoxItemInFightStage(FP openTime) => FightStage?.OnDropingBoxItem(openTime);

    /// <summary>A won battle ends only when this is false.</summary>
    public bool IsWaitFightStage() => FightStage?.IsWaitFightStage() ?? false;

    private BattleFightStageLogic? FightStage => m_curRunLogic as BattleFightStageLogic;

    private BattleStageLogicBase? Find(BattleGamePlayStage stageType)
    {
        foreach (var (type, logic) in m_stageList)
            if (type == stageType)
                return logic;
        return null;
    }
}
