namespace Holm.Battle;

/// <summary>Turns the server's frames into the battle's own, in order.</summary>
public sealed class RelayFrameDataSet(int clientFps)
{
    public uint SvrFrameId;
    public int FrameCountInQueue => throw new NotImplementedException();
    public int ClientFrameBuffCount => throw new NotImplementedException();
    public FP SvrFps => throw new NotImplementedException();
    public uint ClientRunFrameId => throw new NotImplementedException();
    public uint RecvedRunSvrFrameId => throw new NotImplementedException();

    public void Init(int playerCnt, CSRelayRoomPlayerInfo[] allPlayer, int svrFps) => throw new NotImplementedException();
    public void ProcessFrameData(CSRelaySyncOneFrameData frameData) => throw new NotImplementedException();
    public bool CanRunNextFrame(uint frameId) => throw new NotImplementedException();
    public CSRelaySyncOneFrameData GetFrameData(uint frameId) => throw new NotImplementedException();
    public void EndFrame(uint frameId) => throw new NotImplementedException();
    public uint GetClientFrameIdFromSvrId(uint s) => throw new NotImplementedException();
    public uint GetClientFrameEndIdFrameSvrId(uint s) => throw new NotImplementedException();
}
