namespace Holm.Game;

/// <summary>The one instance of a manager, created when it is first asked for. Main thread only.</summary>
public class Singleton<T>
    where T : class, new()
{
    private static T? sInstance;

    public static T Instance => sInstance ??= new T();
}

/// <summary>The singletons of the framework, which stand below the game's managers.</summary>
public class BSingleton<T> : Singleton<T>
    where T : class, new();
