namespace Holm.Game;

/// <summary>Friends, applications, blocked and suggested players, and gifts of stamina. The lists stay the same objects for good.</summary>
public sealed partial class FriendMgr : BaseLogicSys<FriendMgr>
{
    private readonly List<ContactsData> m_friendDataList = [];
    private readonly List<ContactsData> m_friendTiLiList = [];
    private readonly List<ContactsData> m_friendApplyDataList = [];
    private readonly List<ContactsData> m_blackFriendList = [];
    private readonly List<ContactsData> m_recommendFriendList = [];

    /// <summary>Gifts sent today.</summary>
    public uint todaySendCount { get; private set; }

    /// <summary>Gifts taken today.</summary>
    public uint todayGetLitiVal { get; private set; }

    /// <summary>The client's own count, by which it guesses how many rows are gone when all gifts are taken.</summary>
    public int todayThisGetLitiVal { get; private set; }

    private static FriendCfgMgr Limits => FriendCfgMgr.Instance;
    private static IFriendUI Events => GameEvent.Get<IFriendUI>();
    private static ActorSaveData Save => ClientSaveData.Instance.GetSaveData<ActorSaveData>();

    public override bool OnInit()
    {
        FriendNetMsgMgr.Instance.Init();
        return true;
    }

    public void OnLoginData()
    {
        var net = FriendNetMsgMgr.Instance;
        net.FriendDataReq();
        net.FriendReCommendReq();
        net.FriendApplyListReq();
        net.FriendBlackListReq();
        net.FriendTiLiListReq();
        todayThisGetLitiVal = Save.ToDayThisGetTiLiVal;
    }

    public override void OnRoleLogout()
    {
        m_friendDataList.Clear();
        m_friendApplyDataList.Clear();
        m_blackFriendList.Clear();
        m_recommendFriendList.Clear();
        m_friendTiLiList.Clear();
        todayThisGetLitiVal = 0;
    }

    public bool IsFriend(ulong roleID) => m_friendDataList.Exists(Is(roleID));

    public bool IsBlack(ulong roleID) => m_blackFriendList.Exists(Is(roleID));

    public bool IsInBlackList(ulong roleID) => IsBlack(roleID);

    public List<ContactsData> GetFriendListData() => m_friendDataList;

    public List<ContactsData> GetFriendApplyData() => m_friendApplyDataList;

    public List<ContactsData> GetFriendBlackData() => m_blackFriendList;

    public List<ContactsData> GetFriendTiLiData() => m_friendTiLiList;

    public List<ContactsData> GetFindData() => m_recommendFriendList;

    public void UpdateFriendData(CSFriendDataRes list)
    {
        if (list.IsAll == 1)
            m_friendDataList.Clear();
        todayThisGetLitiVal = (list.IsAll == 1 ? (int)Limits.GetMaxGetTiLi() : list.GetTiLiVal) - todayThisGetLitiVal;
        foreach (var friend in list.FriendData.Take(list.FriendCnt))
            UpdateFriendData(m_friendDataList, new ContactsData(friend));
        todaySendCount = list.SendTotalCnt;
        todayGetLitiVal = list.GetTiLiVal;
        m_friendDataList.Sort(FriendDataCompare);
        TellChange();
    }

    /// <summary>Puts a player in the place of his old entry, or at the end.</summary>
    public void UpdateFriendData(List<ContactsData> list, ContactsData data)
    {
        if (list.FindIndex(Is(data.roleId)) is >= 0 and var index)
            list[index] = data;
        else
            list.Add(data);
    }

    /// <summary>Tells the name of the friend, or an empty text when he was none.</summary>
    public string DelFriendData(ulong roleID)
    {
        var friend = m_friendDataList.Find(Is(roleID));
        if (friend != null && m_friendDataList.Remove(friend))
            Events.UpdateFriendData();
        CheckAllRedNote(true);
        return friend?.roleName ?? "";
    }

    public void UpdateFriendReCommend(CSFriendRecommendRes list)
    {
        m_recommendFriendList.Clear();
        foreach (
            var found in list
                .RecommendFriendList.Take(list.PlayerCnt)
                .Where(static found => !ActorHelper.IsSelfRoleId(found.RoleBaseData.RoleID))
        )
            m_recommendFriendList.Add(new ContactsData(found));
        Events.UpdateRecommonFriend();
    }

    public void UpdateFriendApplyList(CSFriendApplyListRes list)
    {
        if (list.IsAll == 1)
            m_friendApplyDataList.Clear();
        foreach (var asker in list.ApplyList.Take(list.ApplyCnt))
        {
            m_friendApplyDataList.RemoveAll(Is(asker.RoleBaseData.RoleID));
            m_friendApplyDataList.Add(new ContactsData(asker));
        }
        TellChange();
    }

    public void DelFriendApplyList(ulong roleID)
    {
        if (roleID == 0)
            return;
        m_friendApplyDataList.RemoveAll(Is(roleID));
        TellChange();
    }

    public void UpdateFriendBlackList(CSQueryBlackListDataRes list)
    {
        m_blackFriendList.Clear();
        foreach (var blocked in list.BlackList.Take((int)list.BlackListCnt))
        {
            m_blackFriendList.Add(new ContactsData(blocked));
            DelFriendData(blocked.RoleBaseData.RoleID);
        }
        TellChange();
    }

    public void UpdateFriendTiLiList(CSFriendTiLiListRes list)
    {
        if (list.IsAll == 1)
            m_friendTiLiList.Clear();
        foreach (var gift in list.FriendList.Take(list.PlayerCnt))
            UpdateFriendData(m_friendTiLiList, new ContactsData(gift));
        TellChange();
        Events.UpdateFriendTiLIData();
    }

    /// <summary>A friend's gift was taken, or with role 0 all that could be.</summary>
    public void DelFriendTiList(ulong roleID)
    {
        if (IsNewDay(Save.LastGetTiLiTime))
            todayThisGetLitiVal = 0;
        if (roleID != 0)
        {
            m_friendTiLiList.RemoveAll(Is(roleID));
            todayThisGetLitiVal++;
        }
        else
        {
            var gone = (int)todayGetLitiVal - todayThisGetLitiVal;
            if (gone >= 1 && gone <= m_friendTiLiList.Count)
                m_friendTiLiList.RemoveRange(0, gone);
            todayThisGetLitiVal = (int)Limits.GetMaxGetTiLi() - (int)todayGetLitiVal;
        }
        TellChange();
        SaveLastLastGetTiLiTime();
    }

    public void UpdateSearchData(CSFriendSearchRes reply)
    {
        var found = new FriendSearchResultData();
        found.UpdateResultData(reply);
        Events.UpdateSearchData(found);
    }

    public bool CheckApplyRedNote()
    {
        Events.UpdateApplyRedNote(m_friendApplyDataList.Count > 0);
        return m_friendApplyDataList.Count > 0;
    }

    public bool CheckTiLiRedNode() => m_friendTiLiList.Count > 0 && CanReceiveTiLiCnt() != 0;

    public bool CheckAllRedNote(bool bSendMsg)
    {
        var isRed = CheckApplyRedNote() | CheckTiLiRedNode();
        if (bSendMsg)
            Events.UpdateHomeRedNote(isRed);
        return isRed;
    }

    /// <summary>How many friends can still be given a gift.</summary>
    public int CanSendTiLiCnt() => m_friendDataList.Count(static friend => friend.sendCnt < Limits.GetMaxSendTiLiCnt());

    /// <summary>How many gifts can still be sent today.</summary>
    public long GetSendsLeft() => Math.Max(0, (long)Limits.GetSendMaxCnt() - todaySendCount);

    public uint CanReceiveTiLiCnt() =>
        Limits.GetSendTiLiVal() == 0 ? 0 : Limits.GetMaxGetTiLi() - Math.Min(Limits.GetMaxGetTiLi(), todayGetLitiVal);

    public bool IsNewDay(int lastTime) => !TimeUtil.IsToday(lastTime);

    public void SaveLastLastGetTiLiTime()
    {
        Save.LastGetTiLiTime = TimeUtil.GetServerSeconds();
        Save.ToDayThisGetTiLiVal = todayThisGetLitiVal;
        Save.SaveSoon();
    }

    public string DisplayOffLineTime(uint lastLoginOutTime) =>
        ((long)TimeUtil.GetServerSeconds() - lastLoginOutTime) switch
        {
            < 0 => G.R(TextDefine.ID_LABEL_COMM_OFFLINE),
            <= 10 * TimeUtil.Minute => G.R(TextDefine.ID_LABEL_TIME_SPAN_SECOND),
            <= TimeUtil.Hour and var away => G.R(TextDefine.ID_LABEL_TIME_SPAN_MINUTE, away / TimeUtil.Minute),
            <= TimeUtil.Day and var away => G.R(TextDefine.ID_LABEL_TIME_SPAN_HOUR_WITHOUT_MIN, away / TimeUtil.Hour),
            <= 10 * TimeUtil.Day and var away => G.R(TextDefine.ID_LABEL_TIME_SPAN_DAY, away / TimeUtil.Day),
            _ => G.R(TextDefine.ID_LABEL_FRIEND_OFFLINE_TENDAY),
        };

    public void ShowPlayerDetail(ContactsData? data)
    {
        if (data != null && PlayerData.Current is { } player && player.roleid != data.roleId)
            GameEvent.Get<IChatUI>().ShowPlayerDetail(data.roleId, data.WorldID, data.Uin, data.roleName);
    }

    /// <summary>Who is online first, then the stronger, then the higher.</summary>
    public static int FriendDataCompare(ContactsData a, ContactsData b) =>
        (b.isOnline, b.fightVal, b.level).CompareTo((a.isOnline, a.fightVal, a.level));

    private void TellChange()
    {
        CheckAllRedNote(true);
        Events.UpdateFriendData();
    }

    private static Predicate<ContactsData> Is(ulong roleID) => data => data.roleId == roleID;
}
