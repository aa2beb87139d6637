/*
 * Shows the icon and level of the player's set bonus, read on creation and again at each call of
 * UpdateAttrShow; without a bonus it falls back on a gray icon and level 1.
 */
namespace Holm.Game;

/// <summary>The level of the set bonus; it leads to what that gives.</summary>
[Template("SuitBadge")]
public sealed partial class SuitBadge : UIEventItem<SuitBadge>
{
    private const string NoSuitIcon = "features/refine";

    public void UpdateAttrShow()
    {
        var suit = PlayerData.Current?.GetMyEquipQualitySuitConfig();
        UICommonCfg.SetSprite(m_imgSuit, suit?.Icon ?? NoSuitIcon);
        UISpriteHelper.Instance.SetGray(m_imgSuit, suit == null);
        m_textSuit.text = $"{suit?.Level ?? 1}";
    }

    protected override void OnCreate()
    {
        BindClickEvent(static _ => AddAttrDetailMainUI.Open(AttrDetailShowType.EquipQaSuit));
        UpdateAttrShow();
    }
}
