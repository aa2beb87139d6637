/*
 * Shows one of three faces for a voice message: recording, being turned into text, or about to be
 * cancelled. It keeps its own m_curState, which events and timeouts change, apart from the state
 * in ChatVoiceMgr. When a limit runs out, it tells ChatVoiceMgr to close, and the event raised by
 * that change closes this window.
 */
namespace Holm.Game;

/// <summary>Shows that a voice message is recorded, and then that it is turned into text.</summary>
[Template("ChatVoiceUI")]
public sealed partial class ChatVoiceUI : UIWindow
{
    private const int LongestRecording = 30,
        LongestTransform = 15;

    private GameTimer? m_timerTick;
    private ChatVoiceState m_curState;
    private int m_voiceTime;
    private float m_transformTime;

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    protected override void RegisterEvent()
    {
        AddUIEvent(IChatUI_Event.TransformVoice, () => ShowState(ChatVoiceState.Transform));
        // Changes the face alone; the state in ChatVoiceMgr stays as it was.
        AddUIEvent(IChatUI_Event.CancelVoice, () => ShowState(ChatVoiceState.Close));
    }

    protected override void OnCreate()
    {
        ShowState(ChatVoiceState.Record);
        m_textVoiceTime.text = "";
        m_timerTick = GameTimerMgr.Instance.CreateLoopTimer("chat voice ui", 1, CountRecordTime);
        CreateWidget<XUISpriteSwitchLoop>(m_itemVoice)!.state = true;
    }

    protected override void OnUpdate()
    {
        // The time is added in the second half of the test, so it grows in Transform and at no
        // other time.
        if (m_curState != ChatVoiceState.Transform || (m_transformTime += Time.deltaTime) < LongestTransform)
            return;
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_TRANSFORM_TIMEOUT);
        // Leaving Transform here first keeps a further frame from showing the tip again.
        m_curState = ChatVoiceState.Close;
        ChatVoiceMgr.Instance.SetCloseState();
    }

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_timerTick);

    private void ShowState(ChatVoiceState state)
    {
        m_curState = state;
        m_goVoice.SetActive(state == ChatVoiceState.Record);
        m_goSend.SetActive(state == ChatVoiceState.Transform);
        m_goCancel.SetActive(state == ChatVoiceState.Close);
    }

    private void CountRecordTime()
    {
        // Shows the count before it is raised: the first tick writes 0, the thirtieth writes 29,
        // raises the count to 30 and ends the recording. On the other faces the count stands
        // still.
        m_textVoiceTime.text = $"{m_voiceTime} ''";
        if (m_curState != ChatVoiceState.Record || ++m_voiceTime < LongestRecording)
            return;
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHAT_SPEECH_TIMEOUT);
        m_voiceTime = 0;
        ChatVoiceMgr.Instance.CloseRecord();
    }

    /// <summary>No button records, so one is acted: three seconds of speech go to the own server's channel. A desktop has a tune in their place.</summary>
    [DeveloperScene]
    private static void VoiceRecorderGallery()
    {
        const int Seconds = 3,
            VictoryTune = 2102;
        var voice = ChatVoiceMgr.Instance;
        ChatSys.Instance.curChatChannel = CS_CHAT_TYPE.CS_CHAT_LOCAL_WORLD;
        voice.m_needSend = true;
        var isRecorded = DVoiceIm.StartAudioSpeech(false);
        voice.curState = ChatVoiceState.Record;
        GameTimerMgr.Instance.CreateOnceTimer(
            "acted speech",
            Seconds,
            () =>
            {
                voice.curState = ChatVoiceState.Transform;
                DVoiceIm.StopAudioSpeech();
            }
        );
        // Where nothing is recorded, no result will come, so one is delivered by hand at six
        // seconds. That is three after Transform began, inside the 15 that OnUpdate allows.
        if (isRecorded)
            return;
        GameTimerMgr.Instance.CreateOnceTimer(
            "acted upload",
            2 * Seconds,
            () => voice.HandleStopAudioSpeech(0, 1, $"{ChatLineConfig.VoiceAddress}{VictoryTune}", Seconds, 0, "", "")
        );
    }
}
