[assembly: TemplateElement("Rank", typeof(Holm.Game.RankBadge))]

namespace Holm.Game;

/// <summary>A place in a ranking; the first three have medals.</summary>
public sealed class RankBadge : Behaviour
{
    public Image Medal { get; set; } = null!;
    public Text Number { get; set; } = null!;

    /// <summary>Counted from 1; 0 for somebody who has no place.</summary>
    public void Set(int rank, bool isSelf = false)
    {
        UICommonCfg.SetSprite(Medal, UICommonCfg.GetRankIcon(rank, isSelf));
        Number.text = rank > 0 ? rank.ToString() : "-";
        Number.color = UICommonCfg.ParseColor(UICommonCfg.GetRankColor(rank, isSelf));
        // Dark figures have no outline.
        var isLight = isSelf || rank is >= 1 and <= 3;
        Number.outlineColor = Number.outlineColor with { a = isLight ? 1 : 0 };
    }
}
