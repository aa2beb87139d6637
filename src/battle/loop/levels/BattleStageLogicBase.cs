/*
 * Gives every battle stage the same lifecycle hooks with empty defaults, so a stage overrides just
 * those it needs.
 */
namespace Holm.Battle;

public abstract class BattleStageLogicBase(BattleStageLogicCtrl owner)
{
    protected BattleStageLogicCtrl m_owner = owner;
    public bool IsFirstEnterCurStage = true;

    public virtual void OnEnter() { }
    public virtual void OnStart() { }
    /// <summary>
    /// Returns true unless a stage overrides it.
    /// </summary>
    public virtual bool OnUpdate() => true;
    public virtual void OnEnd() { }
    public virtual void OnDestroy() { }
}
