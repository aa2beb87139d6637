using System.Security.Cryptography;
using System.Text;

namespace Holm.Server;

/// <summary>Finds documents by the names in them without reading all there are.</summary>
internal sealed class NameIndex<T>(Store store, Func<T, string> nameOf, StringComparison comparison)
    where T : class, new()
{
    public ulong? Find(string name)
    {
        if (!store.Get<State>().IsMade)
            Make();
        foreach (var key in KeysAt(name))
            if (store.Find<T>(key) is { } document && nameOf(document).Equals(name, comparison))
                return key;
        return null;
    }

    /// <summary>For a new document, and for one whose name has changed.</summary>
    public void Note(ulong key)
    {
        var keys = KeysAt(nameOf(store.Get<T>(key)));
        if (!keys.Contains(key))
            keys.Add(key);
    }

    private void Make()
    {
        store.Get<State>().IsMade = true;
        foreach (var key in store.Keys<T>())
            Note(key);
    }

    private List<ulong> KeysAt(string name) =>
        store.Get<Namesakes>(BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes(name.ToUpperInvariant())))).Keys;

    /// <summary>Those whose names have the same number.</summary>
    [Unsaved]
    private sealed class Namesakes
    {
        public List<ulong> Keys = [];
    }

    [Unsaved]
    private sealed class State
    {
        public bool IsMade;
    }
}
