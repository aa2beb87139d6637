using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Holm.Server;

/// <summary>
/// Tells clients whether something newer was published, and serves it. The published folder has a folder for each version of the assets;
/// a file "answer.json" in it is said to everybody instead, to send them to a new program or to close the doors.
/// A file "gray.json" keeps a version for some worlds alone.
/// </summary>
internal sealed partial class Versions : Feature
{
    private const string Files = "/assets/",
        PackageFiles = "/package/";
    private const int Nothing = 0,
        NewAssets = 1;

    // Of a file, for each who fetches it. Many may read it slowly.
    private const int ChunkBytes = 1 << 14;

    private string Published => World.Options.PublishedFolder;

    [GeneratedRegex(@"_\d+(?=\.\w+$)")]
    private static partial Regex Checksum { get; }

    public override void Route(Routes routes)
    {
        routes.Web("/version", Check);
        routes.WebFolder(Files, Serve);
        routes.WebFolder(PackageFiles, ServePackage);
    }

    /// <summary>The worlds that play a version of their own, and what this client has to fetch to enter them, or the others.</summary>
    public GrayRelease? GrayFor(WebCall call)
    {
        var client = Client.Read(call);
        if (ReadGray() is not { } gray || !VersionsFor(client).Contains(gray.version))
            return null;
        if (client.Assets != gray.version)
            return new(gray.worlds, Offer(NewAssets, client, gray.version), false);
        return NewestForAll(client) is { } usual ? new(gray.worlds, Offer(Nothing, client, usual), true) : null;
    }

    private GrayFile? ReadGray() =>
        AssetBundleUtil.ReadTextFile(Path.Combine(Published, "gray.json")) is { } text ? JsonSerializer.Deserialize<GrayFile>(text) : null;

    private string? NewestForAll(Client client) => VersionsFor(client).Except([ReadGray()?.version]).MaxBy(AssetStore.ParseVersion);

    private object Offer(int update, Client client, string assets) =>
        new
        {
            update,
            version = $"{client.App}.{assets}",
            asseturl = World.Listeners.WebAddress + Files + assets,
        };

    private object Check(WebCall call)
    {
        if (AssetBundleUtil.ReadTextFile(Path.Combine(Published, "answer.json")) is { } answer)
            return answer;
        var client = Client.Read(call);
        var (assets, newest) = (AssetStore.ParseVersion(client.Assets), NewestForAll(client));
        if (assets == null || newest == null || AssetStore.ParseVersion(newest)!.Value.CompareTo(assets.Value) <= 0)
            return new { update = Nothing, version = call["ver"] };
        return Offer(NewAssets, client, newest);
    }

    // Modules fit only the program that they were built with. The first versions knew that only by its number.
    private IEnumerable<string> VersionsFor(Client client) =>
        from folder in Directory.Exists(Published) ? new DirectoryInfo(Published).GetDirectories() : []
        let root = AssetBundleUtil.ParseRootMeta(AssetBundleUtil.ReadTextFile(Path.Combine(folder.FullName, AssetStore.Root)))
        where AssetStore.ParseVersion(folder.Name) != null && root.m_app == client.App
        where root.m_program == null || root.m_program == client.Program
        select folder.Name;

    private Task Serve(HttpContext http)
    {
        var name = http.Request.Path.Value![Files.Length..];
        var isOfVersion = AssetBundleUtil.IsSafeName(name) && AssetStore.ParseVersion(name.Split('/')[0]) != null;
        return Send(http, isOfVersion ? Path.Combine(Published, name) : null);
    }

    /// <summary>The browser build puts a file's checksum into its name, so that no cache on the way answers with an old one.</summary>
    private Task ServePackage(HttpContext http)
    {
        var name = Checksum.Replace(http.Request.Path.Value![PackageFiles.Length..], "");
        return Send(http, World.Options.Package is { } package && AssetBundleUtil.IsSafeName(name) ? Path.Combine(package, name) : null);
    }

    /// <summary>Without a path there is no such file.</summary>
    public static async Task Send(HttpContext http, string? path)
    {
        if (path == null || new FileInfo(path) is not { Exists: true } file)
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        http.Response.ContentLength = file.Length;
        await using var bytes = file.OpenRead();
        await bytes.CopyToAsync(http.Response.Body, ChunkBytes, http.RequestAborted);
    }

    /// <summary>What a client says that it is.</summary>
    /// <param name="App">Its program's version.</param>
    /// <param name="Program">What modules stand on, by a digest.</param>
    private sealed record Client(string App, string Assets, string Program)
    {
        /// <summary>The version is the program's, then the two numbers of the assets.</summary>
        public static Client Read(WebCall call)
        {
            var parts = call["ver"].Split('.');
            return new(string.Join('.', parts.SkipLast(2)), string.Join('.', parts.TakeLast(2)), call["program"]);
        }
    }

    private sealed record GrayFile(string version, int[] worlds);
}

/// <param name="BansOthers">The client has that version, with which no other world lets it in.</param>
internal sealed record GrayRelease(int[] Worlds, object Update, bool BansOthers);
