/*
 * Turns events of the chat interface into windows that open or close. RegUIMessage subscribes the
 * handlers, so events raised before it has run reach none of them. The chat and the card are
 * filled in the callback of ShowWindowAsync, once the window exists. For the card, ChatSys is
 * asked for the player first, and the window is requested when the answer arrives.
 */
namespace Holm.Game;

/// <summary>Opens the chat, the recorder and the card of another player.</summary>
public sealed class ChatUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<CS_CHAT_TYPE>(IChatUI_Event.ShowChatUI, ShowChatUI);
        GameEvent.AddListener(IChatUI_Event.ShowChatVoiceUI, static () => UISys.Mgr.ShowWindowAsync<ChatVoiceUI>());
        GameEvent.AddListener(IChatUI_Event.CloseChatVoiceUI, static () => UISys.Mgr.CloseWindow<ChatVoiceUI>());
        GameEvent.AddListener<ChatBaseData>(IChatUI_Event.CreatePrivateChatChannal, CreatePrivateChatChannal);
        GameEvent.AddListener<ulong, int, uint, string>(IChatUI_Event.ShowPlayerDetail, ShowPlayerDetail);
        GameEvent.AddListener(IChatUI_Event.OnClosePlayerDetail, static () => ChatSys.Instance.OtherPlayerData = null);
    }

    private static void ShowChatUI(CS_CHAT_TYPE channel) =>
        UISys.Mgr.ShowWindowAsync<ChatUI>(chat =>
            chat.UpdateRefresh(ChatSys.KeyOf(channel == 0 ? CS_CHAT_TYPE.CS_CHAT_WORLD : channel), "", channel, 0, 0, 0)
        );

    private static void CreatePrivateChatChannal(ChatBaseData partner)
    {
        // Without a player of our own there is nobody to talk as, so neither the talk nor the
        // window is made.
        if (PlayerData.Current == null)
            return;
        // The talk is entered in ChatSys before the window is requested, since UpdateRefresh opens
        // it by the partner's role id.
        ChatSys.Instance.CreatePrivateChatChannal(partner, (uint)CS_CHAT_TYPE.CS_CHAT_PRIATE);
        UISys.Mgr.ShowWindowAsync<ChatUI>(chat =>
            chat.UpdateRefresh(
                partner.roleId,
                partner.roleName ?? "",
                CS_CHAT_TYPE.CS_CHAT_PRIATE,
                partner.WorldID,
                partner.Uin,
                partner.level
            )
        );
    }

    private static void ShowPlayerDetail(ulong roleID, int worldID, uint uin, string roleName) =>
        ChatSys.Instance.RequestRoleDetail(
            roleID,
            worldID,
            uin,
            static player => UISys.Mgr.ShowWindowAsync<PlayerDetailUI>(card => card.Init(player))
        );
}
