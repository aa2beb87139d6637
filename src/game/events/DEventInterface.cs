namespace Holm.Game;

public enum DEventGroup
{
    /// <summary>Opens, closes or refreshes windows.</summary>
    GroupUI = 0,

    /// <summary>Tells of a change in data or in the battle.</summary>
    GroupLogic = 1,
}

/// <summary>
/// Makes an interface a list of events: a method is an event that is raised, a nested delegate one that only has its id, since
/// nothing raises it. For IName the generator writes the ids (IName_Event) and the sender behind GameEvent.Get.
/// </summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class DEventInterface(DEventGroup group) : Attribute
{
    public readonly DEventGroup m_group = group;
}

/// <summary>Nobody hears this event, or any event of this interface.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Interface)]
public sealed class UnheardAttribute : Attribute;
