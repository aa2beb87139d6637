/*
 * Keeps the newest chat message on a one-line strip and opens the chat at its channel when
 * clicked. UpdateInfo runs on creation, whenever the strip becomes visible and on each
 * AddChatDetailMsg; it picks the message, starts or stops the blinking badge and writes the text.
 * ShowShortened then cuts that text to the width of the strip. The message stays in m_newest, from
 * which ShowChatUI works out the channel and the partner.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>A strip with the newest message, which opens the chat where that was said. Its badge blinks for a private one.</summary>
[Template("HomeChatInfoBlock")]
public sealed partial class HomeChatInfoBlock : UIEventItem<HomeChatInfoBlock>
{
    private const float BlinkTime = 0.5f,
        Faint = 0.2f;

    private static readonly char[] s_marks = [.. " ,.!?;:，。！？；：、"];

    /// <summary>
    /// Not null exactly while the badge blinks, which keeps a second private message from starting
    /// a second timer.
    /// </summary>
    private GameTimer? m_priateChatTick;
    private ChatData? m_newest;

    /// <summary>Faces in brackets, words, and single letters of languages without spaces.</summary>
    [GeneratedRegex(@"\[[^\]]*\]|[!-Z_a-~]+|\S")]
    private static partial Regex Words { get; }

    public void ShowChatUI()
    {
        // The chat opens on the local world channel if there is no message yet or the newest comes
        // from the system.
        var channel = m_newest?.chatType is { } said and not CS_CHAT_TYPE.CS_CHAT_SYSTEM ? said : CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD;
        var party = m_newest?.OtherParty ?? default;
        UISys.Mgr.ShowWindowAsync<ChatUI>(chat =>
            chat.UpdateRefresh(ChatSys.KeyOf(channel, party.roleId), party.roleName ?? "", channel, party.WorldID, 0, 0)
        );
    }

    protected override void BindMemberProperty() => BindClickEvent(_ => ShowChatUI());

    protected override void RegisterEvent() => AddUIEvent(IChatUI_Event.AddChatDetailMsg, UpdateInfo);

    protected override void OnCreate() => UpdateInfo();

    protected override void OnVisible()
    {
        UpdateInfo();
        ChatSys.Instance.FirstInGame = false;
    }

    protected override void OnDestroy() => DestroyChatTick();

    private void UpdateInfo()
    {
        var chat = ChatSys.Instance;
        // The newest message is the last in its list. An empty list gives null, and the strip then
        // shows its empty face.
        m_newest = (chat.HasNewChatInfo ? chat.GetHomePageChatData() : chat.GetChatData(CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD)).LastOrDefault();
        m_goEmpty.SetActive(m_newest == null);
        m_goChat.SetActive(m_newest != null);
        if (m_newest is { chatType: CS_CHAT_TYPE.CS_CHAT_PRIATE, isSelfSend: false })
            m_priateChatTick ??= GameTimerMgr.Instance.CreateLoopTimer("home chat info", BlinkTime, OnPrivateChat);
        else
        {
            DestroyChatTick();
            // The timer may have stopped at the faint half of a blink, so full colour is put back.
            m_imgType.color = Color.white;
        }
        if (m_newest is not { senderData: var sender } line)
            return;

        m_textChannlType.text = G.R(
            line.chatType switch
            {
                CS_CHAT_TYPE.CS_CHAT_PRIATE => TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_PRIATE,
                CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD => TextDefine.ID_LABLE_CHAT_CHANNAL_NAME_WORLD,
                CS_CHAT_TYPE.CS_CHAT_LEAGUE => Texts.Social.GuildChannel,
                CS_CHAT_TYPE.CS_CHAT_RECRUIT => TextDefine.ID_LABEL_CHAT_RECRUIT,
                _ => TextDefine.ID_LABLE_CHAT_CHANNAL_GLOBAL_WEB,
            }
        );
        m_imgSex.sceneObject.SetActive(line.chatType == CS_CHAT_TYPE.CS_CHAT_PRIATE);
        UICommonCfg.SetSprite(m_imgSex, UICommonCfg.GetSexIcon(sender.bodyType));
        ShowShortened(G.R(Texts.Social.StripLine, chat.SetPlayerNameFormat(sender.roleName, line.WorldID), line.chatText));
    }

    /// <summary>What is too long for the strip ends with a whole word and dots.</summary>
    private void ShowShortened(string line)
    {
        var room = m_richTextMsg.rectTransform.rect.width;
        m_richTextMsg.UpdateLabel(line);
        var words = Words.Matches(line);
        // Drops one more word from the end until the text fits. "Ann: good morning all" becomes
        // "Ann: good morning ...", then "Ann: good ...", then "Ann ...". The count stops at 1, so
        // the first word stays even if it is too wide. A bracketed face counts as one word and is
        // not cut in half.
        for (var count = words.Count - 1; count > 0 && m_richTextMsg.preferredWidth > room; count--)
            m_richTextMsg.UpdateLabel(line[..words[count].Index].TrimEnd(s_marks) + " ...");
    }

    /// <summary>
    /// Switches between full and 0.2 at each tick of half a second, so a whole blink takes one
    /// second.
    /// </summary>
    private void OnPrivateChat() => m_imgType.color = new Color(1, 1, 1, m_imgType.color.a <= Faint ? 1 : Faint);

    private void DestroyChatTick()
    {
        GameTimerMgr.Instance.DestroyTimer(m_priateChatTick);
        // Cleared so that the next private message can start a new timer.
        m_priateChatTick = null;
    }
}
