/*
 * Fills a celebration window with a sample icon, four stars and three changes, each with its old
 * and new value.
 */
namespace Holm.Game;

[Template("CelebrationExample")]
internal sealed partial class CelebrationExample : CelebrationWindow
{
    public void Init()
    {
        UICommonCfg.SetSprite(m_imgIcon, "weapons/crossbow");
        m_stars.Set(4);
        m_stars.Stamp(4, 0.6f);
        AddChange("Damage", "1,240", "1,610");
        AddChange("Freeze chance", "18%", "24%");
        AddChange("Highest level", "30", "40");
    }
}
