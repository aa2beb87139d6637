/*
 * Holds the placement of one entity. Entity.InitEntity creates it with the entity as its owner,
 * which can't be replaced afterwards, and a second InitEntity keeps the transform that is already
 * there. Placement is changed through position, SourcePosition, forward, Scale and the Set
 * methods; rotation and position2d can only be read, so neither is a way to turn or move the
 * entity.
 */
namespace Holm.Battle;

/// <summary>Where an entity stands, looks and how large it is. The host reads it whenever it draws.</summary>
public sealed class EntityTransform(Entity entity)
{
    public Entity entity { get; } = entity;
    public TSVector position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public TSVector SourcePosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public TSVector2 position2d => throw new NotImplementedException();
    public TSQuaternion rotation => throw new NotImplementedException();
    public TSVector forward { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public TSVector Scale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void SetForwardNormal(TSVector forward) => throw new NotImplementedException();
    public void SetScale(FP scale) => throw new NotImplementedException();
    public void SetScale(FP x, FP y, FP z) => throw new NotImplementedException();
    public void SetInitPos(TSVector pos, TSVector initForward) => throw new NotImplementedException();
    public TSVector TransformPoint(TSVector point) => throw new NotImplementedException();
}
