/*
 * Goes through the attributes of the XML files under ui and reports pictures, styles and texts
 * that are not known, with file and line. Style names are read first, from ui/styles.xml; picture
 * names and texts come in through the constructor. The step writes no output.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Holm.Content.Build;
using Holm.Content.Tables;
using Holm.Core;
using ResDef;

namespace Holm.Content;

/// <summary>Checks that the pictures, texts and styles that window templates name are there. What only the game fills in stands in braces.</summary>
public sealed class TemplateStep(Vocabulary words, IReadOnlySet<string> assets)
{
    private const string Styles = "ui/styles.xml";

    public void Run(StepRun run)
    {
        // Without the file the set is empty, so a style value without braces is reported as soon
        // as it holds a word.
        var styles = run.Sources.Has(Styles) ? run.Sources.Read(Styles, StyleNames) : [];
        foreach (var file in run.Sources.In("ui", ".xml"))
        foreach (var attribute in run.Sources.Read(file, Attributes))
        {
            var (name, value) = (attribute.Name.LocalName, attribute.Value);
            if (name.EndsWith("sprite", StringComparison.OrdinalIgnoreCase) && !IsThere(value))
                Complain($"there is no picture {value}");
            // A brace anywhere skips the whole value; otherwise only the first unknown word is
            // reported, and doubled spaces do no harm.
            if (
                name == "style"
                && !value.Contains('{')
                && value.Split(' ').FirstOrDefault(word => word != "" && !styles.Contains(word)) is { } style
            )
                Complain($"there is no style {style}");
            if (TextName.IsValid(value) && words.Find(value) == null)
                Complain($"there is no text {value}");
            if (IsNumberOfText(value) && attribute.Parent!.Name != "Component")
                Complain($"the text {value} has a name: use that");

            void Complain(string text) => run.Problems.Add(file, ((IXmlLineInfo)attribute).LineNumber, $"{name}: {text}");
        }
    }

    private bool IsThere(string picture) => picture == "" || picture.Contains('{') || assets.Contains(picture);

    /// <summary>
    /// Takes plain digits only, so "12" can count but "-12" and " 12" cannot; zero is left out, and
    /// the number must be defined in TextDefine.
    /// </summary>
    private static bool IsNumberOfText(string value) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && id != 0 && Enum.IsDefined((TextDefine)id);

    private static HashSet<string> StyleNames(byte[] styles) =>
        [.. XDocument.Load(new MemoryStream(styles)).Root!.Elements().Attributes("name").Select(static name => name.Value)];

    private static IEnumerable<XAttribute> Attributes(byte[] template) =>
        XDocument.Load(new MemoryStream(template), LoadOptions.SetLineInfo).Descendants().Attributes();
}
