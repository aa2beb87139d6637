/*
 * Sorts the compiled files into bundles by their folders and works out, from the names quoted
 * inside them, which bundle needs which. The constructor does the sorting: the rule's lists come
 * first, then each file goes through BundleOf and Add, then the atlas's sprites join as members
 * without files. MetaFiles and IsEnciphered go by the finished Bundles and name tables. After
 * construction the methods here only read those tables, and Package counts on that when its
 * parallel jobs share one plan.
 */
using System.Text;
using System.Text.Json;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Pack;

/// <summary>Which file of the compiled content goes into which bundle, and which bundles need which. Nobody keeps a list for it.</summary>
public sealed class BundlePlan
{
    /// <summary>The ending of a member that has no file: it stands for a sprite on its bundle's page.</summary>
    public const string SpriteEnding = ".sprite";

    private const string AtlasIndex = "atlas/index.json",
        MainScene = "SceneMain";

    private readonly string m_content;
    private readonly AssetBunldeEffectCommRule m_rule;

    // The file behind each resource key, and the bundle of all that templates and animations name.
    private readonly Dictionary<string, string> m_byKey = [];
    private readonly Dictionary<string, string> m_sprites = [];
    private readonly Dictionary<string, string> m_others = [];
    private readonly List<string> m_files = [];

    public BundlePlan(string content, IEnumerable<string> files)
    {
        m_content = content;
        m_rule = new AssetBunldeEffectCommRule(path =>
            AssetBundleUtil.ReadTextFile(Path.Combine(content, ContentNames.GetFileStem(path) + ".bytes"))
        );
        m_rule.Init(false, false);
        m_rule.ReadPreloadLists();
        foreach (var file in files)
        {
            // An ignored file gets into no list, no bundle and no name table, so nothing can come
            // to need it.
            if (IsBelow(m_rule.m_listIgnorAsset, file))
                continue;
            m_files.Add(file);
            Add(BundleOf(file), file);
        }
        // Must follow the loop, since it looks for the atlas index in m_files.
        AddSprites();
        // The scene has no member files, but without an entry here the lists wouldn't name it and
        // Needs would never be asked what it preloads.
        Bundles[SceneBundle] = [];
    }

    public SortedDictionary<string, List<string>> Bundles { get; } = new(StringComparer.Ordinal);

    private static string SceneBundle => AssetBundleUtil.GetPathKey(AssetBundleUtil.NormalScenePath(MainScene));

    public bool IsEnciphered(string bundle) => Holds(bundle, m_rule.m_listEnciphered);

    /// <summary>What the game's loader reads before any bundle.</summary>
    public IEnumerable<(string Name, string Text)> MetaFiles()
    {
        // Sprites and the scene aren't in m_files, so this names only members with a file behind
        // them.
        yield return (ContentNames.FileList, string.Join('\n', m_files) + "\n");
        // This list and the next walk the same members in the same order, so the key and the last
        // name at one position belong together.
        yield return ("resources.bytes", Lists(bundle => Bundles[bundle].Select(KeyOf)));
        yield return ("resources_dir.bytes", Lists(bundle => Bundles[bundle].Select(NameOf)));
        yield return ("deps.bytes", Lists(Needs));
        yield return (
            "never_expire.bytes",
            string.Join('\n', Bundles.Keys.Where(bundle => Holds(bundle, m_rule.m_listDirNeverExpire))) + "\n"
        );
        yield return ("enc_list.bytes", List(Bundles.Keys.Where(IsEnciphered).Select(AssetBundleUtil.GetAssetBundleFileName)));
        yield return ("cab_list.bytes", List([]));
        yield return ("shader_path_info.bytes", $"{{{string.Join(',', ShaderNames())}}}");
        // Folders among the resources are first spread into one resource per bundle; a folder
        // without files yields nothing. "from" is 0 for a resource and 1 for a scene.
        var preloads = m_rule
            .m_listPreloadResourceWebGL.SelectMany(Expand)
            .Select(item => Preload(item, 0))
            .Concat(m_rule.m_listPreloadSceneWebGL.Select(item => Preload(item, 1)));
        yield return ("preload_webgl.bytes", $"{{\"list\":[{string.Join(',', preloads)}]}}");
    }

    /// <summary>
    /// The length check keeps the index in range, and the slash keeps "ui" from taking "ui2/a". A
    /// folder must be given without a slash at its end, and isn't below itself.
    /// </summary>
    private static bool IsBelow(string folder, string file) =>
        file.Length > folder.Length && file[folder.Length] == '/' && file.StartsWith(folder, StringComparison.Ordinal);

    private static bool IsBelow(List<string> folders, string file) => folders.Exists(folder => IsBelow(folder, file));

    private static string KeyOf(string file) => AssetBundleUtil.GetPathKey(ContentNames.GetResourcePath(file));

    private static string NameOf(string file) => ContentNames.GetLastName(ContentNames.GetResourcePath(file));

    private static string List(IEnumerable<string> texts) => $"[{string.Join(',', texts.Select(IndexFile.Quote))}]";

    private static string Preload(EditorAbPreloadWebGLItem item, int from) =>
        $"{{\"asset\":{IndexFile.Quote(item.m_assetDir)},\"use_count\":{item.m_useCount},\"from\":{from}}}";

    /// <summary>A folder stands for one resource of each of its bundles.</summary>
    private IEnumerable<EditorAbPreloadWebGLItem> Expand(EditorAbPreloadWebGLItem item) =>
        m_byKey.ContainsKey(AssetBundleUtil.GetPathKey(item.m_assetDir))
            ? [item]
            : m_files
                .Where(file => IsBelow(item.m_assetDir, file))
                .DistinctBy(BundleOf)
                .Select(file => item with { m_assetDir = ContentNames.GetResourcePath(file) });

    /// <summary>
    /// One member below one of the folders is enough for the whole bundle. The scene bundle is
    /// empty and so never counts; an unknown bundle name throws.
    /// </summary>
    private bool Holds(string bundle, List<string> folders) => Bundles[bundle].Exists(file => IsBelow(folders, file));

    private string Lists(Func<string, IEnumerable<string>> of) =>
        $"{{\n{string.Join(",\n", Bundles.Keys.Select(bundle => $"{IndexFile.Quote(bundle)}:{List(of(bundle))}"))}\n}}\n";

    private string ReadText(string file) => Encoding.UTF8.GetString(File.ReadAllBytes(Path.Combine(m_content, file)));

    private string BundleOf(string file)
    {
        if (IsBelow("shaders", file))
            return AssetBundleUtil.GetShaderBundlePath();
        var parts = Path.ChangeExtension(file, null).Split('/');
        // The first rule whose folder holds the file wins, so the order of the rules matters.
        var rule = m_rule.m_listPack2Dir.Find(rule => IsBelow(rule.m_assetDir, file));
        // Depth is how many leading parts of the path make the bundle's name. Without a rule it is
        // the file's folder: "ui/shop/Buy.json" has 3 parts, depth 2, and goes to "ui_shop". A
        // rule for "ui/shop" with m_deep 1 gives 1 + 1 + 1 = 3, so "ui/shop/gems/Buy.json" goes to
        // "ui_shop_gems". A file at the top has depth 1 and gives its own name.
        var depth = rule == null ? Math.Max(parts.Length - 1, 1) : rule.m_assetDir.Count('/') + 1 + rule.m_deep;
        return string.Join('_', parts, 0, Math.Min(depth, parts.Length)).ToLowerInvariant();
    }

    private void Add(string bundle, string file)
    {
        // Keys are small letters without slashes, and within its bundle a member has only its last name.
        var path = ContentNames.GetResourcePath(file);
        // Look-ups elsewhere use the path key; the second key is there to catch two members with
        // the same last name in one bundle. Either clash stops the packing.
        foreach (var key in (ReadOnlySpan<string>)[AssetBundleUtil.GetPathKey(path), $"{bundle}/{ContentNames.GetLastName(path)}"])
            if (!m_byKey.TryAdd(key, file))
                throw new SlipException(file, 0, $"the game can't tell this from {m_byKey[key]}: one of them needs another name");
        if (!Bundles.TryGetValue(bundle, out var members))
            Bundles[bundle] = members = [];
        members.Add(file);

        // Content names its pictures and templates without the first folder, so
        // "pictures/icons/coin" is filed under "icons/coin". A path without a slash stays whole,
        // as IndexOf gives -1.
        var name = path[(path.IndexOf('/') + 1)..];
        if (IsBelow("pictures", file))
            m_sprites[name] = bundle;
        else if (IsBelow("ui", file) || file.EndsWith(".json", StringComparison.Ordinal))
            m_others[name] = bundle;
    }

    private void AddSprites()
    {
        if (!m_files.Contains(AtlasIndex))
            return;
        var index = JsonElement.Parse(File.ReadAllBytes(Path.Combine(m_content, AtlasIndex)));
        var pages = index.GetProperty("pages").EnumerateArray().Select(page => page.GetString()!).ToList();
        // Runs parallel to pages, because a sprite names its page by index: 1 picks both pages[1]
        // and bundles[1].
        var bundles = pages.ConvertAll(page => BundleOf(ContentNames.Atlas + page));
        foreach (var sprite in index.GetProperty("sprites").EnumerateObject())
        {
            var page = sprite.Value.GetProperty("page").GetInt32();
            m_sprites[sprite.Name] = bundles[page];
            // Going through Add checks the sprite's keys against those of all members so far. It
            // doesn't enter m_files, so Package finds no stamp for it and packs it without bytes.
            Add(bundles[page], ContentNames.GetSpritePath(Path.ChangeExtension(pages[page], null), sprite.Name) + SpriteEnding);
        }
    }

    /// <summary>The bundles of whatever stands in quotes in its files. Other things than sprites are named by templates, and by skeletons as their base.</summary>
    private IEnumerable<string> Needs(string bundle)
    {
        var needs = new SortedSet<string>(StringComparer.Ordinal);
        // The scene has no text to search, so its needs come from the preload list. Items that
        // aren't the key of a single resource give null here, and OfType drops them.
        if (bundle == SceneBundle)
            needs.UnionWith(
                m_rule
                    .m_listPreloadResourceWebGL.Select(item => m_byKey.GetValueOrDefault(AssetBundleUtil.GetPathKey(item.m_assetDir)))
                    .OfType<string>()
                    .Select(BundleOf)
            );
        foreach (var file in Bundles[bundle])
        {
            var isTemplate = IsBelow("ui", file);
            // Whatever lies below "atlas" needs the index's bundle and isn't searched for names.
            if (IsBelow("atlas", file))
                needs.Add(BundleOf(AtlasIndex));
            else if (isTemplate || file.EndsWith(".json", StringComparison.Ordinal))
                AddNamed(ReadText(file).Split('"'), isTemplate, needs);
        }
        // Files often name others in their own bundle, and a bundle must not be listed as needing
        // itself.
        needs.Remove(bundle);
        return needs;
    }

    private void AddNamed(string[] pieces, bool isTemplate, SortedSet<string> needs)
    {
        // Splitting {"base":"hero"} at the quotes gives {, base, :, hero and }, so a value stands
        // two places after its key: "hero" at 3, "base" at 1. Templates may name the other things
        // anywhere, other files only as the value of "base"; sprites count in both.
        for (var i = 0; i < pieces.Length; i++)
        {
            if (m_sprites.TryGetValue(pieces[i], out var needed))
                needs.Add(needed);
            if ((isTemplate || i > 1 && pieces[i - 2] == "base") && m_others.TryGetValue(pieces[i], out needed))
                needs.Add(needed);
        }
    }

    private IEnumerable<string> ShaderNames()
    {
        const string Pragma = "#pragma name ";
        foreach (var file in Bundles.GetValueOrDefault(AssetBundleUtil.GetShaderBundlePath()) ?? [])
            if (Array.Find(ReadText(file).Split('\n'), line => line.StartsWith(Pragma, StringComparison.Ordinal)) is { } line)
                yield return $"{IndexFile.Quote(NameOf(file))}:{IndexFile.Quote(line[Pragma.Length..].Trim())}";
    }
}
