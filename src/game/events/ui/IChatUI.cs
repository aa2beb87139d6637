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

    /// <summary>The player has picked a link for the line that he writes.</summary>
    void AddInput(string link, string showContent);
    void AddChatDetailMsg();

    /// <summary>A line has another height, as after a translation.</summary>
    void RepositionChatDetail();
    void CreatePrivateChatChannal(ChatBaseData chatBaseData);
    void DelePrivateChannal(ulong roleID);
    void ShowPlayerDetail(ulong roleID, int worldID, uint uin, string roleName);

    [Unheard]
    void OnShowPlayerDetail();
    void OnClosePlayerDetail();

    /// <summary>The player's own line has come, so the list goes to its end.</summary>
    void SendChatInfo();

    /// <summary>Lines were read or have come below those in sight.</summary>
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

    /// <summary>The talk with that player is in front.</summary>
    void PrivateChatRefreshSelect(string roleName, ulong roleID, uint worldID);

    [Unraised]
    void OnPrivateDataChange();

    [Unraised]
    void CloseChatUI();

    /// <summary>A channel, or a talk with somebody, was chosen.</summary>
    void SeletChatTbale(ChatShowData data);

    [Unraised]
    void UpdateGlobalChatData();

    [Unraised]
    void ShowChatLinkUI();
    void OnReportSuccess();
    void ShowChatUI(CS_CHAT_TYPE channel);
}
