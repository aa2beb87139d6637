/*
 * Fills the experience slider and the level text, once when the widget is created and again on
 * each experience event.
 */
namespace Holm.Game;

/// <summary>The player's level in this battle, and the way to the next one.</summary>
[Template("BattleExpWidget")]
public sealed partial class BattleExpWidget : UIWindowWidget
{
    private int m_shownLevel;

    protected override void RegisterEvent() => AddUIEvent(IBattleLogicEvent_Event.OnExpChange, RefreshPlayerExp);

    protected override void OnCreate() => RefreshPlayerExp();

    private void RefreshPlayerExp()
    {
        var player = BattleCoreSys.Instance.GetCurBattlePlayer();
        m_sliderExp.value = player?.CurExpRate.AsFloat ?? 0;
        // Words are made only for a level that differs from the shown one. Without a player the
        // slider has fallen to 0 and the old level stays.
        if (player == null || player.Level == m_shownLevel)
            return;
        m_shownLevel = player.Level;
        m_textLv.text = G.R(Texts.Battle.Level, player.Level);
    }
}
