namespace Holm.Game;

/// <summary>Touches anywhere on the screen.</summary>
[DEventInterface(DEventGroup.GroupLogic), Unheard]
public interface ICommLogicEvent
{
    void OnTouchDragEnd();
}
