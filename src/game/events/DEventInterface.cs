namespace Holm.Game;

public enum DEventGroup
{
    /// <summary>Opens, closes or refreshes windows.</summary>
    GroupUI = 0,

    /// <summary>Tells of a change in data or in the battle.</summary>
    GroupLogic = 1,
}

/// <summary>
/// Makes an interface a list of events, one for each method. For IName the generator writes the ids (IName_Event), which follow
/// the order of the methods, and the sender behind GameEvent.Get.
/// </summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class DEventInterface(DEventGroup group) : Attribute
{
    public readonly DEventGroup m_group = group;
}

/// <summary>Nothing raises this event, or any event of this interface. It only keeps its name and its id.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Interface)]
public sealed class UnraisedAttribute : Attribute;

/// <summary>Nobody hears this event, or any event of this interface.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Interface)]
public sealed class UnheardAttribute : Attribute;
