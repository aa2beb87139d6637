namespace Holm.Core;

/// <summary>Fields that no two rows of the table may share. A table can have several such keys.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TableKeyAttribute(params string[] fields) : Attribute
{
    public string[] Fields { get; } = fields;
}

/// <summary>The field whose value gathers rows into one list, in the order of the table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableGroupAttribute(string field) : Attribute
{
    public string Field { get; } = field;
}

/// <summary>The field holds the key (or the group) of a row in one of these tables; 0 or below names none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReferencesAttribute(params Type[] tables) : Attribute
{
    /// <summary>For a table that only the battle has, which the game's records can't see.</summary>
    public ReferencesAttribute(string battleTable)
        : this() => Tables = [battleTable];

    public string[] Tables { get; } = [.. tables.Select(table => table.Name)];
}

/// <summary>
/// The battle has this column too, or all columns of this record. Its own record of the same name is written from them, with
/// fixed-point numbers in place of floats. An enum is copied as it stands.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Enum)]
public sealed class InBattleAttribute : Attribute
{
    /// <summary>Longest text in the battle, where that is shorter.</summary>
    public int MaxBytes { get; init; }
}

/// <summary>A record of the local server's own tables; the game hears of them only through messages.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerTableAttribute : Attribute;
