using System.Globalization;

namespace Holm.Content.Balance;

/// <summary>The tables of BALANCE.md: what the numbers follow stands where designers read it.</summary>
public static class PlanTable
{
    /// <summary>The rows of the table whose first column has that head; their cells by the heads of the columns.</summary>
    public static List<Dictionary<string, string>> Read(string file, string head)
    {
        var rows = File.ReadLines(file)
            .SkipWhile(l => !l.StartsWith($"| {head} |", StringComparison.Ordinal))
            .TakeWhile(l => l.StartsWith('|'))
            .Select(l => l.Trim('|').Split('|').Select(c => c.Trim()).ToList())
            .ToList();
        return rows.Count < 4
            ? throw new InvalidDataException($"{file} has no table that begins with \"{head}\"")
            : [.. rows.Skip(2).Select(row => rows[0].Zip(row).ToDictionary())];
    }

    public static double Number(string cell) => double.Parse(cell.Replace(",", ""), CultureInfo.InvariantCulture);
}
