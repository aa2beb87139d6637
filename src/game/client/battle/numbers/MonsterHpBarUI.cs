namespace Holm.Game;

using Holm.Battle;

/// <summary>The bar over a monster. One with several bars shows the next behind the present one, and how many are left.</summary>
[Template("MonsterHpBarUI")]
public sealed partial class MonsterHpBarUI : UIWindowWidget
{
    private const float PosOffset = 1.2f,
        HalfHeight = 0.12f,
        InitWidth = 60;

    // A full bar says little, and in a crowd it lies on a face.
    private static readonly Vector3 s_unhurt = new(0.7f, 0.6f, 1);

    private MultifyMonsterHpBarData m_multifyHpBarData = null!;
    private GameActor? m_gameActor;
    private ActorEntity? m_entity;

    private float m_HpBarHeight,
        m_grownAt;
    private int m_LastHp,
        m_barsAtFirst;

    /// <summary>Where the bars that a boss has left are counted; null for all others.</summary>
    public Rect? CountedAt
    {
        get
        {
            const float Wide = 1.1f,
                High = 0.36f;

            if (m_entity == null || !m_entity.IsBoss() || m_barsAtFirst < 2)
                return null;
            var (end, scale) = (UISys.ConvertToBattleSpace(m_textHpCount.transform.position), m_transform.localScale.x);
            return new Rect(end.x, end.z - High * scale / 2, Wide * scale, High * scale);
        }
    }

    /// <summary>It is free for another monster.</summary>
    public bool IsDie => m_entity == null;

    public void InitData(GameActor actor)
    {
        if (actor is not { IsDestroyed: false, BindEntity: { } entity })
            return;
        (m_gameActor, m_entity) = (actor, entity);
        if (actor is GameMonsterActor { MonsterCfg: { } row })
        {
            m_HpBarHeight = row.HpHeight;
            ((RectTransform)m_sliderHp.transform).SetSizeWithCurrentAnchors(0, InitWidth * row.HpLengthRatio);
        }
        InitHpBar();
    }

    public void InitHpBar()
    {
        m_multifyHpBarData.Init(m_entity!.ActorData.HpCount);
        m_transform.localScale = Vector3.one * m_entity.transform.Scale.x.AsFloat;
        m_LastHp = -1;
        m_barsAtFirst = m_entity.ActorData.HpCount;
        m_grownAt = GameTime.time + ActorModelWidget.BirthTime;
        Show(true);
        Follow();
    }

    public void Follow()
    {
        // It may be gone without having died: a battle for two goes on with the next wave for whoever has missed the end of the last.
        if (m_entity == null || m_entity.IsDied)
        {
            (m_gameActor, m_entity) = (null, null);
            Show(false);
            return;
        }

        // Who is hit while it comes out from under the bars at the top has its own below them.
        var (feet, health) = (m_gameActor!.Position, m_entity.ActorData);
        var (height, highest) = (feet.z + m_HpBarHeight * 0.5f + PosOffset, FieldView.Top - HalfHeight);
        var isHurt = health.Hp < health.MaxHp || health.HpCount < m_barsAtFirst;
        m_sliderHp.sceneObject.SetActive(isHurt ? feet.z < FieldView.Top : height <= highest && GameTime.time >= m_grownAt);
        m_sliderHp.transform.localScale = isHurt || m_barsAtFirst > 1 ? Vector3.one : s_unhurt;
        m_transform.position = UISys.ConvertToUISpace(feet with { z = Math.Min(height, highest) });
        m_multifyHpBarData.SetCurHpCount(health.HpCount);
        if (health.Hp == m_LastHp)
            return;
        m_LastHp = health.Hp;
        m_sliderHp.value = (float)health.Hp / Math.Max(health.MaxHp, 1);
    }

    protected override void BindMemberProperty() => m_multifyHpBarData = new MultifyMonsterHpBarData(m_imgHp, m_imgHpBack, m_textHpCount);
}

/// <summary>Health in bars that lie one behind the other: the next shows its colour already, and none has that of the one before.</summary>
public sealed class MultifyMonsterHpBarData(Image fill, Image back, Text count)
{
    private static readonly Color[] s_colors = Array.ConvertAll(
        ["6DD44B", "E83E3E", "F76E3E", "FFC438", "BF52F7", "5088F4", "5FF2E9"],
        static hex => Color.Parse(hex)
    );
    private static readonly Color s_initColor = Color.Parse("8E2CCC"),
        s_single = Color.Parse("FF5D6C");

    private int m_lastHpIndex,
        m_curHpCount;

    /// <summary>For a monster that comes with so many bars.</summary>
    public void Init(int bars)
    {
        m_lastHpIndex = -1;
        fill.color = bars > 1 ? s_initColor : s_single;
        count.sceneObject.SetActive(bars > 1);
        ShowLeft(bars);
    }

    /// <summary>Costs nothing while no bar is lost.</summary>
    public void SetCurHpCount(int bars)
    {
        if (bars == m_curHpCount)
            return;
        if (m_curHpCount > 1)
            fill.color = back.color;
        ShowLeft(bars);
    }

    private void ShowLeft(int bars)
    {
        m_curHpCount = bars;
        count.text = bars > 0 && count.sceneObject.activeSelf ? $"X{bars}" : "";
        back.sceneObject.SetActive(bars > 1);
        if (bars > 1)
            back.color = GetRandomColor();
    }

    private Color GetRandomColor()
    {
        var last = m_lastHpIndex;
        while (m_lastHpIndex == last)
            m_lastHpIndex = DEngineUtil.RandomRangeInt(0, s_colors.Length);
        return s_colors[m_lastHpIndex];
    }
}
