namespace Holm.Game;

/// <summary>How a hero that is steered by hand gets along the boundaries of the scene.</summary>
public static class InputMoveCtrlAgent
{
    private const float Feeler = 0.2f,
        HeadOn = 0.03f;

    /// <summary>False when a wall is straight ahead; along one the hero is slower.</summary>
    public static bool CheckColliderWall(Vector3 hero, Vector3 direction, out float speed)
    {
        speed = 1;
        direction = (direction with { y = 0 }).normalized;
        if (direction == Vector3.zero || !Physics.Raycast(hero, direction, out var wall, Feeler, 1 << GameLayer.BounderLayer))
            return true;

        var along = Math.Abs(Vector3.Dot(direction, DMoveUtil.Right90Rotate * (wall.normal with { y = 0 }).normalized));
        if (along <= HeadOn)
            return false;
        speed = along;
        return true;
    }
}

/// <summary>Whom a hero that is steered by hand runs into. Touching hurts nobody in this game.</summary>
public static class ColliderDamageAgent
{
    public static bool CheckCollider(out uint actorId)
    {
        actorId = 0;
        return false;
    }
}
