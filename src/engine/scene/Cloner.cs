using System.Collections;
using System.Reflection;

namespace Holm.Engine;

/// <summary>
/// On a field of a component: clones start with what their constructor puts there. On a type: the same for every field of it.
/// For what belongs to one instance alone, such as a list in which others sign up.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class NotClonedAttribute : Attribute;

/// <summary>On a class that describes something and never changes: clones point to the same one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SharedByClonesAttribute : Attribute;

/// <summary>
/// Copies a branch of scene objects. Of a component's fields it takes over plain values, texts, engine objects and arrays, lists
/// and dictionaries of these; what pointed into the branch points into the copy. Listeners and other classes stay behind.
/// </summary>
internal static class Cloner
{
    private static readonly Dictionary<Type, FieldInfo[]> s_fields = [];

    public static SceneObject Clone(SceneObject original, Transform? parent)
    {
        var twins = new Dictionary<EngineObject, EngineObject>(ReferenceEqualityComparer.Instance);
        var copy = Build(original, parent, twins);
        foreach (var (from, to) in twins)
            if (from is Component)
                CopyFields(from, to, twins);
        copy.Wake();
        return copy;
    }

    private static SceneObject Build(SceneObject original, Transform? parent, Dictionary<EngineObject, EngineObject> twins)
    {
        var copy = new SceneObject(original.name, parent, (Transform)Create(original.transform)) { layer = original.layer };
        copy.SetActive(original.activeSelf);
        twins.Add(original, copy);
        twins.Add(original.transform, copy.transform);
        foreach (var component in original.Components)
            if (component is not Transform)
                twins.Add(component, copy.Attach((Component)Create(component)));
        foreach (var child in original.transform)
            Build(child.sceneObject, copy.transform, twins);
        return copy;
    }

    private static object Create(Component like) => Activator.CreateInstance(like.GetType(), nonPublic: true)!;

    private static void CopyFields(EngineObject from, EngineObject to, Dictionary<EngineObject, EngineObject> twins)
    {
        if (!s_fields.TryGetValue(from.GetType(), out var fields))
            s_fields[from.GetType()] = fields = [.. FieldsOf(from.GetType())];
        foreach (var field in fields)
            field.SetValue(to, Copy(field.GetValue(from), twins));
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (var at = type; at != typeof(Component); at = at.BaseType!)
            foreach (
                var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            )
                if (!field.IsDefined(typeof(NotClonedAttribute)) && CanCopy(field.FieldType))
                    yield return field;
    }

    private static bool CanCopy(Type type)
    {
        if (type.IsDefined(typeof(NotClonedAttribute)))
            return false;
        if (type.IsArray)
            return CanCopy(type.GetElementType()!);
        if (
            type.IsGenericType
            && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        )
            return Array.TrueForAll(type.GetGenericArguments(), CanCopy);
        return type.IsValueType
            || type == typeof(string)
            || type.IsAssignableTo(typeof(EngineObject))
            || type.IsDefined(typeof(SharedByClonesAttribute));
    }

    private static object? Copy(object? value, Dictionary<EngineObject, EngineObject> twins) =>
        value switch
        {
            EngineObject target => twins.GetValueOrDefault(target, target),
            IDictionary map => CopyMap(map, twins),
            IList list => CopyList(list, twins),
            _ => value,
        };

    private static object CopyList(IList list, Dictionary<EngineObject, EngineObject> twins)
    {
        if (list is Array array)
        {
            var copy = (Array)array.Clone();
            if (!array.GetType().GetElementType()!.IsValueType)
                for (var i = 0; i < copy.Length; i++)
                    copy.SetValue(Copy(array.GetValue(i), twins), i);
            return copy;
        }
        var result = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (var item in list)
            result.Add(Copy(item, twins));
        return result;
    }

    private static object CopyMap(IDictionary map, Dictionary<EngineObject, EngineObject> twins)
    {
        var copy = (IDictionary)Activator.CreateInstance(map.GetType())!;
        foreach (DictionaryEntry entry in map)
            copy.Add(Copy(entry.Key, twins)!, Copy(entry.Value, twins));
        return copy;
    }
}
