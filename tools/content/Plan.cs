/*
 * Turns the content sources into a lazy sequence of build steps, each with a name, the files it
 * depends on and the action that makes its output. One art catalog is built first, and the names
 * of its sprites and pictures, joined with those of sounds and figures, form the set of assets
 * handed to the tables, templates, skills and figures. What a step depends on beyond its files
 * goes into Settings as text or into Reflected as types.
 */
using Holm.Content.Art;
using Holm.Content.Build;
using Holm.Content.Pack;
using Holm.Content.Skills;
using Holm.Content.Sound;
using Holm.Content.Tables;
using Holm.Core;

namespace Holm.Content;

/// <summary>Everything that the content is made into.</summary>
public static class Plan
{
    /// <summary>Folders that the game reads as they stand.</summary>
    private static readonly string[] s_copied =
    [
        "animators",
        "config",
        "curves",
        "fonts",
        "media",
        "particles",
        "photos",
        "scenes",
        "shaders",
        "skeletal",
        "ui",
    ];

    /// <summary>Changes with all code that takes part. While it stays the same, the steps needn't even be planned.</summary>
    public static string Version => string.Join(' ', s_modules.Select(type => type.Module.ModuleVersionId));

    // Behind Picture.Draw.
    private static readonly Type[] s_drawing = [typeof(Drawing), typeof(WideDrawing), typeof(Lands)];

    /// <summary>
    /// Only the module of each type counts here, so one type is enough to stand for a whole
    /// assembly.
    /// </summary>
    private static readonly Type[] s_modules = [typeof(Plan), typeof(ResDef.TextConfig), typeof(Battle.FP), typeof(TextName)];

    /// <summary>
    /// Runs only as the caller enumerates it; a second enumeration would build the catalog again
    /// and add its problems again.
    /// </summary>
    public static IEnumerable<Step> All(Sources sources, Problems problems)
    {
        var catalog = new ArtCatalog(sources, problems);
        // The step also writes a path for each picture into the sprite table, while the scenes and
        // lands are not among its files; so the picture names stand in Settings.
        yield return new Step("atlas", sources.In("art").Where(ArtCatalog.IsForAtlases), run => AtlasStep.Run(run, catalog))
        {
            Settings = string.Join(' ', catalog.Pictures.Keys),
        };
        foreach (var (name, picture) in catalog.Pictures)
            yield return new Step(
                "picture " + name,
                picture.Files,
                run => run.Write($"pictures/{name}.webp", picture.Draw(run.Sources).ToWebp())
            )
            {
                Reflected = s_drawing,
            };
        foreach (var file in SoundStep.Files(sources))
            yield return new Step(file, [file], run => SoundStep.Run(run, file));

        var assets = catalog.Names.Concat(SoundStep.Names(sources)).Concat(Figures.Names(sources, catalog)).ToHashSet();
        var schema = Schema.OfTheGame();
        var records = schema.Seen.ToList();
        // Sorted, because a hash set promises no order and the same names must give the same text.
        var settings = string.Join(' ', assets.Order(StringComparer.Ordinal));
        var texts = sources.In("texts").ToList();
        var words = new Vocabulary(schema.Assemblies, texts.SelectMany(file => TextName.In(File.ReadAllText(sources.FullPath(file)))));
        var wording = new Wording(sources);
        var battleRules = BattleRules.Digest(sources);
        yield return new Step(
            "tables",
            sources
                .In("tables")
                .Concat(ThingFolders.Names.SelectMany(folder => sources.In(folder)))
                .Concat(texts)
                .Concat(Wording.Files(sources)),
            new TableStep(schema, words, wording, assets, battleRules).Run
        )
        {
            Settings = $"{settings} {battleRules}",
            Reflected = records,
        };
        yield return new Step("templates", sources.In("ui").Concat(texts), new TemplateStep(words, assets).Run)
        {
            Settings = settings,
            Reflected = records,
        };
        foreach (var step in StartScreenStep.All(sources, catalog, wording))
            yield return step;
        yield return new Step("skills", TimelineStep.Inputs(sources), new TimelineStep(schema, words, assets).Run)
        {
            Settings = settings,
            Reflected = records,
        };
        // Only a figure is checked against the asset names, so only its step carries them in
        // Settings; a plain copy depends on its file alone.
        foreach (var file in s_copied.SelectMany(folder => sources.In(folder)))
            yield return Figures.Has(file)
                ? new Step("figure " + file, [file], run => CopyStep.Run(run, file, () => Figures.Check(run, file, assets)))
                {
                    Settings = settings,
                }
                : new Step("copy " + file, [file], run => CopyStep.Run(run, file));
    }
}
