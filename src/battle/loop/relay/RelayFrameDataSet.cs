namespace Holm.Battle;

/// <summary>
/// Turns the server's frames into the battle's own, in order. One frame of the server is several of the battle;
/// the first of them carries its commands.
/// </summary>
public sealed class RelayFrameDataSet(int clientFps)
{
    private readonly List<CSRelaySyncOneFrameData> m_waitToSort = [];
    private readonly Queue<CSRelaySyncOneFrameData> m_listToRunFrame = new();
    private uint m_currFrameId;
    private int m_svrFps;

    /// <summary>The latest frame that the server has announced.</summary>
    public uint SvrFrameId;

    /// <summary>Frames a second of the battle.</summary>
    public int ClientFps { get; set; } = clientFps;

    /// <summary>How many frames of the battle one of the server makes.</summary>
    public int ClientFrameBuffCount { get; private set; }

    /// <summary>The battle's frame that runs, or ran last.</summary>
    public uint ClientRunFrameId { get; private set; }
    public List<CSRelayRoomPlayerInfo> ListPlayer { get; } = [];
    public int FrameCountInQueue => m_listToRunFrame.Count;
    public int WaitingFrameCount => m_waitToSort.Count;
    public FP SvrFps => m_svrFps;

    /// <summary>The server's frame up to which none is missing.</summary>
    public uint RecvedRunSvrFrameId => m_currFrameId == 0 ? 0 : (m_currFrameId - 1) / (uint)ClientFrameBuffCount + 1;

    public void Init(int playerCnt, CSRelayRoomPlayerInfo[] allPlayer, int svrFps)
    {
        ListPlayer.Clear();
        foreach (var player in allPlayer.Take(playerCnt))
        {
            CSRelayRoomPlayerInfo? copy = null;
            player.CopyTo(ref copy);
            ListPlayer.Add(copy);
        }
        m_svrFps = svrFps;
        ClientFrameBuffCount = svrFps == 0 ? 0 : ClientFps / svrFps;
        if (ClientFrameBuffCount <= 0)
            BLogger.Fatal("ClientFrameBuffCount failed :{0}", ClientFrameBuffCount);
    }

    /// <summary>Frames may come in any order and more than once. The record is changed.</summary>
    public void ProcessFrameData(CSRelaySyncOneFrameData frameData)
    {
        var first = GetClientFrameIdFromSvrId(frameData.FrameID);
        if (m_currFrameId >= first)
            return;
        for (var i = 0u; i < ClientFrameBuffCount; i++)
        {
            frameData.FrameID = first + i;
            Add(frameData);
            frameData.PlayerCount = 0;
        }
    }

    public bool CanRunNextFrame(uint frameId) => m_currFrameId >= frameId;

    public CSRelaySyncOneFrameData GetFrameData(uint frameId)
    {
        ClientRunFrameId = frameId;
        return m_listToRunFrame.Peek();
    }

    public void EndFrame(uint frameId)
    {
        GetFrameData(frameId);
        FDataPool<CSRelaySyncOneFrameData>.Instance.Free(m_listToRunFrame.Dequeue());
        for (var i = 0; i < m_waitToSort.Count; i++)
        {
            var frame = m_waitToSort[i];
            if (frame.FrameID > m_currFrameId + 1)
                continue;

            // One that came again in its turn is in the queue already.
            if (frame.FrameID <= m_currFrameId)
                FDataPool<CSRelaySyncOneFrameData>.Instance.Free(frame);
            else
                Enqueue(frame);
            m_waitToSort.RemoveAt(i--);
        }
    }

    /// <summary>The first frame of the battle that a frame of the server makes.</summary>
    public uint GetClientFrameIdFromSvrId(uint s) => (uint)ClientFrameBuffCount * (s - 1) + 1;

    /// <summary>The last one.</summary>
    public uint GetClientFrameEndIdFrameSvrId(uint s) => s * (uint)ClientFrameBuffCount;

    private void Add(CSRelaySyncOneFrameData frameData)
    {
        if (frameData.FrameID == m_currFrameId + 1)
            Enqueue(CopyOf(frameData));
        else if (!IsWaiting(frameData.FrameID))
            m_waitToSort.Add(CopyOf(frameData));
    }

    private bool IsWaiting(uint frameId)
    {
        foreach (var frame in m_waitToSort)
            if (frame.FrameID == frameId)
                return true;
        return false;
    }

    private void Enqueue(CSRelaySyncOneFrameData frameData)
    {
        m_listToRunFrame.Enqueue(frameData);
        m_currFrameId++;
    }

    private static CSRelaySyncOneFrameData CopyOf(CSRelaySyncOneFrameData frameData)
    {
        var copy = FDataPool<CSRelaySyncOneFrameData>.Instance.Alloc();
        frameData.CopyTo(ref copy);
        return copy;
    }
}
