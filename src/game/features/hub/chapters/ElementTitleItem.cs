namespace Holm.Game;

/// <summary>The elements that are strong in a chapter. A press names those of the player's weapons.</summary>
[Template("ElementTitleItem")]
public sealed partial class ElementTitleItem : UIEventItem<ElementTitleItem>
{
    public void InitItem(ChapterConfig? row)
    {
        Show(row != null);
        var icons = Array.FindAll(row?.ElementTitle ?? [], static icon => !string.IsNullOrEmpty(icon));
        Image[] images = [m_imgElement1, m_imgElement2, m_imgElement3];
        for (var i = 0; i < images.Length; i++)
        {
            images[i].sceneObject.SetActive(i < icons.Length);
            if (i < icons.Length)
                UICommonCfg.SetSprite(images[i], icons[i]);
        }
        m_textInfo.text = G.R(icons.Length > 0 ? Texts.Hub.StrongHere : Texts.Hub.AnyElement);
        BindClickEvent(icons.Length > 0 ? _ => NameWeapons(icons) : null);
    }

    private static void NameWeapons(string[] icons)
    {
        var strong = (PlayerData.Current?.BagWeaponDataMgr.GetAcitveBagWeaponList() ?? [])
            .FindAll(weapon => icons.Contains(UICommonCfg.GetMagicTypeIcon(weapon.WeaponCfg.MagicType)))
            .ConvertAll(static weapon => weapon.WeaponCfg.Name);
        UIManager.ShowTipMsg(
            strong.Count > 0 ? G.R(Texts.Hub.StrongWeapons, string.Join(G.R(Texts.Common.Comma), strong)) : G.R(Texts.Hub.NoStrongWeapons)
        );
    }
}
