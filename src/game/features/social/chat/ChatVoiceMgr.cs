/*
 * Runs voice messages in both directions over DVoiceIm. For a recording, a change of curState
 * raises the window's events and mutes or restores the game; the result arrives in
 * HandleStopAudioSpeech, which sends it and returns to Close. For playing, each start queues a
 * callback that HandlePlayComplete takes out again. InitVoice registers both service callbacks, so
 * it has to succeed before either result can arrive.
 */
namespace Holm.Game;

public enum ChatVoiceState
{
    Close,
    Record,

    /// <summary>The recording is being turned into text.</summary>
    Transform,
}

public enum VoiceRecordPlace
{
    DetialChat,
    PrivateChat,
}

/// <summary>Plays voice messages, and sends a finished recording.</summary>
public sealed partial class ChatVoiceMgr : Singleton<ChatVoiceMgr>
{
    /// <summary>
    /// Read when the message is sent, not when the recording starts. For PrivateChat the three
    /// partner fields below must be right by then.
    /// </summary>
    public VoiceRecordPlace m_voiceRecordPlace;
    public ulong m_privateChatRoleId;
    public uint m_privateChatToWorldId;
    public uint m_privateChatToUin;
    /// <summary>
    /// False lets a finished recording end without a message or a tip; the state still goes to
    /// Close.
    /// </summary>
    public bool m_needSend;

    // The service reports one end for each start, in their order.
    private readonly Queue<Action<bool>?> m_playCompleteCallbakQueue = [];
    private bool m_bInitVoice;
    /// <summary>
    /// True while the sound is muted for a recording, so that it is restored once and not at each
    /// later state.
    /// </summary>
    private bool m_haveSetShortAudio;

    /// <summary>The clip that is playing was started by the player.</summary>
    public bool isPlayerHandle { get; set; }

    public ChatVoiceState curState
    {
        get;
        set
        {
            // Setting the same state again raises no event. The field is written before
            // HandleVoiceState, which reads it back.
            if (value == field)
                return;
            field = value;
            HandleVoiceState();
        }
    }

    public void InitVoice()
    {
        if (m_bInitVoice || PlayerData.Current is not { } player)
            return;
        DVoiceIm.Init($"{player.roleid}", LocalizationManager.Instance.GetVoiceInitCfg());
        DVoiceIm.Login();
        DVoiceIm.SetPlayCompleteCallback(HandlePlayComplete);
        DVoiceIm.SetStopAudioSpeechCallback(HandleStopAudioSpeech);
        m_bInitVoice = true;
    }

    public void OnRoleLogout()
    {
        if (m_bInitVoice)
            DVoiceIm.Logout();
        m_bInitVoice = false;
    }

    public void PlayChatVoice(ChatData data, bool playerHandle, Action<bool>? callback)
    {
        InitVoice();
        // Stops before the new flag and callback are set: an end reported at once clears
        // isPlayerHandle and takes the front entry, which must still belong to the old clip.
        DVoiceIm.StopPlayAudio();
        isPlayerHandle = playerHandle;
        // A null callback is queued too, or the next end would be matched to the wrong clip.
        m_playCompleteCallbakQueue.Enqueue(callback);
        DVoiceIm.StartPlayAudio(data.voiceId, data.voiceUrl);
    }

    public void HandlePlayComplete(bool res)
    {
        isPlayerHandle = false;
        if (m_playCompleteCallbakQueue.TryDequeue(out var callback))
            callback?.Invoke(res);
        // Checked after the callback, so a clip started inside it counts as waiting and the volume
        // stays as it is.
        if (m_playCompleteCallbakQueue.Count == 0)
            AudioSys.GameMgr.InitVolume();
    }

    public void SetCloseState() => curState = ChatVoiceState.Close;

    public void CloseRecord()
    {
        if (curState == ChatVoiceState.Record)
            SetCloseState();
    }

    public void HandleVoiceState()
    {
        var (events, isRecording) = (GameEvent.Get<IChatUI>(), curState == ChatVoiceState.Record);
        if (isRecording)
            events.ShowChatVoiceUI();
        else if (curState == ChatVoiceState.Close)
            events.CloseChatVoiceUI();
        else
            events.TransformVoice();

        // Record mutes and sets the flag, Transform restores and clears it, and the Close after
        // that finds both false and leaves the sound alone.
        if (isRecording || m_haveSetShortAudio)
            SetAudioStat(!isRecording);
        m_haveSetShortAudio = isRecording;
    }

    /// <summary>Silences the game, or lets it sound as the player's settings say.</summary>
    public void SetAudioStat(bool open)
    {
        var settings = ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams;
        // The argument asks for a stop, hence the inverted test: even with open true, a setting of
        // 0 keeps the effects off.
        AudioSys.GameMgr.StopOrStartAllUIEffect(!open || settings[SystemSaveData.EffectsOn] < 1);
        AudioSys.GameMgr.StopOrStartAllBgm(!open || settings[SystemSaveData.MusicOn] < 1);
    }

    public void HandleStopAudioSpeech(
        int errorcode,
        ulong iRequestID,
        string strDownloadURL,
        int iDuration,
        int iFileSize,
        string strLocalPath,
        string strText
    )
    {
        var isUnknown = strText == "" && BaseConfigInfo.LocalAreaType != LocalAreaType.INDO;
        if (m_needSend && errorcode != 0)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_SPEECH_FAILD);
        else if (m_needSend)
            SendChatMsg(isUnknown ? G.R(TextDefine.ID_LABEL_CHAT_UNKOWN_VOICE) : strText, strDownloadURL, iRequestID, iDuration);
        // Reached after success, failure and an unwanted recording alike, so the window closes in
        // each case.
        SetCloseState();
    }

    public void SendChatMsg(string voiceText, string voiceUrl, ulong iRequestId, int iDuration)
    {
        var message = new ChatMsgParam(ChatSys.Instance.curChatChannel, voiceText)
        {
            voiceId = $"{iRequestId}",
            url = voiceUrl,
            time = iDuration,
        };
        if (m_voiceRecordPlace == VoiceRecordPlace.PrivateChat)
            message = message with
            {
                chatType = CS_CHAT_TYPE.CS_CHAT_PRIATE,
                toRoleId = m_privateChatRoleId,
                toWorldId = m_privateChatToWorldId,
                toUin = m_privateChatToUin,
            };
        ChatSys.Instance.SendChatMsgReq(message);
    }
}
