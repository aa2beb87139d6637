/*
 * Turns numbered texts and a colour table into strings ready for display. The constructor runs
 * LoadConfig, which fills both dictionaries; GetText looks an id up and sends the text through
 * DoFormatColor, whose regex calls ReplaceColor on every match. The stored texts keep their colour
 * tags, as colours are resolved on reading.
 */
using System.Text.RegularExpressions;

namespace Holm.Game;

public sealed record TextConfigItem(string Text, short ArgNum)
{
    public bool NeedReplace => Text.Contains("##");
}

/// <summary>The framework's own texts, with their coloured words.</summary>
public sealed partial class AppTextConfigMgr : BSingleton<AppTextConfigMgr>
{
    private readonly Dictionary<int, TextConfigItem> m_TextConfigs = [];
    private readonly Dictionary<uint, string> m_colorCfgs = [];

    public AppTextConfigMgr() => LoadConfig();

    /// <summary>
    /// The lazy group ends at the nearest closing tag, so two coloured words in one text match
    /// separately. A pair split over a line break doesn't match and stays as written.
    /// </summary>
    [GeneratedRegex("<cid=([0-9]*)>(.*?)</cid>")]
    private static partial Regex TextColorRegex { get; }

    public void LoadConfig()
    {
        // On a desktop a plain file can take the table's place.
        const string Plain = "ResBin/AppTextConfig.bytes";
        var plain = DPlatform.IsPcPlatform() && !DPlatform.IsEditorPlatform() ? DResources.LoadStreamAsset(Plain) : null;
        // A plain file that can't be parsed also gives null, and the packed table is read instead.
        var texts = plain == null ? null : BResBinUtil.ReadResListFromData<AppTextConfig>(Plain, plain, out _);
        texts ??= BResBinUtil.ReadResBin<AppTextConfig>("Config/ResBin/AppTextConfig");
        m_TextConfigs.Clear();
        texts?.ForEach(row => m_TextConfigs[(int)row.ID] = new TextConfigItem(row.Content, row.ArgNum));
        if (texts == null)
            BLogger.Warning("read app text config failed");

        var colors = BResBinUtil.ReadResBin<AppColorConfig>("Config/ResBin/AppColorConfig");
        colors?.ForEach(row => m_colorCfgs[row.ID] = row.Color);
        if (colors == null)
            BLogger.Warning("read app color config failed");
    }

    public string? GetText(int strID) => m_TextConfigs.TryGetValue(strID, out var item) ? DoFormatColor(item.Text) : null;

    /// <summary>
    /// With colour 3 stored as FFCC00, "&lt;cid=3&gt;gold&lt;/cid&gt;" becomes
    /// "&lt;color=#FFCC00&gt;gold&lt;/color&gt;".
    /// </summary>
    public string DoFormatColor(string content) => content.Contains("<cid=") ? TextColorRegex.Replace(content, ReplaceColor) : content;

    /// <summary>The words stay, also where there is no such colour.</summary>
    public string ReplaceColor(Match match) =>
        int.TryParse(match.Groups[1].ValueSpan, out var id) && m_colorCfgs.TryGetValue((uint)id, out var color)
            ? $"<color=#{color}>{match.Groups[2].Value}</color>"
            : match.Groups[2].Value;
}
