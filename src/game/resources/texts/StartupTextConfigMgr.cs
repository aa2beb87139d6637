namespace Holm.Game;

/// <summary>The texts of the start screen, from content/startup/texts.csv. What isn't there reads as empty.</summary>
public sealed class StartupTextConfigMgr : BSingleton<StartupTextConfigMgr>
{
    private const string Table = "Config/ResBin/StartupTextConfig";

    private readonly Dictionary<uint, TextConfigItem> m_TextConfigs = [];

    public StartupTextConfigMgr() => LoadConfig();

    public void LoadConfig()
    {
        m_TextConfigs.Clear();
        var rows = BResBinUtil.ReadResBinFromInternelResource<AppTextConfig>(Table);
        rows?.ForEach(row => m_TextConfigs[row.ID] = new TextConfigItem(row.Content, row.ArgNum));
        if (rows == null)
            BLogger.Warning("read startup text config failed");
    }

    public TextConfigItem? GetTextConfigs(int id) => m_TextConfigs.GetValueOrDefault((uint)id);

    /// <summary>As it is stored.</summary>
    public string GetText(int id) => GetTextConfigs(id)?.Text ?? "";

    /// <summary>Filled in and with its line breaks; empty when the text takes another number of arguments.</summary>
    public string GetText(int id, object?[] args)
    {
        if (GetTextConfigs(id) is not { } item || item.ArgNum != args.Length)
            return "";
        return (args.Length == 0 ? item.Text : TextFormat.Fill(item.Text, args)).Replace("\\n", "\n");
    }
}

public static class StartupText
{
    /// <summary>Never empty: without the text, the player reads its name and its values.</summary>
    public static string Of(int id, params object?[] args)
    {
        if (StartupTextConfigMgr.Instance.GetText(id, args) is { Length: > 0 } text)
            return text;
        var name = Array.Find(typeof(StartupTextDefine).GetFields(), field => id.Equals(field.GetRawConstantValue()))?.Name ?? $"{id}";
        return string.Join(": ", [name.Replace("ID_STARTUP_", "").Replace('_', ' ').ToLowerInvariant(), .. args]);
    }
}

/// <summary>Shows a start-up text on the label of its object.</summary>
public sealed class StartupUITextIDBinder : Behaviour
{
    public const bool NEED_UPDATE_LABEL_IN_AWAKE = true;

    private const int Shown = 0,
        NoLabel = 1,
        NoText = 2;

    private Text? m_labelBind;

    public int m_textID;

    /// <summary>A backslash and an n in the text become a line break.</summary>
    public bool m_needNewline;

    public int SetLabel(int id)
    {
        m_textID = id;
        return UpdateBindLabel();
    }

    public int UpdateBindLabel()
    {
        if (m_labelBind == null && (m_labelBind = GetComponent<Text>()) == null)
            return NoLabel;
        var text = StartupTextConfigMgr.Instance.GetText(m_textID);
        m_labelBind!.text = m_needNewline ? text.Replace("\\n", "\n") : text;
        return text == "" ? NoText : Shown;
    }

    protected override void OnCreate() => UpdateBindLabel();
}
