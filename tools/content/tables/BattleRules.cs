using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Holm.Content.Build;
using Holm.Content.Pack;

namespace Holm.Content.Tables;

/// <summary>
/// Numbers the rules of battles: their code, the timelines of skills and the tables. The server plays each battle again, so it lets in only games
/// with the same number.
/// </summary>
public static partial class BattleRules
{
    // Parameters are floats, which are exact up to here.
    private const uint Numbers = 1 << 24;

    [GeneratedRegex(@"^[ \t]*(//.*)?\n", RegexOptions.Multiline)]
    private static partial Regex LineWithoutCode { get; }

    /// <summary>What the rules are besides the tables.</summary>
    public static string Digest(Sources sources)
    {
        var code = ProgramDigest
            .FilesIn(sources.FullPath("../src/battle"))
            .Select(file => LineWithoutCode.Replace(File.ReadAllText(file).ReplaceLineEndings("\n"), ""))
            .Order(StringComparer.Ordinal);
        var text = string.Join('\n', code.Concat(sources.In("skills", ".json").Select(sources.Hash)));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
    }

    /// <summary>Writes the number into its parameter, whose own row is part of the tables.</summary>
    public static void Number(IEnumerable<Table> tables, string digest)
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        all.AppendData(Encoding.UTF8.GetBytes(digest));
        foreach (
            var table in tables.Where(table => table.Record.Battle != null).OrderBy(table => table.Record.Name, StringComparer.Ordinal)
        )
            all.AppendData(Table.Pack(table.Rows.Select(row => row.Battle!)));
        var number = BinaryPrimitives.ReadUInt32BigEndian(all.GetHashAndReset()) % Numbers;

        foreach (var row in tables.SelectMany(table => table.Rows))
            if (row.Client is ResDef.FuncParamConfig { FuncID: (int)ResDef.FuncIdDef.BattleVersion } parameter)
                parameter.FuncVal = number;
    }
}
