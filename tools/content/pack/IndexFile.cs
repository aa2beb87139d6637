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

    /// <param name="program">The version of the program that the modules fit.</param>
    public static byte[] Root(string version, string program, IEnumerable<AssetMd5FileInfo> indexes, string? signature = null) =>
        Encoding.UTF8.GetBytes(
            $"{{\"ver\":{Quote(version)},\"app\":{Quote(program)},\"plat\":\"desktop\",{(signature == null ? "" : $"\"sig\":{Quote(signature)},")}{List(indexes)}}}\n"
        );

    /// <summary>A JSON text. The serializer would take longer to wake up than all the packing does.</summary>
    public static string Quote(string text) => $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"")}\"";

    private static string List(IEnumerable<AssetMd5FileInfo> files) => $"\"list\":[\n{string.Join(",\n", files.Select(Entry))}\n]";

    private static string Entry(AssetMd5FileInfo file) =>
        $"{{\"path\":{Quote(file.m_md5FilePath)},\"md5\":\"{file.m_md5Content}\",\"size\":{file.m_contentSize},\"crc\":{file.m_crc},\"sha256\":\"{file.m_sha256}\"}}";
}
