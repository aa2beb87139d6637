namespace Holm.Battle;

/// <summary>A command on its way through one frame.</summary>
public abstract class BattleCmdRun : FMemPoolObject
{
    protected BattleContext m_context = null!;

    public virtual void InitFromPool() => OnInit();

    public virtual void Destroy() => OnDestroy();

    public virtual BattleContext Context => m_context;
    public abstract int CmdType { get; }
    public abstract void Create(BattleFrameCmd cmd);
    public abstract void PackData(BattleFrameCmd cmdData);
    public abstract void SelfDestroy();

    /// <summary>Such a command neither runs nor takes a place in the record.</summary>
    public virtual bool ChangesNothing(BattlePlayer? player) => false;

    public virtual void OnRun(BattlePlayer? player) { }

    public virtual void OnClear() { }

    public virtual void OnInit() { }

    public virtual void OnDestroy() { }

    public void BindActor(BattleContext context) => m_context = context;

    public void Run(BattlePlayer? player) => OnRun(player);

    public void Clear() => OnClear();
}
