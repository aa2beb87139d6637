using System.Reflection;

namespace Holm.Server;

/// <summary>
/// All documents, each known by its class and a key. Whoever gets one just changes it: the commit writes those that differ from what is kept,
/// and undoing forgets them. So nobody may hold on to a document beyond the transaction.
/// </summary>
internal sealed class Store(Database database)
{
    private readonly Dictionary<Type, Shelf> m_shelves = [];
    private readonly List<Entry> m_touched = [];
    private readonly Dictionary<(Shelf Shelf, ulong Key), (string? Was, string? Is)> m_unwritten = [];
    private HashSet<Type>? m_watched;

    /// <summary>A document that isn't there yet begins as its class says, and is kept once it differs from that.</summary>
    public T Get<T>(ulong key = 0)
        where T : class, new() => (T)Touch(EntryOf(typeof(T), key), static () => new T());

    /// <summary>Null when none is kept under the key.</summary>
    public T? Find<T>(ulong key)
        where T : class, new()
    {
        if (ShelfOf(typeof(T)).Entries.GetValueOrDefault(key) is not { IsThere: true } entry)
            return null;
        var document = Get<T>(key);
        return entry.IsThere ? document : null;
    }

    /// <summary>Keeps a document under a key that nothing of its class ever had, from 1 up.</summary>
    public ulong Add<T>(T document)
        where T : class
    {
        var key = NextId<T>();
        Put(key, document);
        return key;
    }

    public void Put<T>(ulong key, T document)
        where T : class
    {
        var entry = EntryOf(typeof(T), key);
        Touch(entry, () => document);
        entry.Document = document;
        entry.IsThere = true;
    }

    public void Delete<T>(ulong key)
        where T : class, new()
    {
        var entry = EntryOf(typeof(T), key);
        Touch(entry, static () => new T());
        entry.Document = new T();
        entry.IsThere = false;
    }

    /// <summary>The keys of all documents of a class, in rising order.</summary>
    public List<ulong> Keys<T>() => [.. ShelfOf(typeof(T)).Entries.Values.Where(entry => entry.IsThere).Select(entry => entry.Key).Order()];

    /// <summary>Counts from 1, for each class apart.</summary>
    public ulong NextId<T>()
    {
        var (counters, kind) = (Get<Counters>().Last, ShelfOf(typeof(T)).Kind);
        return counters[kind] = counters.GetValueOrDefault(kind) + 1;
    }

    /// <summary>Runs something and notes the classes of the documents that it looks at.</summary>
    public void Watch(HashSet<Type> seen, Action look)
    {
        var outer = m_watched;
        m_watched = seen;
        try
        {
            look();
        }
        finally
        {
            m_watched = outer;
        }
    }

    /// <summary>Whether this transaction has changed a document of one of these classes under the key.</summary>
    public bool HasChanged(ulong key, HashSet<Type> types) =>
        // Who sorts everybody has touched thousands, and asks this about each.
        types.Any(type => ShelfOf(type).Entries.GetValueOrDefault(key) is { IsTouched: true } entry && JsonOf(entry) != entry.Json);

    /// <summary>Whether it has changed anything that is kept. What an earlier version or somebody's hand has written reads otherwise without that.</summary>
    public bool HasChanged() =>
        m_touched.Exists(entry =>
            entry.Shelf.IsSaved
            && JsonOf(entry) is var json
            && json != entry.Json
            && (entry.Json == null || json != Documents.Write(Documents.Read(entry.Json, entry.Shelf.Type)))
        );

    /// <summary>Ends the transaction in memory; <see cref="Write"/> makes it last.</summary>
    public void Commit()
    {
        var texts = m_touched.ConvertAll(JsonOf);
        foreach (var (entry, json) in m_touched.Zip(texts).Where(pair => pair.First.Json != pair.Second))
        {
            var place = (entry.Shelf, entry.Key);
            m_unwritten[place] = (m_unwritten.TryGetValue(place, out var earlier) ? earlier.Was : entry.Json, json);
            entry.Json = json;
        }
        End();
    }

    /// <summary>Puts all that was committed since the last time on the disk. If that fails, all of it is undone.</summary>
    public void Write()
    {
        try
        {
            var changes = m_unwritten
                .Where(change => change.Key.Shelf.IsSaved)
                .Select(c => (c.Key.Shelf.Kind, c.Key.Key, c.Value.Is))
                .ToList();
            if (changes.Count > 0)
                database.Write(changes);
        }
        catch
        {
            foreach (var ((shelf, key), (was, _)) in m_unwritten)
                shelf.Entries[key] = new Entry(shelf, key) { Json = was, IsThere = was != null };
            throw;
        }
        finally
        {
            m_unwritten.Clear();
        }
    }

    /// <summary>Writes the touched documents as a commit would, for nobody.</summary>
    public void Rehearse() => m_touched.ForEach(static entry => JsonOf(entry));

    public void Undo()
    {
        foreach (var entry in m_touched)
            entry.Document = null;
        End();
    }

    private void End()
    {
        foreach (var entry in m_touched)
        {
            entry.IsTouched = false;
            entry.IsThere = entry.Json != null;
            if (!entry.IsThere)
                entry.Shelf.Entries.Remove(entry.Key);
        }
        m_touched.Clear();
    }

    /// <summary>Null for a document that need not be kept.</summary>
    private static string? JsonOf(Entry entry)
    {
        var json = Documents.Write(entry.Document!);
        return entry.IsThere || json != entry.Shelf.EmptyJson ? json : null;
    }

    private object Touch(Entry entry, Func<object> make)
    {
        m_watched?.Add(entry.Shelf.Type);
        entry.Document ??= Read(entry) ?? make();
        if (!entry.IsTouched)
            m_touched.Add(entry);
        entry.IsTouched = true;
        return entry.Document;
    }

    /// <summary>Null for a document that isn't there. One that can't be read is given up, so that it costs nothing but itself.</summary>
    private object? Read(Entry entry)
    {
        if (entry.Json == null)
            return null;
        try
        {
            return Documents.Read(entry.Json, entry.Shelf.Type);
        }
        catch (Exception e)
        {
            database.GiveUp(entry.Shelf.Kind, entry.Key, e.Message);
            (entry.Json, entry.IsThere) = (null, false);
            return null;
        }
    }

    private Entry EntryOf(Type type, ulong key)
    {
        var shelf = ShelfOf(type);
        return shelf.Entries.TryGetValue(key, out var entry) ? entry : shelf.Entries[key] = new Entry(shelf, key);
    }

    private Shelf ShelfOf(Type type)
    {
        if (m_shelves.TryGetValue(type, out var shelf))
            return shelf;

        shelf = new Shelf(type);
        if (shelf.IsSaved)
            foreach (var (key, json) in database.Read(shelf.Kind))
                shelf.Entries[key] = new Entry(shelf, key) { Json = json, IsThere = true };
        return m_shelves[type] = shelf;
    }

    /// <summary>The class's name in the saved game.</summary>
    private static string KindOf(Type type) =>
        type.GetCustomAttribute<SavedAttribute>()?.Name ?? throw new InvalidOperationException($"{type} needs a name: [Saved(\"...\")]");

    [Saved("Store.Counters")]
    private sealed class Counters
    {
        public Dictionary<string, ulong> Last = [];
    }

    private sealed class Shelf(Type type)
    {
        public Type Type => type;
        public bool IsSaved { get; } = !type.IsDefined(typeof(UnsavedAttribute), false);
        public string Kind => field ??= KindOf(type);
        public Dictionary<ulong, Entry> Entries { get; } = [];
        public string EmptyJson => field ??= Documents.Write(Activator.CreateInstance(type)!);
    }

    private sealed class Entry(Shelf shelf, ulong key)
    {
        /// <summary>As of the last commit.</summary>
        public string? Json;
        public object? Document;
        public bool IsThere,
            IsTouched;

        public Shelf Shelf => shelf;
        public ulong Key => key;
    }
}
