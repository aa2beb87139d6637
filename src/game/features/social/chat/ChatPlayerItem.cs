/*
 * Fills one chat row from a ChatData and tells the caller how high it has become. UpdateInfo keeps
 * the message in m_chatData, shows the sender, and then shows either the team card or a bubble
 * that UpdateContent measures. BindMemberProperty has to run first, since it makes the child
 * widgets that are filled here. The click handlers act on whatever m_chatData holds at that
 * moment. Work that ends later, such as a clip or the joining of a team, carries its own ChatData
 * along, as the row may show another by then.
 */
namespace Holm.Game;

/// <summary>What a player says: words, a voice clip, or the card by which he looks for a teammate.</summary>
[Template("ChatPlayerItem")]
public sealed partial class ChatPlayerItem : UIWindowWidget
{
    private const float LineWidth = 400,
        PrivateLineWidth = 300,
        FaceSize = 30,
        BigFaceSize = 100,
        BigFaceLift = 22,
        ClipHeight = 62,
        LeastClipWidth = 260,
        LeastHeight = 70,
        CardHeight = 170;

    /// <summary>
    /// The rim is added once to the size of the words, so 60 and 32 cover both sides together. The
    /// second is where the words stand before a clip or centring moves them down.
    /// </summary>
    private static readonly Vector2 s_rim = new(60, 32),
        s_textAt = new(26, -15);

    private readonly bool m_needShowTranslate = BaseConfigInfo.LocalAreaType == LocalAreaType.US;
    private XUISpriteSwitchLoop m_spriteLoop = null!;
    private PlayerHeadItem m_playerHeadItem = null!;
    private PlayerTitleItem m_title = null!;
    private ChatData? m_chatData;

    /// <summary>Tells how high the bubble or the card is.</summary>
    public float UpdateInfo(ChatData data)
    {
        // Another message starts with a still clip and no red mark. A refresh of the same one must
        // leave both alone, or a clip that is playing would look stopped.
        if (data != m_chatData)
        {
            m_spriteLoop.state = false;
            m_goRed.SetActive(false);
        }
        m_chatData = data;
        ShowSender(data);

        var hasWords = data is { chatText: not "", chatTextType: not ChatData.OnlyFaces, IsTeamCard: false };
        // CanTranslate is asked last, so only for another player's words, and only where
        // translation is offered at all.
        var isForeign = m_needShowTranslate && hasWords && !data.isSelfSend && ChatConfigMgr.Instance.CanTranslate(data.chatText);
        m_btnTranslate.sceneObject.SetActive(isForeign);
        m_btnReport.sceneObject.SetActive(!data.isSelfSend);
        m_goRecruit.SetActive(data.IsTeamCard);
        m_imgContent.sceneObject.SetActive(!data.IsTeamCard);
        // Reads m_chatData, so it has to come after the assignment above. For anything but a card
        // it returns at once.
        UpdateRecruitMsg();
        return data.IsTeamCard ? CardHeight : UpdateContent(data);
    }

    protected override void BindMemberProperty()
    {
        m_spriteLoop = CreateWidget<XUISpriteSwitchLoop>(m_itemVoice)!;
        m_title = CreateWidgetByType<PlayerTitleItem>(m_tfTitle)!;
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_playerHeadItem.BinkAction(OpenSender);
    }

    /// <summary>
    /// The event names no card, so the row asks its own card again whether it has run out.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent(ITeamUI_Event.OnTeamCardTimeOutInvalid, UpdateRecruitMsg);

    private void ShowSender(ChatData data)
    {
        var sender = data.senderData;
        m_playerHeadItem.SetValue(sender);
        m_playerHeadItem.SetLv(sender.level, true);
        m_textName.text =
            data.chatType == CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD
                ? sender.roleName ?? ""
                : ChatSys.Instance.SetPlayerNameFormat(sender.roleName, sender.WorldID);
        PlayerRows.StyleName(m_textName, sender.HaveBuyYueKa, "A25846");

        // Beside the list of talks there is no room for it.
        PlayerRows.ShowTitle(m_title, data.chatType == CS_CHAT_TYPE.CS_CHAT_PRIATE ? 0 : sender.TitleID);
    }

    /// <summary>
    /// Sets frame, words and clip, then sizes the bubble around them. Words of 200 by 28 without a
    /// clip make 260 by 60, which is raised to 260 by 70. With a clip the same words make 260 by
    /// 122.
    /// </summary>
    private float UpdateContent(ChatData data)
    {
        var frames = HeadConfigMgr.Instance;
        var chosen = frames.DicChatFrameCfg.Find(data.senderData.ChatFrameId);
        // The sender's frame counts only if it is found and its ActiveType is not 0; otherwise the
        // default for his side is taken. If that is missing too, sprite and colour stay as they
        // were.
        if ((chosen is { ActiveType: not 0 } ? chosen : frames.GetChatSelfDefaultFrameCfg(data.isSelfSend)) is { } frame)
        {
            UICommonCfg.SetSprite(m_imgContent, frame.Icon);
            m_richTextContent.color = Color.Parse(frame.TextColor);
        }

        var isSpoken = data.voiceTime >= 1;
        m_btnPlayVoice.sceneObject.SetActive(isSpoken);
        m_textVoiceTime.text = $"{data.voiceTime}{G.R(TextDefine.ID_LABEL_COMM_SECOND)}";

        var words = m_richTextContent;
        words.m_exData = data;
        words.m_oneLineWidth = data.chatType == CS_CHAT_TYPE.CS_CHAT_PRIATE ? PrivateLineWidth : LineWidth;
        words.m_iconSize = data.chatTextType == ChatData.OnlyFaces ? BigFaceSize : FaceSize;
        words.IconOffset = new Vector2(0, data.chatTextType == ChatData.OnlyFaces ? BigFaceLift : 0);
        words.SetEmojiSpeed(1);
        words.UpdateLabel(data.IsTranslated ? data.translateText : data.chatText);

        var clip = isSpoken ? ClipHeight : 0;
        // Without any row of text only the rim counts, so a clip alone becomes 260 by 94.
        var size = (words.ContentRowNum == 0 ? Vector2.zero : words.Size) + s_rim;
        // Needs the size without the clip, so it must stay above the next line. The words go below
        // the clip, and in a low bubble they are centred: at a height of 60 they move down by (70
        // - 60) / 2 = 5.
        words.rectTransform.anchoredPosition = s_textAt - new Vector2(0, clip + Math.Max(0, LeastHeight - size.y - clip) / 2);
        // Without a clip the least width is LeastHeight as well, so the smallest bubble is a
        // square of 70.
        size = new Vector2(Math.Max(size.x, isSpoken ? LeastClipWidth : LeastHeight), Math.Max(size.y + clip, LeastHeight));
        m_imgContent.rectTransform.sizeDelta = size;
        return size.y;
    }

    private void UpdateRecruitMsg()
    {
        // The time-out event may also reach a row that has no message yet, or one that is no card.
        if (m_chatData is not { IsTeamCard: true, ChatItemData: { } record } card)
            return;
        var chapterId = record.TeamCardData.ChapterInfo.ChapterID;
        m_textChapterName.text =
            chapterId != 0 && LevelCfgMgr.Instance.GetChapterCfg(chapterId) is { } chapter
                ? G.R(TextDefine.ID_LABEL_CHAT_REPORT_CHAPTER_RECRUIT, chapter.ChapterNum, chapter.Name)
                : card.chatText;
        m_textPower.text = Amounts.Short(record.RoleBaseData.FightVal);
        m_textState.text = G.R(
            card.IsCurTeamCardInvalid ? TextDefine.ID_LABEL_CHAT_REPORT_OVER_RECRUIT : TextDefine.ID_LABEL_CHAT_REPORT_JOIN_RECRUIT
        );
        // The grey is only a look. A click still arrives, and OnClickHelpRecruitBtn tests both
        // conditions again.
        UISpriteHelper.Instance.SetGray(m_goRecruit, card.IsCurTeamCardInvalid || card.isSelfSend);
    }

    private void OnClickHelpRecruitBtn()
    {
        if (m_chatData is not { } card)
            return;
        // Tested before the expiry, so a player who clicks his own expired card is told that it is
        // his own.
        if (card.isSelfSend)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_REPORT_ONCLICK_SELF_RECRUIT);
        else if (card.IsCurTeamCardInvalid)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_REPORT_OVER_RECRUIT);
        else
            TeamSys.Instance.CheckCurHasRoomAndLeaveToJoinNew(() => OnSendHelpRecruitReq(card), card.senderData.roleId);
    }

    // The row may show another message by the time the player has left his old team.
    private static void OnSendHelpRecruitReq(ChatData card)
    {
        var chapter = card.ChatItemData!.TeamCardData.ChapterInfo;
        var type = card.chatType == CS_CHAT_TYPE.CS_CHAT_LEAGUE ? TeamCardType.TEAM_CARD_TYPE_LEAGUE : TeamCardType.TEAM_CARD_TYPE_NORMAL;
        TeamworkNetMgr.SendAcceptRecruitTeamCardReq(
            card.senderData.roleId,
            unchecked((int)card.Uin),
            chapter.ChapterID,
            chapter.Difficult,
            type
        );
    }

    private void OnClickPlayVoiceBtn()
    {
        var played = m_chatData!;
        ChatVoiceMgr.Instance.PlayChatVoice(played, true, isPlayed => HandlePlayFinish(played, isPlayed));
        m_spriteLoop.state = true;
    }

    private void HandlePlayFinish(ChatData played, bool isPlayed)
    {
        if (!isPlayed)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_VOICE_PLAY_FAIL);
        // The failure is told in any case, but the row is touched only if it still exists and
        // still shows this clip. Otherwise the mark would land on another message.
        if (!IsCreated || played != m_chatData)
            return;
        m_goRed.SetActive(!isPlayed);
        m_spriteLoop.state = false;
    }

    private void OnClickTranslateBtn()
    {
        var data = m_chatData!;
        // The first click only asks for the translation. Once there is one, each click changes
        // between it and the original, and the rows are placed anew because their heights may
        // differ.
        if (data.translateText == "")
        {
            data.RequestTranslate();
            return;
        }
        data.IsTranslated = !data.IsTranslated;
        GameEvent.Get<IChatUI>().RepositionChatDetail();
    }

    private void OpenSender()
    {
        if (PlayerData.Current is not { } player || m_chatData?.senderData is not { } sender)
            return;
        if (sender.roleId == player.roleid)
            UIManager.ShowTipMsg(TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        else
            GameEvent.Get<IChatUI>().ShowPlayerDetail(sender.roleId, (int)sender.WorldID, sender.Uin, sender.roleName ?? "");
    }

    private void OnClickReportBtn()
    {
        // Taken now, because the window opens later and the row may have changed by then.
        var data = m_chatData;
        if (CheckReportCD())
            UISys.Mgr.ShowWindowAsync<ChatReportUI>(report => report.Init(data));
    }

    // One report a second.
    private static bool CheckReportCD()
    {
        // After a report at second 100, wait is 1 at second 100 and 0 at 101, when the next is let
        // through. Opening the window doesn't start the wait; only the server's answer does.
        var wait = ChatSys.Instance.LastReportTime - TimeUtil.GetServerSeconds() + 1;
        if (wait > 0)
            UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_CHAT_REPORT_CD, wait));
        return wait <= 0;
    }
}
