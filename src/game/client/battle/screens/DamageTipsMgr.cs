/*
 * Shows floating numbers over actors that are hit, and "Miss" where CreateMissTips is called. Both
 * Create methods choose text and colour and call Show, which takes a tip from m_free or makes one
 * and adds it to m_shown. A looping timer, created in OnEnterBattle and destroyed in
 * OnLeaveBattle, ages the shown tips. Place derives their look from their age, and Free takes them
 * off when their life is over.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// The numbers that jump out of whoever is hit. They pop up, rise and fade; those of critical hits are larger and shake.
/// There are as many as ever were seen at once: none is made or thrown away in the middle of a fight.
/// </summary>
public sealed class DamageTipsMgr : Singleton<DamageTipsMgr>
{
    /// <summary>
    /// Once this many are shown, a new number is dropped, not queued.
    /// </summary>
    private const int MostAtOnce = 80;
    /// <summary>
    /// The first four are ages, the last two distances. PopTime &lt; SettleTime &lt; FadeFrom &lt;
    /// Life must hold, because Place divides by gaps between them.
    /// </summary>
    private const float Life = 0.75f,
        PopTime = 0.08f,
        SettleTime = 0.14f,
        FadeFrom = 0.45f,
        Rise = 0.6f,
        Shake = 0.04f;

    private static readonly Color s_rim = Color.Parse("1B1F45"),
        s_critical = Color.Parse("FFD84A");
    /// <summary>
    /// The index is magicType; entry 4 also serves negative amounts.
    /// </summary>
    private static readonly Color[] s_colors =
    [
        Color.white,
        Color.white,
        Color.Parse("8FE0FF"),
        Color.Parse("FFB03A"),
        Color.Parse("B4F05A"),
        Color.Parse("D9A2FF"),
    ];

    private sealed class Tip(MeshText text)
    {
        public readonly MeshText text = text;
        public readonly Transform trans = text.transform;
        public Vector3 from;
        public float age;
        public bool isCritical;
    }

    private readonly List<Tip> m_shown = [];
    private bool m_isHidden;
    private readonly Stack<Tip> m_free = [];
    private Transform? m_root;
    private GameTimer? m_timer;

    /// <summary>True hides the numbers, as the switch of the settings is named after closing them.</summary>
    public void SetShowBattleDamageTips(bool isHidden) => m_isHidden = isHidden;

    public void OnEnterBattle()
    {
        m_isHidden = ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.ShowDamageNumbers] > 0;
        // A second timer would age the tips twice a frame, so one that still lives is kept.
        if (GameTimer.IsNull(m_timer))
            m_timer = GameTimerMgr.Instance.CreateLoopFrameLateTimer(nameof(DamageTipsMgr), Update);
    }

    public void OnLeaveBattle(bool jumpMain)
    {
        FreeTipsList();
        GameTimerMgr.Instance.DestroyTimer(m_timer);
        m_timer = null;
    }

    public void FreeTipsList()
    {
        for (var i = m_shown.Count - 1; i >= 0; i--)
            Free(i);
    }

    public void CreateDamageTips(GameActor actor, DamageInfo damageInfo)
    {
        if (actor is WallActor)
        {
            // The wall gets no number here. Its damage goes out as an event, even when it is zero,
            // since the test for zero comes later.
            GameEvent.Get<IBattleLogicEvent>().WellHaveBeActDamage(damageInfo);
            return;
        }
        if (damageInfo.damage == 0)
            return;
        // Enough for a long: 19 digits and 6 commas make 25. The sign is dropped, so -1250 reads
        // 1,250 and only the colour can show it.
        Span<char> digits = stackalloc char[32];
        var amount = (long)damageInfo.damage;
        if (!Math.Abs(amount).TryFormat(digits, out var length, "N0", CultureInfo.InvariantCulture))
            return;
        // Critical goes before the sign, and the sign before the type. The cast makes a negative
        // type huge, so one comparison sends whatever lies outside 0 to 5 to entry 0.
        var color =
            damageInfo.isCrit ? s_critical
            : amount < 0 ? s_colors[4]
            : s_colors[(uint)damageInfo.magicType < s_colors.Length ? damageInfo.magicType : 0];
        Show(actor, digits[..length], damageInfo.isCrit, color);
    }

    public void CreateMissTips(GameActor actor)
    {
        if (actor is not WallActor)
            Show(actor, "Miss", false, Color.white);
    }

    private void Show(GameActor actor, ReadOnlySpan<char> text, bool isCritical, Color color)
    {
        if (m_isHidden)
            return;
        if (!BattleVisualState.Visible || m_shown.Count >= MostAtOnce)
            return;
        // A rested tip whose text is gone is let go, and a new one is made.
        var tip = m_free.TryPop(out var rested) && rested.text != null ? rested : Make();
        tip.text.SetText(text);
        (tip.text.fontSize, tip.text.outlineWidth, tip.text.shadowDistance) = isCritical ? (52, 6, 3) : (34, 4.5f, 2);
        (tip.age, tip.isCritical, tip.text.color) = (0, isCritical, color);
        // Read once, so the number stays where the hit fell and does not follow the actor.
        var head = EffectUtil.GetDummyPointTransform(actor, DummyPoint.DM_ACTOR_S_HEAD)?.position ?? actor.Position;
        tip.from =
            head
            + new Vector3(
                DEngineUtil.RandomRangeFloat(0.1f, 0.45f) * (Random.Shared.Next(2) * 2 - 1),
                0,
                DEngineUtil.RandomRangeFloat(-0.25f, 0)
            );
        tip.text.sceneObject.SetActive(true);
        m_shown.Add(tip);
        // Placed at once, or a reused tip would keep the faded look of its last life until the
        // next Update.
        Place(tip);
    }

    private void Update()
    {
        // Backwards, because Free moves the last tip into slot i, and that one has been aged
        // already.
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            m_shown[i].age += GameTime.deltaTime;
            if (m_shown[i].age < Life)
                Place(m_shown[i]);
            else
                Free(i);
        }
    }

    private static void Place(Tip tip)
    {
        var age = tip.age;
        // Grows from 0.5 to 1.15 at age 0.08, then shrinks to 1 at 0.14, where Math.Max holds it.
        // At 0.04 it is 0.5 + 0.65 * 0.5 = 0.825.
        var scale = age < PopTime ? 0.5f + 0.65f * age / PopTime : Math.Max(1.15f - 0.15f * (age - PopTime) / (SettleTime - PopTime), 1);
        // Fast at first, then slower: at age 0.415 half the time has gone, but 1 - 0.5 * 0.5 =
        // 0.75 of the way is done.
        var rise = age < PopTime ? 0 : 1 - MathF.Pow(1 - (age - PopTime) / (Life - PopTime), 2);
        var shake = tip.isCritical && age is > SettleTime and < FadeFrom ? MathF.Sin(age * 60) * Shake : 0;
        tip.trans.localPosition = tip.from + new Vector3(shake, 0, rise * Rise);
        tip.trans.localScale = Vector3.one * scale;
        // Stays at 1 until age 0.45; at 0.6 it is 0.15 / 0.3 = 0.5.
        var alpha = Math.Clamp((Life - age) / (Life - FadeFrom), 0, 1);
        tip.text.color = tip.text.color with { a = alpha };
        tip.text.outlineColor = s_rim with { a = alpha };
    }

    private void Free(int index)
    {
        var tip = m_shown[index];
        // The last tip fills the gap, so nothing is shifted and the order of m_shown means
        // nothing.
        m_shown[index] = m_shown[^1];
        m_shown.RemoveAt(m_shown.Count - 1);
        if (tip.text == null)
            return;
        tip.text.sceneObject.SetActive(false);
        m_free.Push(tip);
    }

    private Tip Make()
    {
        if (m_root == null)
            m_root = new SceneObject("DamageTipsRoot", BattleSys.Instance.TransBattleRoot).transform;
        var text = new SceneObject("tip", m_root) { transform = { localRotation = WorldObjects.Flat } }.AddComponent<MeshText>();
        (text.font, text.sortingLayerName) = (Font.Find("display"), "FlyActorTopLayer");
        return new Tip(text);
    }
}
