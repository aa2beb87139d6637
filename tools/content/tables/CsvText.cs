/*
 * Splits text into rows in a single pass, one character at a time, and gives each row with the
 * line on which it starts. Rows come lazily, so quotes left open are reported only once the caller
 * has read to the end.
 */
using System.Text;

namespace Holm.Content.Tables;

/// <summary>Reads comma-separated values; a field in quotes may hold commas, doubled quotes and line breaks.</summary>
public static class CsvText
{
    public static IEnumerable<(int Line, List<string> Fields)> Read(string text)
    {
        var (line, start) = (1, 1);
        var fields = new List<string>();
        var field = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            // Counted before the quotes are looked at, so that breaks inside a field count as
            // well.
            if (c == '\n')
                line++;
            // Adds one quote and skips its twin: "a""b" in quotes reads as a"b.
            if (quoted && c == '"' && i + 1 < text.Length && text[i + 1] == '"')
                field.Append(text[i++]);
            else if (c == '"')
                quoted = !quoted;
            else if (quoted)
                field.Append(c);
            else if (c is ',' or '\n')
            {
                fields.Add(field.ToString());
                field.Clear();
                if (c == ',')
                    continue;
                // An empty line gives no row. Each row gets a new list, so the caller may keep the
                // old one.
                if (fields is not [""])
                    yield return (start, fields);
                (fields, start) = ([], line);
            }
            else if (c != '\r')
                field.Append(c);
        }
        if (quoted)
            throw new InvalidDataException($"the quotes that open in the row of line {start} don't close");
        // Text that ends with a line break has no row left over.
        if (fields.Count == 0 && field.Length == 0)
            yield break;
        fields.Add(field.ToString());
        yield return (start, fields);
    }
}
