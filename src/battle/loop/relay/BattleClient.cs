namespace Holm.Battle;

public enum BattleClientStatus
{
    StatusInit,
    StatusConnecting,
    StatusConnected,
    StatusWaitBattle,
    StatusWaitTraceReady,
    StatusBattle,
    StatusOffline,
    StatusFinish,
}

public enum ClientSocketEventType
{
    EventConnected,
    EventConnectFail,
    EventConnectTimeout,
}

/// <summary>A co-op battle's connection to its relay server.</summary>
public sealed class BattleClient
{
    public BattleClientStatus Status { get; private set; }
    public bool SlowMode { get; private set; }
    public FP SpeedUp { get; set; } = FP.One;
    public bool IsOfflined => Status == BattleClientStatus.StatusOffline;
    public bool IsFirstTryReady => throw new NotImplementedException();
    public bool IsOfflineAndAutoConnecting => throw new NotImplementedException();
    public bool IsWaitOtherReady => throw new NotImplementedException();
    public bool IsConnected => throw new NotImplementedException();
    public bool IsReady => throw new NotImplementedException();
    public bool IsTraceReady => throw new NotImplementedException();

    public void RegEventHandle(Action<ClientSocketEventType, int> handler) => throw new NotImplementedException();

    /// <summary>Times in seconds; the speed-up in tenths.</summary>
    public bool Connect(double syncMinDurTime, RelayFrameDataSet relaySourceData, string server, int port, uint roomId, uint roomSeq, ulong roleId, double timeout, int speedUp) => throw new NotImplementedException();
    public void Update() => throw new NotImplementedException();
    public bool SendReadyBattleData(uint frameId) => throw new NotImplementedException();
    public bool SendFrameCmdData(BattleFrameCmd cmd) => throw new NotImplementedException();
    public void SendRelaySetSpeedUpReq(int speedUp) => throw new NotImplementedException();
    public void TryReReadyFromOffline() => throw new NotImplementedException();
    public uint ClientRunFrameId() => throw new NotImplementedException();
    public uint SvrRunFrameId() => throw new NotImplementedException();
    public void Close(CSRelayClientCloseReason closeReason) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
