namespace Holm.Game;

/// <summary>Functions of the game that unlock.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IFuncOpenLogic
{
    /// <summary>Once for all that a new level or a won chapter has unlocked.</summary>
    void OnFuncOpenDataChange(FuncOpenTypeList changeList);

    /// <summary>Once for each function that was unlocked.</summary>
    void OnFuncOpen(FuncType type);
}
