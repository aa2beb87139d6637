namespace Holm.Game;

/// <summary>The look that one player wears.</summary>
public sealed class PlayerHeadInfo
{
    /// <summary>Head and body type in one key, as the table of heads has it.</summary>
    public ulong HeadID { get; set; }
    public int HeadFrameiD { get; set; }

    /// <summary>He wears a photo of his own.</summary>
    public bool IsCustom { get; set; }
    public string IconUrl { get; set; } = "";
    public int ChatFrameID { get; set; }

    /// <summary>Whether head, frame and photo are those of a role's record.</summary>
    public bool HasSameFace(CSRoleBaseData role) =>
        HeadID == ResBinUtil.Make64Key((uint)role.Head, role.HeadSex) && HeadFrameiD == role.HeadFrame && IconUrl == role.HeadURL;

    public void Take(CSRoleBaseData role, bool isCustom)
    {
        HeadID = ResBinUtil.Make64Key((uint)role.Head, role.HeadSex);
        HeadFrameiD = role.HeadFrame;
        IsCustom = isCustom;
        IconUrl = role.HeadURL;
        ChatFrameID = role.ChatFrame;
    }
}
