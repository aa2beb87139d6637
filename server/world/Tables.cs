/*
 * Loads each table from the content when it is first asked for and keeps it, under its row type,
 * until Forget. Lookups go through TableOf, which reads the file if need be; the indexes by key
 * and by group are built later still, on first use, from the attributes on the row class. A
 * missing or damaged file throws, while a missing row gives null, a refusal or an empty group,
 * depending on the method.
 */
using System.Globalization;
using System.Reflection;

namespace Holm.Server;

/// <summary>The content's tables. Rows are found by the fields that their class names as its (first) key or its group.</summary>
internal sealed class Tables(Func<string, byte[]?> readContent)
{
    /// <summary>
    /// Offsets in bytes: the row count is read at 12, and the first row starts at 20.
    /// </summary>
    private const int HeadSize = 20,
        CountAt = 12;

    private readonly Dictionary<Type, object> m_tables = [];

    /// <summary>All rows of a table in their order.</summary>
    public List<T> All<T>()
        where T : class, ProtoBaseStruct, new() => TableOf<T>().Rows;

    /// <summary>Null when there is no such row.</summary>
    public T? Find<T>(long key, long second = 0, long third = 0)
        where T : class, ProtoBaseStruct, new() => TableOf<T>().ByKey.GetValueOrDefault((key, second, third));

    /// <summary>Refuses the request when there is no such row.</summary>
    public T Row<T>(long key, long second = 0, long third = 0)
        where T : class, ProtoBaseStruct, new() => Find<T>(key, second, third) ?? throw new Refusal(Why.Gone);

    /// <summary>
    /// An unknown group gives an empty sequence, not null.
    /// </summary>
    public IEnumerable<T> Group<T>(long group)
        where T : class, ProtoBaseStruct, new() => TableOf<T>().ByGroup[group];

    /// <summary>
    /// The next lookup reads the content anew; rows handed out before stay the old objects.
    /// </summary>
    public void Forget() => m_tables.Clear();

    /// <summary>
    /// The cast cuts off the fraction: 2.9 becomes 2. A missing row counts as 0.
    /// </summary>
    public int Param(FuncIdDef id) => (int)RealParam(id);

    public float RealParam(FuncIdDef id) => Find<FuncParamConfig>((int)id)?.FuncVal ?? 0;

    /// <summary>A text in all languages. It can be kept and sent like any other; whoever gets it reads his own.</summary>
    public string Text(TextDefine id, params object?[] args) => Multilingual.Fill(Row<TextConfig>((long)id).Content, args);

    /// <summary>
    /// The table is stored only after Read succeeds, so a failed read is tried again on the next
    /// call.
    /// </summary>
    private Table<T> TableOf<T>()
        where T : class, ProtoBaseStruct, new() =>
        (Table<T>)(m_tables.TryGetValue(typeof(T), out var known) ? known : m_tables[typeof(T)] = new Table<T>(Read<T>()));

    private List<T> Read<T>()
        where T : class, ProtoBaseStruct, new()
    {
        var file = typeof(T).Name + ".bytes";
        var bytes = readContent($"ResBin/{file}") ?? throw new FileNotFoundException(file);
        var reader = new PbReadBuf(bytes, bytes.Length) { language = "" };
        reader.readUInt32(out var count, CountAt);
        reader.position = HeadSize;

        var (rows, stack) = (new List<T>(), new PbStack());
        for (; count > 0; count--)
        {
            // All rows share one reader, and each starts where the last one ended.
            var row = new T();
            if (row.unpack(reader, 0, stack) != PbError.ErrorType.PB_NO_ERROR)
                throw new InvalidDataException($"the table {typeof(T).Name} is damaged");
            rows.Add(row);
        }
        return rows;
    }

    private sealed class Table<T>(List<T> rows)
    {
        public List<T> Rows => rows;
        /// <summary>
        /// Built only when asked for, so a class without a key attribute still works with All.
        /// </summary>
        public Dictionary<(long, long, long), T> ByKey => field ??= Index();
        public ILookup<long, T> ByGroup => field ??= rows.ToLookup(Reader(Mark<TableGroupAttribute>().Field));

        private Dictionary<(long, long, long), T> Index()
        {
            var parts = Mark<TableKeyAttribute>().Fields.Select(Reader).ToArray();
            // Parts that the key lacks are 0, like the defaults of Find: with one key field,
            // Find(7) looks for (7, 0, 0). Two rows with the same key make ToDictionary throw.
            return rows.ToDictionary(row => (Part(row, 0), Part(row, 1), Part(row, 2)));

            long Part(T row, int index) => index < parts.Length ? parts[index](row) : 0;
        }

        private static Func<T, long> Reader(string name)
        {
            var field = typeof(T).GetField(name)!;
            // The conversion lets fields of different number types, and enums, serve as keys.
            return row => Convert.ToInt64(field.GetValue(row), CultureInfo.InvariantCulture);
        }

        private static TMark Mark<TMark>()
            where TMark : Attribute =>
            typeof(T).GetCustomAttributes<TMark>().FirstOrDefault()
            ?? throw new InvalidOperationException($"{typeof(T).Name} has no {typeof(TMark).Name}");
    }
}
