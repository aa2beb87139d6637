/*
 * Shows a weapon skin's bonus at its current and next star. The name comes from the current star's
 * build, or the next one's if there is no current star, and without a build the item is hidden.
 */
namespace Holm.Game;

public sealed partial class FashionAttrWidgetItem
{
    /// <summary>A weapon skin's bonus, which stands in the builds of its stars.</summary>
    public void InitByFashionUpStarCfg(FashionUpStarConfig? curConfig, FashionUpStarConfig? nextConfig)
    {
        var build = (curConfig ?? nextConfig) is { } star ? SkillConfigMgr.Instance.GetBuildConfig(star.AttrBuildID) : null;
        Show(build != null);
        if (build != null)
            Draw(build.Name, Bonus(curConfig), Bonus(nextConfig));
    }

    /// <summary>
    /// Null without a star. Otherwise the path runs from build to effect link to attribute library,
    /// and a missing step gives 0 percent.
    /// </summary>
    private static string? Bonus(FashionUpStarConfig? star)
    {
        if (star == null)
            return null;
        var link = BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(star.AttrBuildID)?.FirstOrDefault()?.AffixEffectLinkID;
        var library = link is { } id ? AttrDataConfigMgr.Instance.GetCommAttrLibCfg(id)?.FirstOrDefault() : null;
        return G.R(Texts.Fashion.PlusPercent, ZavMath.WholePercent(library?.AttrData[0].Value ?? 0));
    }
}
