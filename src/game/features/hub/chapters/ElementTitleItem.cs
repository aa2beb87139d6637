/*
 * Fills up to three icon slots from a chapter's row and, on a press, names the strongest matching
 * weapons in the bag. The match goes by icon name: a weapon counts when the icon of its magic type
 * is among the chapter's icons.
 */
namespace Holm.Game;

/// <summary>The elements that are strong in a chapter. A press names the player's best weapons of these.</summary>
[Template("ElementTitleItem")]
public sealed partial class ElementTitleItem : UIEventItem<ElementTitleItem>
{
    private const int MostNamed = 4;

    public void InitItem(ChapterConfig? row)
    {
        // A world boss fears weapons, whatever their element.
        Show(row is { ChapterType: not (int)ChapterType.CHAPTER_TYPE_WORLD_BOSS });
        // Empty names are dropped first, so that the rest fill the slots from the left: "a", "",
        // "b" shows two icons and hides the third slot. A null row gives no icons.
        var icons = Array.FindAll(row?.ElementTitle ?? [], static icon => !string.IsNullOrEmpty(icon));
        Image[] images = [m_imgElement1, m_imgElement2, m_imgElement3];
        for (var i = 0; i < images.Length; i++)
        {
            images[i].sceneObject.SetActive(i < icons.Length);
            if (i < icons.Length)
                UICommonCfg.SetSprite(images[i], icons[i]);
        }
        m_textInfo.text = G.R(icons.Length > 0 ? Texts.Hub.StrongHere : Texts.Hub.AnyElement);
        if (icons.Length > 0)
            BindClickEvent(_ => NameWeapons(icons));
    }

    private static void NameWeapons(string[] icons)
    {
        // Without player data the list is empty, which ends in the tip that there are no such
        // weapons.
        var strong = (PlayerData.Current?.BagWeaponDataMgr.GetAcitveBagWeaponList() ?? [])
            .Where(weapon => icons.Contains(UICommonCfg.GetMagicTypeIcon(weapon.WeaponCfg.MagicType)))
            .OrderByDescending(static weapon => weapon.FightVal)
            .Take(MostNamed)
            .Select(static weapon => weapon.WeaponCfg.Name)
            .ToList();
        UIManager.ShowTipMsg(
            strong.Count > 0 ? G.R(Texts.Hub.StrongWeapons, string.Join(G.R(Texts.Common.Comma), strong)) : G.R(Texts.Hub.NoStrongWeapons)
        );
    }
}
