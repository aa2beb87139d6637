/*
 * Tests the pool of scene objects and the expiry of their templates, with engine time moved by
 * hand. The path "Pooled/" is registered once for the class, with a maker that builds a button in
 * place of loading an asset. The cache is static, so the constructor empties it before each test.
 * Cells are taken with Alloc and given back with FreeSceneObject, after which they rest before
 * they can be reused.
 */
namespace Holm.Game.Tests.Resources;

public sealed class PoolTests : IDisposable
{
    private const string Cell = "Pooled/cell";

    private readonly EngineHost m_engine = EngineHost.Silent();

    static PoolTests()
    {
        XResource.RegCacheResPath("Pooled/", 5, 2, 0, 0);
        XResource.RegTemplateMaker(
            "Pooled/",
            static path => new SceneTemplate(
                path,
                static parent => SceneObject.CreateRect("cell", parent).AddComponent<Button>().sceneObject
            )
        );
    }

    public PoolTests()
    {
        XResource.EnableGoPoolRecycle = true;
        XResCacheMgr.Instance.RemoveAllCache();
    }

    public void Dispose() => m_engine.Dispose();

    private static SceneObject Alloc(Transform? parent = null) => XResource.AllocOrNewInstanceGo(Cell, parent, true)!;

    [Fact]
    public void An_instance_comes_back_once_after_its_rest_and_without_its_last_owner()
    {
        var (cell, clicks) = (Alloc(), 0);
        cell.GetComponent<Button>()!.onClick.AddListener(() => clicks++);
        XResource.FreeSceneObject(cell, false);
        // Freeing twice must park the cell once; otherwise two later owners would be given the
        // same object.
        XResource.FreeSceneObject(cell, false);
        // The cell has not rested yet, so a new one is made. A quarter of a second later it is
        // ready, without the click listener of its last owner.
        Assert.NotSame(cell, Alloc());

        m_engine.Step(0.25f);
        Assert.Same(cell, Alloc());
        Assert.NotSame(cell, Alloc());
        cell.GetComponent<Button>()!.onClick.Invoke();
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_full_pool_destroys_the_rest_and_a_delay_is_kept()
    {
        SceneObject[] cells = [Alloc(), Alloc(), Alloc()];
        // The delays are 3, 2 and 1 seconds, so the last cell is parked first. The pool keeps two,
        // and the first cell, coming third, is destroyed.
        for (var i = 0; i < cells.Length; i++)
            XResource.FreeSceneObject(cells[i], 3 - i, false);
        m_engine.Step(1);
        Assert.Equal([true, true, false], cells.Select(cell => cell.activeSelf));
        m_engine.Step(1, 2);
        Assert.Equal([true, false, false], cells.Select(cell => cell.IsDestroyed));
    }

    [Fact]
    public void A_template_expires_with_its_parked_instances_once_none_is_out_however_they_went()
    {
        var parent = SceneObject.CreateRect("parent");
        var parked = Alloc();
        Alloc(parent.transform);
        XResource.FreeSceneObject(parked, false);
        m_engine.Step(1, 20);
        // One cell is still out under parent, which keeps the template cached for 20 seconds of
        // idling.
        Assert.True(XResCacheMgr.Instance.IsResourceCached(Cell));

        // Destroys the cell along with its parent, without FreeSceneObject; the pool has to notice
        // that none is out any more.
        EngineObject.Destroy(parent);
        m_engine.Step(1, 8);
        Assert.False(XResCacheMgr.Instance.IsResourceCached(Cell));
        Assert.True(parked.IsDestroyed);
        Assert.Equal(0, XResource.GetGoPoolObjectCount());
    }
}
