using System.Reflection;

namespace Holm.Game.Tests.Config;

/// <summary>A content folder of its own for one test, from which all tables are read anew, and the log of what happens meanwhile.</summary>
internal sealed class TableFiles : IDLogHandler, IDisposable
{
    // Each keeps its tables for the life of the process, and the tests before this one may have asked it for some.
    private static readonly FieldInfo[] s_managers =
    [
        .. typeof(ParamConfigMgr)
            .Assembly.GetTypes()
            .Where(static type => type.Name.EndsWith("Mgr") && (type.Name.Contains("Config") || type.Name.Contains("Cfg")))
            .Select(static type => type.BaseType?.GetField("sInstance", BindingFlags.Static | BindingFlags.NonPublic))
            .OfType<FieldInfo>(),
    ];

    private readonly string m_contentBefore = Assets.folder;
    private readonly IResources? m_resourcesBefore = DResources.m_imp;
    private readonly string m_folder = Directory.CreateTempSubdirectory("holm-tables").FullName;

    /// <summary>Starts empty, or reads what was compiled into a folder.</summary>
    public TableFiles(string? compiled = null)
    {
        Assets.Mount(compiled ?? m_folder);
        DResources.m_imp = new ResourcesImp();
        ForgetTables();
        Listen();
    }

    /// <summary>Entries as "LEVEL text", in their order.</summary>
    public List<string> Log { get; } = [];

    public IEnumerable<string> Errors => Log.Where(line => line.StartsWith("ERROR "));

    /// <summary>Takes the log, from now on.</summary>
    public void Listen()
    {
        DLogger.SetLogHandler(this);
        DLogger.SetLevel((uint)DLogLevel.ALL);
        Log.Clear();
    }

    /// <summary>Every table, each with one row whose numbers are all 1.</summary>
    public static TableFiles OfOnes()
    {
        var files = new TableFiles();
        foreach (var table in Tables)
            files.Write(table.Name, [(ProtoBaseStruct)Ones(table)]);
        return files;
    }

    /// <summary>The game's: without the server's tables and what only they are made of.</summary>
    public static Type[] Records { get; } = FindRecords();

    /// <summary>The records that aren't parts of others.</summary>
    public static Type[] Tables { get; } = [.. Records.Except(PartsOf(Records))];

    private static Type[] FindRecords()
    {
        var isServers = typeof(GoodsConfig)
            .Assembly.GetTypes()
            .Where(type => type.Namespace == nameof(ResDef) && type.IsDefined(typeof(RecordAttribute)))
            .ToLookup(type => type.IsDefined(typeof(ServerTableAttribute)));
        return [.. isServers[false].Except(PartsOf(isServers[true]).Except(PartsOf(isServers[false])))];
    }

    private static IEnumerable<Type> PartsOf(IEnumerable<Type> records) =>
        records.SelectMany(record => record.GetFields(), (_, field) => field.FieldType.GetElementType() ?? field.FieldType);

    public void Put<T>(params T[] rows)
        where T : ProtoBaseStruct => Write(typeof(T).Name, rows.Cast<ProtoBaseStruct>());

    public void Write(string name, IEnumerable<ProtoBaseStruct> rows)
    {
        var buf = new PbWriteBuf(1 << 16);
        buf.reserve(ResFileHead.Size);
        uint count = 0;
        foreach (var row in rows)
        {
            Assert.Equal(PbError.ErrorType.PB_NO_ERROR, row.pack(buf, 0, new PbStack()));
            count++;
        }
        buf.writeUInt32(ResFileHead.Tag, 0);
        buf.writeUInt32(count, 12);
        WriteBytes($"ResBin/{name}.bytes", buf.beginPtr![..buf.position]);
    }

    public void WriteBytes(string path, byte[] bytes)
    {
        var file = Path.Combine(m_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    public void Dispose()
    {
        Assets.Mount(m_contentBefore);
        DResources.m_imp = m_resourcesBefore;
        ForgetTables();
        PlayerData.Current = null;
        GameLogicMain.InitLog();
        Directory.Delete(m_folder, true);
    }

    void IDLogHandler.Log(DLogEvent logEvent) => Log.Add($"{logEvent.Level} {logEvent.Message.Split('|', 4)[^1]}");

    private static void ForgetTables() => Array.ForEach(s_managers, static manager => manager.SetValue(null, null));

    private static object Ones(Type record)
    {
        var row = Activator.CreateInstance(record)!;
        foreach (var field in record.GetFields().Where(static field => !field.IsLiteral))
            field.SetValue(row, One(field.FieldType, field.GetValue(row)));
        return row;
    }

    private static object One(Type type, object? created)
    {
        if (type == typeof(string))
            return "1";
        if (type.IsPrimitive)
            return Convert.ChangeType(1, type);
        if (!type.IsArray)
            return Ones(type);
        var array = (Array)created!;
        for (var i = 0; i < array.Length; i++)
            array.SetValue(One(type.GetElementType()!, null), i);
        return array;
    }
}
