namespace Holm.Game;

/// <summary>The window that announces an unlocked function.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFuncOpenUI
{
    void ShowFuncOpenUI(FuncType funcType);
    void OnFuncOpenUIClose();
}
