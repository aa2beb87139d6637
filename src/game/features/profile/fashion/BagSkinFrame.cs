/*
 * Dresses a grid in a bag skin by setting its ground and placing four trimmings around it. The
 * positions are read by index in the order up, left, right, down, so a skin needs at least four of
 * them. A null skin leaves the frame as it was.
 */
namespace Holm.Game;

/// <summary>The ground and the four trimmings of a bag skin around a grid, in battle and in the preview.</summary>
[Template("BagSkinFrame")]
public sealed partial class BagSkinFrame : UIWindowWidget
{
    public void Wear(BagRelationConfig? skin)
    {
        if (skin == null)
            return;
        UICommonCfg.SetSprite(m_imgGridBg, skin.GridIcon);
        m_imgGridBg.rectTransform.sizeDelta = new Vector2(skin.GridBgOffsetX, skin.GridBgOffsetY) * 2;
        Place(m_imgUp, skin.UpIcon, skin.BagRelationPosData[0]);
        Place(m_imgLeft, skin.LeftRightIcon, skin.BagRelationPosData[1]);
        // Left and right share one sprite; a horizontal scale of -1 turns it round for the right
        // side.
        Place(m_imgRight, skin.LeftRightIcon, skin.BagRelationPosData[2], mirror: -1);
        Place(m_imgDown, skin.DownIcon, skin.BagRelationPosData[3]);
    }

    private static void Place(Image piece, string sprite, BagRelationPosData at, int mirror = 1)
    {
        // A skin may lack a trimming: an empty sprite name hides the piece.
        piece.sceneObject.SetActive(sprite != "");
        UICommonCfg.SetSprite(piece, sprite, true);
        piece.rectTransform.anchoredPosition = new Vector2(at.PosX, at.PosY);
        piece.transform.localScale = new Vector3(mirror, 1, 1) * at.UIScale;
    }
}
