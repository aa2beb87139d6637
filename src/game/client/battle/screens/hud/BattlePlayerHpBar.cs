namespace Holm.Game;

/// <summary>The wall's health, its shield, and the mana for comic skills.</summary>
[Template("BattlePlayerHpBar")]
public sealed partial class BattlePlayerHpBar : UIWindowWidget
{
    private const float LeastShield = 0.02f,
        NarrowWidth = 430;

    private int m_lastHp = -1,
        m_lastSpNum;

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
    }

    protected override void OnCreate() => RefreshAll();

    private void RefreshAll()
    {
        m_lastHp = -1;
        RefreshHp();
        RefreshShield();
        RefreshMana();
    }

    private void RefreshHp()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        var (hp, most) = (Math.Clamp(player.m_hp, 0, player.m_maxHp), Math.Max(player.m_maxHp, 1));
        (m_sliderHp.maxValue, m_sliderHp.value) = (most, hp);
        m_textHp.text = $"{hp:N0} / {player.m_maxHp:N0}";
        if (m_lastHp >= 0 && hp > m_lastHp && !BattleSys.Instance.MergeWidgetIng)
            BattleSys.Instance.DisPlayReplyHpEffect();
        m_lastHp = hp;
    }

    private void RefreshShield()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        if (player.Shield > m_lastSpNum && !BattleSys.Instance.MergeWidgetIng)
            BattleSys.Instance.DisPlayReplySpEffect();
        ShowShield(player.Shield, player.MaxShield);
    }

    private void RefreshMana()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player || player.MaxMana.AsFloat <= 0)
            return;
        var mana = Math.Min(player.Mana.AsFloat, player.MaxMana.AsFloat);
        (m_sliderMana.maxValue, m_sliderMana.value) = (player.MaxMana.AsFloat, mana);
        m_textNowMana.text = $"{(int)mana}";
    }

    private void OnStageChange()
    {
        var stage = BattleSys.Instance.LogicVisual.GetCurGamePlayStage();
        if (stage == Battle.BattleGamePlayStage.InitStage)
            return;
        m_tfManaNode.sceneObject.SetActive(
            stage == Battle.BattleGamePlayStage.FightStage && BattleSys.Instance.GetSelfBattlePlayer()?.GetManHuaSkillEntryList().Count > 0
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
