/*
 * Ties a simulated bullet to the scene objects that show it. BulletFactory takes a visual from the
 * pool and calls Create, which sets up the binder and lets the subclass add objects through
 * AddBulletGo. Entity events then move those objects through the binder, and Destroy frees them.
 * DestroyBulletVisual itself only returns the visual to the pool. A visual serves many bullets in
 * turn, so whatever belongs to one bullet must be reset in Create or Destroy.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows a bullet: objects that follow it. Visuals are pooled with their binder and their hooks.</summary>
public abstract class BulletVisual<T> : IEntityVisual, IMemPoolObject
    where T : Bullet
{
    private readonly List<SceneObject> m_listGo = [];
    /// <summary>
    /// Whether objects are shown now, and also how those added later start.
    /// </summary>
    private bool m_effectVisible;
    private GameTimer? m_setEffectVisibleTimer;

    /// <summary>
    /// Set from Create to Destroy, and null in between.
    /// </summary>
    protected T Entity { get; private set; } = null!;
    protected IEntityTransformBinder Binder { get; private set; } = null!;
    protected uint SkillId => Entity.m_skillId;
    protected IReadOnlyList<SceneObject> Objects => m_listGo;

    protected abstract void OnCreate();

    protected virtual void OnDestroy() { }

    protected abstract IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known);

    public void InitFromPool() { }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    public void Create(T entity)
    {
        Entity = entity;
        // The last bullet may have ended while hidden. The reset stands before OnCreate, where a
        // subclass may hide the objects again.
        m_effectVisible = true;
        // The former binder is offered for reuse. It must be ready before OnCreate, because
        // AddBulletGo attaches objects to it.
        Binder = CreateTransformBinder(Binder);
        OnCreate();
    }

    public void Destroy()
    {
        Binder.Destroy();
        // Runs while the entity and the objects are still there, so a subclass may use them.
        OnDestroy();
        // A timer left running would show the objects of the next bullet that uses this visual too
        // early.
        GameTimerMgr.Instance.DestroyTimer(m_setEffectVisibleTimer);
        foreach (var go in m_listGo)
            WorldObjects.Free(go);
        m_listGo.Clear();
        Entity = null!;
    }

    public void OnEntityEvent(EntityVisualEvent eventId)
    {
        if (eventId == EntityVisualEvent.BASE_TRANSFROM_INIT_POS)
            Binder.SyncInit();
        else if (eventId == EntityVisualEvent.BASE_TRANSFROM_CHANGE)
            Binder.Sync();
    }

    /// <summary>Makes now what its first use would.</summary>
    public void Prepare() => Binder = new EntityTransformBinder();

    protected static EntityTransformBinder MakeBinder(IEntityTransformBinder? known, Bullet bullet, bool ignoreRot)
    {
        // A binder of another kind cannot be reused and is replaced.
        var binder = known as EntityTransformBinder ?? new EntityTransformBinder();
        binder.Create(bullet.transform, BattleCoreUtil.SmoothDeltaTime, ignoreScale: false, ignoreRot, isBullet: true);
        return binder;
    }

    protected void SetDelayShowTime(float delayShowTime)
    {
        // A delay of up to a millisecond counts as none. To have objects start hidden, call this
        // before adding them.
        if (delayShowTime <= 0.001f)
            return;
        m_effectVisible = false;
        m_setEffectVisibleTimer = GameTimerMgr.Instance.CreateOnceTimer("Bullet SetVisible", delayShowTime, ShowEffects);
    }

    protected void HideEffects() => m_effectVisible = false;

    protected void ShowEffects()
    {
        m_effectVisible = true;
        foreach (var go in m_listGo)
            go.SetActive(true);
    }

    /// <summary>Null when there is nothing of that path.</summary>
    protected SceneObject? AddBulletGo(string path, int sortlayer)
    {
        if (WorldObjects.Alloc(path, BattleSys.Instance.TransBattleRoot) is not { } go)
            return null;
        // An object added during the hidden time starts inactive, and ShowEffects turns it on
        // later with the rest.
        go.SetActive(m_effectVisible);
        Binder.AddTrans(go.transform);
        m_listGo.Add(go);
        ActorSortingMgr.RefreshEffectOrder(go, sortlayer);
        return go;
    }
}

/// <summary>Makes the visuals of one kind of bullet.</summary>
public static class BulletFactory<TEntity, TVisual>
    where TEntity : Bullet
    where TVisual : BulletVisual<TEntity>, new()
{
    public static IEntityVisual CreateBulletVisual(EntityTypeDefine typeid, Entity entity)
    {
        var visual = GameMemPool<TVisual>.Instance.Alloc();
        visual.Create((TEntity)entity);
        return visual;
    }

    public static void DestroyBulletVisual(EntityTypeDefine typeid, IEntityVisual visual) =>
        GameMemPool<TVisual>.Instance.Free(visual as TVisual);
}
