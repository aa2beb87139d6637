namespace Holm.Game.Tests;

/// <summary>Sets up, once for all tests, what the game sets up once per process.</summary>
internal static class TestGame
{
    private static bool s_started;

    public static void Start()
    {
        if (s_started) return;
        s_started = true;
        GameEvent.Init();
    }
}
