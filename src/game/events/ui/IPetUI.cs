namespace Holm.Game;

/// <summary>Pets.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPetUI
{
    void UpdatePetData();

    /// <summary>A pet has come for the first time.</summary>
    void PetActive(uint petId);
}
