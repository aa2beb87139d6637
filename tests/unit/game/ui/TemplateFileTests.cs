using System.Text.Json;

namespace Holm.Game.Tests.UI;

public sealed class TemplateFileTests
{
    // One white pixel: only the names of the sprites matter here.
    private const string Pixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4////fwAJ+wP9KobjigAAAABJRU5ErkJggg==";

    [Fact]
    public void Every_template_can_be_built()
    {
        var content = FindContent();
        var assets = Directory.CreateTempSubdirectory("holm-assets").FullName;
        var before = Assets.folder;
        try
        {
            WriteSprites(assets, SpriteNames(content));
            foreach (var folder in (string[])["animators", "skeletal"]) Directory.CreateSymbolicLink(Path.Combine(assets, folder), Path.Combine(content, folder));
            Assets.Mount(assets);
            using var engine = EngineHost.Silent();
            Templates.Mount(Path.Combine(content, "ui"), Path.Combine(content, "fonts"));
            Assert.NotEmpty(Templates.names);
            var errors = Templates.names.Select(name => Record.Exception(() => Templates.Create(name))?.Message).OfType<string>();
            Assert.Empty(errors);
        }
        finally
        {
            Assets.Mount(before);
            Directory.Delete(assets, true);
        }
    }

    private static string FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "ui"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException("content/ui");
    }

    private static IEnumerable<string> SpriteNames(string content)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "art"), "*.svg", SearchOption.AllDirectories)) yield return Path.GetFileNameWithoutExtension(file);
        using var icons = JsonDocument.Parse(File.ReadAllText(Path.Combine(content, "art", "icons.json")));
        foreach (var group in icons.RootElement.EnumerateObject().Where(group => group.Value.ValueKind == JsonValueKind.Object))
            foreach (var icon in group.Value.EnumerateObject()) yield return $"{group.Name}/{icon.Name}";
    }

    private static void WriteSprites(string assets, IEnumerable<string> names)
    {
        Directory.CreateDirectory(Path.Combine(assets, "atlas"));
        File.WriteAllBytes(Path.Combine(assets, "atlas", "all.png"), Convert.FromBase64String(Pixel));
        var sprites = names.Distinct().ToDictionary(name => name, _ => new { page = 0, x = 0, y = 0, w = 1, h = 1, size = new[] { 100, 100 } });
        File.WriteAllText(Path.Combine(assets, "atlas", "index.json"), JsonSerializer.Serialize(new { pages = new[] { "all.png" }, sprites }));
    }
}
