namespace Holm.Game;

/// <summary>A comic in the store: waiting for its chapter, ready to be taken, owned, or hidden.</summary>
public enum ManHuaSeriesState
{
    NONE,
    CAN_ACT,
    ACT,
    UNVIEWABLE,
}

/// <summary>A series of the store, and the states of its comics as they were last worked out.</summary>
public sealed class ManHuaBookStoreSeriesData
{
    private const int NotInStore = 2;

    public ManHuaBookStoreSeriesData(ManhuaStoreConfig row, int upManhuaSeriesID)
    {
        ManhuaStoreConfig = row;
        UpManhuaSeriesID = upManhuaSeriesID;
        foreach (var id in row.ManhuaList)
            if (id != 0 && ManHuaConfigMgr.Instance.GetManHuaBaseConfig(id) is { ActiveType: not NotInStore } book)
            {
                ManHuaList.Add(book);
                ActiveStatesDic[id] = ManHuaSeriesState.NONE;
            }
    }

    /// <summary>The series before it; 0 for the first.</summary>
    public int UpManhuaSeriesID { get; }
    public int ManhuaSeriesID => ManhuaStoreConfig.ManhuaSeriesID;
    public ManhuaStoreConfig ManhuaStoreConfig { get; }
    public List<ManhuaBaseConfig> ManHuaList { get; } = [];
    public Dictionary<int, ManHuaSeriesState> ActiveStatesDic { get; } = [];
    public int ActiveCnt { get; private set; }
    public bool IsActiveAll => ActiveCnt >= ManHuaList.Count;

    private static ManHuaDataMgr Comics => ManHuaDataMgr.Instance;

    public ManHuaSeriesState GetManHuaSeriesState(int id) => ActiveStatesDic.GetValueOrDefault(id);

    public bool GetHaveCanActivate() => ActiveStatesDic.ContainsValue(ManHuaSeriesState.CAN_ACT);

    public bool GetSeriesIsUnviewable() => ActiveStatesDic.ContainsValue(ManHuaSeriesState.UNVIEWABLE);

    /// <summary>The two series before it must have had their turn.</summary>
    public void Update()
    {
        foreach (var book in ManHuaList)
            ActiveStatesDic[book.ManhuaID] = StateOf(book);
        ActiveCnt = ManHuaList.Count(book => GetManHuaSeriesState(book.ManhuaID) == ManHuaSeriesState.ACT);
    }

    private ManHuaSeriesState StateOf(ManhuaBaseConfig book)
    {
        if (Comics.GetManHuaDataEntry(book.ManhuaID) != null)
            return ManHuaSeriesState.ACT;

        var isPassed = PlayerData.Current?.GetChapterInfoByIdType(book.ActiveChapter, LevelDifficultType.DifficultNormal)?.PassCount > 0;
        if (Comics.GetManHuaBookStoreSeriesData(UpManhuaSeriesID) is not { ActiveCnt: 0, UpManhuaSeriesID: not 0 } untouched)
            return isPassed ? ManHuaSeriesState.CAN_ACT : ManHuaSeriesState.NONE;
        return isPassed && Comics.GetManHuaBookStoreSeriesData(untouched.UpManhuaSeriesID) is { IsActiveAll: true }
            ? ManHuaSeriesState.CAN_ACT
            : ManHuaSeriesState.UNVIEWABLE;
    }
}
