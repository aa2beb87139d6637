using Holm.Core;

namespace Holm.Proto;

/// <summary>The kind of connection that a login reports.</summary>
public enum CSNetworkType
{
    CSNETWORK_UNKNOWN = 0,
    CSNETWORK_WIFI = 1,
    CSNETWORK_3G = 2,
    CSNETWORK_2G = 3,
}

/// <summary>The first message of a connection: logs the account in, anew or in place of a lost connection.</summary>
[Message(2001)]
public sealed partial class CSActLoginReq
{
    public uint Uin; // account
    public int SvrID;
    public int AuthTime; // of the account's authentication

    [MaxBytes(32)]
    public string ChannelName;

    [MaxBytes(33)]
    public string LoginKey; // from the account service
    public byte Reconnect; // 1: takes over from a lost connection
    public byte NetworkType; // CSNetworkType
    public int BattleVersion; // of the battle simulation

    [MaxBytes(128)]
    public string PhoneModel;

    [MaxBytes(128)]
    public string PhoneOS;

    [MaxBytes(128)]
    public string Device;

    [MaxBytes(128)]
    public string AbVersion; // version of program and resources
    public byte Area;

    [MaxBytes(64)]
    public string PkgName;
    public CSLoginExtraParam LoginExtraParam;
}

/// <summary>What the login channel adds.</summary>
[Record]
public sealed partial class CSLoginExtraParam
{
    [MaxBytes(128)]
    public string ChannelParam;
    public int PlatformType; // 1: mini-game build
    public int GameID;
    public int UserID;

    [MaxBytes(64)]
    public string ThirdPartyUID;
}

/// <summary>Hands out the key for the short cipher and tells whether there is a role.</summary>
[Message(2002)]
public sealed partial class CSActLoginRes
{
    public UinInfo UinInfo;
    public ProtoResult Result;
    public uint SvrTime;
    public byte Reconnect; // 1: the role's running login goes on
    public byte QuickLogin; // 1: no further step is needed
    public uint SimpleEncKey; // key of the XOR frames from now on
    public byte IsHaveRole;
    public uint SvrOpenTime; // when the server opened
    public byte IsCreateRole;
}

/// <summary>Makes the account's role on this server.</summary>
[Message(2003)]
public sealed partial class CSRoleCreateReq
{
    public int Head;
    public byte Sex;
    public byte BodyType;

    [MaxBytes(64)]
    public string RoleName;
}

/// <summary>The new role; <see cref="CSNotifyCreateRole"/> brings its data.</summary>
[Message(2004)]
public sealed partial class CSRoleCreateRes
{
    public ProtoResult Result;
    public ulong RoleID;
    public uint CreateTime;

    [MaxBytes(64)]
    public string RoleName;
}

/// <summary>Enters the game with a role.</summary>
[Message(2005)]
public sealed partial class CSRoleLoginReq
{
    public ulong RoleID;
}

/// <summary>The whole role, and when it was last here.</summary>
[Message(2006)]
public sealed partial class CSRoleLoginRes
{
    public UinInfo UinInfo;
    public ProtoResult Result;
    public uint LastLogoutTime;
    public CSRoleData RoleData;
}

/// <summary>Leaves; the server may also say goodbye unasked.</summary>
[Message(2007)]
public sealed partial class CSActLogoutReq
{
    public byte Reserve;
}

/// <summary>Ends the login.</summary>
[Message(2008)]
public sealed partial class CSActLogoutRes
{
    public int GameReason; // 6: as asked; 0: the text below; others: id of a text

    [MaxBytes(50)]
    public string GameReasonStr;
}

/// <summary>Keeps the connection alive and measures it.</summary>
[Message(2009)]
public sealed partial class CSHeatBeatReq
{
    public float HeatEchoTime; // the sender's clock in seconds, which comes back unchanged
}

[Message(2010)]
public sealed partial class CSHeatBeatRes
{
    public float HeatEchoTime;
}

/// <summary>A developer's command line.</summary>
[Message(2012)]
public sealed partial class CSGMReq
{
    [MaxBytes(256)]
    public string input;
    public uint GmUin;
    public ulong GmRoleID;
}

/// <summary>What the command printed.</summary>
[Message(2013)]
public sealed partial class CSGMRes
{
    [MaxBytes(2048)]
    public string msg;
    public uint GmUin;
    public ulong GmRoleID;
}

/// <summary>Asks for a random name that fits the body.</summary>
[Message(2014)]
public sealed partial class CSQueryRandNameReq
{
    public byte BodyType;
}

[Message(2015)]
public sealed partial class CSQueryRandNameRes
{
    public ProtoResult Result;

    [MaxBytes(64)]
    public string Name;
}

/// <summary>The first data of a new role.</summary>
[Message(2042)]
public sealed partial class CSNotifyCreateRole
{
    public UinInfo UinInfo;
    public uint CreateTime;
    public CSRoleData RoleData;
}

/// <summary>Renames the role.</summary>
[Message(2045)]
public sealed partial class CSChangeRoleNameReq
{
    [MaxBytes(64)]
    public string RoleName;
}

[Message(2046)]
public sealed partial class CSChangeRoleNameRes
{
    public ProtoResult Result;
}

/// <summary>Changes the role's body.</summary>
[Message(2047)]
public sealed partial class CSChangeRoleBodyTypeReq
{
    public byte BodyType; // RoleBodyType
}

[Message(2048)]
public sealed partial class CSChangeRoleBodyTypeRes
{
    public ProtoResult Result;
}
