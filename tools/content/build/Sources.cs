/*
 * Lists the content folder once, on construction, and gives steps the bytes, parsed forms and
 * hashes of its files. The constructor stamps each file with size and time but an empty hash; Hash
 * works that out on demand and keeps it in m_hashes. The last build's stamps in m_before decide,
 * through IsAsBefore, whether an old hash still holds and whether anything changed at all. A file
 * that turns up later isn't listed, though Read would still open it.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Xml;

namespace Holm.Content.Build;

/// <summary>A file as the last build saw it. The hash is worth knowing again only when size or time differ.</summary>
public readonly record struct FileStamp(long Size, long Changed, string Hash);

/// <summary>The content folder. Paths are relative to it, with slashes, in order.</summary>
public sealed class Sources
{
    private static readonly JsonDocumentOptions s_json = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private readonly string m_root;
    private readonly SortedDictionary<string, FileStamp> m_files = new(StringComparer.Ordinal);
    private readonly IReadOnlyDictionary<string, FileStamp> m_before;
    private readonly ConcurrentDictionary<string, string> m_hashes = [];

    public Sources(string root, IReadOnlyDictionary<string, FileStamp> before)
    {
        m_root = root;
        m_before = before;
        foreach (var file in new DirectoryInfo(root).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            if (file.Name[0] == '.')
                continue;
            m_files[Path.GetRelativePath(root, file.FullName).Replace('\\', '/')] = new FileStamp(
                file.Length,
                file.LastWriteTimeUtc.Ticks,
                ""
            );
        }
    }

    public IEnumerable<string> All => m_files.Keys;

    /// <summary>
    /// With equal counts, finding each present file in m_before under its own name also proves that
    /// none has gone: one removed and one added would fail on the added one.
    /// </summary>
    public bool Unchanged => m_files.Count == m_before.Count && m_files.All(f => IsAsBefore(f.Key));

    /// <summary>
    /// The added slash keeps "ui" from taking "ui2/a.json" too.
    /// </summary>
    public IEnumerable<string> In(string folder, string extension = "") =>
        m_files.Keys.Where(f => f.StartsWith(folder + "/", StringComparison.Ordinal) && f.EndsWith(extension, StringComparison.Ordinal));

    public bool Has(string file) => m_files.ContainsKey(file);

    public string FullPath(string file) => Path.Combine(m_root, file);

    public byte[] Read(string file) => File.ReadAllBytes(FullPath(file));

    /// <summary>Reads a file's form; a mistake in it is a <see cref="SlipException"/>.</summary>
    public T Read<T>(string file, Func<byte[], T> parse)
    {
        try
        {
            return parse(Read(file));
        }
        catch (JsonException error)
        {
            // The JSON reader counts lines from 0, so its 4 is reported as 5, and an unknown line
            // as 1. Its own position is cut from the message, as the slip carries the line.
            throw new SlipException(file, (int)(error.LineNumber ?? 0) + 1, error.Message.Split(" Path:")[0].Split(" LineNumber:")[0]);
        }
        catch (XmlException error)
        {
            throw new SlipException(file, error.LineNumber, error.Message);
        }
        catch (InvalidDataException error)
        {
            throw new SlipException(file, 0, error.Message);
        }
    }

    public JsonDocument ReadJson(string file) => Read(file, bytes => JsonDocument.Parse(bytes, s_json));

    /// <summary>
    /// An unchanged file isn't read at all; of any other the first 16 bytes of the SHA-256 count,
    /// as 32 hex digits.
    /// </summary>
    public string Hash(string file) =>
        m_hashes.GetOrAdd(file, f => IsAsBefore(f) ? m_before[f].Hash : Convert.ToHexString(SHA256.HashData(Read(f)), 0, 16));

    public FileStamp Stamp(string file) => m_files[file] with { Hash = Hash(file) };

    private bool IsAsBefore(string file)
    {
        var now = m_files[file];
        return m_before.TryGetValue(file, out var before) && before.Size == now.Size && before.Changed == now.Changed;
    }
}
