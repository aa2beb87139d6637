namespace Holm.Game;

/// <summary>Texts by their id. A literal passes as it is, so that a text can be written before it has one.</summary>
public static class G
{
    public static string R(TextDefine source) => TextConfigMgr.Instance.GetText(source);

    public static string R(int id) => TextConfigMgr.Instance.GetText(id);

    public static string R(int id, params object?[] args) => TextConfigMgr.Instance.GetText(id, args);

    public static string R(TextDefine source, params object?[] args) => TextConfigMgr.Instance.GetText(source, args);

    public static string R(string source) => source;

    public static string R(string source, params object?[]? args) => args is { Length: > 0 } ? TextFormat.Fill(source, args) : source;
}
