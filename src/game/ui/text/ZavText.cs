[assembly: TemplateElement("Text", typeof(Holm.Game.ZavText))]

namespace Holm.Game;

/// <summary>A text of a window. It remembers which text of the table it shows.</summary>
public partial class ZavText : Text
{
    private static Dictionary<string, int>? s_textContains;

    /// <summary>0 for words that stand in no table.</summary>
    public int TextId { get; set; }

    /// <summary>The ids of the numbered texts by their words; of equal words the last.</summary>
    public static IReadOnlyDictionary<string, int> GetAllTextData() => s_textContains ?? ForceLoadTextContains();

    public static bool TryGetDefineId(string str, out int id) => GetAllTextData().TryGetValue(str, out id);

    /// <summary>Reads them anew, as after a change of language.</summary>
    public static IReadOnlyDictionary<string, int> ForceLoadTextContains()
    {
        s_textContains = [];
        foreach (var id in Enum.GetValues<TextDefine>())
            if (FindText((int)id) is { } words)
                s_textContains[words] = (int)id;
        return s_textContains;
    }

    internal static string? FindText(int id) => TextConfigMgr.Instance.FindText(id) is { Length: > 0 } words ? words : null;

    /// <summary>Takes the words of its id from the table, unless it has been given some.</summary>
    public void BindText()
    {
        if (TextId > 0 && text == "" && FindText(TextId) is { } words)
            text = words;
    }

    public void OuterSetText(int id, string content) => (TextId, text) = (id, content);

    public void SetActive(bool value) => sceneObject.SetActive(value);
}
