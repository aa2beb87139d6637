namespace Holm.Game;

/// <summary>Mail.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IMailUI
{
    [Unraised]
    void SendNewMail();
    void RefreshMailList();
    void RefreshMailData(CSMailData mailDetail);

    /// <summary>The gifts of a letter were taken, or have gone with it.</summary>
    void GetReward(ulong mailId);
    void GetAllReward();

    /// <summary>After any change to the letters, for their dots.</summary>
    void UpdateMail();

    [Unraised]
    void ShowMailLinkUI(string title, string contentUrl);
    void ShowMailUI();
}
