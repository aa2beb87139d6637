using System.Globalization;
using System.Reflection;

namespace Holm.Content.Tables;

/// <summary>The names that may stand in a table in place of a number: "BUFF_STATE_STUN", or "BuffStateID.BUFF_STATE_STUN" where two lists share a name.</summary>
public sealed class Vocabulary
{
    private readonly Dictionary<string, long?> m_values = [];

    public Vocabulary(IEnumerable<Assembly> assemblies)
    {
        foreach (var list in assemblies.SelectMany(a => a.GetExportedTypes()).Where(t => t.IsEnum))
            foreach (var field in list.GetFields(BindingFlags.Public | BindingFlags.Static))
            {
                var value = Convert.ToInt64(field.GetRawConstantValue(), CultureInfo.InvariantCulture);
                m_values[$"{list.Name}.{field.Name}"] = value;
                // A name with two meanings has none.
                if (!m_values.TryAdd(field.Name, value) && m_values[field.Name] != value) m_values[field.Name] = null;
            }
    }

    /// <summary>Null for an unknown name and for one with several values.</summary>
    public long? Find(string name) => m_values.GetValueOrDefault(name);
}
