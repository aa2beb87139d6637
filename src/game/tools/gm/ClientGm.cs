namespace Holm.Game;

/// <summary>Runs a developer's command in the client; gets the words after its name.</summary>
public delegate void HandleGM(List<string> args);

/// <summary>A command of the table as it was run, and how many times in one go.</summary>
public sealed class SaveGm
{
    public GMCommandConfig saveCfg { get; } = new();
    public int BatchNum { get; set; }
}

/// <summary>Developers' commands and the switches that they flip. For players nothing here does anything.</summary>
public sealed class ClientGm : Singleton<ClientGm>
{
    private readonly Dictionary<string, HandleGM> m_dictCmd = [];
    private readonly List<string> m_commendList = [];
    private readonly List<SaveGm> m_commendCfgList = [];
    private GmCmdHandle? m_cmdHandle;

    /// <summary>Whether windows show their fields and buttons for commands.</summary>
    public static bool IsOn => DeveloperMode.IsOn;

    public bool debugNotchScreen { get; set; }
    public bool SaveBattleRecord { get; set; } = IsOn;
    public bool debugWXScreen { get; set; }
    public bool ShowMonsterHp { get; set; }
    public bool HideBattleDebugUI { get; set; }
    public bool HideAllBattleUI { get; set; }
    public bool HideTopBattleUI { get; set; }
    public bool ActiveBattleMainUI { get; set; } = true;
    public bool SkipPlayWinAnimtimer { get; set; }
    public string NeedExpCfgRate { get; set; } = "1";
    public bool NoDeath { get; set; }
    public bool AddheroAtk { get; set; }

    /// <summary>Runs a line that begins with "$" here, and sends any other to the server.</summary>
    public static void ExcuteGM(string? strGM)
    {
        if (!IsOn)
            return;
        DLogger.Error("input : {0}", strGM);
        if (strGM is ['$', .. var command])
            Instance.HandleClientGM(command);
        else if (!string.IsNullOrEmpty(strGM))
            Net.Send(new CSGMReq { input = strGM });
    }

    public void Init()
    {
        m_cmdHandle = new GmCmdHandle();
        m_cmdHandle.Init();
    }

    public void RegGmCmd(string cmd, HandleGM handle)
    {
        if (!m_dictCmd.TryAdd(cmd, handle))
            DLogger.Error("repeat cmd: {0}", cmd);
    }

    public void HandleClientGM(string gmText)
    {
        if (gmText.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) is not [var name, .. var args])
        {
            UIManager.ShowErrTips("split list count: 0");
            return;
        }
        DLogger.Error("ClientGM:{0} param count: {1}", gmText.Trim(), args.Length);
        m_dictCmd.GetValueOrDefault(name)?.Invoke([.. args]);
    }

    public void AddCommend(string commend) => m_commendList.Insert(0, commend);

    public void AddCommendCfg(SaveGm commendcfg) => m_commendCfgList.Insert(0, commendcfg);

    /// <summary>The newest line is 0. Past the oldest the answer is false, with the newest again.</summary>
    public bool GetCommendByIndex(int index, out string commend)
    {
        commend = Recall(m_commendList, index) ?? "";
        return index >= 0 && index < m_commendList.Count;
    }

    public bool GetCommendCfgByIndex(int index, out SaveGm? commend)
    {
        commend = Recall(m_commendCfgList, index);
        return index >= 0 && index < m_commendCfgList.Count;
    }

    private static T? Recall<T>(List<T> history, int index)
        where T : class => history.ElementAtOrDefault(index < history.Count ? index : 0);
}
