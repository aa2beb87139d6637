namespace Holm.Game;

/// <summary>The pictures that a player has picked to upload: their names and kinds, and those that are loaded.</summary>
public sealed partial class ImageLoaderMgr : Singleton<ImageLoaderMgr>
{
    public Dictionary<int, Sprite> m_dicFileCache { get; } = [];

    /// <summary>The keys of the cache, the oldest first.</summary>
    public Queue<int> m_queHash { get; } = [];
    public Queue<QueueWaitData> m_queWating { get; } = [];
    public bool m_isBusy { get; set; }

    /// <summary>The next role sees nothing of the last one's.</summary>
    public void ClearData()
    {
        m_dicFileCache.Clear();
        m_queHash.Clear();
        m_queWating.Clear();
        m_isBusy = false;
    }
}

/// <summary>A picture that waits to be loaded.</summary>
public sealed record QueueWaitData(string Path, Action<Sprite?> Loaded);
