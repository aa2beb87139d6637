/*
 * Writes table files of made-up rows into a temporary folder, loads them twice through
 * ResDictionary, and compares its lookups with those of a Dictionary. The tables are found by
 * reflection: record types that no other record uses as a field. WriteTables has to come first,
 * since Load and CompareLookups read its files through the mounted folder. That folder is deleted
 * at the end, even after an exception.
 */
using System.Diagnostics;
using System.Reflection;
using Holm.Core;
using Holm.Engine;
using Holm.Game;
using ResDef;

namespace Holm.Bench;

/// <summary>Loading every table at 50,000 rows in total, as the game does it, and keyed lookups beside a plain dictionary's.</summary>
internal static class ConfigBench
{
    private const int TotalRows = 50_000,
        Lookups = 1_000_000,
        Rounds = 40;

    /// <summary>
    /// Must stay above s_tables, which is computed from it: static fields are initialized in the
    /// order of the text.
    /// </summary>
    private static readonly Type[] s_records = typeof(GoodsConfig)
        .Assembly.GetTypes()
        .Where(type => type.Namespace == nameof(ResDef) && type.IsDefined(typeof(RecordAttribute)))
        .ToArray();

    // Records that are parts of others have no table.
    private static readonly Type[] s_tables =
    [
        .. s_records.Except(
            s_records.SelectMany(record => record.GetFields(), (_, field) => field.FieldType.GetElementType() ?? field.FieldType)
        ),
    ];

    public static void Run()
    {
        Assets.Mount(Directory.CreateTempSubdirectory("holm-bench").FullName);
        DResources.m_imp = new ResourcesImp();
        try
        {
            WriteTables();
            // The first load includes compiling the readers; the second shows the cost without
            // most of that.
            Load("first load");
            Load("second load");
            CompareLookups();
        }
        finally
        {
            // This removes everything in the mounted folder, so the mount above must keep pointing
            // to a throwaway one.
            Directory.Delete(Assets.folder, true);
        }
    }

    private static void Load(string name)
    {
        // Read needs its table type at compile time, so a delegate is made for each type by
        // reflection. That happens before the clock starts and isn't measured.
        var readers = s_tables
            .Select(table =>
                typeof(ConfigBench)
                    .GetMethod(nameof(Read), BindingFlags.NonPublic | BindingFlags.Static)!
                    .MakeGenericMethod(table)
                    .CreateDelegate<Func<object>>()
            )
            .ToArray();
        // Passing true collects garbage first, so the difference counts what the tables keep and
        // not what loading threw away.
        var before = GC.GetTotalMemory(true);
        var clock = Stopwatch.StartNew();
        var tables = readers.Select(read => read()).ToArray();
        // Taken before the second collection, which would otherwise count as loading time.
        var time = clock.ElapsedMilliseconds;
        var memory = GC.GetTotalMemory(true) - before;
        Console.WriteLine($"{name}: {tables.Length} tables, {TotalRows} rows, {time} ms, {memory / 1e6:0.0} MB");
        // Without this the tables could be collected before the memory is read, as nothing uses
        // their contents afterwards.
        GC.KeepAlive(tables);
    }

    // The game's keys are numbers; here the row's place stands for them.
    private static object Read<T>()
        where T : class, ProtoBaseStruct, new()
    {
        // The counter gives the rows the keys 0, 1, 2 and so on, so no two rows of a table share
        // one.
        var row = 0;
        var table = new ResDictionary<int, T>(_ => row++);
        // Each file gets at least one row as long as there are no more tables than rows, so an
        // empty table means that the loading failed.
        if (table.Data.Count == 0)
            throw new InvalidOperationException($"{typeof(T).Name} wasn't read");
        return table;
    }

    private static void CompareLookups()
    {
        var table = new ResDictionary<int, GoodsConfig>(row => (int)row.ItemID);
        // Built from the loaded table, so both hold the same keys and the same row objects.
        var plain = table.Data.ToDictionary(entry => entry.Key, entry => entry.Value);
        var keys = plain.Keys.ToArray();
        // The figures of this first call are dropped; it only makes the lookups hot.
        Compare();
        Thread.Sleep(500); // Meanwhile the runtime compiles anew what has turned out to be hot.
        var (own, other, allocated) = Compare();
        Console.WriteLine(
            $"{Lookups} lookups: {own:0.00} ms, a plain dictionary {other:0.00} ms ({own / other:0.00} times), {allocated} bytes allocated"
        );

        (double Own, double Other, long Allocated) Compare()
        {
            var (own, other) = (double.MaxValue, double.MaxValue);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var round = 0; round < Rounds; round++)
            {
                own = Math.Min(own, TimeOf(table, keys));
                other = Math.Min(other, TimeOf(plain, keys));
            }
            // The bytes cover all 40 rounds of both tables, not a single million lookups.
            return (own, other, GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    /// <summary>
    /// The keys are walked through again and again until a million lookups are made. A missing key
    /// throws, so a failed lookup can't pass for a fast one.
    /// </summary>
    private static double TimeOf(ResDictionary<int, GoodsConfig> table, int[] keys)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Lookups; i++)
            if (!table.TryGetValue(keys[i % keys.Length], out _, false))
                throw new KeyNotFoundException();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static double TimeOf(Dictionary<int, GoodsConfig> table, int[] keys)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Lookups; i++)
            if (!table.TryGetValue(keys[i % keys.Length], out _))
                throw new KeyNotFoundException();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static void WriteTables()
    {
        Directory.CreateDirectory(Path.Combine(Assets.folder, "ResBin"));
        for (var i = 0; i < s_tables.Length; i++)
        {
            // The remainder goes to the first tables, one row each. With 7 tables, 50,000 / 7 is
            // 7142 and 6 are left: six tables get 7143 rows and one gets 7142, which is 50,000
            // again.
            var rows = TotalRows / s_tables.Length + (i < TotalRows % s_tables.Length ? 1 : 0);
            var buf = new PbWriteBuf(1 << 22);
            // Room for the head is kept free in front of the rows, and filled in once they are
            // packed.
            buf.reserve(ResFileHead.Size);
            for (var row = 0; row < rows; row++)
                ((ProtoBaseStruct)Fill(Activator.CreateInstance(s_tables[i])!, row)).pack(buf, 0, new PbStack());
            buf.writeUInt32(ResFileHead.Tag, 0);
            buf.writeUInt32((uint)rows, 12);
            // Only the part up to the position is written; the buffer itself has 4 MiB.
            File.WriteAllBytes(Path.Combine(Assets.folder, $"ResBin/{s_tables[i].Name}.bytes"), buf.beginPtr![..buf.position]);
        }
    }

    /// <summary>
    /// Fills public string, int and uint fields with values made from the row number, so the rows
    /// differ. Fields of other types, such as arrays or nested records, keep what the constructor
    /// gave them.
    /// </summary>
    private static object Fill(object record, int number)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (field.FieldType == typeof(string))
                field.SetValue(record, $"a name {number}");
            else if (field.FieldType == typeof(int))
                field.SetValue(record, number);
            else if (field.FieldType == typeof(uint))
                field.SetValue(record, (uint)number);
        }
        return record;
    }
}
