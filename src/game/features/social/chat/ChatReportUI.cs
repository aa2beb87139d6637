/*
 * Lists the configured reasons as toggles and sends the ticked ones to ChatSys as one number. Init
 * has to run before the report button is used, as it supplies both the message and the rows. The
 * window closes when ChatSys raises OnReportSuccess.
 */
namespace Holm.Game;

/// <summary>Asks why a message is reported. It stays until the server has taken the report.</summary>
[Template("ChatReportUI")]
public sealed partial class ChatReportUI : UIWindow
{
    private List<ChatReportItem>? m_listChatReport;
    private ChatData? m_chatData;

    public void Init(ChatData? data)
    {
        m_chatData = data;
        var reasons = ChatConfigMgr.Instance.GetReportReasonDict().Values.ToList();
        // Bit counts from 1, so Bit 1 gives 1 and Bit 3 gives 4; both ticked sum to 5. The bits
        // must differ, or the sum would name another reason.
        this.Fill(
            ref m_listChatReport,
            reasons,
            m_tfContent,
            (item, row) => item.Init(1 << (row.Bit - 1), row.ReportReason),
            m_itemReportReason
        );
    }

    protected override void RegisterEvent() => AddUIEvent(IChatUI_Event.OnReportSuccess, OnReportSuccess);

    private void OnReportSuccess()
    {
        UIManager.ShowTipMsg(Texts.Social.Reported);
        Close();
    }

    private void OnClickReportBtn()
    {
        // A message without a server record cannot be reported, so the window just closes.
        if (m_chatData?.ChatItemData is not { } record)
            Close();
        else if (m_listChatReport!.Sum(static item => item.GetValueWhenIsOn()) is not 0 and var reasons)
            ChatSys.Instance.ChatReportReq(reasons, record);
        else
            UIManager.ShowTipMsg(Texts.Social.ReportHint);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ChatReportUI/m_itemReportReason")]
public sealed partial class ChatReportItem : UIWindowWidget
{
    private int m_value;

    public void Init(int value, string reason) => (m_value, m_textReason.text) = (value, reason);

    public int GetValueWhenIsOn() => m_toggleWidget.isOn ? m_value : 0;
}
