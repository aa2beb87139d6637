namespace Holm.Battle;

/// <summary>Gathers the commands of a frame and runs them before anything else moves.</summary>
public abstract class BattleInput
{
    // In the order of the players.
    private readonly List<BattleCmdMgr> m_listCmdMgr = [];
    protected BattleContext m_context = null!;

    public virtual BattleContext Context => m_context;

    /// <summary>Whether a command waits for the coming frame.</summary>
    public bool HasCmd
    {
        get
        {
            foreach (var cmdMgr in m_listCmdMgr)
                if (cmdMgr.ListCmd.Count > 0)
                    return true;
            return false;
        }
    }

    protected virtual void OnInit() { }

    protected abstract void CollectInput(uint frameId);

    protected virtual void AfterRunCmd(uint frameId) { }

    protected virtual void OnEndFrame(uint frameId) { }

    public void Init(BattleContext context)
    {
        m_context = context;
        OnInit();
    }

    public void CreatePlayerCmdMgr(uint playerID) => m_listCmdMgr.Add(new BattleCmdMgr(playerID, m_context));

    public void BeginFrame(uint frameId) => CollectInput(frameId);

    public void RunCmd(uint frameId)
    {
        foreach (var cmdMgr in m_listCmdMgr)
            cmdMgr.RunFrameCmd();
        AfterRunCmd(frameId);
    }

    public void EndFrame(uint frameId)
    {
        foreach (var cmdMgr in m_listCmdMgr)
            cmdMgr.EndFrame();
        OnEndFrame(frameId);
    }

    public BattleCmdMgr? FindCmdMgr(uint playerID) => m_listCmdMgr.Find(cmdMgr => cmdMgr.PlayerID == playerID);

    /// <summary>For the coming frame; dropped when the player isn't in the battle.</summary>
    public void AddCmdData(BattleFrameCmd cmdData, uint playerID) => FindCmdMgr(playerID)?.AddCmdData(cmdData);

    /// <summary>Records the commands that ran in this frame.</summary>
    public void CollectFrameInputSet(InputCmdDataSet set, uint frameId)
    {
        foreach (var cmdMgr in m_listCmdMgr)
        {
            set.BeginFrameInput(frameId, cmdMgr.PlayerID);
            foreach (var cmdRun in cmdMgr.ListCmd)
                set.AddCmd(cmdRun);
            set.EndFrameInput();
        }
        set.TotalRunFrameCount = frameId;
    }
}
