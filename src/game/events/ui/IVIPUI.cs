/*
 * VIP events without parameters, so listeners must read the current state elsewhere.
 */
namespace Holm.Game;

/// <summary>VIP levels.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IVIPUI
{
    [Unheard]
    void UpdateConfig();
    void UpdateInfo();

    [Unraised]
    void CloseVIPUI();

    [Unraised]
    void UpdateVIPTabRed();
}
