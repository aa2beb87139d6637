namespace Holm.Server;

/// <summary>A player's weapons and the plans that he takes into battle.</summary>
[Saved("Armoury")]
internal sealed class Armoury
{
    /// <summary>Also those of which he has only chips so far.</summary>
    public SortedDictionary<int, Weapon> Weapons = [];

    /// <summary>A kind of battle without a plan of its own uses the ordinary one.</summary>
    public Dictionary<FIGHT_PLAN_TYPE, List<int>> Plans = [];

    /// <summary>How many slots of a plan are open.</summary>
    public int Slots;

    /// <summary>Elements that are kept from merging and recasting, also while all of them lie in weapons.</summary>
    public SortedSet<int> LockedElements = [];

    public IEnumerable<Weapon> Owned() => Weapons.Values.Where(weapon => weapon.Level > 0);

    public Weapon? Find(long id) =>
        id is > 0 and <= int.MaxValue && Weapons.GetValueOrDefault((int)id) is { Level: > 0 } weapon ? weapon : null;

    /// <summary>Refuses the request unless the weapon is owned.</summary>
    public Weapon Require(long id) => Find(id) ?? throw new Refusal(TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP);

    public List<int> PlanFor(FIGHT_PLAN_TYPE type) =>
        Plans.GetValueOrDefault(type) ?? Plans.GetValueOrDefault(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT) ?? [];
}

internal sealed class Weapon
{
    public int Id;

    /// <summary>0 until it is owned.</summary>
    public int Level;
    public int Star;
    public int Chips;
    public bool IsNew;

    /// <summary>The element in each hole.</summary>
    public SortedDictionary<int, int> Holes = [];
}
