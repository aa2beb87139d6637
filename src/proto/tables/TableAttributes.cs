namespace ResDef;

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
    public Type[] Tables { get; } = tables;
}

/// <summary>A record of the local server's own tables; the game hears of them only through messages.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerTableAttribute : Attribute;
