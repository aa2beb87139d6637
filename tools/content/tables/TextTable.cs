/*
 * Reads the text files row by row into client records. The first line is checked before anything
 * else, because it tells which language a column holds; if it is wrong, the whole file is skipped.
 * A row whose id, columns or number of arguments can't be made out is dropped, while a missing,
 * overlong or badly formatted text is reported and still gives a record. Rows and problems come
 * only as the result is enumerated, so a caller must run it to the end before looking at the
 * problems.
 */
using System.Globalization;
using System.Text;
using Holm.Content.Build;
using Holm.Core;
using ResDef;

namespace Holm.Content.Tables;

/// <summary>The texts of all files in texts/: id, number of arguments, then a column for each language.</summary>
public static class TextTable
{
    public static IEnumerable<Row> Read(Sources sources, Problems problems, Vocabulary words, Wording wording)
    {
        foreach (var file in sources.In("texts", ".csv"))
        {
            // GetString keeps a byte order mark, and with it the first column would not be called
            // "id". An empty file gets an empty head and fails the check below.
            var rows = sources.Read(file, bytes => CsvText.Read(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF')).ToList());
            var head = rows.Count > 0 ? rows[0].Fields : [];
            if (head is not ["id", "args", Language.Default, ..] || !head.Skip(2).All(Language.IsKnown))
            {
                problems.Add(file, 1, $"the first line must be: id,args,{Language.Default}, then other languages");
                continue;
            }
            foreach (var (line, fields) in rows.Skip(1))
            {
                void Complain(string text) => problems.Add(file, line, text);
                // Zip ends with the shorter side, so surplus columns are left to Read, which
                // complains about their number.
                foreach (var (text, name) in fields.Zip(head).Skip(2))
                    wording.Check(text, name, Complain);
                if (Read(fields, head, words, Complain) is { } read)
                    yield return new Row(file, line, read, null);
            }
        }
    }

    private static TextConfig? Read(List<string> fields, List<string> head, Vocabulary words, Action<string> complain)
    {
        // With the columns id, args and one language, the line Shop.Hi,0,Hello, you has four
        // fields. This check also keeps head[i] within bounds below.
        if (fields.Count > head.Count)
        {
            complain($"has {fields.Count} columns, the first line names {head.Count}: a text with a comma needs quotes");
            return null;
        }
        if (words.Find(TextName.Split(fields[0]).Name) is not { } id)
        {
            complain($"id: {fields[0]} is neither a name such as Shop.SoldOut nor one of TextDefine");
            return null;
        }
        if (fields.Count < 3 || !short.TryParse(fields[1], CultureInfo.InvariantCulture, out var args))
        {
            complain("args: expected the number of arguments, then the text");
            return null;
        }
        for (var i = 2; i < fields.Count; i++)
            CheckArguments(fields[i], args, head[i], complain);
        // The index counts from the first language, so 0 stands for column 2. A row that ends
        // early gives null there and is treated like an empty text.
        foreach (
            var missing in head.Skip(2).Where((name, i) => Language.Needed.Contains(name) && fields.ElementAtOrDefault(i + 2) is null or "")
        )
            complain($"has no text in {missing}");
        var room = RecordShape.Of(typeof(TextConfig)).Find(nameof(TextConfig.Content))!.MaxBytes;
        var texts = head.Zip(fields).Skip(2).Where(said => said.Second != "").ToList();
        // Counts UTF-8 bytes, not characters, for each language by itself. One byte of the field
        // must stay free: with room for 100, a text may take 99.
        foreach (var (language, _) in texts.FindAll(said => Encoding.UTF8.GetByteCount(said.Second) >= room))
            complain($"{language}: the text takes more than {room - 1} bytes");
        return new TextConfig
        {
            ID = (uint)id,
            ArgNum = args,
            Content = Multilingual.Join(texts),
        };
    }

    /// <summary>The game formats a text only when the count is right, so a wrong one would show the bare placeholders.</summary>
    public static void CheckArguments(string text, int args, string language, Action<string> complain)
    {
        // Without arguments a text may hold single braces, as it is not parsed. "Hi {0}" with args
        // 0 is parsed all the same, and reported as having 1.
        if (text == "" || args == 0 && !text.Contains("{0"))
            return;
        try
        {
            // This is the highest index plus one, not the number of placeholders: "{0} {0}" gives
            // 1, "{0} {2}" gives 3.
            var used = CompositeFormat.Parse(text).MinimumArgumentCount;
            if (used != args)
                complain($"{language}: the text has {used} arguments, args says {args}");
        }
        catch (FormatException)
        {
            complain($"{language}: broken placeholder; a brace that is meant as such is written twice");
        }
    }
}
