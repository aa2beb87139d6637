namespace Holm.Game;

/// <summary>A pet that somebody owns.</summary>
// PENDING(pets): all but what the tips of pet items read
public sealed class PetData
{
    public uint PetId { get; set; }
    public uint PetStar { get; set; }
    public int PetQuality { get; set; }
}

/// <summary>The role's pets.</summary>
// PENDING(pets): it knows none yet, and isn't in the registry
public sealed class PetDataMgr : DataCenterModule<PetDataMgr>
{
    /// <summary>Null for one that the role doesn't own.</summary>
    public PetData? GetPetData(uint petId) => null;

    public bool CheckCanActive() => false;

    public bool CheckCanFight() => false;

    public bool CheckCanDevelop() => false;

    public bool CheckCanCatchPet() => false;
}
