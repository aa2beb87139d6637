/*
 * Draws health, shield and mana as bars, and lets numbers rise from them when health or shield
 * changes. Each refresh compares the player's value with the last one drawn, so the order matters:
 * the difference is taken before the new value is stored. Gains show a number at once, while
 * losses are gathered in m_loss and shown by ShowLoss, which also runs in each frame. RefreshAll
 * sets all the bars without numbers, and SetWide divides the room between bars and mana.
 */
namespace Holm.Game;

/// <summary>The wall's health, its shield, and the mana for comic skills.</summary>
[Template("BattlePlayerHpBar")]
public sealed partial class BattlePlayerHpBar : UIWindowWidget
{
    private const float LeastShield = 0.02f,
        NarrowWidth = 400,
        IconRoom = 50,
        ManaRoom = 220,
        NumberLift = 6,
        NumberRoom = 40;

    // A crowd at the wall strikes many times a second.
    private const float LossPause = 0.5f;

    private int m_lastHp,
        m_lastSpNum;
    /// <summary>
    /// The amount is 0 or negative. The filling is that of the latest loss, so the number rises
    /// from where the bar ends now.
    /// </summary>
    private (int amount, float filled) m_loss;
    private float m_nextLossAt;
    private (int now, int most) m_lastMana;
    private bool m_isInit,
        m_isWide;

    /// <summary>Changes come with numbers and effects, but only in a fight, and not while the bag is open. Before it the wall grows with a teammate.</summary>
    private bool ShowsChanges => !m_isInit && BattleSys.Instance.LogicVisual.IsFightStage() && !BattleSys.Instance.MergeWidgetIng;

    private static bool HasComics => BattleSys.Instance.GetSelfBattlePlayer()?.GetManHuaSkillEntryList()?.Count > 0;

    /// <summary>In front of the open bag it leaves room for buttons, and in a fight for the mana.</summary>
    public void SetWide(bool isWide)
    {
        // Kept because OnStageChange lays the bars out again with the same choice.
        m_isWide = isWide;
        var hasMana = isWide && BattleSys.Instance.LogicVisual.IsFightStage() && HasComics;
        m_tfManaNode.sceneObject.SetActive(hasMana);
        // In a parent 1000 wide, the wide bars get 1000 - 50 = 950, or 730 beside the mana. The
        // narrow ones don't depend on the parent.
        var width = isWide ? ((RectTransform)m_transform.parent!).rect.width - IconRoom - (hasMana ? ManaRoom : 0) : NarrowWidth;
        m_rectBars.sizeDelta = new Vector2(width, m_rectBars.sizeDelta.y);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnHpChange, RefreshHp);
        AddUIEvent(IBattleLogicEvent_Event.OnSpChange, RefreshShield);
        AddUIEvent(IBattleLogicEvent_Event.OnManaChange, RefreshMana);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnStageChange());
        AddUIEvent(IBattleLogicEvent_Event.OnGameplayStart, RefreshAll);
        AddUIEvent<Battle.DamageInfo>(IBattleLogicEvent_Event.WellHaveBeActDamage, OnWallHit);
    }

    protected override void OnCreate() => RefreshAll();

    protected override void OnUpdate() => ShowLoss();

    private void RefreshAll()
    {
        // While this is set, RefreshHp draws even an unchanged value, and ShowsChanges is false,
        // so the first values don't look like a gain from 0.
        m_isInit = true;
        RefreshHp();
        RefreshShield();
        RefreshMana();
        m_isInit = false;
    }

    private void RefreshHp()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        // The maximum is at least 1 for the slider and the division below; the text still shows
        // the real one.
        var (hp, most) = (Math.Clamp(player.m_hp, 0, player.m_maxHp), Math.Max(player.m_maxHp, 1));
        // A crowd at the wall tells of many hits in one frame.
        if (!m_isInit && hp == m_lastHp && most == m_sliderHp.maxValue)
            return;
        (m_sliderHp.maxValue, m_sliderHp.value) = (most, hp);
        // The text is written without a string for each hit. Two of the largest numbers, 13
        // characters each with their separators, and the 3 between them make 29, so 32 are enough.
        Span<char> words = stackalloc char[32];
        words.TryWrite($"{hp:N0} / {player.m_maxHp:N0}", out var length);
        m_textHp.Write(words[..length]);
        // This and ShowChange need the old m_lastHp, so it is stored only at the end.
        if (hp > m_lastHp && ShowsChanges)
            BattleSys.Instance.DisPlayReplyHpEffect();
        ShowChange(DamageType.AddHp, hp - m_lastHp, (float)hp / most);
        m_lastHp = hp;
    }

    private void RefreshShield()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        var change = player.Shield - m_lastSpNum;
        if (change > 0 && ShowsChanges)
            BattleSys.Instance.DisPlayReplySpEffect();
        // ShowShield overwrites m_lastSpNum, so the change is taken before it. It also sets the
        // slider, whose new filling ShowChange uses after it.
        ShowShield(player.Shield, player.MaxShield);
        ShowChange(DamageType.Shield, change, m_sliderSp.value);
    }

    private void OnWallHit(Battle.DamageInfo hit)
    {
        // Only a miss is told here; a hit that takes health or shield shows through their own
        // events. The number rises from the shield while there is one, else from the health.
        if (hit.isMiss)
            ShowNumber(DamageType.MISS, hit.damage, m_lastSpNum > 0 ? m_sliderSp.value : m_sliderHp.value / m_sliderHp.maxValue);
    }

    private void ShowChange(DamageType gain, int change, float filled)
    {
        if (change == 0 || !ShowsChanges)
            return;
        if (change > 0)
        {
            ShowNumber(gain, change, filled);
            return;
        }
        // Losses add up: -30 and then -20 within the pause become one number of -50. The first
        // loss after a quiet time doesn't wait, as the pause is already over.
        m_loss = (m_loss.amount + change, filled);
        ShowLoss();
    }

    /// <summary>What is lost within a moment is one number.</summary>
    private void ShowLoss()
    {
        if (m_loss.amount == 0 || GameTime.time < m_nextLossAt)
            return;
        ShowNumber(DamageType.NormalDamage, m_loss.amount, m_loss.filled);
        m_loss = default;
        m_nextLossAt = GameTime.time + LossPause;
    }

    /// <summary>It rises from where a bar's filling ends, but not beyond the screen.</summary>
    private void ShowNumber(DamageType type, long amount, float filled)
    {
        var bar = m_rectBars.rect;
        // With a bar from -200 to 200, a filling of 0.5 gives x = 0. A full one would give 200,
        // but is held at 160 to leave room for the number.
        var at = m_rectBars.TransformPoint(
            new Vector3(Math.Min(bar.x + bar.width * filled, bar.xMax - NumberRoom), bar.center.y + NumberLift, 0)
        );
        DamageTipsMgr.Instance.CreateDamageTipsUI(new DamageTipsUIInfo(type, at, amount));
    }

    private void RefreshMana()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player || player.MaxMana.AsFloat <= 0)
            return;
        var mana = Math.Min(player.Mana.AsFloat, player.MaxMana.AsFloat);
        (m_sliderMana.maxValue, m_sliderMana.value) = (player.MaxMana.AsFloat, mana);
        // The slider follows each fraction of mana, but words are made only when a whole number
        // changes.
        if (m_lastMana == ((int)mana, (int)player.MaxMana.AsFloat))
            return;
        m_lastMana = ((int)mana, (int)player.MaxMana.AsFloat);
        m_textNowMana.text = $"{m_lastMana.now}/{m_lastMana.most}";
    }

    private void OnStageChange()
    {
        var stage = BattleSys.Instance.LogicVisual.GetCurGamePlayStage();
        if (stage == Battle.BattleGamePlayStage.InitStage)
            return;
        // Whether the mana has room depends on the stage, so the width is worked out anew.
        SetWide(m_isWide);
        // A wave may begin with a shield.
        var player = stage == Battle.BattleGamePlayStage.FightStage ? BattleSys.Instance.GetSelfBattlePlayer() : null;
        // Outside a fight the shield is drawn as 0 and hidden. This goes past ShowChange, so
        // neither that nor a shield at the start of a wave shows a number.
        ShowShield(player?.Shield ?? 0, player?.MaxShield ?? 1);
    }

    /// <summary>However small, a shield is seen.</summary>
    private void ShowShield(int shield, int most)
    {
        // The bar gets 0.02 on top: 10 of 100 fills 0.12. Where that would reach 1, as with 99 of
        // 100, the true share stays, so a shield that isn't whole doesn't look full.
        var part = shield < 1 ? 0 : (float)shield / Math.Max(most, 1);
        m_sliderSp.value = shield > 0 && part + LeastShield < 1 ? part + LeastShield : part;
        m_tfSpNode.sceneObject.SetActive(shield > 0);
        m_textShield.text = shield > 0 ? $"+{shield:N0}" : "";
        m_lastSpNum = shield;
    }
}
