namespace Holm.Game;

/// <summary>The monthly card and its privileges.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ImonthlyCard
{
    void OnMonthlyDataChange();

    /// <summary>What the player may do, thanks to his cards, has changed.</summary>
    void OnPrivilegeDataChange();
    void JumpMainMonthlyCard();
}
