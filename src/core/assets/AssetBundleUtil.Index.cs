using System.Text.Json;

namespace Holm.Core;

/// <summary>The head of a root file.</summary>
public sealed class AssetRootMetaInfo
{
    public string? m_version;
    public string? m_platform;

    /// <summary>The version of the program that the modules fit.</summary>
    public string? m_app;

    /// <summary>What the modules stand on: a digest of launcher, engine, core and libraries, which no update brings.</summary>
    public string? m_program;
    public bool m_isLua;

    /// <summary>The publisher's word for the version and its list; see <see cref="AssetSignature"/>.</summary>
    public string? m_signature;
}

/// <summary>An entry of the root file, which lists the index files, or of an index file, which lists bundles and modules.</summary>
public sealed class AssetMd5FileInfo
{
    public string m_md5FilePath = "";
    public string? m_md5Content;
    public string? m_md5ExContent;
    public int m_contentSize;

    /// <summary>0 is not checked.</summary>
    public uint m_crc;
    public bool m_compress;
    public bool m_downLoad;
    public string? m_abHash128;

    /// <summary>The digest that the root's signature vouches for.</summary>
    public string? m_sha256;
}

// Root and index files.
public static partial class AssetBundleUtil
{
    /// <summary>Empty when the text is no JSON object.</summary>
    public static AssetRootMetaInfo ParseRootMeta(string? content) =>
        ParseJson(content) is { ValueKind: JsonValueKind.Object } root
            ? new AssetRootMetaInfo
            {
                m_version = ReadJsonKey<string>(root, "ver"),
                m_platform = ReadJsonKey<string>(root, "plat"),
                m_app = ReadJsonKey<string>(root, "app"),
                m_program = ReadJsonKey<string>(root, "program"),
                m_isLua = ReadJsonKey<long>(root, "lua") == 1,
                m_signature = ReadJsonKey<string>(root, "sig"),
            }
            : new AssetRootMetaInfo();

    /// <summary>The entries in file order. One bad entry fails all, and so does a path that could lead out of the store.</summary>
    public static List<AssetMd5FileInfo>? ParseAssetMd5List(string url, string? content, ref string? error)
    {
        var root = ParseJson(content);
        if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty("list", out var list) || list.ValueKind != JsonValueKind.Array)
        {
            error = ParseFailed(url, content, root);
            return null;
        }
        var entries = new List<AssetMd5FileInfo>(list.GetArrayLength());
        foreach (var element in list.EnumerateArray())
        {
            try
            {
                entries.Add(ReadEntry(element));
            }
            catch (Exception e) when (e is InvalidOperationException or KeyNotFoundException or FormatException)
            {
                error = $"parse list error, url[{url}] content[{element.GetRawText()}] err[{e.Message}]";
                return null;
            }
        }
        return entries;
    }

    public static List<JsonElement>? ReadJsonList(string url, string? content, ref string? error)
    {
        var root = ParseJson(content);
        if (root.ValueKind == JsonValueKind.Array)
            return [.. root.EnumerateArray()];
        error = ParseFailed(url, content, root);
        return null;
    }

    /// <summary>A text or a whole number; null or 0 when the key is missing or holds something else.</summary>
    public static T? ReadJsonKey<T>(JsonElement json, string key)
    {
        if (json.ValueKind != JsonValueKind.Object || !json.TryGetProperty(key, out var value))
            return default;
        object? found = value.ValueKind switch
        {
            JsonValueKind.String => value.GetString(),
            JsonValueKind.Number when value.TryGetInt64(out var whole) => typeof(T) == typeof(int) ? (object)(int)whole : whole,
            JsonValueKind.Array or JsonValueKind.Object => value,
            _ => null,
        };
        return found is T wanted ? wanted : default;
    }

    /// <summary>Of the kind Undefined when the text is no JSON.</summary>
    public static JsonElement ParseJson(string? content)
    {
        if (string.IsNullOrEmpty(content))
            return default;
        try
        {
            return JsonElement.Parse(
                content,
                new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
            );
        }
        catch (JsonException)
        {
            return default;
        }
    }

    private static string ParseFailed(string url, string? content, JsonElement parsed) =>
        $"parse md5 {(parsed.ValueKind == JsonValueKind.Undefined && !string.IsNullOrEmpty(content) ? "root " : "")}file failed[{url}] Content[{content}]";

    private static AssetMd5FileInfo ReadEntry(JsonElement json) =>
        new()
        {
            m_contentSize = (int)json.GetProperty("size").GetInt64(),
            m_md5FilePath =
                ReadJsonKey<string>(json, "path") is { } path && IsSafeName(path) ? path : throw new FormatException("unsafe path"),
            m_md5Content = ReadJsonKey<string>(json, "md5"),
            m_md5ExContent = ReadJsonKey<string>(json, "md5_ex"),
            m_crc = (uint)ReadJsonKey<long>(json, "crc"),
            m_compress = ReadJsonKey<int>(json, "com") != 0,
            m_downLoad = json.TryGetProperty("down", out var down) && (int)down.GetInt64() == 1,
            m_abHash128 = ReadJsonKey<string>(json, "hash128"),
            m_sha256 = ReadJsonKey<string>(json, "sha256"),
        };
}
