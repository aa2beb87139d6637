using Holm.Core;

namespace Holm.Engine;

/// <summary>Where the player's own files lie.</summary>
public static class UserData
{
    /// <summary>The player's folder, made when it is missing. HOLM_DATA names another one.</summary>
    public static string folder
    {
        get
        {
            var path = Environment.GetEnvironmentVariable("HOLM_DATA");
            if (string.IsNullOrEmpty(path))
                path = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Holm");
            return Directory.CreateDirectory(path).FullName;
        }
    }

    /// <summary>Replaces a file so that, whenever the program is killed, either the old or the new content is there.</summary>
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
        XFileUtil.Replace(draft, path);
    }
}
