using Holm.Core;

namespace Holm.Engine;

/// <summary>Where the player's own files lie.</summary>
public static class UserData
{
    /// <summary>
    /// The player's folder, made when it is missing. HOLM_DATA names another one. Where it can't be made, nothing is found in it and what is written fails.
    /// </summary>
    public static string folder
    {
        get
        {
            var path = Environment.GetEnvironmentVariable("HOLM_DATA");
            if (string.IsNullOrEmpty(path))
                path = Path.Combine(
                    // On a new account it may not be there yet, and would be nameless.
                    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                    "Holm"
                );
            try
            {
                return Directory.CreateDirectory(path).FullName;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return Path.GetFullPath(path);
            }
        }
    }

    /// <summary>
    /// What can be made of a file, or else of its spare, which then takes its place. A damaged one is kept beside it. Null when there is nothing in either.
    /// </summary>
    /// <param name="parse">Tells what the bytes hold, and null for damaged ones.</param>
    public static T? Read<T>(string path, Func<byte[], T?> parse)
        where T : class
    {
        var spare = SpareOf(path);
        if (File.Exists(path))
        {
            if (parse(File.ReadAllBytes(path)) is { } content)
            {
                KeepSpare(path);
                return content;
            }
            Try($"keeping {path}", () => XFileUtil.Replace(path, path + ".broken"));
        }
        if (!File.Exists(spare) || parse(File.ReadAllBytes(spare)) is not { } earlier)
            return null;
        EngineLog.Warning($"{path} is lost or damaged, and its spare takes its place");
        Copy(spare, path);
        return earlier;
    }

    /// <summary>Replaces a file so that, whenever the program is killed, either the old or the new content is there. The old one becomes its spare.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isSecret = false)
    {
        var draft = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(draft, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        XFileUtil.Replace(draft, path, SpareOf(path));
        KeepSpare(path);
    }

    private static string SpareOf(string path) => Path.ChangeExtension(path, ".spare" + Path.GetExtension(path));

    /// <summary>A file that was written only once has none yet.</summary>
    private static void KeepSpare(string path)
    {
        if (!File.Exists(SpareOf(path)))
            Copy(path, SpareOf(path));
    }

    private static void Copy(string from, string to) =>
        Try(
            $"copying {from}",
            () =>
            {
                File.Copy(from, to + ".new", overwrite: true);
                XFileUtil.Replace(to + ".new", to);
            }
        );

    /// <summary>For what can be done without.</summary>
    private static void Try(string what, Action change)
    {
        try
        {
            change();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e, what);
        }
    }
}
