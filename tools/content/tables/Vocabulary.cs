using System.Globalization;
using System.Reflection;
using Holm.Core;

namespace Holm.Content.Tables;

/// <summary>
/// The names that may stand in a table in place of a number: "BUFF_STATE_STUN", or "BuffStateID.BUFF_STATE_STUN" where two lists
/// share a name; and the names of texts.
/// </summary>
public sealed class Vocabulary
{
    private readonly Dictionary<string, long?> m_values = [];

    public Vocabulary(IEnumerable<Assembly> assemblies, IEnumerable<(string Name, string Id)> texts)
    {
        var types = assemblies.SelectMany(a => a.GetExportedTypes()).ToList();
        // A skill's timeline knows the list that each of its fields takes names from. Those lists come last and give way to the others.
        var ofTimelines = types
            .Where(t => t.IsSubclassOf(typeof(Battle.DDataPropertyBase)))
            .SelectMany(t => t.GetFields())
            .Select(f => f.FieldType)
            .ToHashSet();
        foreach (var list in types.Where(t => t.IsEnum).OrderBy(ofTimelines.Contains))
        foreach (var field in list.GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            var value = Convert.ToInt64(field.GetRawConstantValue(), CultureInfo.InvariantCulture);
            m_values[$"{list.Name}.{field.Name}"] = value;
            // A name with two meanings has none.
            if (!m_values.TryAdd(field.Name, value) && m_values[field.Name] != value && !ofTimelines.Contains(list))
                m_values[field.Name] = null;
        }
        foreach (var (name, id) in texts)
            m_values[name] =
                id == "" ? TextName.IdOf(name)
                : uint.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number
                : Find(id);
    }

    /// <summary>Null for an unknown name and for one with several values.</summary>
    public long? Find(string name) => m_values.GetValueOrDefault(name);
}
