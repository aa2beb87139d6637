/*
 * Shows or hides the star part of a bag item.
 */
namespace Holm.Game;

public sealed partial class BagWeaponPageBagItem
{
    public void SetStarActive(bool isShow) => m_starItem.Show(isShow);
}
