namespace Holm.Battle;

public sealed class UdpSocket : IBattleSocket
{
    public bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback) => throw new NotImplementedException();
    public void SetHandleRead(OnHandleRead? handler) => throw new NotImplementedException();
    public void Close() => throw new NotImplementedException();
    public void Update() => throw new NotImplementedException();
    public bool SendTo(byte[] buffer, int offset, int length) => throw new NotImplementedException();
}
