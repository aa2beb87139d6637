/*
 * Fills a title widget from its config row, with the sprite, the name and three colours parsed
 * from the row's own text.
 */
namespace Holm.Game;

/// <summary>A title on its plate, in its colours.</summary>
[Template("PlayerTitleItem")]
public sealed partial class PlayerTitleItem : UIWindowWidget
{
    public void SetTitleFrame(PlayerHeadItemParam piece) => SetTitle(piece.m_titleConfig);

    public void SetTitle(TitleConfig? row)
    {
        // A null row leaves the last title drawn, so the caller has to hide the widget, as
        // PersonInfoPage does.
        if (row == null)
            return;
        UICommonCfg.SetSprite(m_imgIcon, row.TitleIcon);
        m_textName.text = row.TitleName;
        m_textName.gradientTop = UICommonCfg.ParseColor(row.ColorTop);
        m_textName.gradientBottom = UICommonCfg.ParseColor(row.ColorBottom);
        m_textName.outlineColor = UICommonCfg.ParseColor(row.ColorOutline);
    }
}
