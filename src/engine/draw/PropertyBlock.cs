/*
 * Keeps shader values in a short list with one entry for each name, searched from the front. Names
 * are turned into numbers once, through tables that all blocks share, so that a search compares
 * integers instead of texts. Setters go through Set and getters through Find, and numbers and
 * textures share the same kind of entry.
 */
using System.Numerics;

namespace Holm.Engine;

/// <summary>The name of a value that shaders read. It converts from a text or from the number that stands for one.</summary>
public readonly record struct PropertyName(int id)
{
    private static readonly Dictionary<string, int> s_ids = [];
    private static readonly List<string> s_names = [];

    public string text => s_names[id];

    public static implicit operator PropertyName(int id) => new(id);

    public static implicit operator PropertyName(string name)
    {
        if (s_ids.TryGetValue(name, out var id))
            return new PropertyName(id);
        s_names.Add(name);
        // The number is the name's index in the list, so the name has to be added first: the third
        // new name gets 2. Numbers depend on the order of first use and hold only for this run.
        return new PropertyName(s_ids[name] = s_names.Count - 1);
    }
}

/// <summary>Values for a shader that belong to one renderer, so that its material can stay shared.</summary>
public sealed class PropertyBlock
{
    private readonly List<(PropertyName name, Vector4 value, Texture? texture)> m_entries = [];

    public int count => m_entries.Count;

    public void SetFloat(PropertyName name, float value) => Set(name, new Vector4(value, 0, 0, 0), null);

    public void SetVector(PropertyName name, Vector4 value) => Set(name, value, null);

    public void SetColor(PropertyName name, Color value) => Set(name, new Vector4(value.r, value.g, value.b, value.a), null);

    public void SetTexture(PropertyName name, Texture? value) => Set(name, default, value);

    /// <summary>The value, or 0 when it was never set.</summary>
    public float GetFloat(PropertyName name) => GetVector(name).X;

    /// <summary>
    /// A missing name and a stored zero look alike here; Has tells them apart.
    /// </summary>
    public Vector4 GetVector(PropertyName name) => Find(name) is var at and >= 0 ? m_entries[at].value : default;

    public Color GetColor(PropertyName name) => GetVector(name) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;

    public Texture? GetTexture(PropertyName name) => Find(name) is var at and >= 0 ? m_entries[at].texture : null;

    public bool Has(PropertyName name) => Find(name) >= 0;

    public void Clear() => m_entries.Clear();

    /// <summary>Makes room for so many values.</summary>
    public void Reserve(int count) => m_entries.EnsureCapacity(count);

    public void CopyFrom(PropertyBlock other)
    {
        // Without this, copying a block onto itself would clear the entries before they are read.
        if (ReferenceEquals(this, other))
            return;
        m_entries.Clear();
        m_entries.AddRange(other.m_entries);
    }

    internal (PropertyName name, Vector4 value, Texture? texture) this[int index] => m_entries[index];

    /// <summary>
    /// Replaces the whole entry, so a texture set under a name drops the number there, and the
    /// other way round. A replaced entry keeps its position, and PictureRecord writes entries by
    /// position: the same values first set in another order count as a changed picture.
    /// </summary>
    private void Set(PropertyName name, Vector4 value, Texture? texture)
    {
        if (Find(name) is var at and >= 0)
            m_entries[at] = (name, value, texture);
        else
            m_entries.Add((name, value, texture));
    }

    private int Find(PropertyName name)
    {
        for (var i = 0; i < m_entries.Count; i++)
            if (m_entries[i].name == name)
                return i;
        return -1;
    }
}
