using System.Reflection;

namespace Holm.Battle;

/// <summary>A record of a skill's timeline: what a designer wrote, and nobody changes while battles run.</summary>
public abstract class DDataPropertyBase
{
    /// <summary>Takes over all values of a record of the same class. Records inside are copied, those that this one has not made itself are shared.</summary>
    public virtual void Clone(DDataPropertyBase src)
    {
        if (!GetType().IsInstanceOfType(src))
            throw new ArgumentException($"{src?.GetType().Name ?? "nothing"} is no {GetType().Name}", nameof(src));
        foreach (var field in TimelineFields.Of(GetType()))
        {
            if (field.DeclaringType == typeof(SkillBaseElemData))
                continue;
            var value = field.GetValue(src);
            if (value is DDataPropertyBase record && field.GetValue(this) is DDataPropertyBase own)
                own.Clone(record);
            else
                field.SetValue(this, value);
        }
    }
}

/// <summary>What a modifier of a bullet changes. Modifiers are never merged, so nobody copies them.</summary>
public abstract class DSubDataPropertyBase : DDataPropertyBase
{
    public override void Clone(DDataPropertyBase src) => throw new NotImplementedException($"{GetType().Name} can't be copied");
}

/// <summary>The fields of timeline records in their order, those of base classes first.</summary>
public sealed class TimelineFields : FSingleton<TimelineFields>
{
    private readonly Dictionary<Type, FieldInfo[]> m_fields = [];

    public static FieldInfo[] Of(Type type)
    {
        var all = Instance.m_fields;
        if (all.TryGetValue(type, out var fields))
            return fields;
        fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        if (type.BaseType!.IsSubclassOf(typeof(DDataPropertyBase)))
            fields = [.. Of(type.BaseType), .. fields];
        all.Add(type, fields);
        return fields;
    }
}
