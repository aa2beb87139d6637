namespace Holm.Battle;

/// <summary>How a modifier changes its attribute.</summary>
public enum ActorAttrAddType
{
    INVAL_VAL,
    ABSOLUTE_VAL,

    /// <summary>A fraction; those of one attribute are summed first.</summary>
    SUM_PERCENT_VAL,

    /// <summary>A fraction; those of one attribute are compounded first.</summary>
    MUL_PERCENT_VAL,

    /// <summary>Kept, but of no effect in a battle.</summary>
    SUM_OTHER_PERCENT_VAL,
}
