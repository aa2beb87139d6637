namespace Holm.Game;

/// <summary>The functions that a change of unlocks concerns.</summary>
public sealed class FuncOpenTypeList(IEnumerable<uint> list)
{
    public List<uint> Data { get; } = [.. list];

    public bool ContainsKey(FuncType funcType) => Data.Contains((uint)funcType);
}
