namespace Holm.Game;

/// <summary>How a hero that is steered by hand gets along walls.</summary>
public sealed class InputMoveCtrlAgent
{
    private const float Feeler = 0.2f,
        HeadOn = 0.03f;

    /// <summary>Which way walls face at a place, felt for from there in a direction; null where nothing is in the way.</summary>
    public Func<Vector3, Vector3, Vector3?>? FindWall { get; set; }

    /// <summary>False when a wall is straight ahead; along one the hero is slower.</summary>
    public bool CheckColliderWall(Vector3 hero, Vector3 direction, out float speed)
    {
        speed = 1;
        direction = (direction with { y = 0 }).normalized;
        if (FindWall?.Invoke(hero, direction * Feeler) is not { } facing)
            return true;
        var normal = (facing with { y = 0 }).normalized;
        var along = Math.Abs(Vector3.Dot(direction, new Vector3(normal.z, 0, -normal.x)));
        if (along <= HeadOn)
            return false;
        speed = along;
        return true;
    }
}
