/*
 * Parameterless events of sharing: a data refresh and the hiding of the button.
 */
namespace Holm.Game;

/// <summary>Sharing with friends.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IShareUI
{
    void UpdateShareData();

    [Unheard]
    void HideShareBtn();
}
