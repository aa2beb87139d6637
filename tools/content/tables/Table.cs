using System.Buffers.Binary;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Tables;

/// <summary>One row of a table with its place in the content and a record for each reader.</summary>
public sealed record Row(string File, int Line, object? Client, object? Battle)
{
    /// <summary>What the row was filled from, field by field.</summary>
    public Node? Source { get; init; }

    /// <summary>Stands before the names of fields, since the file of a thing feeds many tables.</summary>
    public string Path { get; init; } = "";

    public object Main => Client ?? Battle!;

    /// <summary>At the line of the field, if the row's own file has it.</summary>
    public void Complain(Problems problems, string field, string text)
    {
        var value = Source?.Find(field.Split('.', '[')[0]);
        problems.Add(File, value?.File == File ? value.Line : Line, $"{Path}{field}: {text}");
    }
}

/// <summary>All rows of a record class, in the order of the content.</summary>
public sealed record Table(RecordPair Record, IReadOnlyList<Row> Rows)
{
    private const uint Tag = 11759,
        Version = 1;
    private const int HeadSize = 20;

    /// <summary>The file as its readers expect it: tag, length, version, number of rows and checksum, then the rows back to back.</summary>
    public static byte[] Pack(IEnumerable<object> records)
    {
        var rows = new PbWriteBuf(1 << 16) { language = "" };
        var count = 0u;
        foreach (var record in records)
        {
            PackRow(rows, record);
            count++;
        }
        var body = rows.beginPtr.AsSpan(0, rows.position);
        var file = new byte[HeadSize + body.Length];
        uint[] head = [Tag, (uint)body.Length, Version, count, Checksum(body)];
        for (var i = 0; i < head.Length; i++)
            BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(4 * i), head[i]);
        body.CopyTo(file.AsSpan(HeadSize));
        return file;
    }

    private static void PackRow(PbWriteBuf rows, object record)
    {
        var stack = new PbStack();
        while (true)
        {
            var start = rows.position;
            var code = record is ProtoBaseStruct client ? client.pack(rows, 0, stack) : ((BProtoBaseStruct)record).pack(rows, 0, stack);
            if (code == PbError.ErrorType.PB_NO_ERROR)
                return;
            if (code != PbError.ErrorType.PB_ERR_WRITE_BUFF_INSUFFIX)
                throw new InvalidDataException($"{record.GetType().Name} can't be written: {code}");
            var bigger = new byte[rows.length * 2];
            rows.beginPtr.AsSpan(0, start).CopyTo(bigger);
            rows.set(bigger, bigger.Length);
            rows.position = start;
        }
    }

    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var crc = uint.MaxValue;
        foreach (var b in bytes)
        {
            crc ^= b;
            for (var bit = 0; bit < 8; bit++)
                crc = (crc >> 1) ^ ((crc & 1) * 0xEDB88320);
        }
        return ~crc;
    }
}
