namespace Holm.Game;

/// <summary>The wall's health, its shield, and the mana for comic skills.</summary>
[Template("BattlePlayerHpBar")]
public sealed partial class BattlePlayerHpBar : UIWindowWidget
{
    private const float LeastShield = 0.02f,
        NarrowWidth = 430,
        NumberLift = 6;

    private int m_lastHp,
        m_lastSpNum;
    private bool m_isInit;

    /// <summary>Changes come with numbers and effects, but not at first, nor while the bag is open.</summary>
    private bool ShowsChanges => !m_isInit && !BattleSys.Instance.MergeWidgetIng;

    /// <summary>In front of the open bag it leaves room for buttons.</summary>
    public void SetWide(bool isWide) =>
        m_rectBars.sizeDelta = new Vector2(
            isWide ? ((RectTransform)m_transform.parent!).rect.width - 50 : NarrowWidth - 30,
            m_rectBars.sizeDelta.y
        );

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

    private void RefreshAll()
    {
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
        var (hp, most) = (Math.Clamp(player.m_hp, 0, player.m_maxHp), Math.Max(player.m_maxHp, 1));
        // A crowd at the wall tells of many hits in one frame.
        if (!m_isInit && hp == m_lastHp && most == m_sliderHp.maxValue)
            return;
        (m_sliderHp.maxValue, m_sliderHp.value) = (most, hp);
        m_textHp.text = $"{hp:N0} / {player.m_maxHp:N0}";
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
        ShowShield(player.Shield, player.MaxShield);
        ShowChange(DamageType.Shield, change, m_sliderSp.value);
    }

    private void OnWallHit(Battle.DamageInfo hit)
    {
        if (hit.isMiss)
            ShowNumber(DamageType.MISS, hit.damage, m_lastSpNum > 0 ? m_sliderSp.value : m_sliderHp.value / m_sliderHp.maxValue);
    }

    private void ShowChange(DamageType gain, int change, float filled)
    {
        if (change != 0 && ShowsChanges)
            ShowNumber(change < 0 ? DamageType.NormalDamage : gain, change, filled);
    }

    /// <summary>It rises from where a bar's filling ends.</summary>
    private void ShowNumber(DamageType type, long amount, float filled)
    {
        var bar = m_rectBars.rect;
        var at = m_rectBars.TransformPoint(new Vector3(bar.x + bar.width * filled, bar.center.y + NumberLift, 0));
        DamageTipsMgr.Instance.CreateDamageTipsUI(new DamageTipsUIInfo(type, at, amount));
    }

    private void RefreshMana()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player || player.MaxMana.AsFloat <= 0)
            return;
        var mana = Math.Min(player.Mana.AsFloat, player.MaxMana.AsFloat);
        (m_sliderMana.maxValue, m_sliderMana.value) = (player.MaxMana.AsFloat, mana);
        m_textNowMana.text = $"{(int)mana}/{(int)player.MaxMana.AsFloat}";
    }

    private void OnStageChange()
    {
        var stage = BattleSys.Instance.LogicVisual.GetCurGamePlayStage();
        if (stage == Battle.BattleGamePlayStage.InitStage)
            return;
        m_tfManaNode.sceneObject.SetActive(
            stage == Battle.BattleGamePlayStage.FightStage && FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_MANHUA)
        );
        ShowShield(0, 1);
    }

    /// <summary>However small, a shield is seen.</summary>
    private void ShowShield(int shield, int most)
    {
        var part = shield < 1 ? 0 : (float)shield / Math.Max(most, 1);
        m_sliderSp.value = shield > 0 && part + LeastShield < 1 ? part + LeastShield : part;
        m_tfSpNode.sceneObject.SetActive(shield > 0);
        m_textShield.text = shield > 0 ? $"+{shield:N0}" : "";
        m_lastSpNum = shield;
    }
}
