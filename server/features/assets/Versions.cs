using Microsoft.AspNetCore.Http;

namespace Holm.Server;

/// <summary>
/// Tells clients whether something newer was published, and serves it. The published folder has a folder for each version of the assets;
/// a file "answer.json" in it is said to everybody instead, to send them to a new program or to close the doors.
/// </summary>
internal sealed class Versions : Feature
{
    private const string Files = "/assets/";
    private const int Nothing = 0,
        NewAssets = 1;

    private string Published => World.Options.Published ?? Path.Combine(World.Options.DataFolder, "published");

    public override void Route(Routes routes)
    {
        routes.Web("/version", Check);
        routes.WebFolder(Files, Serve);
    }

    /// <summary>A client's version is its program's, then the two numbers of its assets.</summary>
    private object Check(WebCall call)
    {
        if (AssetBundleUtil.ReadTextFile(Path.Combine(Published, "answer.json")) is { } answer)
            return answer;
        var parts = call["ver"].Split('.');
        var (program, assets) = (string.Join('.', parts.SkipLast(2)), AssetStore.ParseVersion(string.Join('.', parts.TakeLast(2))));
        var newest = VersionsFor(program).MaxBy(AssetStore.ParseVersion);
        if (assets == null || newest == null || AssetStore.ParseVersion(newest)!.Value.CompareTo(assets.Value) <= 0)
            return new { update = Nothing, version = call["ver"] };
        return new
        {
            update = NewAssets,
            version = $"{program}.{newest}",
            asseturl = World.Listeners.WebAddress + Files + newest,
        };
    }

    // Modules fit only the program that they were built with.
    private IEnumerable<string> VersionsFor(string program) =>
        from folder in Directory.Exists(Published) ? new DirectoryInfo(Published).GetDirectories() : []
        let root = AssetBundleUtil.ParseJson(AssetBundleUtil.ReadTextFile(Path.Combine(folder.FullName, AssetStore.Root)))
        where AssetStore.ParseVersion(folder.Name) != null && AssetBundleUtil.ReadJsonKey<string>(root, "app") == program
        select folder.Name;

    private async Task Serve(HttpContext http)
    {
        var name = http.Request.Path.Value![Files.Length..];
        var isOfVersion = AssetBundleUtil.IsSafeName(name) && AssetStore.ParseVersion(name.Split('/')[0]) != null;
        if (!isOfVersion || new FileInfo(Path.Combine(Published, name)) is not { Exists: true } file)
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        http.Response.ContentLength = file.Length;
        await using var bytes = file.OpenRead();
        await bytes.CopyToAsync(http.Response.Body, http.RequestAborted);
    }
}
