/*
 * Shows an upgrade window that works on a level of its own and spends nothing. OnCreate fills what
 * stays the same and ends with Refresh, which writes all that depends on m_level. The upgrade
 * button raises the level and calls Refresh again.
 */
namespace Holm.Game;

[Template("GrowthExample")]
internal sealed partial class GrowthExample : UIWindow
{
    private int m_level = 12;
    /// <summary>
    /// Null until the first Refresh; later ones hand the same cells back to AdjustIconNum.
    /// </summary>
    private List<AttrCell>? m_attrs;

    protected override void OnCreate()
    {
        // Create returns the tabs in the order of their names, so 1 is Stars. Its red note has a
        // fixed answer and stays on.
        TabRow.Create<FootTab>(this, m_tfTabs, ["Upgrade", "Stars", "Skins"], static _ => { })[1].SetRedNote(static () => true);
        UICommonCfg.SetStage(m_imgStage, ColorQuality.COLOR_ZI);
        m_textQuality.text = UICommonCfg.GetQualityName(ColorQuality.COLOR_ZI);
        m_stars.Set(3);
        m_progressShards.Set(48, 60);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/freeze", "Cold Snap", "Every 5th bolt freezes for 1.5 s", true);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!
            .Init("buffs/pierce", "Icicle", "Bolts go through two more monsters, and each that they pass is slowed for a moment", true);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/split-shot", "Twin Bolts", "Unlocks at 4 stars", false);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/area-up", "Blizzard", "Unlocks at 5 stars", false);
        Refresh();
    }

    private void Refresh()
    {
        m_textLevel.text = G.R(Texts.Kit.Level, m_level);
        AdjustIconNum(ref m_attrs, 4, m_tfAttrs);
        // Level 12 gives 88 + 96 * 12 = 1,240, and the step of 96 matches the "+96" beside it.
        // Change both together.
        m_attrs[0].Init("buffs/attack-up", "Damage", $"{88 + 96 * m_level:N0}", "+96");
        m_attrs[1].Init("buffs/attack-speed", "Shots per second", "1.6");
        m_attrs[2].Init("buffs/freeze", "Freeze chance", $"{6 + m_level}%", "+1%");
        m_attrs[3].Init("buffs/range-up", "Range", "7.5");
        // Level 12 costs 12 * 300 - 400 = 3,200. The last argument turns false at level 13, so a
        // single click shows the other state of the button.
        m_btnUpgrade.SetCost("items/gold", $"{m_level * 300 - 400:N0}", m_level < 13);
    }

    private void OnClickUpgradeBtn()
    {
        m_level++;
        Refresh();
    }

    private void OnClickCloseBtn() => Close();
}
