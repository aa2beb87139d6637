namespace Holm.Game;

/// <summary>The lists from which a player is invited into a team.</summary>
public enum InvitePlayerType
{
    FRIEND_TYPE,
    ONLINE_PLAYER_TYPE,
    LEAGUE_PLAYER_TYPE,

    /// <summary>All of them.</summary>
    MAXCNT,
}

/// <summary>Another player as a row of a list of friends, members or guests.</summary>
public sealed class ContactsData
{
    public ulong roleId;
    public string roleName = "";
    public RoleBodyType BodyType;
    public uint level;
    public ushort head;
    public uint fightVal;
    public uint teamFightVal;
    public uint Stma;
    public bool isOnline;
    public bool IsInBattle;
    public byte HeadSex;
    public string HeadURL = "";
    public int HeadFrame;
    public uint LastLogoutTime;

    /// <summary>He has a monthly card.</summary>
    public bool HaveBuyYueKa;

    /// <summary>Gifts that the player has sent him today.</summary>
    public ushort sendCnt;
    public ushort RecvCnt;
    public int WorldID;
    public uint Uin;
    public InvitePlayerType invitePlayerType;

    public ContactsData(CSOneFriendData data, InvitePlayerType type = InvitePlayerType.FRIEND_TYPE)
    {
        invitePlayerType = type;
        InitBasicInfoByOneFriendData(data);
    }

    public ContactsData(CSFriendTiLiData data)
    {
        Take(data.RoleBaseData);
        isOnline = data.IsOnline == 1;
        RecvCnt = data.RecvCnt;
    }

    public ContactsData(CSMiniRoleBaseShowData role)
    {
        roleId = role.RoleID;
        roleName = role.RoleName;
        BodyType = (RoleBodyType)role.Sex;
        level = role.Level;
        head = role.Head;
        fightVal = teamFightVal = unchecked((uint)role.FightVal);
        Stma = role.Stma;
        isOnline = role.Online == 1;
        HeadSex = role.Sex;
        HeadURL = role.HeadURL;
        HeadFrame = role.HeadFrame;
        WorldID = role.WorldID;
        Uin = role.Uin;
    }

    public void InitBasicInfoByOneFriendData(CSOneFriendData data)
    {
        Take(data.RoleBaseData);
        Stma = data.RoleBaseData.Stma;
        isOnline = data.IsOnline == 1;
        IsInBattle = data.IsBattle == 1;
        sendCnt = data.SendCnt;
    }

    private void Take(CSRoleBaseShowData role)
    {
        roleId = role.RoleID;
        roleName = role.RoleName;
        BodyType = (RoleBodyType)role.Sex;
        level = role.Level;
        head = role.Head;
        fightVal = teamFightVal = role.FightVal;
        HeadSex = role.HeadSex;
        HeadURL = role.HeadURL;
        HeadFrame = role.HeadFrame;
        LastLogoutTime = role.LastLogoutTime;
        HaveBuyYueKa = role.IsBuyYueKa == 1;
        WorldID = role.WorldID;
        Uin = role.Uin;
    }
}

/// <summary>The player that a search by name found.</summary>
public sealed class FriendSearchResultData
{
    private readonly List<ContactsData> m_dataList = [];

    public List<ContactsData> GetDataList() => m_dataList;

    public void UpdateResultData(CSFriendSearchRes reply)
    {
        m_dataList.Clear();
        m_dataList.Add(new ContactsData(reply.SearchRoleData));
    }
}
