using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Holm.Core;

/// <summary>A file that is read piece by piece: <paramref name="Read"/> fills a span with what lies at a place in it.</summary>
public sealed record LongFile(int Length, Action<Span<byte>, int> Read)
{
    public LongFile(byte[] bytes)
        : this(bytes.Length, (piece, at) => bytes.AsSpan(at, piece.Length).CopyTo(piece)) { }

    public byte[] ReadAll() => ReadPart(0, Length);

    public byte[] ReadPart(int at, int most)
    {
        var bytes = new byte[Math.Min(most, Length - at)];
        Read(bytes, at);
        return bytes;
    }
}

/// <summary>
/// A bundle: a mark, a table of its members with their lengths and sums, then their bytes back to back. Opening reads the table alone.
/// Any thread may read.
/// </summary>
public sealed class BundleFile : IDisposable
{
    private const int Mark = 0x424C4F48;

    private readonly Dictionary<string, (string File, long Offset, int Length, uint Sum)> m_members = [];
    private readonly SafeFileHandle? m_file;
    private readonly byte[]? m_memory;
    private bool m_isLent;

    /// <summary>What is no whole bundle is an <see cref="InvalidDataException"/>.</summary>
    public BundleFile(byte[] bytes)
    {
        m_memory = bytes;
        ReadTable(new MemoryStream(bytes));
    }

    /// <inheritdoc cref="BundleFile(byte[])"/>
    public BundleFile(string path)
    {
        const FileShare Replaceable = FileShare.Read | FileShare.Delete;
        using (var stream = new FileStream(path, FileMode.Open, FileAccess.Read, Replaceable))
            ReadTable(stream);
        m_file = File.OpenHandle(path, share: Replaceable);
    }

    /// <summary>Each member is known by the last name of its resource path.</summary>
    public IEnumerable<string> Names => m_members.Keys;

    public static byte[] Pack(IReadOnlyList<(string File, byte[] Bytes)> members)
    {
        using var stream = new MemoryStream(members.Sum(member => member.Bytes.Length + 100) + 8);
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(members.Count);
        foreach (var (file, bytes) in members)
        {
            writer.Write(file);
            writer.Write(bytes.Length);
            writer.Write(SumOf(bytes));
        }
        foreach (var (_, bytes) in members)
            writer.Write(bytes);
        return stream.ToArray();
    }

    /// <summary>The file of the compiled content that a member was, or null when there is none of that name.</summary>
    public string? GetFile(string name) => m_members.GetValueOrDefault(name).File;

    /// <summary>Null when there is none of that name. A damaged one is an <see cref="InvalidDataException"/>.</summary>
    public byte[]? Read(string name)
    {
        if (!m_members.TryGetValue(name, out var member))
            return null;
        var bytes = new byte[member.Length];
        if (m_memory != null)
            m_memory.AsSpan((int)member.Offset, member.Length).CopyTo(bytes);
        else
            ReadAt(bytes, member.Offset);
        return SumOf(bytes) == member.Sum ? bytes : throw new InvalidDataException($"{member.File} is damaged");
    }

    /// <summary>A member that is longer than that, to be read piece by piece, or null. The bundle's file then stays open for as long as that is held.</summary>
    public LongFile? Lend(string name, int longerThan)
    {
        if (m_file == null || !m_members.TryGetValue(name, out var member) || member.Length <= longerThan)
            return null;
        m_isLent = true;
        return new LongFile(member.Length, (bytes, at) => ReadAt(bytes, member.Offset + at));
    }

    public void Dispose()
    {
        if (!m_isLent)
            m_file?.Dispose();
    }

    /// <summary>A file in that bundle which isn't as it was packed, or null.</summary>
    public static string? FindDamaged(byte[] bundle)
    {
        foreach (var member in new BundleFile(bundle).m_members.Values)
            if (SumOf(bundle.AsSpan((int)member.Offset, member.Length)) != member.Sum)
                return member.File;
        return null;
    }

    private static uint SumOf(ReadOnlySpan<byte> bytes)
    {
        var sum = 0u;
        foreach (var word in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(bytes.Length & ~7)..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    private void ReadAt(Span<byte> bytes, long offset)
    {
        for (var done = 0; done < bytes.Length; )
            done += RandomAccess.Read(m_file!, bytes[done..], offset + done) is > 0 and var count
                ? count
                : throw new EndOfStreamException();
    }

    private void ReadTable(Stream stream)
    {
        var table = new List<(string File, int Length, uint Sum)>();
        try
        {
            var reader = new BinaryReader(stream);
            if (reader.ReadInt32() != Mark)
                throw new InvalidDataException("this is no bundle");
            for (var left = reader.ReadInt32(); left > 0; left--)
                table.Add((reader.ReadString(), reader.ReadInt32(), reader.ReadUInt32()));
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            throw new InvalidDataException("the bundle's table is damaged", e);
        }

        var offset = stream.Position;
        foreach (var (file, length, sum) in table)
        {
            m_members[ContentNames.GetLastName(ContentNames.GetResourcePath(file))] = (file, offset, length, sum);
            offset += length;
            if (length < 0 || offset > stream.Length)
                throw new InvalidDataException("the bundle is cut off");
        }
    }
}
