namespace Holm.Game;

/// <summary>The elements that are strong in a chapter.</summary>
[Template("ElementTitleItem")]
public sealed partial class ElementTitleItem : UIWindowWidget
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
    }
}
