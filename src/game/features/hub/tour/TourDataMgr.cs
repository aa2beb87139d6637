namespace Holm.Game;

/// <summary>The patrol that gathers rewards while time passes, as the server last told of it.</summary>
public sealed class TourDataMgr : DataCenterModule<TourDataMgr>
{
    private CSBootyAwardList? m_awardItemData;

    /// <summary>In the server's seconds; 0 while there is no patrol.</summary>
    public uint TourStarTimestamp { get; private set; }

    /// <summary>Quick patrols made today.</summary>
    public uint QuiTourCnt { get; private set; }

    /// <summary>Not limited to the time for which it gathers.</summary>
    public int SecondsToured => TourStarTimestamp == 0 ? 0 : Math.Max(0, TimeUtil.GetServerSeconds() - (int)TourStarTimestamp);

    private static FastTourSaveData Save => ClientSaveData.Instance.GetSaveData<FastTourSaveData>();

    public override void OnRoleLogout()
    {
        m_awardItemData = null;
        TourStarTimestamp = QuiTourCnt = 0;
    }

    public CSBootyAwardList? GetHangTourAwardInfo() => m_awardItemData;

    public void RefreshTourData(CSNotifyTourData data)
    {
        m_awardItemData = ProtoUtil.Clone(data.HangTourBooty);
        TourStarTimestamp = data.StartTime;
        QuiTourCnt = data.QuiTourCnt;
        GameEvent.Get<ITourUI>().OnRefreshTourInfo();
    }

    /// <summary>Until the role's first quick patrol of the day. The device remembers that of one role.</summary>
    public bool IsShowFastTourRedDot()
    {
        if (PlayerData.Current is not { } player)
            return false;
        if (Save.m_lastFastTourTimeStr is not { Length: > 0 } last)
            return true;
        if (last.Split('_') is [var role, var time, ..] && role == $"{player.roleid}" && uint.TryParse(time, out var seconds))
            return !TimeUtil.IsToday(seconds);
        Remember("");
        return true;
    }

    public void OnQuickTourDone()
    {
        Remember($"{PlayerData.Current?.roleid}_{TimeUtil.GetServerSeconds()}");
        GameEvent.Get<ITourUI>().OnRefreshTourInfo();
    }

    private static void Remember(string lastQuickTour)
    {
        Save.m_lastFastTourTimeStr = lastQuickTour;
        Save.SaveSoon();
    }
}

public sealed class TourNetMgr : DataCenterModule<TourNetMgr>
{
    public override void Init() => Net.On<CSNotifyTourData>(TourDataMgr.Instance.RefreshTourData);

    public void DrawHangTourBootyReq() =>
        Net.Ask<CSDrawHangTourBootyRes>(new CSDrawHangTourBootyReq(), static reply => ShowRewards(reply.BootyList));

    public void DrawQuickTourBootyReq(int times) =>
        Net.Ask<CSDrawQuickTourBootyRes>(new CSDrawQuickTourBootyReq { Times = times }, DrawQuickTourBootyRes);

    private static void DrawQuickTourBootyRes(CSDrawQuickTourBootyRes reply)
    {
        TourDataMgr.Instance.OnQuickTourDone();
        ShowRewards(reply.BootyList);
    }

    private static void ShowRewards(CSBootyAwardList rewards) => GameEvent.Get<ICommUI>().ShowGetRewardUI(rewards, true, false);
}
