namespace Holm.Game;

/// <summary>The account service's answer to a login.</summary>
public sealed class AuthAccountObject
{
    /// <summary>0, the service's reason, or below 0 when the answer lacks something.</summary>
    public int ret;
    public uint uin;
    public uint authtime;

    /// <summary>Opens the game server's door.</summary>
    public string loginkey = "";
    public string channelname = "";
    public int channeltype;
    public uint createtime;
    public bool isbind;
    public int regionid;
    public uint accountname;

    /// <summary>The account's name as text.</summary>
    public string thirdpartyuid = "";
}
