using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Holm.Content.Build;
using Holm.Content.Tables;
using Holm.Core;

namespace Holm.Content;

/// <summary>Checks that the pictures and texts that window templates name are there. What only the game fills in stands in braces.</summary>
public sealed class TemplateStep(Vocabulary words, IReadOnlySet<string> assets)
{
    public void Run(StepRun run)
    {
        var texts = TextTable
            .Read(run.Sources, new Problems(), words, Language.Default)
            .Select(r => ((ResDef.TextConfig)r.Client!).ID)
            .ToHashSet();
        foreach (var file in run.Sources.In("ui", ".xml"))
        foreach (var attribute in run.Sources.Read(file, Attributes))
        {
            var (name, value, line) = (attribute.Name.LocalName, attribute.Value, ((IXmlLineInfo)attribute).LineNumber);
            if (name.EndsWith("sprite", StringComparison.OrdinalIgnoreCase) && !IsThere(value))
                run.Problems.Add(file, line, $"{name}: there is no picture {value}");
            if (name != "text" || !IsTextId(value, out var id) || texts.Contains(id))
                continue;
            if (Enum.IsDefined((ResDef.TextDefine)id))
                run.Problems.StillMissing("texts that windows name");
            else
                run.Problems.Add(file, line, $"text: there is no text {value}");
        }
    }

    private bool IsThere(string picture) => picture == "" || picture.Contains('{') || assets.Contains(picture);

    /// <summary>Like the game: "Group.Name" and a long number name a text, a short one is just a number.</summary>
    private static bool IsTextId(string text, out uint id)
    {
        id = (uint)TextName.IdOf(text);
        return TextName.IsValid(text) || uint.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out id) && text.Length > 5;
    }

    private static IEnumerable<XAttribute> Attributes(byte[] template) =>
        XDocument.Load(new MemoryStream(template), LoadOptions.SetLineInfo).Descendants().Attributes();
}
