namespace Holm.Game;

/// <summary>
/// Holds the one implementation of a service interface. Each service has a static facade that derives from it and forwards
/// to the implementation; without one, the facade does nothing and its queries answer a fixed fallback.
/// </summary>
public abstract class BaseClsTemplate<T>
    where T : class
{
    public static T? m_imp;

    public static void RegistImp(T? imp) => m_imp = imp;
}
