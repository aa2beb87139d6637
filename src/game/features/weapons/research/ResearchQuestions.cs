namespace Holm.Game;

/// <summary>The two questions of the research centre. Each can be turned off until the program ends.</summary>
internal static class ResearchQuestions
{
    /// <summary>Runs something that lays out new weapons, at once unless a precious one would be lost.</summary>
    public static void CheckDiscardQuality(Action discard)
    {
        if (WeaponCenterDataMgr.Instance.HasPreciousLeft())
            Ask(G.R(TextDefine.LabelId20460001), G.R(TextDefine.LabelId20460002), "WeaponResearchTips", isTicked: false, discard);
        else
            discard();
    }

    public static void SpendDiamonds(uint diamonds, string tag, Action spend) =>
        Ask(
            G.R(TextDefine.LabelId20360098),
            G.R(TextDefine.LabelId20360099, diamonds, UICommonCfg.GetCurrencyName(CurrencyType.CURRENCY_DIAMOND)),
            tag,
            isTicked: true,
            spend
        );

    private static void Ask(string title, string content, string tag, bool isTicked, Action agreed)
    {
        var question = new CommonButtonTipUIParam
        {
            Title = title,
            Content = content,
            BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
            BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
            ShowSkipTips = true,
            CheckSkip = isTicked,
            SkipTags = tag,
        };
        question.BtnAction[1] = () =>
        {
            question.SaveSikpValue = true;
            agreed();
        };
        GameEvent.Get<ICommUI>().ShowCommonButtonTipUI(question);
    }
}
