/*
 * Turns hits and heals into numbers that float over the actors, and keeps those on the player's
 * own bars moving as well. CreateDamageTips refuses what isn't worth showing, chooses a kind and
 * its table row, asks NumberSizes for a size and NumberPlaces for a spot, and puts a pooled tip
 * into the list of shown ones. One loop timer, started on demand, steps both sorts and returns
 * finished tips to the pool. After a teardown OnEnterBattle has to run before hits arrive, since
 * DestoryAllTips shuts the door until then.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The looks of floating numbers: the keys of their table.</summary>
public enum DamageType
{
    /// <summary>
    /// These values are the AttrID keys of the table, counted up from 1, so Crit is 14. A kind put
    /// in the middle would shift all below it onto other rows.
    /// </summary>
    NormalDamage = 1,
    AddHp,
    AddMP,
    Shield,
    MISS,
    HeadShot,
    MagicWind,
    MagicPosion,
    MagicIce,
    MagicFire,
    MagicThunder,
    MagicPhysical,
    MagicLight,
    Crit,
    Immunity,
    ADDHit,
    ReductionHit,
}

/// <summary>The numbers that jump out of whoever is hit. All are made before the battle; a hit makes nothing and throws nothing away.</summary>
public sealed class DamageTipsMgr : Singleton<DamageTipsMgr>
{
    private const string RootName = "DamageTipRoot";
    private const float UpdateInterval = 0.03f;

    private readonly ResDictionary<int, DamageFontBaseConfig> m_dicDamageFontBasecfg = new(row => row.AttrID);
    /// <summary>
    /// In no lasting order: a finished number's slot is taken by the last one, so an index says
    /// nothing about age.
    /// </summary>
    private readonly List<DamageTips> m_dicDamageTips = [];
    private readonly NumberPlaces m_places = new();
    private readonly NumberSizes m_sizes = new();
    private float m_immunityToldAt;
    /// <summary>
    /// Keyed by the shortened value, so 12,300 and 12,340 share one text for 12.3 thousand. It
    /// grows through battles until DestoryAllTips empties it.
    /// </summary>
    private readonly Dictionary<(TextDefine form, double value), string> m_shortNumbers = [];
    private GameTimer? m_updateTimer;
    private bool m_isHidden,
        m_isUseGM,
        m_isDestroy;

    internal IReadOnlyList<DamageTips> Shown => m_dicDamageTips;

    internal static Transform Root => RootMgr.Instance.CreateRoot(RootName, false, null).RooTransform!;
    private static int MAX_COUNT => MiniGameLib.IsMiniGame() ? 50 : 100;
    private static GameMemPool<DamageTips> Pool => GameMemPool<DamageTips>.Instance;

    public DamageFontBaseConfig? GetDamageFontBasecfg(int AttrID) => m_dicDamageFontBasecfg.Find(AttrID);

    /// <summary>True hides the numbers, as the switch of the settings is named after closing them.</summary>
    public void SetShowBattleDamageTips(bool isHidden) => m_isHidden = isHidden;

    public void GmNoDamageTip() => m_isUseGM = !m_isUseGM;

    public bool CheckIsUpdateTipsUI() => DamageTipsUIRoot.CheckHaveTipsUI();

    public void OnEnterBattle()
    {
        m_isDestroy = false;
        m_isHidden = ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.ShowDamageNumbers] > 0;
        PreloadSome();
        Font.Find("display")?.Prepare("0123456789+-,./ ");
    }

    public void OnLeaveBattle(bool jumpMain)
    {
        if (jumpMain)
            DestoryAllTips();
    }

    public void FreeTipsList()
    {
        m_dicDamageTips.ForEach(Pool.Free);
        m_dicDamageTips.Clear();
    }

    public void DestoryAllTips()
    {
        m_isDestroy = true;
        FreeTipsList();
        Pool.ClearPool();
        m_shortNumbers.Clear();
        // The list is empty by now, so the timer stops here unless numbers still rise from the
        // player's bars.
        CheckUpdateTimer();
        RootMgr.Instance.DestroyRoot(RootName);
    }

    public void CreateDamageTips(GameActor actor, DamageInfo damage)
    {
        if (m_isDestroy || m_isHidden || m_isUseGM || !BattleVisualState.Visible)
            return;
        if (actor is WallActor)
        {
            GameEvent.Get<IBattleLogicEvent>().WellHaveBeActDamage(damage);
            return;
        }
        if (KindOf(damage) == DamageType.Immunity && !TryTellImmunity())
            return;

        var isNothing = damage.damage == 0 && !damage.isMiss && !damage.isImmunity && damage.m_runtimeOption.m_hitShield < 1;
        if (
            isNothing
            || damage.damage < 0 && IsUnhurt(actor)
            || m_dicDamageTips.Count > MAX_COUNT
            || GetDamageFontBasecfg((int)KindOf(damage)) is not { } look
        )
            return;
        // Of comes before IsTold because it moves the usual amount that IsTold compares with, so
        // hits left out count too. With 100 usual, a hit of 50 makes it 97.5; beside 12 shown
        // numbers half of that, 48.75, is enough to be told.
        var size = m_sizes.Of(damage);
        if (!m_sizes.IsTold(damage, m_dicDamageTips.Count))
            return;
        FollowField();
        var tip = Pool.Alloc();
        // The tip gets its size before a place is sought, since Find reads its Half. Without a
        // place it goes back to the pool and never enters the list.
        tip.InitDamage(m_dicDamageTips.Count, damage, look, size);
        if (m_places.Find(m_dicDamageTips, tip, WishFor(actor, look), damage.isCrit) is not { } place)
        {
            Pool.Free(tip);
            return;
        }
        tip.Show(place, damage, look);
        m_dicDamageTips.Add(tip);
        CheckUpdateTimer();
    }

    /// <summary>A healer mends its whole pack again and again, wounded or not.</summary>
    private static bool IsUnhurt(GameActor actor) =>
        actor.BindEntity != null && actor.BindEntity.ActorData.Hp >= actor.BindEntity.ActorData.MaxHp;

    /// <summary>Over the head, a little to one side.</summary>
    private static Vector2 WishFor(GameActor actor, DamageFontBaseConfig look)
    {
        var height = actor.BindEntity switch
        {
            { } boss when boss.IsBoss() => 1,
            { } elite when elite.IsElite() => 0.7f,
            _ => 0.4f,
        };
        var at = EffectUtil.GetDummyPointTransform(actor, DummyPoint.DM_ACTOR_S_ROOT)?.position ?? actor.Position;
        return new Vector2(at.x + DEngineUtil.RandomRangeFloat(-look.OffsetX, look.OffsetX), at.z + height + look.AttrMove);
    }

    public void CreateDamageTipsUI(DamageTipsUIInfo info)
    {
        DamageTipsUIRoot.ShowDamageTipsUI(info);
        CheckUpdateTimer();
    }

    /// <summary>Numbers have places on the field, but are drawn with the windows, to be in front of the health bars: their root leads from one to the other.</summary>
    private static void FollowField()
    {
        var (root, middle) = (Root, UISys.ConvertToUISpace(Vector3.zero));
        (root.localPosition, root.localRotation) = (middle, Quaternion.Euler(-90, 0, 0));
        // One step to the right on the field, measured in the windows' space, gives the scale: if
        // it covers 100 units there, the root is scaled by 100.
        root.localScale = Vector3.one * (UISys.ConvertToUISpace(Vector3.right).x - middle.x);
    }

    /// <summary>An area on a swarm that it can't hurt would cover the field with that word.</summary>
    private bool TryTellImmunity()
    {
        const float Gap = 0.4f;

        if (GameTime.time < m_immunityToldAt + Gap)
            return false;
        m_immunityToldAt = GameTime.time;
        return true;
    }

    /// <summary>
    /// The first match wins, so the order is the rank: a critical heal is AddHp, a critical hit
    /// with magic is Crit, and immunity shows only if nothing above it fits.
    /// </summary>
    public static DamageType KindOf(DamageInfo hit) =>
        hit switch
        {
            { isMiss: true } => DamageType.MISS,
            { isHeadShot: true } => DamageType.HeadShot,
            _ when (long)hit.damage < 0 => DamageType.AddHp,
            { isCrit: true } => DamageType.Crit,
            { magicType: not 0 } => KindOfElement(hit),
            _ when hit.m_runtimeOption.m_hitShield >= 1 => DamageType.Shield,
            _ when hit.addMP > FP.Zero => DamageType.AddMP,
            { isImmunity: true } => DamageType.Immunity,
            _ => DamageType.NormalDamage,
        };

    /// <summary>From a thousand on: in thousands or millions, with one decimal while there are less than a hundred of them.</summary>
    public static (TextDefine form, double value) Shorten(long amount) =>
        amount switch
        {
            < 100_000 => (Texts.Battle.Thousands, Math.Round(amount / 100.0) / 10),
            < 1_000_000 => (Texts.Battle.Thousands, Math.Round(amount / 1e3)),
            < 100_000_000 => (Texts.Battle.Millions, Math.Round(amount / 1e5) / 10),
            _ => (Texts.Battle.Millions, Math.Round(amount / 1e6)),
        };

    internal string GetShortText(long amount)
    {
        // For example 12,345 becomes 123.45, rounds to 123 and gives 12.3 thousand; 1,234,567
        // gives 1.2 million.
        var number = Shorten(amount);
        if (!m_shortNumbers.TryGetValue(number, out var text))
            m_shortNumbers[number] = text = G.R(number.form, number.value.ToString(CultureInfo.InvariantCulture));
        return text;
    }

    /// <summary>
    /// A damage ratio above or below zero outranks the element. Elements without a case here look
    /// like normal damage.
    /// </summary>
    private static DamageType KindOfElement(DamageInfo hit) =>
        hit.m_totalDamageRatio > FP.Zero ? DamageType.ADDHit
        : hit.m_totalDamageRatio < FP.Zero ? DamageType.ReductionHit
        : (SkillMagicType)hit.magicType switch
        {
            SkillMagicType.SKILL_MAGIC_ICE => DamageType.MagicIce,
            SkillMagicType.SKILL_MAGIC_FIRE => DamageType.MagicFire,
            SkillMagicType.SKILL_MAGIC_POISON => DamageType.MagicPosion,
            SkillMagicType.SKILL_MAGIC_THUNDER => DamageType.MagicThunder,
            _ => DamageType.NormalDamage,
        };

    /// <summary>
    /// ToList takes all tips out before the first goes back. Freed one by one, the same tip could
    /// be handed out again each time and the pool would hold just that one.
    /// </summary>
    private static void PreloadSome() => Enumerable.Range(0, MAX_COUNT).Select(static _ => Pool.Alloc()).ToList().ForEach(Pool.Free);

    private void CheckUpdateTimer()
    {
        if (m_dicDamageTips.Count > 0 || CheckIsUpdateTipsUI())
        {
            m_updateTimer ??= GameTimerMgr.Instance.CreateLoopTimer(nameof(DamageTipsMgr), UpdateInterval, OnUpdate);
            return;
        }
        GameTimerMgr.Instance.DestroyTimer(m_updateTimer);
        m_updateTimer = null;
    }

    private void OnUpdate()
    {
        // Backwards, because the last tip fills the gap of a finished one: of five, the one at 4
        // moves to 2 after it was already stepped, so none is skipped or stepped twice.
        for (var i = m_dicDamageTips.Count - 1; i >= 0; i--)
        {
            if (m_dicDamageTips[i].Update())
                continue;
            Pool.Free(m_dicDamageTips[i]);
            m_dicDamageTips[i] = m_dicDamageTips[^1];
            m_dicDamageTips.RemoveAt(m_dicDamageTips.Count - 1);
        }
        DamageTipsUIRoot.UpdateAnimation();
    }
}
