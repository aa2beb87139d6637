namespace Holm.Game;

/// <summary>Pets.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IPetUI
{
    void UpdatePetData();
    void PetActive(uint petId);
}
