/*
 * Checks helpers that hold or compare battle data: a partial sort, a record pool, a walk over
 * several lists and a field comparison. The sort is held against LINQ on random input, the others
 * against small fixed cases. The pool test runs inside OwnThread.Run, as it takes and clears pools
 * reached through static Instance members.
 */
namespace Holm.Battle.Tests;

public sealed class CollectionTests
{
    [Fact]
    public void The_smallest_come_first_in_order()
    {
        var random = new Random(2);
        for (var round = 0; round < 200; round++)
        {
            // Lists have 0 to 29 items and k runs from 0 to 34, so empty lists and a k beyond the
            // end come up; values below 20 bring duplicates.
            var list = Enumerable.Range(0, random.Next(30)).Select(_ => random.Next(20)).ToList();
            var k = random.Next(35);
            // Must be worked out and copied before SortTopK, which reorders the list in place.
            var expected = list.Order().Take(k).ToList();
            CollectionsUtil.SortTopK(list, k, (a, b) => a.CompareTo(b));
            Assert.Equal(expected, list.Take(k));
        }
    }

    [Fact]
    public void Pools_hand_out_the_latest_record_first() =>
        OwnThread.Run(() =>
        {
            var pool = FMemPool<ActorAttrData>.Instance;
            var (first, second) = (pool.Alloc(), pool.Alloc());
            second.Atk = 5;
            pool.Free(first);
            pool.Free(second);
            Assert.Same(second, pool.Alloc());
            Assert.Equal(FP.Zero, second.Atk);
            FMemPoolMgr.Instance.ClearAllPool();
            // Without the clearing this would hand out first, the one record still in the pool.
            Assert.NotSame(first, pool.Alloc());
        });

    [Fact]
    public void Several_lists_are_walked_as_one()
    {
        var lists = new FMultiList<string>();
        foreach (var list in new List<string>[] { ["a", "b"], [], ["c"] })
            lists.AddList(list);
        var seen = "";
        while (lists.MoveNext())
            seen += lists.Current;
        Assert.Equal("abc", seen);
        Assert.Null(lists.Current);
    }

    [Fact]
    public void Comparing_names_the_first_difference()
    {
        var error = "";
        var one = new StartLevelParam { m_levelID = 3 };
        Assert.True(ZavObjectCompare.Compare(one, new StartLevelParam { m_levelID = 3 }, new PbStack(), ref error));
        Assert.False(
            ZavObjectCompare.Compare(
                one,
                new StartLevelParam { m_levelID = 3, TrialData = { m_effectIDList = { 1 } } },
                new PbStack(),
                ref error
            )
        );
        // The level IDs agree, so the nested list decides; the count of the first argument comes
        // first.
        Assert.Equal("list count compare: 0, 1", error);
    }
}
