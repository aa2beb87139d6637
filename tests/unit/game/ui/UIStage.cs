using System.Text.Json;
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.UI;

/// <summary>The running interface without a screen: the game's own templates, and those that a test adds. Every sprite is one white pixel.</summary>
internal sealed class UIStage : IDisposable
{
    private const string Pixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4////fwAJ+wP9KobjigAAAABJRU5ErkJggg==";

    private static readonly string[] s_sprites = [.. SpriteNames().Distinct()];

    private readonly LogCatcher m_log = new();

    public UIStage(params (string name, string xml)[] templates)
    {
        Engine = EngineHost.Silent();
        WriteSprites();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(TestGame.ContentFolder, "ui"), "*.xml", SearchOption.AllDirectories))
            Files.WriteBytes($"ui/{Path.GetFileName(file)}", File.ReadAllBytes(file));
        foreach (var folder in (string[])["animators", "skeletal", "particles", "shaders", "fonts", "media"])
            Directory.CreateSymbolicLink(Path.Combine(Assets.folder, folder), Path.Combine(TestGame.ContentFolder, folder));
        foreach (var (name, xml) in templates)
            Files.WriteBytes($"ui/{name}.xml", System.Text.Encoding.UTF8.GetBytes(xml));
        Assets.Mount(Assets.folder);
        Templates.Mount(fonts: Path.Combine(TestGame.ContentFolder, "fonts"));
        TestGame.Start();
        // The first start in a process takes the log for itself.
        Files.Listen();
        // Tips stay longer in regions that read letters.
        BaseConfigInfo.LocalAreaType = LocalAreaType.CN;
        UICommonCfg.Init();
        UISys.Mgr.Create();
        _ = LogicAppHost.Instance;
    }

    public EngineHost Engine { get; }
    public TableFiles Files { get; } = new();
    public List<string> Exceptions => m_log.Exceptions;

    /// <summary>Lets time pass, in frames of a sixtieth of a second.</summary>
    public void Wait(float seconds) => Engine.Step(frames: (int)MathF.Round(seconds * 60));

    /// <summary>Until every window takes presses.</summary>
    public void AwaitOpening()
    {
        while (
            Array.Exists(
                UISys.Mgr.GetAllWindowList(),
                static window => window.Visible && PressShield.Covers(window.sceneObject, Time.unscaledTime)
            )
        )
            Engine.Step();
    }

    /// <summary>A node of the open windows by its name, as a tour finds it; null when there is none that can be seen.</summary>
    public static Transform? Find(string node) =>
        UISys.Mgr.CanvasTrans.FindDeep(node) is { sceneObject.activeInHierarchy: true } found ? found : null;

    /// <summary>What is written there; nothing where there is no such node.</summary>
    public static string Read(string node) => Find(node)?.GetComponentInChildren<Text>()?.text ?? "";

    public void Click(string node) => Click(Find(node)!);

    public void Click(Component target)
    {
        var at = UISys.Mgr.Camera.WorldToScreenPoint(target.transform.TransformPoint(((RectTransform)target.transform).rect.center));
        Click(new Vector2(at.x, at.y));
    }

    public void Click(Vector2 pixel)
    {
        AwaitOpening();
        Engine.input.Add(new InputEvent(InputKind.PointerDown, position: pixel));
        Engine.Step();
        Engine.input.Add(new InputEvent(InputKind.PointerUp, position: pixel));
        Engine.Step();
    }

    public void Dispose()
    {
        UISys.Mgr.CloseAllWindow(true);
        Engine.Dispose();
        Files.Dispose();
        m_log.Dispose();
    }

    private void WriteSprites()
    {
        var sprites = s_sprites.ToDictionary(
            name => name,
            _ => new
            {
                page = 0,
                x = 0,
                y = 0,
                w = 1,
                h = 1,
                size = new[] { 100, 100 },
            }
        );
        var paths = s_sprites.ToDictionary(name => name, name => ContentNames.GetSpritePath("all", name));
        Files.WriteBytes(ContentNames.GetFileStem(ContentNames.SpriteTable) + ".bytes", JsonSerializer.SerializeToUtf8Bytes(paths));
        Files.WriteBytes("atlas/all.png", Convert.FromBase64String(Pixel));
        Files.WriteBytes("atlas/index.json", JsonSerializer.SerializeToUtf8Bytes(new { pages = new[] { "all.png" }, sprites }));
    }

    private static IEnumerable<string> SpriteNames()
    {
        var art = Path.Combine(TestGame.ContentFolder, "art");
        foreach (var file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            yield return name;
            // An icon is known with its group, and what lies beside a wide scene with its side.
            yield return $"{Path.GetFileName(Path.GetDirectoryName(file))}/{name}";
            yield return name + "-left";
            yield return name + "-right";
        }
        using var icons = JsonDocument.Parse(File.ReadAllText(Path.Combine(art, "icons.json")));
        foreach (var group in icons.RootElement.EnumerateObject().Where(group => group.Value.ValueKind == JsonValueKind.Object))
        foreach (var icon in group.Value.EnumerateObject())
            yield return $"{group.Name}/{icon.Name}";
    }
}
