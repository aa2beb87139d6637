namespace Holm.Game;

/// <summary>Chat: channels, voice, translation, reports.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IChatUI
{
    void ShowChatVoiceUI();
    void CloseChatVoiceUI();

    [Unraised]
    void CancelVoice();
    void TransformVoice();
    void AddInput(string link, string showContent);
    void AddChatDetailMsg();
    void RepositionChatDetail();
    void CreatePrivateChatChannal(ChatBaseData chatBaseData);
    void DelePrivateChannal(ulong roleID);
    void ShowPlayerDetail(ulong roleID, int worldID, uint uin, string roleName);

    [Unheard]
    void OnShowPlayerDetail();
    void OnClosePlayerDetail();
    void SendChatInfo();
    void FreshUnRrad();
    void OnChatTranslate(ChatData chatData);

    [Unraised]
    void ShowChatChannelPage();

    [Unraised]
    void ChangeChatChannel();
    void OnSendMsgSuccess();
    void OnPrivateChatUpdate();

    [Unheard]
    void OnWorldChatUpdate();
    void PrivateChatRefreshSelect(string roleName, ulong roleID, uint worldID);

    [Unraised]
    void OnPrivateDataChange();

    [Unraised]
    void CloseChatUI();
    void SeletChatTbale(ChatShowData data);

    [Unraised]
    void UpdateGlobalChatData();

    [Unraised]
    void ShowChatLinkUI();
    void OnReportSuccess();
    void ShowChatUI(CS_CHAT_TYPE channel);
}
