namespace Holm.Game;

/// <summary>What all rows that show a player do alike.</summary>
public static class PlayerRows
{
    public static string Short(ulong number) => TextConfigMgr.Instance.Numdispose(number, "{0:0.00}", false);

    /// <summary>Sets the usual colour too, as rows are reused.</summary>
    public static void StyleName(Text name, bool hasMonthCard, string usualColor = "3B2F5C")
    {
        if (hasMonthCard)
            UICommonCfg.SetRoleNameTXZColor(name, true);
        else
            UICommonCfg.SetTextColor(name, usualColor);
    }

    /// <summary>Without a title the node that it stands on is hidden, and so takes no room.</summary>
    public static void ShowTitle(PlayerTitleItem plate, uint titleId)
    {
        var row = HeadConfigMgr.Instance.DicTitleFrameCfg.Find(titleId);
        plate.transform.parent!.sceneObject.SetActive(row != null);
        if (row != null)
            plate.SetTitle(row);
    }
}
