/*
 * Builds the tables and skills steps of the content plan into a temporary folder, which the tests
 * read through Folder and which Dispose deletes.
 */
using Holm.Content;
using Holm.Content.Build;

namespace Holm.Server.Tests;

/// <summary>The real tables and timelines, compiled once for all tests.</summary>
public sealed class ServerContent : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("holm-server-content-").FullName;

    public ServerContent()
    {
        var (root, log) = (AppContext.BaseDirectory, new StringWriter());
        // Climbs from the test's output folder to the one that holds Holm.slnx, since the sources
        // lie in content beside it. Outside such a tree the climb ends in an exception at the
        // root.
        while (!File.Exists(Path.Combine(root, "Holm.slnx")))
            root = Path.GetDirectoryName(root)!;
        var builder = new Builder(Path.Combine(root, "content"), Folder, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(step => step.Name is "tables" or "skills")),
            log.ToString()
        );
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
