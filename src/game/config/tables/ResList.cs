namespace Holm.Game;

/// <summary>A table without keys, in file order or sorted.</summary>
public sealed class ResList<T>(Comparison<T>? comparer = null) : ResDataBase<T>
    where T : class, ProtoBaseStruct, new()
{
    public List<T> Data => RawList;

    protected override List<T>? LoadFromFile()
    {
        var rows = ResBinUtil.ReadResBin<T>();
        if (comparer != null)
            rows?.Sort(comparer);
        return rows;
    }
}
