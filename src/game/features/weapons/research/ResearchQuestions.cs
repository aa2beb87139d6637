namespace Holm.Game;

/// <summary>The two questions of the research centre. Each can be turned off until the player logs out.</summary>
internal static class ResearchQuestions
{
    /// <summary>Runs something that lays out new weapons, at once unless a precious one would be lost.</summary>
    public static void CheckDiscardQuality(Action discard)
    {
        if (WeaponCenterDataMgr.Instance.HasPreciousLeft())
            Questions.AskSkippable(
                G.R(Texts.Weapons.AskGiveUp),
                G.R(Texts.Weapons.GiveUpPrecious),
                "WeaponResearchTips",
                isTicked: false,
                discard,
                WeaponCenterDataMgr.Instance.WhileTableStands()
            );
        else
            discard();
    }

    public static void SpendDiamonds(uint diamonds, string tag, Action spend) => Questions.AskToSpend(diamonds, tag, isTicked: true, spend);
}
