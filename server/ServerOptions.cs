using System.Net;

namespace Holm.Server;

public sealed record ServerOptions
{
    /// <summary>Where the saved game lies.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The compiled content by path, such as "ResBin/ChapterConfig.bytes"; null for what isn't there. The server's thread calls it.</summary>
    public required Func<string, byte[]?> ReadContent { get; init; }

    /// <summary>Where published versions lie; null for "published" in the data folder.</summary>
    public string? Published { get; init; }
    public string PublishedFolder => Published ?? Path.Combine(DataFolder, "published");

    /// <summary>The package that the browser build downloads; null when none is served.</summary>
    public string? Package { get; init; }

    /// <summary>What game clients encipher their frames with.</summary>
    public required string Key { get; init; }

    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The name that clients are given for this machine; null for <see cref="Address"/>.</summary>
    public string? HostName { get; init; }

    /// <summary>Of the web services; the game and the relay take the next one. With 0 the system chooses all three.</summary>
    public int Port { get; init; }

    /// <summary>Where the game finds the server, if not at the next port.</summary>
    public int? GamePort { get; init; }

    public ServerLimits Limits { get; init; } = new();

    /// <summary>Whether developers' commands are obeyed.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>With a seed, the same requests draw the same.</summary>
    public int? Seed { get; init; }
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Off, it looks at its clock only when it is told to: whoever moves that clock decides when.</summary>
    public bool TicksByItself { get; init; } = true;

    /// <summary>Both are called on threads of the server.</summary>
    public Action<string> LogError { get; init; } = Console.Error.WriteLine;
    public Action<string> LogWarning { get; init; } = Console.Error.WriteLine;

    /// <summary>The content as it is now. Whoever hosts a server may work on the game meanwhile, and victories are judged by the rules that the server began with.</summary>
    public static Func<string, byte[]?> ReadFrom(string contentFolder)
    {
        string[] read = ["config", "ResBin", "ResBin_fp", "SkillDisp"];
        var files = read.Where(folder => Directory.Exists(Path.Combine(contentFolder, folder)))
            .SelectMany(folder => new DirectoryInfo(Path.Combine(contentFolder, folder)).GetFiles(), (folder, file) => (folder, file))
            .ToDictionary(found => $"{found.folder}/{found.file.Name}", found => File.ReadAllBytes(found.file.FullName));
        return files.GetValueOrDefault;
    }
}
