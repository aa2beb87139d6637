/*
 * Takes typed GM lines, runs them through ClientGm and shows the answers. OnCreate connects the
 * fields, subscribes to the server's GM answers and builds the quick buttons. A finished input
 * goes through OnEndEditor to ExcuteGM line by line, while answers arrive in HandleGmRes and are
 * added by ShowText. The up arrow recalls earlier lines, using NextIndex, which the form's history
 * shares.
 */
namespace Holm.Game;

/// <summary>The GM console: a free line, a form for the commands of the table, quick buttons, and what came back.</summary>
[Template("GMPanel")]
public sealed partial class GMPanel : UIWindow
{
    /// <summary>
    /// Values of GmType in the command table: client commands are handled locally, the others are
    /// sent to the server.
    /// </summary>
    private const uint ClientCommand = 1,
        ServerCommand = 2;

    private readonly ResDictionary<uint, GMCommandConfig> m_GMCommandConfig = new(row => row.GmId);
    private readonly ResDictionary<uint, GMBatchConfig> m_GMBatchConfig = new(row => row.BatchId);
    private int m_gmCommendindex;

    private static ClientGm Gm => ClientGm.Instance;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public void ShowText(string text)
    {
        UIManager.ShowTipMsg(text);
        m_labelResult.text += "\r\n" + text;
        // Zero is the bottom of the scroll view, where the newest text stands.
        m_scrollResult.verticalNormalizedPosition = 0;
    }

    /// <summary>
    /// The message is read on success alone, so it may be null when the result is an error.
    /// </summary>
    public void HandleGmRes(CSMsgResult result, CSPkg? msg) =>
        ShowText(result == CSMsgResult.NoError ? msg!.Body.GMRes.msg : G.R(Texts.Gm.SendFailed, result));

    public void ExcuteGM(string strGM)
    {
        if (strGM != "")
            Remember(strGM);
        ClientGm.ExcuteGM(strGM);
    }

    protected override void OnCreate()
    {
        m_inputLine.onEndEdit.AddListener(OnEndEditor);
        m_Dropdown.onValueChanged.AddListener(OnDropdown);
        GameClient.Instance.RegCmdHandle(Cmd.GMRes, HandleGmRes);
        CreateQuickButtons();
    }

    protected override void OnVisible() => m_input.ActivateInputField();

    /// <summary>
    /// Must name the same command and method as the registration in OnCreate, or a closed console
    /// would still be called.
    /// </summary>
    protected override void OnDestroy() => GameClient.Instance.RmvCmdHandle(Cmd.GMRes, HandleGmRes);

    protected override void OnUpdate()
    {
        if (!Input.GetKeyDown(KeyCode.UpArrow))
            return;

        // The getter sets line before it is tested. Past the oldest entry it reports false; if it
        // still gives a line, that counts as the newest, so the next index is 1.
        m_gmCommendindex = NextIndex(m_gmCommendindex, Gm.GetCommendByIndex(m_gmCommendindex, out var line), line != "");
        if (line != "")
            m_inputLine.text = line;
        m_inputLine.ActivateInputField();
    }

    /// <summary>A history is walked from the newest to the oldest, and round again.</summary>
    private static int NextIndex(int index, bool wasThere, bool hasAny) =>
        wasThere ? index + 1
        : hasAny ? 1
        : 0;

    private void OnEndEditor(string text)
    {
        if (text == "")
            return;

        // The whole input is remembered before it is split, so pasted lines can be recalled
        // together.
        Remember(text);
        m_inputLine.text = "";
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            ExcuteGM(line);
    }

    private void Remember(string line)
    {
        Gm.AddCommend(line);
        // After a new line the next up arrow starts from the newest again.
        m_gmCommendindex = 0;
    }

    private void ExcuteBatchGM(GMBatchConfig cfg)
    {
        // A line runs when its first word is a command of the table, and is skipped silently
        // otherwise. Client commands get a leading "$".
        foreach (var line in cfg.BatchOders.Select(order => order.BatchDName).Where(line => line != ""))
            if (FindCommand(line.Split(' ')[0]) is { } command)
                ExcuteGM(command.GmType == ClientCommand ? "$" + line : line);
        Close();
    }

    /// <summary>
    /// The match is exact and case-sensitive. The first of several equal rows wins, and null means
    /// unknown.
    /// </summary>
    private GMCommandConfig? FindCommand(string order) => m_GMCommandConfig.RawList.Find(row => row.GmOrder == order);

    private void OnClickCloseBtn() => Close();
}
