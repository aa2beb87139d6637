namespace Holm.Game;

/// <summary>What all rows that show a player do alike.</summary>
public static class PlayerRows
{
    /// <summary>Opens the details of another player; nothing for oneself.</summary>
    public static void ShowDetails(CSRoleBaseShowData? player)
    {
        if (player != null && !ActorHelper.IsSelfRoleId(player.RoleID))
            GameEvent.Get<IChatUI>().ShowPlayerDetail(player.RoleID, player.WorldID, player.Uin, player.RoleName);
    }

    /// <summary>Sets the usual colour too, as rows are reused.</summary>
    public static void StyleName(Text name, bool hasMonthCard, string usualColor = "3B2F5C")
    {
        if (hasMonthCard)
            UICommonCfg.SetRoleNameTXZColor(name, true);
        else
            UICommonCfg.SetTextColor(name, usualColor);
    }

    /// <summary>The plate is scaled down inside a holder, which is hidden without a title and so takes no room.</summary>
    public static void ShowTitle(PlayerTitleItem plate, uint titleId)
    {
        var row = HeadConfigMgr.Instance.DicTitleFrameCfg.Find(titleId);
        plate.transform.parent!.parent!.sceneObject.SetActive(row != null);
        if (row != null)
            plate.SetTitle(row);
    }
}
