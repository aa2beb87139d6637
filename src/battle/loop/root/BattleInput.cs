/*
 * Base of the sources from which a battle gets its commands, with one BattleCmdMgr for each
 * player. A subclass has to supply CollectInput, while the other protected hooks do nothing unless
 * overridden.
 */
namespace Holm.Battle;

/// <summary>Gathers the commands of a frame and runs them before anything else moves.</summary>
public abstract class BattleInput
{
    /// <summary>
    /// Private, so a subclass can't touch the list itself.
    /// </summary>
    private readonly List<BattleCmdMgr> m_listCmdMgr = [];
    /// <summary>
    /// Null until it is set, and Context hands it out as it is, so a subclass's constructor can't
    /// rely on either.
    /// </summary>
    protected BattleContext m_context = null!;

    public virtual BattleContext Context => m_context;
    protected virtual void OnInit() { }
    protected abstract void CollectInput(uint frameId);
    protected virtual void AfterRunCmd(uint frameId) { }
    protected virtual void OnEndFrame(uint frameId) { }

    public void Init(BattleContext context) => throw new NotImplementedException();
    public void CreatePlayerCmdMgr(uint playerID) => throw new NotImplementedException();
    public void BeginFrame(uint frameId) => throw new NotImplementedException();
    public void RunCmd(uint frameId) => throw new NotImplementedException();
    public void EndFrame(uint frameId) => throw new NotImplementedException();
    public BattleCmdMgr? FindCmdMgr(uint playerID) => throw new NotImplementedException();
    public void AddCmdData(BattleFrameCmd cmdData, uint playerID) => throw new NotImplementedException();
    public void CollectFrameInputSet(InputCmdDataSet set, uint frameId) => throw new NotImplementedException();
}
