namespace Holm.Game;

/// <summary>The hero's road: whether the player fights for badges, and how many each chapter and the day have given.</summary>
public sealed class XiaKeRoadDataMgr : DataCenterModule<XiaKeRoadDataMgr>
{
    private CSNotifyXiaKeRoadConfig m_xiaKeRoadCfg = new();
    private CSNotifyXiaKeRoadData m_xiaKeRoadData = new();

    public CSNotifyXiaKeRoadConfig GetXiaKeChapterConfig() => m_xiaKeRoadCfg;

    public CSNotifyXiaKeRoadData GetXiaKeChapterData() => m_xiaKeRoadData;

    public CSXiaKeValueDataEntry? GetXiaKeChapterDataEntry(uint id) =>
        m_xiaKeRoadData.XiaKeValueList.Take((int)m_xiaKeRoadData.XiaKeValueCnt).FirstOrDefault(entry => entry.ChapterID == id);

    public bool IsSetXiaKe() => m_xiaKeRoadData.IsXiaKe != 0;

    /// <summary>Whether a victory there brings badges in the place of the usual rewards. Those are due when less than all its badges are left.</summary>
    public bool IsForBadges(int chapterId) =>
        IsSetXiaKe()
        && m_xiaKeRoadCfg.XiaKeRoadValueCfgList.Take(m_xiaKeRoadCfg.XiaKeRoadValueCfgCnt).FirstOrDefault(row => row.ChapterID == chapterId)
            is { } row
        && m_xiaKeRoadData.DailyXiaKeValue + row.PassValue <= m_xiaKeRoadCfg.DailyValueMax
        && (GetXiaKeChapterDataEntry(row.ChapterID)?.XiaKeValue ?? 0) + row.PassValue <= row.ValueMax;

    public void UpdateXiaKeRoldCfgData(CSNotifyXiaKeRoadConfig cfg)
    {
        m_xiaKeRoadCfg = ProtoUtil.Clone(cfg);
        GameEvent.Get<ITeamUI>().OnXiaKeRoadCfgChange();
    }

    public void UpdateXiaKeRoldData(CSNotifyXiaKeRoadData data)
    {
        m_xiaKeRoadData = ProtoUtil.Clone(data);
        if (PlayerData.Current != null)
            GameEvent.Get<ITeamUI>().OnXiaKeRoadDataChange();
    }

    public override void OnRoleLogout()
    {
        m_xiaKeRoadCfg = new();
        m_xiaKeRoadData = new();
    }
}

public sealed class XiaKeRoadNetMgr : DataCenterModule<XiaKeRoadNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyXiaKeRoadData>(XiaKeRoadDataMgr.Instance.UpdateXiaKeRoldData);
        Net.On<CSNotifyXiaKeRoadConfig>(XiaKeRoadDataMgr.Instance.UpdateXiaKeRoldCfgData);
    }

    /// <summary>After a failure the old state is announced again, so that a switch springs back.</summary>
    public void SetXiaKeRoadStateReq(bool isXieKe) =>
        Net.Ask<CSSetXiaKeStateRes>(
            new CSSetXiaKeStateReq { IsXiaKe = (byte)(isXieKe ? 1 : 0) },
            failed: static () => GameEvent.Get<ITeamUI>().OnXiaKeRoadDataChange()
        );
}
