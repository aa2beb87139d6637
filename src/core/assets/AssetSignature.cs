using System.Security.Cryptography;
using System.Text;

namespace Holm.Core;

/// <summary>
/// The publisher signs a root: its version, the program that it is for, and the SHA-256 of each index file. These hold the SHA-256 of every
/// other file.
/// Keys and signatures are ECDSA on P-256, written in Base64.
/// </summary>
public static class AssetSignature
{
    /// <summary>The setting that holds the publisher's public key, below the package's folder.</summary>
    public const string KeyFile = "config/publisher.pub";

    public static (string Private, string Public) MakeKeys()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return (Convert.ToBase64String(key.ExportPkcs8PrivateKey()), Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()));
    }

    public static string Digest(ReadOnlySpan<byte> file) => Convert.ToHexStringLower(SHA256.HashData(file));

    public static string Sign(string privateKey, AssetRootMetaInfo root, IEnumerable<AssetMd5FileInfo> indexes)
    {
        using var key = ECDsa.Create();
        key.ImportPkcs8PrivateKey(Convert.FromBase64String(privateKey), out _);
        return Convert.ToBase64String(key.SignData(Statement(root, indexes), HashAlgorithmName.SHA256));
    }

    public static bool IsSigned(string? publicKey, AssetRootMetaInfo root, IEnumerable<AssetMd5FileInfo> indexes)
    {
        if (publicKey == null || root.m_signature == null)
            return false;
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(publicKey), out _);
            return key.VerifyData(Statement(root, indexes), Convert.FromBase64String(root.m_signature), HashAlgorithmName.SHA256);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return false;
        }
    }

    private static byte[] Statement(AssetRootMetaInfo root, IEnumerable<AssetMd5FileInfo> indexes)
    {
        // The first versions named no program.
        var program = root.m_program == null ? "" : $" for {root.m_app} {root.m_program}";
        var digests = string.Concat(indexes.Select(index => $"{index.m_md5FilePath}\0{index.m_sha256}\0"));
        return Encoding.UTF8.GetBytes($"holm {root.m_version}{program}\n{digests}");
    }
}
