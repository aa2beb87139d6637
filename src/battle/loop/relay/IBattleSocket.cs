namespace Holm.Battle;

public delegate bool BattleSocketOnConnect();

public delegate void OnHandleRead(byte[] data, int dataLen, System.Net.EndPoint endPoint);

/// <summary>A socket that is polled: everything happens on the thread that calls.</summary>
public interface IBattleSocket
{
    bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback);
    void SetHandleRead(OnHandleRead? handler);
    void Close();
    void Update();
    bool SendTo(byte[] buffer, int offset, int length);
}
