namespace Holm.Game;

/// <summary>Functions of the game that unlock.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IFuncOpenLogic
{
    void OnFuncOpenDataChange(FuncOpenTypeList changeList);
    void OnFuncOpen(FuncType type);
}
