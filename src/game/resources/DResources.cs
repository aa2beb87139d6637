namespace Holm.Game;

public interface IResources
{
    byte[]? LoadStreamAsset(string path);
    string? LoadStreamTextAsset(string path);
    object? LoadResourceAsset(string path, Type type, bool logNotFound);
}

/// <summary>The only door through which the game reads its content.</summary>
public sealed class DResources : BaseClsTemplate<IResources>
{
    /// <summary>The bytes of a file in the compiled content, or null when there is none.</summary>
    public static byte[]? LoadStreamAsset(string path) => m_imp?.LoadStreamAsset(path);

    /// <summary>The same as UTF-8 text; null for an empty file too.</summary>
    public static string? LoadStreamTextAsset(string path) => m_imp?.LoadStreamTextAsset(path);

    /// <summary>An asset by its path without extension, or null when there is none of that type.</summary>
    public static T? LoadResourceAsset<T>(string path) where T : class => m_imp?.LoadResourceAsset(path, typeof(T), true) as T;

    public static string? LoadTextResource(string path) => LoadResourceAsset<TextAsset>(path)?.text;
}
