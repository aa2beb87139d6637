/*
 * Appends samples of a system line, a guild entry, an expired card and a valid card to the local
 * world channel and opens the chat there, so that a developer sees them together.
 */
namespace Holm.Game;

/// <summary>The rarer faces of a message, side by side. It needs a role that has heard something on its server.</summary>
public static class ChatGallery
{
    [DeveloperScene]
    private static void ChatFacesGallery()
    {
        var lines = ChatSys.Instance.GetChatData(CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD);
        if (lines is not [{ ChatItemData: { } heard }, ..])
            return;

        // An age of the full duration leaves 0 seconds, so the first card starts invalid; the
        // second has age 0 and gets a timer.
        var old = Params.UInt(FuncIdDef.SendTeamCardDuration);
        lines.Add(Line(0, heard.Text));
        lines[^1].showAsSys = true;
        lines.Add(Line(ChatData.JoinedGuild, heard.RoleBaseData.RoleName));
        lines.Add(Line(ChatData.GuildCard, G.R(TextDefine.ID_LABEL_CHAT_RECRUIT), age: old));
        lines.Add(Line(ChatData.GuildCard, G.R(TextDefine.ID_LABEL_CHAT_RECRUIT)));
        GameEvent.Get<IChatUI>().ShowChatUI(CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD);

        ChatData Line(uint type, string text, uint age = 0)
        {
            // Works on a clone, so that the message really heard keeps its text and time.
            var record = ProtoUtil.Clone(heard);
            (record.TextType, record.Text) = ((byte)type, text);
            record.Time = (uint)TimeUtil.GetServerSeconds() - age;
            return new ChatData(record, 0);
        }
    }
}
