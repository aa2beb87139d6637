namespace Holm.Battle;

/// <summary>Walks an actor along its waypoints, and lets skills push it.</summary>
public sealed class ActorMoveCmpt : ActorEntityCmpt
{
    public bool IsMoveFinished() => throw new NotImplementedException();
    public void ResetMove() => throw new NotImplementedException();
    public void RebuildMovePath(List<TSVector> list) => throw new NotImplementedException();
    public void MoveByPathList(FP speed, FP deltaTime) => throw new NotImplementedException();

    /// <summary>Moves the actor straight and puts it on the ground.</summary>
    public bool StartTranslateDir(TSVector dir, FP dist) => throw new NotImplementedException();
    public void MoveToGround() => throw new NotImplementedException();
    public void SetForwardToTarget(TSVector target) => throw new NotImplementedException();
    public ActorPhysics GetPhysics() => throw new NotImplementedException();
}
