using System.Text.Json;

namespace Holm.Engine;

/// <summary>
/// A value that changes along a line from key to key; before the first and after the last it stays. In files it is a number,
/// or keys [at, value], each with the name of an ease when the way to the next one isn't straight.
/// </summary>
[SharedByClones]
public sealed class Curve
{
    private readonly (float at, float value, Ease ease)[] m_keys;

    public Curve(params (float at, float value, Ease ease)[] keys) => m_keys = keys;

    public Curve(float constant)
        : this((0, constant, Ease.Linear)) { }

    public static Curve Linear(float from, float to) => new((0, from, Ease.Linear), (1, to, Ease.Linear));

    public static Curve Parse(string json)
    {
        using var document = JsonDocument.Parse(json);
        return Read(document.RootElement);
    }

    public float Evaluate(float at)
    {
        if (m_keys.Length == 0)
            return 0;
        if (at <= m_keys[0].at)
            return m_keys[0].value;
        for (var i = 1; i < m_keys.Length; i++)
        {
            var (from, to) = (m_keys[i - 1], m_keys[i]);
            if (at < to.at)
                return from.value + (to.value - from.value) * Easing.At(from.ease, (at - from.at) / (to.at - from.at));
        }
        return m_keys[^1].value;
    }

    internal static Curve Read(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Number)
            return new Curve(json.GetSingle());
        return new Curve([.. json.EnumerateArray().Select(key => (key[0].GetSingle(), key[1].GetSingle(), EaseOf(key, 2)))]);
    }

    internal static Ease EaseOf(JsonElement key, int place) =>
        key.GetArrayLength() > place ? Enum.Parse<Ease>(key[place].GetString()!) : Ease.Linear;
}

/// <summary>A colour that changes from key to key. In files it is a colour, or keys [at, colour].</summary>
[SharedByClones]
public sealed class Gradient(params (float at, Color color)[] keys)
{
    public static Gradient white { get; } = new((0, Color.white));

    public Color Evaluate(float at)
    {
        if (at <= keys[0].at)
            return keys[0].color;
        for (var i = 1; i < keys.Length; i++)
            if (at < keys[i].at)
                return Color.Lerp(keys[i - 1].color, keys[i].color, (at - keys[i - 1].at) / (keys[i].at - keys[i - 1].at));
        return keys[^1].color;
    }

    internal static Gradient Read(JsonElement json) =>
        json.ValueKind == JsonValueKind.String
            ? new Gradient((0, Color.Parse(json.GetString()!)))
            : new Gradient([.. json.EnumerateArray().Select(key => (key[0].GetSingle(), Color.Parse(key[1].GetString()!)))]);
}
