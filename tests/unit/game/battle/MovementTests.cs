/*
 * Checks how EntityTransformBinder makes a scene picture follow an entity. A binder is created on
 * the entity's transform, given a picture through AddTrans, and told of a move by Sync.
 * EntityTransformBinderPool.Update, run by Pass, then moves the picture, and the pool counts the
 * binders that are still gliding.
 */
using Holm.Battle;

namespace Holm.Game.Tests.Battle;

public sealed class MovementTests
{
    [Fact]
    public void A_picture_glides_to_each_new_place_in_one_step_of_the_simulation()
    {
        using var engine = EngineHost.Silent();
        var place = new Thing().transform;
        var picture = new SceneObject("picture").transform;
        var binder = new EntityTransformBinder();
        binder.Create(place, 0.05f, ignoreScale: false, ignoreRot: false, isBullet: false);
        binder.AddTrans(picture);

        place.position = new TSVector(0, 0, 1);
        binder.Sync();
        // Sync alone moves nothing. Of the 0.05 s glide, 0.02 s make 0.4 of the way, 0.04 s leave
        // the binder in the pool, and 0.06 s end exactly at 1 with the pool empty.
        Assert.Equal(0, picture.position.z);
        Pass(engine, 0.02f);
        Assert.Equal(0.4f, picture.position.z, 3);
        Pass(engine, 0.02f);
        Assert.Equal(1, EntityTransformBinderPool.Count);
        Pass(engine, 0.02f);
        Assert.Equal((1, 0), (picture.position.z, EntityTransformBinderPool.Count));
    }

    [Fact]
    public void What_comes_from_above_is_not_seen_edge_on()
    {
        using var engine = EngineHost.Silent();
        var feather = new Thing().transform;
        // A turn that merely followed this direction would lay the picture flat; its up vector has
        // to keep a y of 1 instead.
        feather.forward = TSVector.down;
        var picture = new SceneObject("picture").transform;
        var binder = new EntityTransformBinder();
        binder.Create(feather, 0, ignoreScale: false, ignoreRot: false, isBullet: true);
        binder.AddTrans(picture);
        Assert.Equal(1, (picture.localRotation * Vector3.up).y, 3);
    }

    [Fact]
    public void Pictures_may_go_while_others_move()
    {
        using var engine = EngineHost.Silent();
        var binders = new EntityTransformBinder[3];
        for (var i = 0; i < binders.Length; i++)
        {
            var place = new Thing().transform;
            binders[i] = new EntityTransformBinder();
            binders[i].Create(place, 0.05f, ignoreScale: true, ignoreRot: true, isBullet: false);
            binders[i].AddTrans(new SceneObject($"picture {i}").transform);
            place.position = TSVector.one;
            binders[i].Sync();
        }
        binders[1].Destroy();
        Pass(engine, 0.02f);
        Assert.Equal(2, EntityTransformBinderPool.Count);
        // Even at the next check only 0.04 s of the 0.05 s have passed, so the pool empties
        // through Destroy and not because the glides ended.
        binders[0].Destroy();
        binders[2].Destroy();
        Pass(engine, 0.02f);
        Assert.Equal(0, EntityTransformBinderPool.Count);
    }

    private sealed class Thing() : Entity(new BattleContext())
    {
        public override string name => "thing";

        public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityGridItem;
    }

    private static void Pass(EngineHost engine, float seconds)
    {
        // The engine's time moves first, so that Update finds the seconds already passed.
        engine.Step(seconds);
        EntityTransformBinderPool.Update();
    }
}
