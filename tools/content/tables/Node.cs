/*
 * Turns the JSON of a table file into a tree of Nodes that know their file and line, so that later
 * steps can report where a value stands. Parse sets up the reader and calls the private Read,
 * which calls itself for each entry of a list or row. One Place goes by reference through the
 * whole descent and carries the count of line breaks forward.
 */
using System.Text.Json;

namespace Holm.Content.Tables;

public enum NodeKind
{
    Number,
    Text,
    List,
    Row,
    Other,
}

/// <summary>A value of a table file that remembers its line. Numbers keep their digits, so that each record reads them in its own precision.</summary>
public sealed class Node
{
    private static readonly JsonReaderOptions s_options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Where it stands; empty in a file that is read on its own.</summary>
    public string File { get; init; } = "";
    public required int Line { get; init; }
    public required NodeKind Kind { get; init; }
    public string Text { get; init; } = "";
    public List<Node> Items { get; } = [];
    /// <summary>
    /// A list instead of a dictionary keeps the order and also names that stand twice, which
    /// RowFiller.ReportUnused looks for.
    /// </summary>
    public List<(string Name, Node Value)> Fields { get; } = [];

    /// <summary>
    /// The first field of that name wins. Without a match, List.Find returns a default tuple, whose
    /// Value is null.
    /// </summary>
    public Node? Find(string name) => Fields.Find(field => field.Name == name).Value;

    public string Describe() =>
        Kind switch
        {
            NodeKind.Text => $"\"{Text}\"",
            NodeKind.List => "a list",
            NodeKind.Row => "a group of fields",
            _ => Text,
        };

    /// <summary>Reads a whole file; a mistake in its form throws a <see cref="JsonException"/>.</summary>
    public static Node Parse(ReadOnlySpan<byte> bytes, string file = "")
    {
        // Utf8JsonReader refuses a byte order mark. It is cut before the reader is made, so that
        // token offsets and bytes keep the same origin.
        if (bytes.StartsWith("\uFEFF"u8))
            bytes = bytes[3..];
        var reader = new Utf8JsonReader(bytes, s_options);
        var place = new Place { File = file };
        reader.Read();
        var node = Read(ref reader, bytes, ref place);
        reader.Read(); // finds what stands behind the end
        return node;
    }

    /// <summary>How far lines have been counted.</summary>
    private struct Place
    {
        public string File;
        /// <summary>
        /// Where counting stopped. Tokens come in ascending order, so each stretch of bytes is
        /// searched for line breaks only once.
        /// </summary>
        public int Offset;
        public int Lines;
    }

    private static Node Read(ref Utf8JsonReader reader, ReadOnlySpan<byte> bytes, ref Place place)
    {
        var start = (int)reader.TokenStartIndex;
        place.Lines += bytes[place.Offset..start].Count((byte)'\n');
        place.Offset = start;
        var line = place.Lines + 1;
        switch (reader.TokenType)
        {
            // The digits are copied as written, since parsing them here would fix a precision
            // before the field's type is known.
            case JsonTokenType.Number:
                return new Node
                {
                    File = place.File,
                    Line = line,
                    Kind = NodeKind.Number,
                    Text = System.Text.Encoding.ASCII.GetString(reader.ValueSpan),
                };
            case JsonTokenType.String:
                return new Node
                {
                    File = place.File,
                    Line = line,
                    Kind = NodeKind.Text,
                    Text = reader.GetString()!,
                };
            case JsonTokenType.StartArray:
                var list = new Node
                {
                    File = place.File,
                    Line = line,
                    Kind = NodeKind.List,
                };
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Items.Add(Read(ref reader, bytes, ref place));
                return list;
            case JsonTokenType.StartObject:
                var row = new Node
                {
                    File = place.File,
                    Line = line,
                    Kind = NodeKind.Row,
                };
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    // The name's own line isn't kept; breaks between it and its value are counted
                    // when the value is read.
                    var name = reader.GetString()!;
                    reader.Read();
                    row.Fields.Add((name, Read(ref reader, bytes, ref place)));
                }
                return row;
            // Here come true, false and null, whose lowercased token names serve as Text in
            // messages.
            default:
                return new Node
                {
                    File = place.File,
                    Line = line,
                    Kind = NodeKind.Other,
                    Text = reader.TokenType.ToString().ToLowerInvariant(),
                };
        }
    }
}
