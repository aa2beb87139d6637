/*
 * Gives a stage its access to the battle, and empty hooks for BattleStageLogicCtrl to call:
 * OnEnter and OnEnd at a change, OnStart and OnUpdate from its update.
 */
namespace Holm.Battle;

public abstract class BattleStageLogicBase(BattleStageLogicCtrl owner)
{
    protected readonly BattleStageLogicCtrl m_owner = owner;
    public bool IsFirstEnterCurStage = true;

    protected BattleLevelLogic Logic => m_owner.OwnerLogic;
    protected BattleContext Context => Logic.m_context;
    protected List<BattlePlayer> Players => Context.playerMgr.m_listBattlePlayer;

    public virtual void OnEnter() { }

    /// <summary>In the first update.</summary>
    public virtual void OnStart() { }

    /// <summary>
    /// The controller ignores the result.
    /// </summary>
    public virtual bool OnUpdate() => true;

    public virtual void OnEnd() { }

    public virtual void OnDestroy() { }
}
