/*
 * Shows a floating number and moves it, with scene objects that are used again. InitFromPool
 * builds them once, InitDamage writes the text and measures it, and Show gives it a place and
 * starts its NumberFlight. Update then steps the flight until it returns false, and Destroy hides
 * the number for its next use. InitDamage must come before Show, which makes visible whatever text
 * is there.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>How every floating number moves: it pops up, settles, drifts, and at last shrinks away.</summary>
internal readonly record struct NumberFlight(DamageFontBaseConfig Look, Vector3 To, float PopScale, float Speed, float StartTime)
{
    /// <summary>The table's font sizes are in steps of so many pixels.</summary>
    public const float BaseFontSize = 16;
    /// <summary>
    /// Shrinks is the phase after which the number gets smaller. LeastLegible is a share of the
    /// resting scale: a shrinking number ends at half of that, even if some of its life is left.
    /// </summary>
    private const float ScaleSpeed = 15,
        Shrinks = 0.6f,
        LeastLegible = 0.5f;

    /// <summary>Its upper and its lower colour.</summary>
    public (Color top, Color bottom) Colors =>
        Look.AttrTopColor == ""
            ? (UICommonCfg.ParseColor(Look.AttrColor), UICommonCfg.ParseColor(Look.AttrColor))
            : (UICommonCfg.ParseColor(Look.AttrTopColor), UICommonCfg.ParseColor(Look.AttrBtnColor));

    /// <summary>False when its life is over.</summary>
    public bool Step(Transform number)
    {
        var age = GameTime.time - StartTime;
        // The longer its life, the sooner each phase comes.
        var phase = age * Look.LifeTime;
        // With a life of 2 seconds, phase 0.2 comes after 0.1 seconds and phase 0.6 after 0.3.
        // With a life of 0.5 the phase only gets to 0.25, so the number ends here without
        // shrinking. Vanish relies on this test too: its start time makes the age huge.
        if (age > Look.LifeTime)
            return false;
        // First the popped size, then the resting one. After that the target is the scale it has
        // already, which holds it still until it shrinks.
        var size = phase switch
        {
            < 0.2f => Vector3.one * PopScale,
            < 0.3f => Vector3.one * Look.AttrBaseScale,
            <= Shrinks => number.localScale,
            _ => Vector3.zero,
        };
        // Goes a share of the way that is left: a quarter in a frame of 1/60 second. The limit of
        // 1 keeps a long frame from overshooting the target.
        number.localScale = Vector3.Lerp(number.localScale, size, Math.Min(GameTime.deltaTime * ScaleSpeed, 1));
        number.localPosition = Vector3.Lerp(number.localPosition, To, Math.Min(GameTime.deltaTime * Speed, 1));
        // A speck that nobody can read tells nothing.
        return phase <= Shrinks || number.localScale.x > Look.AttrBaseScale * LeastLegible;
    }
}

/// <summary>One number on the field.</summary>
public sealed class DamageTips : IMemPoolObject
{
    private const int LeastShortened = 1000,
        UsualLength = 6;
    /// <summary>
    /// Outline and shadow are shares of the font size, so they grow with the number.
    /// </summary>
    private const float OutlinePart = 0.125f,
        ShadowPart = 0.06f,
        IconSize = 0.44f,
        Rise = 0.2f;

    /// <summary>
    /// Null until InitFromPool has built the scene objects, which is how the other methods know.
    /// </summary>
    private MeshText? m_text;
    private SpriteRenderer m_icon = null!;
    private NumberFlight m_flight;

    /// <summary>Where it comes to rest, and half of its size there.</summary>
    public Vector2 Place => new(m_flight.To.x, m_flight.To.z);
    /// <summary>
    /// Already known after InitDamage, so a place can be sought before Show.
    /// </summary>
    public Vector2 Half { get; private set; }

    /// <summary>What it covers now.</summary>
    public Rect Area
    {
        get
        {
            // Half is measured at the resting scale, so it is corrected by the present one: a
            // number at 1.5 times its resting scale covers 1.5 times Half each way. Needs
            // InitDamage and Show first. The field lies flat, so the rectangle's y is the z of the
            // scene.
            var (at, half) = (m_text!.transform.localPosition, Half * (m_text.transform.localScale.x / m_flight.Look.AttrBaseScale));
            return new Rect(at.x - half.x, at.z - half.y, half.x * 2, half.y * 2);
        }
    }

    public void InitFromPool()
    {
        // An object that comes back from the pool keeps its text and icon.
        if (m_text != null)
            return;
        var go = new SceneObject("DamageTip", DamageTipsMgr.Root) { transform = { localRotation = WorldObjects.Flat } };
        m_text = go.AddComponent<MeshText>();
        m_text.font = Font.Find("display");
        m_text.Reserve(UsualLength);
        m_icon = new SceneObject("icon", go.transform).AddComponent<SpriteRenderer>();
        m_icon.drawMode = SpriteDrawMode.Sliced;
        go.layer = m_icon.sceneObject.layer = GameLayer.UILayer;
    }

    /// <summary>Writes it, so many times as large as usual. It is seen once it has a place.</summary>
    public void InitDamage(int index, DamageInfo damage, DamageFontBaseConfig look, float size)
    {
        var text = m_text!;
        text.fontSize = look.FontSize * NumberFlight.BaseFontSize * size;
        (text.outlineWidth, text.shadowDistance) = (text.fontSize * OutlinePart, text.fontSize * ShadowPart);
        text.outlineColor = UICommonCfg.ParseColor(look.AttrOutlineColor);
        // Numbers lie above the health bars, and critical ones above the rest. If OrderBand were
        // 100, a critical number would get 99 and the others 1 to 98, with index 98 starting at 1
        // again.
        text.sortingOrder = m_icon.sortingOrder =
            (UISys.Mgr.GetWindow<HpBarRoot>()?.SortingOrder ?? 0)
            + (damage.isCrit ? UIWindowStack.OrderBand - 1 : 1 + index % (UIWindowStack.OrderBand - 2));
        Write(text, damage, look);
        var icon = damage.isCrit && (long)damage.damage > 0 ? look.AttrIcon : "";
        ShowIcon(icon);
        // Must follow Write, which sets the text's size. The icon hangs on the left only, but the
        // box is centred, so its width counts twice. A text 2 wide with an icon of 0.44 reaches
        // 1.44 to the left, which is half of 2.88.
        Half = new Vector2(text.size.x + (icon != "" ? 2 * IconSize : 0), text.size.y) * (look.AttrBaseScale / 2);
    }

    /// <summary>Pops up a little below its place, so that it crosses no other on its way.</summary>
    public void Show(Vector2 place, DamageInfo damage, DamageFontBaseConfig look)
    {
        var to = new Vector3(place.x, 0, place.y);
        var (popScale, speed) = damage.isCrit ? (look.AttrCritTweenScale, look.AttrCritSpeed) : (look.AttrTweenScale, look.AttrSpeed);
        m_flight = new NumberFlight(look, to, popScale, speed, GameTime.time);
        var text = m_text!;
        (text.gradientTop, text.gradientBottom) = m_flight.Colors;
        (text.transform.localPosition, text.transform.localScale) = (to - new Vector3(0, 0, Rise), Vector3.zero);
        // Switched on last, so that a used number isn't seen at its old place or in its old
        // colours. Its scale starts at zero, and Step makes it grow.
        text.sceneObject.SetActive(true);
    }

    /// <summary>Makes room for a greater one.</summary>
    public void Vanish() => m_flight = m_flight with { StartTime = float.MinValue };

    /// <summary>False when it is over.</summary>
    public bool Update() => m_text != null && m_flight.Step(m_text.transform);

    /// <summary>
    /// Only hides the number; the scene objects stay for its next use.
    /// </summary>
    public void Destroy()
    {
        if (m_text != null)
            m_text.sceneObject.SetActive(false);
    }

    public bool NeedCallClearPool() => true;

    /// <summary>
    /// Here the scene objects really go, the icon with them, as it is a child of the text.
    /// </summary>
    public void OnClearPool()
    {
        if (m_text != null)
            ZavUtil.SafeDestroy(m_text.sceneObject);
    }

    private static void Write(MeshText text, DamageInfo hit, DamageFontBaseConfig look)
    {
        // The amount includes what m_hitShield holds: damage 300 and shield 200 show 500. Negative
        // damage is a gain, so -50 shows +50.
        var (amount, gain) = ((long)hit.damage + (long)hit.m_runtimeOption.m_hitShield, -(long)hit.damage);
        // A fixed word from the table goes before any number. A critical hit or a miss is never
        // written as a gain, even if its damage is negative.
        if (look.AttrName != 0)
            text.text = G.R((TextDefine)look.AttrName);
        else if (gain > 0 && !hit.isCrit && !hit.isMiss)
            WriteGain(text, gain);
        else if (amount < LeastShortened)
            text.SetNumber(amount);
        else
            text.text = DamageTipsMgr.Instance.GetShortText(amount);
    }

    private static void WriteGain(MeshText text, long gain)
    {
        // Written on the stack, so that a gain below 1000 needs no string of its own.
        Span<char> words = stackalloc char[24];
        int length;
        if (gain < LeastShortened)
            words.TryWrite($"+{gain}", out length);
        else
            words.TryWrite($"+{DamageTipsMgr.Instance.GetShortText(gain)}", out length);
        text.SetText(words[..length]);
    }

    private void ShowIcon(string icon)
    {
        // Also hides the icon that an earlier use may have left.
        m_icon.sceneObject.SetActive(icon != "");
        if (icon == "")
            return;
        m_icon.sprite = DResources.FindSprite(icon);
        m_icon.size = Vector2.one * IconSize;
        // Sets the icon against the left edge of the text, so the text must be written first.
        m_icon.transform.localPosition = new Vector3(-(m_text!.size.x + IconSize) / 2, 0, 0);
    }
}
