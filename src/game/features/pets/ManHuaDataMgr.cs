namespace Holm.Game;

/// <summary>The role's comics.</summary>
// PENDING(pets): it knows none yet, and isn't in the registry
public sealed class ManHuaDataMgr : DataCenterModule<ManHuaDataMgr>
{
    public bool CheckAllRed() => false;
}
