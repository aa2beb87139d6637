namespace Holm.Game;

/// <summary>What a beaten player chooses.</summary>
public enum ReliveType
{
    STOP_TYPE,
    PVE_NORMAL_TYPE,
}
