namespace Holm.Battle;

/// <summary>
/// The one T of this thread, made on first use. Pools, table managers and scratch lists hang here:
/// a battle lives on one thread, so battles on different threads share nothing that changes.
/// </summary>
public class FSingleton<T>
    where T : class, new()
{
    [ThreadStatic]
    private static T? sInstance;

    public static T Instance => sInstance ??= new T();
}
