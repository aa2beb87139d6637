namespace Holm.Game;

/// <summary>The activity that rewards binding an account.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBindAccountActUI
{
    [Unraised]
    void ShowBindAccountActUI();
    void RefreshBindAccountActUI();
}
