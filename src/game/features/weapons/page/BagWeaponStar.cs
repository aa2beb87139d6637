/*
 * Splits a star level into full rounds and a remainder, and lights and colours the star images to
 * match; BindMemberProperty must have collected at least one image first, since UpdateStar divides
 * by their number.
 */
namespace Holm.Game;

/// <summary>A row of stars. Once it is full it fills again in another colour.</summary>
[Template("BagWeaponStar")]
public sealed partial class BagWeaponStar : UIWindowWidget
{
    private static readonly string[] s_tiers = ["FFFFFF", "FF8A7A", "E47CF0"];

    private readonly List<Image> m_starList = [];

    public void UpdateStar(int starLv, bool isShowEmpty = false)
    {
        // With 5 images, level 7 gives tier 1 and rest 2: two stars in the second colour, the
        // others unlit. Level 5 gives rest 0, so all five are lit in the first colour. Level 0
        // lights none, and high tiers stay at the last colour.
        var (tier, rest) = Math.DivRem(starLv, m_starList.Count);
        foreach (var (i, star) in m_starList.Index())
        {
            var isLit = i < rest || rest == 0 && tier > 0;
            star.sceneObject.SetActive(isLit || isShowEmpty);
            UICommonCfg.SetSprite(star, isLit ? "star-on" : "star-off");
            star.color = UICommonCfg.ParseColor(s_tiers[isLit ? Math.Min(i < rest ? tier : tier - 1, s_tiers.Length - 1) : 0]);
        }
    }

    protected override void BindMemberProperty() => m_tfStars.sceneObject.GetComponentsInChildren(m_starList, true);
}
