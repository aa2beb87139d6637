namespace Holm.Game;

/// <summary>Another player as a row of a list of friends, members or guests.</summary>
public sealed class ContactsData
{
    // PENDING(social): the other fields, and the constructors from the server's records
    public RoleBodyType BodyType;
    public ushort head;
    public byte HeadSex;
    public int HeadFrame;
}
