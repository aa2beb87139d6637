/*
 * Copies the fields of a parsed row into a record by reflection, following the RecordShape of its
 * class. Fill goes down through lists and nested records, and Read converts each single value. A
 * value that doesn't fit goes to complain with its Node, the field keeps what it held, and the
 * work goes on, so one pass can report several mistakes. Fill must have run for all records that
 * share a row before ReportUnused is called, since m_used gathers the values they took.
 */
using System.Globalization;
using System.Text;
using Holm.Core;

namespace Holm.Content.Tables;

/// <summary>Fills records from the rows of one table file and reports what doesn't fit.</summary>
public sealed class RowFiller(Vocabulary words, Wording wording, Action<Node, string> complain)
{
    /// <summary>
    /// Integers are parsed as long before the range test, so long.MaxValue is also the upper end
    /// for ulong.
    /// </summary>
    private static readonly Dictionary<Type, (long Low, long High)> s_ranges = new()
    {
        [typeof(byte)] = (byte.MinValue, byte.MaxValue),
        [typeof(short)] = (short.MinValue, short.MaxValue),
        [typeof(ushort)] = (0, ushort.MaxValue),
        [typeof(int)] = (int.MinValue, int.MaxValue),
        [typeof(uint)] = (0, uint.MaxValue),
        [typeof(long)] = (long.MinValue, long.MaxValue),
        [typeof(ulong)] = (0, long.MaxValue),
    };

    /// <summary>The values that some record had a field for. What is left over after all twins is a slip.</summary>
    private readonly HashSet<Node> m_used = [];

    public void Fill(object record, Node row, string path = "")
    {
        var shape = RecordShape.Of(record.GetType());
        foreach (var (name, value) in row.Fields)
        {
            // No complaint yet, because another record filled from the same row may have this
            // field.
            if (shape.Find(name) is not { } field)
                continue;
            // Marked before it is read, so a value that fails to convert isn't also reported as an
            // unknown field. Node has no equality of its own, so the set goes by instance.
            m_used.Add(value);
            if (field.IsList)
                FillList(record, field, value, path + name);
            else if (field.IsRecord)
                FillRecord(field.Info.GetValue(record)!, value, path + name);
            else if (Read(field, value, path + name) is { } read)
                field.Info.SetValue(record, read);
        }
    }

    public void ReportUnused(Node row, string path = "")
    {
        // Fill reads both of two equal names and the later one overwrites the earlier, so neither
        // would turn up as unused.
        foreach (var twice in row.Fields.GroupBy(f => f.Name).Where(g => g.Count() > 1))
            complain(twice.Last().Value, $"{path}{twice.Key}: stands twice in this row");
        foreach (var (name, value) in row.Fields)
        {
            // An unknown field gets one message and its inner fields aren't visited.
            if (!m_used.Contains(value))
                complain(value, $"{path}{name}: there is no such field");
            else if (value.Kind == NodeKind.Row)
                ReportUnused(value, $"{path}{name}.");
            else
                for (var i = 0; i < value.Items.Count; i++)
                    ReportUnused(value.Items[i], $"{path}{name}[{i}].");
        }
    }

    private void FillList(object record, RecordField field, Node value, string path)
    {
        if (value.Kind != NodeKind.List)
            complain(value, $"{path}: expected a list, found {value.Describe()}");
        else if (value.Items.Count > field.Length)
            complain(value, $"{path}: has {value.Items.Count} entries, room is for {field.Length}");
        else
        {
            // The record brings its own array. A shorter list fills only the front, and the
            // entries behind keep their values.
            var list = (Array)field.Info.GetValue(record)!;
            for (var i = 0; i < value.Items.Count; i++)
            {
                if (field.IsRecord)
                    FillRecord(list.GetValue(i)!, value.Items[i], $"{path}[{i}]");
                else if (Read(field, value.Items[i], $"{path}[{i}]") is { } read)
                    list.SetValue(read, i);
            }
        }
    }

    private void FillRecord(object record, Node value, string path)
    {
        if (value.Kind == NodeKind.Row)
            Fill(record, value, path + ".");
        else
            complain(value, $"{path}: expected a group of fields, found {value.Describe()}");
    }

    /// <summary>The value as the field's type, or null after a complaint.</summary>
    private object? Read(RecordField field, Node value, string path)
    {
        if (field.Element == typeof(string))
            return ReadText(field, value, path);
        // A name from the vocabulary becomes a number Node at the same file and line, so the steps
        // below treat it like written digits and messages still point to the right place.
        if (value.Kind == NodeKind.Text && words.Find(value.Text) is { } number)
            value = new Node
            {
                File = value.File,
                Line = value.Line,
                Kind = NodeKind.Number,
                Text = number.ToString(CultureInfo.InvariantCulture),
            };
        if (value.Kind != NodeKind.Number)
        {
            complain(
                value,
                $"{path}: expected a number{(value.Kind == NodeKind.Text ? " or one name for it" : "")}, found {value.Describe()}"
            );
            return null;
        }
        if (s_ranges.TryGetValue(field.Element, out var range))
            return ReadInteger(field.Element, range, value, path);
        if (field.Element == typeof(float))
        {
            var single = float.Parse(value.Text, CultureInfo.InvariantCulture);
            // float.Parse gives infinity for a number that is too large, which falls through to
            // the complaint below.
            if (float.IsFinite(single))
                return single;
        }
        else if (Numbers.ToFixedPoint(value.Text) is { } raw)
            return FixedPoint(field.Element, raw);
        complain(value, $"{path}: {value.Text} is out of range");
        return null;
    }

    private object? ReadInteger(Type type, (long Low, long High) range, Node value, string path)
    {
        // Only digits and a leading sign pass, so 1.0 and 1e3 are refused even for whole values,
        // as is anything beyond long. For a byte, 300 parses and then fails the range.
        if (!long.TryParse(value.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            complain(value, $"{path}: expected a whole number, found {value.Text}");
        else if (number < range.Low || number > range.High)
            complain(value, $"{path}: {number} is out of range ({range.Low} to {range.High})");
        else
            return Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        return null;
    }

    private string? ReadText(RecordField field, Node value, string path)
    {
        if (value.Kind == NodeKind.Row)
        {
            // Each language comes back through this method and is measured against MaxBytes by
            // itself. If one fails, or English is missing, the whole text is dropped instead of
            // being joined in part.
            var texts = Translations(value, path).ConvertAll(said => (said.Name, Text: ReadText(field, said.Value, path)));
            return texts.Count == 0 || texts.Exists(said => said.Text == null) ? null : Multilingual.Join(texts!);
        }
        // One byte is added to the UTF-8 length: "斧" takes 3 bytes and so needs a MaxBytes of 4. A
        // field without that attribute has 0 and refuses every text.
        var bytes = Encoding.UTF8.GetByteCount(value.Text) + 1;
        if (value.Kind != NodeKind.Text)
            complain(value, $"{path}: expected a text, found {value.Describe()}");
        else if (bytes > field.MaxBytes)
            complain(value, $"{path}: the text takes {bytes} bytes, room is for {field.MaxBytes}");
        else
            return value.Text;
        return null;
    }

    /// <summary>A text given in several languages, such as { "en": "Axe", "cn": "斧" }. There are none when it lacks the English one.</summary>
    private List<(string Name, Node Value)> Translations(Node value, string path)
    {
        var texts = value.Fields.Where(f => Language.IsKnown(f.Name)).ToLookup(f => f.Name, f => f.Value);
        // Only known languages are marked, which leaves other names for ReportUnused.
        m_used.UnionWith(texts.SelectMany(t => t));
        foreach (var (name, said) in value.Fields)
            wording.Check(said.Text, name, slip => complain(said, $"{path}.{slip}"));
        // Other names are unused, which says what is wrong.
        if (texts.Sum(t => t.Count()) == value.Fields.Count && Language.Needed.FirstOrDefault(name => !texts.Contains(name)) is { } missing)
            complain(value, $"{path}: has no text in {missing}");
        // English is the text that the others are compared with, so nothing can be compared or
        // joined without it.
        if (texts[Language.Default].FirstOrDefault() is not { } text)
            return [];
        foreach (var (name, said) in value.Fields)
            Wording.Compare(text.Text, said.Text, name, slip => complain(said, $"{path}.{slip}"));
        // A language given twice counts with its first text here; ReportUnused reports the
        // repetition.
        return [.. texts.Select(said => (said.Key, said.First()))];
    }

    private static object FixedPoint(Type type, long raw)
    {
        // Types that are neither classes, integers nor float end up here and need a public
        // _serializedValue field that takes a long. The struct stays boxed as object, so that
        // SetValue changes this instance and not a copy.
        var number = Activator.CreateInstance(type)!;
        type.GetField("_serializedValue")!.SetValue(number, raw);
        return number;
    }
}
