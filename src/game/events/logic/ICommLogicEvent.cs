namespace Holm.Game;

/// <summary>Touches anywhere on the screen.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface ICommLogicEvent
{
    void OnTouchDragEnd();
}
