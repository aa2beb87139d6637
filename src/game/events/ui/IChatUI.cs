namespace Holm.Game;

/// <summary>Chat: channels, voice, translation, reports.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IChatUI
{
    void ShowChatVoiceUI();
    void CloseChatVoiceUI();
    delegate void CancelVoice();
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
    delegate void ShowChatChannelPage();
    delegate void ChangeChatChannel();
    void OnSendMsgSuccess();
    void OnPrivateChatUpdate();

    [Unheard]
    void OnWorldChatUpdate();
    void PrivateChatRefreshSelect(string roleName, ulong roleID, uint worldID);
    delegate void OnPrivateDataChange();
    delegate void CloseChatUI();
    void SeletChatTbale(ChatShowData data);
    delegate void UpdateGlobalChatData();
    delegate void ShowChatLinkUI();
    void OnReportSuccess();
    void ShowChatUI(CS_CHAT_TYPE channel);
}
