namespace Holm.Game;

/// <summary>The activity that rewards binding an account.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBindAccountActUI
{
    delegate void ShowBindAccountActUI();
    void RefreshBindAccountActUI();
}
