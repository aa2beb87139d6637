/*
 * Tells private and league channels apart by their value, and counts unread chats. UnAllReadCount
 * counts keys, not messages, and leaves out the given one.
 */
using static Holm.Proto.CS_CHAT_TYPE;

namespace Holm.Game;

public sealed partial class ChatSys
{
    public bool ChatChannelIsPrivate(CS_CHAT_TYPE channel) => channel == CS_CHAT_PRIATE;

    public bool CurChatChannelIsPrivate() => ChatChannelIsPrivate(curChatChannel);

    public bool CurChatChannelIsGang() => curChatChannel == CS_CHAT_LEAGUE;

    /// <summary>How many other keys have unread messages.</summary>
    public int UnAllReadCount(ulong key) => m_unReadChatDic.Keys.Count(other => other != key);
}
