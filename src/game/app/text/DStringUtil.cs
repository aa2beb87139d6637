using System.Text;
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>Chores with texts, and the cipher of the platform's configuration.</summary>
public static partial class DStringUtil
{
    // Tells whether a text was deciphered with the right key.
    private const string HeadStr = "DexxV2";

    public static int GetByteCount(string val) => Encoding.UTF8.GetByteCount(val);

    /// <summary>Takes out what needs two characters, such as emojis; true when there was any.</summary>
    public static bool RemoveSurrogate(ref string str)
    {
        var kept = string.Concat(str.Where(static c => !char.IsSurrogate(c)));
        var isShorter = kept.Length < str.Length;
        str = kept;
        return isShorter;
    }

    /// <summary>The text up to the first zero.</summary>
    public static string? UTF8BytesToString(byte[]? str)
    {
        if (str == null)
            return null;
        var end = Array.IndexOf(str, (byte)0);
        return Encoding.UTF8.GetString(str, 0, end < 0 ? str.Length : end);
    }

    /// <summary>Null when it isn't hexadecimal; an odd last digit is dropped.</summary>
    public static byte[]? HexStringToBytes(string hexString)
    {
        var bytes = new byte[hexString.Length / 2];
        return Convert.FromHexString(hexString.AsSpan(0, bytes.Length * 2), bytes, out _, out _) == System.Buffers.OperationStatus.Done
            ? bytes
            : null;
    }

    public static string ToHexString(byte[] data) => Convert.ToHexString(data);

    public static uint[] DoxxEncodeKey() => FastXXTEA.ToUInt32Array(Encoding.UTF8.GetBytes(BaseConfigInfo.EncryptionIV ?? ""), false);

    /// <summary>Enciphers a text; the last bytes that fill no block of 16 stay readable.</summary>
    public static string DoxxV2(string textData)
    {
        var bytes = Encoding.UTF8.GetBytes(HeadStr + textData);
        FastXXTEA.DoxxV2(bytes, 0, bytes.Length, DoxxEncodeKey());
        return ToHexString(bytes);
    }

    /// <summary>The text that was enciphered, or null when it was another key or no such text.</summary>
    public static string? DexxV2(string textData)
    {
        if (HexStringToBytes(textData) is not { } bytes)
            return null;
        FastXXTEA.DexxV2(bytes, 0, bytes.Length, DoxxEncodeKey());
        var text = Encoding.UTF8.GetString(bytes);
        return text.StartsWith(HeadStr, StringComparison.Ordinal) ? text[HeadStr.Length..] : null;
    }

    [GeneratedRegex(@"(\d{3})\d{4}(\d{4})")]
    private static partial Regex PhoneNumber { get; }
}
