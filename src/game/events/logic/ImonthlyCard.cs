namespace Holm.Game;

/// <summary>The monthly card and its privileges.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ImonthlyCard
{
    void OnMonthlyDataChange();
    void OnPrivilegeDataChange();
    void JumpMainMonthlyCard();
}
