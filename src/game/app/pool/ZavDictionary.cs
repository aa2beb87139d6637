/*
 * Pairs a list of keys with a dictionary, so that values can be reached by key or by position.
 * KeyList and Dic must hold the same keys; both are public, so a change made directly to one must
 * be made to the other.
 */
namespace Holm.Game;

/// <summary>A map that also keeps its keys in the order in which they were first added.</summary>
public class ZavDictionary<T, U>
    where T : notnull
{
    public readonly List<T> KeyList = [];
    public readonly Dictionary<T, U> Dic = [];

    public int Count => KeyList.Count;

    public U GetValue(int index) => Dic[KeyList[index]];

    public U this[T key]
    {
        // Replacing a value keeps the key's position; a new key goes through Add, and so through
        // an override of it.
        set
        {
            if (Dic.ContainsKey(key))
                Dic[key] = value;
            else
                Add(key, value);
        }
    }

    public virtual void Add(T key, U item)
    {
        // Comes first because it throws on a duplicate key, leaving KeyList untouched.
        Dic.Add(key, item);
        KeyList.Add(key);
    }

    public bool TryGetValue(T key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out U value) => Dic.TryGetValue(key, out value);

    public bool ContainsKey(T key) => Dic.ContainsKey(key);

    public void Clear()
    {
        KeyList.Clear();
        Dic.Clear();
    }
}
