namespace Holm.Game;

/// <summary>What all who start a battle ask about the line-up.</summary>
internal static class LineUps
{
    /// <summary>Offers to fill a slot for which the player has a weapon. False when none is free.</summary>
    public static bool OfferRoom()
    {
        if (!PlayerData.Current!.BagWeaponDataMgr.CheckHasSlotNoWeapon())
            return false;
        Questions
            .Of(
                G.R(Texts.Weapons.RoomForMore),
                G.R(Texts.Weapons.RoomForMoreWords),
                static () =>
                {
                    UIJumpMgr.Instance.JumpUI(JumpKey.MainTab, (uint)GameMainButton.BtnWeapon);
                    GameEvent.Get<IBagWeaponUI>().ShowFightPlanUI();
                }
            )
            .Show();
        return true;
    }
}
