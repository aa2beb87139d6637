using System.Globalization;
using System.Text.Json;

namespace Holm.Engine;

/// <summary>Numbers and texts that are still there at the next start. What was set is written by Save, and when the program ends.</summary>
public static class StoredSettings
{
    private static readonly JsonSerializerOptions s_readable = new() { WriteIndented = true };
    private static SortedDictionary<string, string>? s_values;
    private static volatile bool s_isChanged;
    private static byte[]? s_unwritten;
    private static Task s_writing = Task.CompletedTask;

    private static string FilePath => Path.Combine(UserData.folder, "settings.json");
    private static SortedDictionary<string, string> Values => s_values ??= Read();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string GetString(string key, string missing = "") => Values.GetValueOrDefault(key, missing);

    public static int GetInt(string key, int missing = 0) =>
        int.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : missing;

    public static float GetFloat(string key, float missing = 0) =>
        float.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : missing;

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (Values.GetValueOrDefault(key) == value)
            return;
        Values[key] = value;
        s_isChanged = true;
    }

    public static void Remove(string key) => s_isChanged |= Values.Remove(key);

    /// <summary>What fails is logged, and tried again with the next.</summary>
    public static void Save()
    {
        s_writing.Wait();
        if (!s_isChanged)
            return;
        s_isChanged = false;
        TryWrite(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, s_readable));
    }

    /// <summary>The same in the background: a disk may take longer than a frame.</summary>
    public static void SaveSoon()
    {
        if (!s_isChanged)
            return;
        var path = FilePath;
        s_isChanged = false;
        // A write that hasn't begun yet takes the newer content along.
        if (Interlocked.Exchange(ref s_unwritten, JsonSerializer.SerializeToUtf8Bytes(Values, s_readable)) is null)
            s_writing = s_writing.ContinueWith(_ => TryWrite(path, Interlocked.Exchange(ref s_unwritten, null)!), TaskScheduler.Default);
    }

    /// <summary>Forgets what it knows, so that the file is read again.</summary>
    internal static void Reload()
    {
        s_writing.Wait();
        (s_values, s_isChanged) = (null, false);
    }

    private static void TryWrite(string path, byte[] settings)
    {
        try
        {
            UserData.Write(path, settings);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            s_isChanged = true;
            EngineLog.Exception(e, "saving the settings");
        }
    }

    private static SortedDictionary<string, string> Read()
    {
        return UserData.Read(FilePath, Parse) ?? [];

        static SortedDictionary<string, string>? Parse(byte[] file)
        {
            try
            {
                return JsonSerializer.Deserialize<SortedDictionary<string, string>>(file);
            }
            catch (JsonException e)
            {
                EngineLog.Error($"the stored settings are damaged and kept as settings.json.broken: {e.Message}");
                return null;
            }
        }
    }
}
