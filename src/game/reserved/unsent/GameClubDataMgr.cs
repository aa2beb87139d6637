namespace Holm.Game;

/// <summary>The tasks of the game's club on a host of mini games. No window shows them.</summary>
public sealed class GameClubDataMgr : BaseLogicSys<GameClubDataMgr>
{
    public Dictionary<uint, CSQRVGameCircleTaskCfg> m_QRVGameClubTaskCfgDic { get; } = [];
    public Dictionary<uint, CSQRVGameCircleTaskData> m_QRVGameClubTaskDataDic { get; } = [];

    /// <summary>What the host is asked about, and for each its parameter, if it has one.</summary>
    public int[]? m_typeArray { get; private set; }
    public string[]? m_subKeyArray { get; private set; }

    public void NotifyQRVGameClubCfg(CSNotifyQRVGameCircleCfg push)
    {
        m_QRVGameClubTaskCfgDic.Keep(push.TaskList, push.TaskCnt, task => task.TaskID);
        var types = push.TaskTypeList[..(int)push.TaskTypeCnt];
        m_typeArray = [.. types.Select(type => type.TaskType)];
        m_subKeyArray = [.. types.Select(type => type.ParamType < 1 ? "" : $"{type.ParamType}")];
    }

    public void NotifyQRVGameClubData(CSNotifyQRVGameCircleData push)
    {
        m_QRVGameClubTaskDataDic.Keep(push.TaskList, push.TaskCnt, task => task.TaskID);
        GameEvent.Get<IWelfareUI>().UpdateGameClubData();
    }

    public override void OnRoleLogout()
    {
        m_typeArray = null;
        m_subKeyArray = null;
        m_QRVGameClubTaskCfgDic.Clear();
        m_QRVGameClubTaskDataDic.Clear();
    }
}

public sealed class GameClubNetMgr : DataCenterModule<GameClubNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyQRVGameCircleCfg>(GameClubDataMgr.Instance.NotifyQRVGameClubCfg);
        Net.On<CSNotifyQRVGameCircleData>(GameClubDataMgr.Instance.NotifyQRVGameClubData);
    }
}
