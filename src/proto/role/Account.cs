using Holm.Core;

namespace Holm.Proto;

public enum CSNetworkType
{
    CSNETWORK_UNKNOWN = 0,
    CSNETWORK_WIFI = 1,
    CSNETWORK_3G = 2,
    CSNETWORK_2G = 3,
}

[Message(2001)]
public sealed partial class CSActLoginReq
{
    public uint Uin;
    public int SvrID;
    public int AuthTime;
    [MaxBytes(32)] public string ChannelName;
    [MaxBytes(33)] public string LoginKey;
    public byte Reconnect;
    public byte NetworkType;
    public int BattleVersion;
    [MaxBytes(128)] public string PhoneModel;
    [MaxBytes(128)] public string PhoneOS;
    [MaxBytes(128)] public string Device;
    [MaxBytes(128)] public string AbVersion;
    public byte Area;
    [MaxBytes(64)] public string PkgName;
    public CSLoginExtraParam LoginExtraParam;
}

[Record]
public sealed partial class CSLoginExtraParam
{
    [MaxBytes(128)] public string ChannelParam;
    public int PlatformType;
    public int GameID;
    public int UserID;
    [MaxBytes(64)] public string ThirdPartyUID;
}

[Message(2002)]
public sealed partial class CSActLoginRes
{
    public UinInfo UinInfo;
    public ProtoResult Result;
    public uint SvrTime;
    public byte Reconnect;
    public byte QuickLogin;
    public uint SimpleEncKey;
    public byte IsHaveRole;
    public uint SvrOpenTime;
    public byte IsCreateRole;
}

[Message(2003)]
public sealed partial class CSRoleCreateReq
{
    public int Head;
    public byte Sex;
    public byte BodyType;
    [MaxBytes(64)] public string RoleName;
}

[Message(2004)]
public sealed partial class CSRoleCreateRes
{
    public ProtoResult Result;
    public ulong RoleID;
    public uint CreateTime;
    [MaxBytes(64)] public string RoleName;
}

[Message(2005)]
public sealed partial class CSRoleLoginReq
{
    public ulong RoleID;
}

[Message(2006)]
public sealed partial class CSRoleLoginRes
{
    public UinInfo UinInfo;
    public ProtoResult Result;
    public uint LastLogoutTime;
    public CSRoleData RoleData;
}

[Message(2007)]
public sealed partial class CSActLogoutReq
{
    public byte Reserve;
}

[Message(2008)]
public sealed partial class CSActLogoutRes
{
    public int GameReason;
    [MaxBytes(50)] public string GameReasonStr;
}

[Message(2009)]
public sealed partial class CSHeatBeatReq
{
    public float HeatEchoTime;
}

[Message(2010)]
public sealed partial class CSHeatBeatRes
{
    public float HeatEchoTime;
}

[Message(2012)]
public sealed partial class CSGMReq
{
    [MaxBytes(256)] public string input;
    public uint GmUin;
    public ulong GmRoleID;
}

[Message(2013)]
public sealed partial class CSGMRes
{
    [MaxBytes(2048)] public string msg;
    public uint GmUin;
    public ulong GmRoleID;
}

[Message(2014)]
public sealed partial class CSQueryRandNameReq
{
    public byte BodyType;
}

[Message(2015)]
public sealed partial class CSQueryRandNameRes
{
    public ProtoResult Result;
    [MaxBytes(64)] public string Name;
}

[Message(2016)]
public sealed partial class CSSendNetworkTypeReq
{
    public byte NetworkType;
}

[Message(2042)]
public sealed partial class CSNotifyCreateRole
{
    public UinInfo UinInfo;
    public uint CreateTime;
    public CSRoleData RoleData;
}

[Message(2045)]
public sealed partial class CSChangeRoleNameReq
{
    [MaxBytes(64)] public string RoleName;
}

[Message(2046)]
public sealed partial class CSChangeRoleNameRes
{
    public ProtoResult Result;
}

[Message(2047)]
public sealed partial class CSChangeRoleBodyTypeReq
{
    public byte BodyType;
}

[Message(2048)]
public sealed partial class CSChangeRoleBodyTypeRes
{
    public ProtoResult Result;
}
