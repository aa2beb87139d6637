using System.Collections.Concurrent;
using System.Reflection;
using Holm.Core;
using ResDef;

namespace Holm.Content.Tables;

/// <summary>A field of a record class and what its declaration allows. References are the tables that its value may name a row of.</summary>
public sealed record RecordField(FieldInfo Info, Type Element, int Length, int MaxBytes, string[] References)
{
    public string Name => Info.Name;
    public bool IsList => Length > 0;
    public bool IsRecord => Element.IsClass && Element != typeof(string);
}

/// <summary>The fields of a record class by name, in wire order.</summary>
public sealed class RecordShape
{
    private static readonly ConcurrentDictionary<Type, RecordShape> s_shapes = [];

    private readonly Dictionary<string, RecordField> m_byName;

    public IReadOnlyList<RecordField> Fields { get; }

    private RecordShape(Type type)
    {
        Fields =
        [
            .. type.GetFields(BindingFlags.Public | BindingFlags.Instance)
                .Select(f => new RecordField(
                    f,
                    f.FieldType.GetElementType() ?? f.FieldType,
                    f.GetCustomAttribute<FixedAttribute>()?.Length ?? 0,
                    f.GetCustomAttribute<MaxBytesAttribute>()?.Bytes ?? 0,
                    f.GetCustomAttribute<ReferencesAttribute>()?.Tables ?? []
                )),
        ];
        m_byName = Fields.ToDictionary(f => f.Name);
    }

    public static RecordShape Of(Type type) => s_shapes.GetOrAdd(type, t => new RecordShape(t));

    public RecordField? Find(string name) => m_byName.GetValueOrDefault(name);
}
