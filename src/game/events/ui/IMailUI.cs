namespace Holm.Game;

/// <summary>Mail.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IMailUI
{
    delegate void SendNewMail();
    void RefreshMailList();
    void RefreshMailData(CSMailData mailDetail);
    void GetReward(ulong mailId);
    void GetAllReward();
    void UpdateMail();
    delegate void ShowMailLinkUI(string title, string contentUrl);
    void ShowMailUI();
}
