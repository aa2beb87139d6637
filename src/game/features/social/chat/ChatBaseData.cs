namespace Holm.Game;

/// <summary>One party of a chat message.</summary>
public struct ChatBaseData
{
    public ulong roleId;
    public string? roleName;
    public uint WorldID;
    public uint Uin;
    public RoleBodyType bodyType;
    public uint level;

    /// <summary>Head and body type in one key.</summary>
    public ulong HeadID;
    public int HeadFrameiD;
    public bool IsCustom;
    public string? IconUrl;
    public bool HaveBuyYueKa;
    public int ChatFrameId;
    public uint TitleID;
}
