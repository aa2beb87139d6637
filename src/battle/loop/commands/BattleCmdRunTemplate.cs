namespace Holm.Battle;

/// <summary>A runner of class T for commands with this data. It keeps a copy of its command, since the sender's may change.</summary>
public abstract class BattleCmdRunTemplate<T, DataType> : BattleCmdRun
    where T : BattleCmdRunTemplate<T, DataType>, new()
    where DataType : class, BProtoBaseStruct, new()
{
    protected DataType m_data = null!;

    public BattleFrameCmd CmdData { get; } = new();
    public override int CmdType => CmdData.Type;

    public override void PackData(BattleFrameCmd cmdData) => FProtoUtil.Copy(CmdData, cmdData);

    public override void SelfDestroy() => FMemPool<T>.Instance.Free((T)this);

    public override void Create(BattleFrameCmd cmd)
    {
        CmdData.Type = cmd.Type;
        CmdData.create();
        m_data = FProtoUtil.Copy((DataType)cmd.Data.get(cmd.Type)!, (DataType)CmdData.Data.get(cmd.Type)!)!;
    }
}
