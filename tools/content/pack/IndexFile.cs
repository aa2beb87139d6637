/*
 * Describes files by size and checksums and writes the descriptions as JSON, put together by hand.
 * Package calls Describe for what it makes, lists the results with Index, and lists the indexes in
 * turn with Root, so a change in a listed file shows all the way up. Paths and head fields are
 * escaped by Quote, while checksums and numbers go in as they are.
 */
using System.Text;
using Holm.Core;

namespace Holm.Content.Pack;

/// <summary>Writes root and index files.</summary>
public static class IndexFile
{
    public static AssetMd5FileInfo Describe(string path, byte[] bytes) =>
        new()
        {
            m_md5FilePath = path,
            m_md5Content = AssetBundleUtil.Md5Sum(bytes),
            m_sha256 = AssetSignature.Digest(bytes),
            m_crc = new Crc32().ComputeChecksum(bytes),
            m_contentSize = bytes.Length,
        };

    public static byte[] Index(IEnumerable<AssetMd5FileInfo> files) => Encoding.UTF8.GetBytes($"{{{List(files)}}}\n");

    public static byte[] Root(AssetRootMetaInfo head, IEnumerable<AssetMd5FileInfo> indexes)
    {
        var words = new StringBuilder();
        Add("ver", head.m_version);
        Add("app", head.m_app);
        Add("program", head.m_program);
        Add("plat", "desktop");
        Add("sig", head.m_signature);
        return Encoding.UTF8.GetBytes($"{{{words}{List(indexes)}}}\n");

        void Add(string key, string? text)
        {
            // A field that is null is left out, such as "program" when Package was given none. The
            // comma is right after the last field too, because the list always follows.
            if (text != null)
                words.Append($"\"{key}\":{Quote(text)},");
        }
    }

    /// <summary>A JSON text. The serializer would take longer to wake up than all the packing does.</summary>
    public static string Quote(string text) => $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"")}\"";

    private static string List(IEnumerable<AssetMd5FileInfo> files) => $"\"list\":[\n{string.Join(",\n", files.Select(Entry))}\n]";

    private static string Entry(AssetMd5FileInfo file) =>
        $"{{\"path\":{Quote(file.m_md5FilePath)},\"md5\":\"{file.m_md5Content}\",\"size\":{file.m_contentSize},\"crc\":{file.m_crc},\"sha256\":\"{file.m_sha256}\"}}";
}
