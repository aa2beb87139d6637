namespace Holm.Game;

/// <summary>The functions that a change of unlocks concerns.</summary>
public sealed class FuncOpenTypeList;
