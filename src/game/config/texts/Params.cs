namespace Holm.Game;

/// <summary>The numeric parameters of the game, by their names.</summary>
public static class Params
{
    public static float Float(FuncIdDef id) => ParamConfigMgr.Instance.GetFloatParam((int)id);

    public static int Int(FuncIdDef id) => ParamConfigMgr.Instance.GetIntParam((int)id);

    public static uint UInt(FuncIdDef id) => (uint)Int(id);
}
