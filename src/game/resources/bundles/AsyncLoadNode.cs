namespace Holm.Game;

public enum AsyncLoadNodeState
{
    StateInit,
    StateAsyncLoad,
    StateWaitConfirmRetry,
    StateCancelRetry,
    StateConfirmRetry,
    StateDestroy,
}

/// <summary>One bundle of an asynchronous load. Where another load is opening it already, it follows that one's node.</summary>
public sealed class AsyncLoadNode(string abPath) : IDisposable
{
    public readonly string m_abPath = abPath;
    public readonly AsyncLoadNode? m_masterNode;
    public AsyncLoadNodeState m_state;
    public string m_debugFrom = "",
        m_wwwUrl = "";
    public float m_startTime;
    public int m_retryCount;

    public AsyncLoadNode(AsyncLoadNode masterNode)
        : this(masterNode.m_abPath) => m_masterNode = masterNode;

    public AssetBundleAsyncLoadRequest? CreateRequest { get; private set; }
    public bool IsDestory => m_state == AsyncLoadNodeState.StateDestroy;

    public void SetCreateRequest(AssetBundleAsyncLoadRequest? request)
    {
        if (CreateRequest != request)
            CreateRequest?.Dispose();
        CreateRequest = request;
    }

    public void Dispose()
    {
        SetCreateRequest(null);
        m_state = AsyncLoadNodeState.StateDestroy;
    }
}

public enum AssetBundleFailOperStatus
{
    StatuInit,
    StatuWaitConfirm,
    StatusConfrimRetry,
    StatusConfirmCancel,
}

/// <summary>The question whether failed downloads are to be tried again; one serves a whole preload.</summary>
public sealed class AssetBunderLoaderFailOper
{
    public AssetBundleFailOperStatus Status
    {
        get;
        set
        {
            if (field != value)
                StatusTime = Time.unscaledTime;
            field = value;
        }
    }

    /// <summary>Real seconds at the last change.</summary>
    public float StatusTime { get; private set; } = Time.unscaledTime;

    public void ConfirmRetry(bool retry)
    {
        if (Status == AssetBundleFailOperStatus.StatuWaitConfirm)
            Status = retry ? AssetBundleFailOperStatus.StatusConfrimRetry : AssetBundleFailOperStatus.StatusConfirmCancel;
    }
}

public sealed record AsyncLoadResourceTask(string m_resPath);

/// <summary>The asynchronous loads of resources that are under way.</summary>
public sealed class ResourceLoadingList
{
    private readonly List<AsyncLoadResourceTask> m_listResourceLoadingQueue = [];
    private readonly HashSet<string> m_resourceLoadingMap = [];

    public int Count => m_listResourceLoadingQueue.Count;

    /// <summary>A load starts while at most the limit are under way, and never beside one of the same path.</summary>
    public bool HasToWait(string resPath, bool isLimited) =>
        isLimited && Count > GameCoreConfig.ResourceMaxAsyncLoadNum || m_resourceLoadingMap.Contains(resPath);

    public void Add(string resPath)
    {
        m_listResourceLoadingQueue.Add(new AsyncLoadResourceTask(resPath));
        m_resourceLoadingMap.Add(resPath);
    }

    public void Remove(string resPath)
    {
        m_listResourceLoadingQueue.RemoveAll(task => task.m_resPath == resPath);
        m_resourceLoadingMap.Remove(resPath);
    }
}
