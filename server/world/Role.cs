namespace Holm.Server;

/// <summary>Who a player is. All else belongs to the features.</summary>
[Saved("Role")]
internal sealed class Role
{
    public uint Uin;
    public int WorldId;
    public string Name = "";
    public byte BodyType;
    public int Level = 1;
    public uint CreateTime,
        LastLoginTime,
        LastLogoutTime;
    public bool IsGuideDone;

    /// <summary>The last day that has turned for the role.</summary>
    public int Day;
}

/// <summary>A role is online while it has one of these.</summary>
[Unsaved]
internal sealed class Presence
{
    public ulong Connection;
}

/// <summary>The parts in which a role's data travel.</summary>
[Flags]
internal enum RolePart
{
    Base = 1,

    /// <summary>Open chapters and best stages; the client takes its three blocks only together.</summary>
    Progress = 2,
    Bag = 4,
    Attributes = 8,
    Fashion = 16,
    Equip = 32,
    Boxes = 64,

    /// <summary>Set at login and after a lost connection: lists are wanted whole.</summary>
    Whole = 128,
    All = 255,
}
