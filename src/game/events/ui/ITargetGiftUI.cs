namespace Holm.Game;

/// <summary>Gift packs that appear when the player needs them.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ITargetGiftUI
{
    void OnTargetGiftUIRealClose();

    [Unraised]
    void CheckAutoTargetGiftUIPop();
}
