namespace Holm.Game;

/// <summary>VIP levels.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IVIPUI
{
    void UpdateConfig();
    void UpdateInfo();
    delegate void CloseVIPUI();
    delegate void UpdateVIPTabRed();
}
