/*
 * Yields the build steps for the pictures, texts and colours that the start screen needs, or none
 * where the content has no template for it. All first gathers the words that the template and its
 * styles use, and takes from the catalog just the sprites and pictures called by one of them. The
 * steps' work is done in their callbacks, which get a run to read sources from and write results
 * to. WriteTexts reads one table of texts and writes it twice, below "builtin" and as a table
 * among the others.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Xml.Linq;
using Holm.Content.Art;
using Holm.Content.Build;
using Holm.Content.Tables;
using Holm.Core;
using Holm.Proto;

namespace Holm.Content.Pack;

/// <summary>What the start screen shows before any bundle is open. All below "builtin" becomes plain files of the package.</summary>
public static class StartScreenStep
{
    public const string Folder = "builtin/",
        Template = "ui/startup/StartScreen.xml",
        Styles = "ui/styles.xml";

    private const string Texts = "startup/texts.csv",
        Colours = "startup/colours.json";

    public static IEnumerable<Step> All(Sources sources, ArtCatalog catalog, Wording wording)
    {
        if (!sources.Has(Template))
            yield break;
        // A sprite or picture that neither the template nor a style reached from it names is left
        // out, so naming it there is what brings it in.
        var named = Named(sources);
        // Each on a page of its own: most are for dialogs that are seldom seen, and take no memory until then.
        var sprites = catalog
            .Sprites.FindAll(sprite => named.Contains(sprite.Name))
            .ConvertAll(sprite => sprite with { Atlas = sprite.Name.Replace('/', '-') });
        yield return new Step(
            "start atlas",
            [.. sprites.Select(sprite => sprite.File), ArtCatalog.Kit],
            run => AtlasStep.Run(run, sprites, [], Folder)
        )
        {
            Settings = JsonSerializer.Serialize(sprites),
        };
        foreach (var (name, picture) in catalog.Pictures.Where(picture => named.Contains(picture.Key)))
            yield return new Step(
                "start picture " + name,
                picture.Files,
                run => run.Write($"{Folder}pictures/{name}.webp", picture.Draw(run.Sources).ToWebp())
            );
        foreach (var file in sources.In("release", ".png"))
            yield return new Step("copy " + file, [file], run => run.Write(Folder + Path.GetFileName(file), run.Sources.Read(file)));
        yield return new Step("start texts", [Texts, Colours, .. Wording.Files(sources)], run => WriteTexts(run, wording));
    }

    /// <summary>Every value in the template, and in the styles that those lead to.</summary>
    private static HashSet<string> Named(Sources sources)
    {
        // A lookup gives an empty sequence for a word that is no style, so any word can be tried
        // without a check. Styles that share a name are all followed.
        var styles = Read(Styles).Elements("Style").ToLookup(style => (string?)style.Attribute("name"));
        var (named, due) = (new HashSet<string>(), new Queue<XElement>(Read(Template).DescendantsAndSelf()));
        // named.Add is true only for a word not met before. So each style is queued once at most,
        // and styles that name each other still come to an end.
        while (due.TryDequeue(out var element))
            foreach (
                var word in element
                    .Attributes()
                    .SelectMany(attribute => attribute.Value.Split(' '))
                    .Append(element.Name.LocalName)
                    .Where(named.Add)
            )
            foreach (var style in styles[word])
                due.Enqueue(style);
        return named;

        XElement Read(string file) => sources.Read(file, bytes => XDocument.Load(new MemoryStream(bytes)).Root!);
    }

    private static void WriteTexts(StepRun run, Wording wording)
    {
        // The first record is the header: its columns from the third on are the languages. With no
        // records at all the loop doesn't run, so lines[0] is not reached.
        var lines = run.Sources.Read(Texts, bytes => CsvText.Read(Encoding.UTF8.GetString(bytes)).ToList());
        var rows = new List<AppTextConfig>();
        foreach (var (line, fields) in lines.Skip(1))
        {
            // A row without a usable id or count ends the step at once, while slips in a text are
            // only noted, so that the other rows are still checked.
            if (
                fields.Count < 3
                || !uint.TryParse(fields[0], out var id)
                || !short.TryParse(fields[1], CultureInfo.InvariantCulture, out var args)
            )
                throw new SlipException(Texts, line, "expected an id, the number of arguments, and the text");
            // Pairs each language of the header with the row's text and drops empty ones. With the
            // header "id,args,en,de", the row "7,0,Hello," keeps only en.
            var texts = lines[0].Fields.Zip(fields).Skip(2).Where(said => said.Second != "").ToList();
            foreach (var (language, said) in texts)
            {
                TextTable.CheckArguments(said, args, language, Complain);
                wording.Check(said, language, Complain);
            }
            void Complain(string problem) => run.Problems.Add(Texts, line, problem);

            rows.Add(
                new AppTextConfig
                {
                    ID = id,
                    ArgNum = args,
                    Content = Multilingual.Join(texts),
                }
            );
        }
        // The framework's labels show the same texts.
        run.Write(Folder + "ResBin/StartupTextConfig.bytes", Table.Pack(rows));
        run.Write("ResBin/AppTextConfig.bytes", Table.Pack(rows));

        // The file is one JSON object whose property names are the ids, so each has to parse as a
        // uint.
        var colours = run.Sources.Read(Colours, bytes => JsonSerializer.Deserialize<Dictionary<uint, string>>(bytes)!);
        run.Write(
            "ResBin/AppColorConfig.bytes",
            Table.Pack(colours.Select(colour => new AppColorConfig { ID = colour.Key, Color = colour.Value }))
        );
    }
}
