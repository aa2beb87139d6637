namespace Holm.Game;

/// <summary>Mail.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IMailUI
{
    [Unraised]
    void SendNewMail();
    void RefreshMailList();
    void RefreshMailData(CSMailData mailDetail);
    void GetReward(ulong mailId);
    void GetAllReward();
    void UpdateMail();

    [Unraised]
    void ShowMailLinkUI(string title, string contentUrl);
    void ShowMailUI();
}
