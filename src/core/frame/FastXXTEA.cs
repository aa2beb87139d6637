/*
 * Enciphers and deciphers byte arrays in place with XXTEA, and packs bytes into words. DoxxV2 and
 * DexxV2 prepare alike: FullKey settles the key, Words gives a view of the caller's array, and
 * Rounds sets how often Mix runs over it. Deciphering undoes the rounds and the words in reverse
 * order, so a change to one method has to be mirrored in the other. Both return the array they
 * were given, or null when the data or the key is null.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Holm.Core;

/// <summary>The XXTEA block cipher (Corrected Block TEA), in place over little-endian words. The last bytes that fill no 16 stay as they are.</summary>
public static class FastXXTEA
{
    private const uint Delta = 0x9E3779B9;

    public static byte[]? DoxxV2(byte[]? textData, int iStartPos, int iLength, uint[]? k)
    {
        if (textData == null || k == null)
            return null;
        var key = FullKey(k);
        var words = Words(textData, iStartPos, iLength);
        SwapOnBigEndian(words);
        for (uint round = 0, sum = 0; round < Rounds(words); round++)
        {
            sum += Delta;
            var e = (sum >> 2) & 3;
            var before = words[^1];
            // The last word's right neighbour is words[0], which this round has already changed.
            for (var p = 0; p < words.Length; p++)
                before = words[p] += Mix(before, words[p + 1 < words.Length ? p + 1 : 0], sum, key[(p & 3) ^ e]);
        }
        SwapOnBigEndian(words);
        return textData;
    }

    public static byte[]? DexxV2(byte[]? textData, int iStartPos, int iLength, uint[]? k)
    {
        if (textData == null || k == null)
            return null;
        var key = FullKey(k);
        var words = Words(textData, iStartPos, iLength);
        SwapOnBigEndian(words);
        // Starts at the sum that enciphering ended with. Without words it is 0, which skips the
        // loop before words[0] could throw.
        for (var sum = Rounds(words) * Delta; sum != 0; sum -= Delta)
        {
            var e = (sum >> 2) & 3;
            var after = words[0];
            for (var p = words.Length - 1; p >= 0; p--)
                after = words[p] -= Mix(words[p > 0 ? p - 1 : words.Length - 1], after, sum, key[(p & 3) ^ e]);
        }
        SwapOnBigEndian(words);
        return textData;
    }

    public static byte[]? Dexx(byte[]? textData, uint[]? k) => DexxV2(textData, 0, textData?.Length ?? 0, k);

    /// <summary>Packs bytes into little-endian words, the last one filled up with zeros; on demand a word with their number follows.</summary>
    public static uint[] ToUInt32Array(byte[] Data, bool IncludeLength)
    {
        var count = (Data.Length + 3) / 4;
        var words = new uint[IncludeLength ? count + 1 : count];
        Data.CopyTo(MemoryMarshal.AsBytes(words.AsSpan()));
        SwapOnBigEndian(words);
        // Set after the swap, since this is a number and not packed bytes: 5 bytes give two words,
        // then 5.
        if (IncludeLength)
            words[count] = (uint)Data.Length;
        return words;
    }

    /// <summary>
    /// A length of 37 gives 32 bytes, thus 8 words; below 16 the view is empty.
    /// </summary>
    private static Span<uint> Words(byte[] data, int start, int length) =>
        MemoryMarshal.Cast<byte, uint>(data.AsSpan(start, Math.Max(length, 0) & ~15));

    /// <summary>
    /// Shorter data gets more rounds: 4 words take 19, 8 take 12, more than 52 take 6.
    /// </summary>
    private static uint Rounds(Span<uint> words) => words.Length == 0 ? 0 : 6 + 52 / (uint)words.Length;

    private static uint Mix(uint before, uint after, uint sum, uint key) =>
        (((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4))) ^ ((sum ^ after) + (key ^ before));

    /// <summary>
    /// Only the first four words are used; a shorter key is filled with zeros in a copy.
    /// </summary>
    private static uint[] FullKey(uint[] k)
    {
        if (k.Length >= 4)
            return k;
        var key = new uint[4];
        k.CopyTo(key, 0);
        return key;
    }

    private static void SwapOnBigEndian(Span<uint> words)
    {
        if (!BitConverter.IsLittleEndian)
            BinaryPrimitives.ReverseEndianness(words, words);
    }
}
