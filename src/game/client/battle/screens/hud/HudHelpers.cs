namespace Holm.Game;

/// <summary>Numbers as words, each made once: counters change in nearly every frame of a fight.</summary>
internal static class NumberWords
{
    private static readonly string?[] s_words = new string?[10_000];

    public static string Of(int number) => (uint)number < s_words.Length ? s_words[number] ??= number.ToString() : number.ToString();
}

/// <summary>Effects that are made when they are first needed, and then kept.</summary>
internal static class KeptEffects
{
    public static void Replay(this UIWindowBase owner, ref UIEffectGo? effect, CommonEffectID id, Transform parent)
    {
        if (effect == null)
        {
            effect = owner.CreateUIEffect(id, parent);
            return;
        }
        effect.SetActive(false);
        effect.SetActive(true);
        effect.ReplayEffect();
    }

    /// <summary>One that is on already goes on undisturbed.</summary>
    public static void Switch(this UIWindowBase owner, ref UIEffectGo? effect, CommonEffectID id, Transform parent, bool isOn)
    {
        if (effect != null)
            effect.SetActive(isOn);
        else if (isOn)
            effect = owner.CreateUIEffect(id, parent);
    }
}
