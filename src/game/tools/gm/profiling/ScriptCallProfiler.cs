namespace Holm.Game;

public interface IScriptProfileNativeCallBack
{
    int GetCurrScriptMemory();
}

/// <summary>A call that hasn't returned.</summary>
public sealed class ScriptCallerInfo
{
    public string funcName = "";
    public bool m_inTailReturn;
    public int m_startMemory,
        m_profileUsedMemory;

    /// <summary>Growth that is charged to its callees already.</summary>
    public int m_childGcMemory;

    public void Reset()
    {
        m_inTailReturn = false;
        m_startMemory = 0;
        m_profileUsedMemory = 0;
        m_childGcMemory = 0;
    }
}

public sealed class ScriptCallerInfoPool
{
    private readonly Stack<ScriptCallerInfo> m_list = [];

    public ScriptCallerInfo Alloc(string name)
    {
        var info = m_list.TryPop(out var free) ? free : new ScriptCallerInfo();
        info.funcName = name;
        info.Reset();
        return info;
    }

    public void Free(ScriptCallerInfo info) => m_list.Push(info);
}

/// <summary>
/// Follows the calls of an embedded script runtime. What each call let the script's memory grow by is allocated here once more,
/// so that a profiler of this process sees it at that call.
/// </summary>
public sealed class ScriptCallProfiler : BBehaviourSingleton<ScriptCallProfiler>
{
    public const int Call = 0,
        Return = 1,
        TailCall = 4;

    private const int MostMirrored = 10 << 20;

    private readonly Stack<ScriptCallerInfo> m_listCallStack = [];
    private readonly ScriptCallerInfoPool m_pool = new();
    private IScriptProfileNativeCallBack? m_callback;

    public uint m_callCount { get; private set; }
    public int m_callStackCount { get; private set; }
    public bool m_silence { get; set; }

    public void SetProfileCallBack(IScriptProfileNativeCallBack callback) => m_callback = callback;

    public int GetCurrScriptMemory() => m_callback?.GetCurrScriptMemory() ?? 0;

    public void Report(int eventType, string funcId, int memSize)
    {
        if (eventType == TailCall && m_listCallStack.TryPeek(out var left))
            left.m_inTailReturn = true;

        var profileUsed = Math.Max(GetCurrScriptMemory() - memSize, 0);
        if (eventType == Return)
            RemoveQueue(funcId, profileUsed);
        if (eventType is not (Call or TailCall))
            return;

        var info = m_pool.Alloc(funcId);
        (info.m_startMemory, info.m_profileUsedMemory) = (memSize, profileUsed);
        m_callCount++;
        m_listCallStack.Push(info);
    }

    /// <summary>Closes the innermost call; null when none is open.</summary>
    public ScriptCallerInfo? RemoveTop(int profileUsedMem)
    {
        if (!m_listCallStack.TryPop(out var info))
            return null;

        var used = profileUsedMem + info.m_profileUsedMemory;
        var growth = Math.Max(GetCurrScriptMemory() - used - info.m_startMemory, 0);
        var own = growth - info.m_childGcMemory;
        if (own > 0 && own * 1024 > 0 && !m_silence)
            GC.KeepAlive(new byte[Math.Min(own * 1024, MostMirrored)]);

        m_pool.Free(info);
        if (m_listCallStack.TryPeek(out var caller))
        {
            caller.m_profileUsedMemory += used;
            caller.m_childGcMemory += growth;
        }
        return info;
    }

    /// <summary>Closes calls down to the function's, and those that had only passed on to it.</summary>
    public void RemoveQueue(string funcId, int profileUsedMem)
    {
        while (RemoveTop(profileUsedMem) is { } closed && closed.funcName != funcId)
            profileUsedMem = 0;
        while (m_listCallStack.TryPeek(out var top) && top.m_inTailReturn)
            RemoveTop(0);
    }

    protected override void Update() => m_callStackCount = m_listCallStack.Count;
}

public static class ScriptMemoryUtil
{
    /// <summary>The game embeds no script runtime, so there is no such memory to write.</summary>
    public static void DumpMemory(string fileName) { }
}
