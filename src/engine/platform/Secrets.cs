using System.Security.Cryptography;
using System.Text;

namespace Holm.Engine;

/// <summary>
/// Turns secrets such as passwords into texts that may be stored, and back. The key is made at first use and lies in the player's
/// folder, readable for that user alone; on another machine or for another user the texts mean nothing.
/// </summary>
public static class Secrets
{
    private const string Mark = "sealed:";
    private const int NonceSize = 12,
        TagSize = 16,
        KeySize = 32;

    /// <summary>Whether a text came from Protect.</summary>
    public static bool IsProtected(string text) => text.StartsWith(Mark, StringComparison.Ordinal);

    public static string Protect(string secret)
    {
        var plain = Encoding.UTF8.GetBytes(secret);
        var box = new byte[NonceSize + TagSize + plain.Length];
        var nonce = box.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(ReadKey(), TagSize);
        aes.Encrypt(nonce, plain, box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize));
        return Mark + Convert.ToBase64String(box);
    }

    /// <summary>The secret, or null when the text was changed or sealed with another key.</summary>
    public static string? Unprotect(string text)
    {
        var box = new byte[text.Length];
        if (!IsProtected(text) || !Convert.TryFromBase64String(text[Mark.Length..], box, out var length) || length < NonceSize + TagSize)
            return null;
        var plain = new byte[length - NonceSize - TagSize];
        using var aes = new AesGcm(ReadKey(), TagSize);
        try
        {
            aes.Decrypt(box.AsSpan(0, NonceSize), box.AsSpan(NonceSize + TagSize, plain.Length), box.AsSpan(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    private static byte[] ReadKey()
    {
        var path = Path.Combine(UserData.folder, "secret.key");
        if (UserData.Read(path, static bytes => bytes.Length == KeySize ? bytes : null) is { } known)
            return known;
        var key = RandomNumberGenerator.GetBytes(KeySize);
        UserData.Write(path, key, isSecret: true);
        return key;
    }
}
