using System.Runtime.CompilerServices;

namespace Holm.Game;

/// <summary>The arguments of one send. A handler with another signature is passed over; nothing is converted.</summary>
internal interface IEventCall
{
    void Invoke(Delegate handler);
}

// The exact type is asked for, not "is": that would let a handler of a base type through, and costs more.

internal readonly struct Call : IEventCall
{
    public void Invoke(Delegate handler)
    {
        if (handler.GetType() == typeof(Action))
            Unsafe.As<Action>(handler)();
    }
}

internal readonly struct Call<T>(T a) : IEventCall
{
    public void Invoke(Delegate handler)
    {
        if (handler.GetType() == typeof(Action<T>))
            Unsafe.As<Action<T>>(handler)(a);
    }
}

internal readonly struct Call<T, U>(T a, U b) : IEventCall
{
    public void Invoke(Delegate handler)
    {
        if (handler.GetType() == typeof(Action<T, U>))
            Unsafe.As<Action<T, U>>(handler)(a, b);
    }
}

internal readonly struct Call<T, U, V>(T a, U b, V c) : IEventCall
{
    public void Invoke(Delegate handler)
    {
        if (handler.GetType() == typeof(Action<T, U, V>))
            Unsafe.As<Action<T, U, V>>(handler)(a, b, c);
    }
}

internal readonly struct Call<T, U, V, W>(T a, U b, V c, W d) : IEventCall
{
    public void Invoke(Delegate handler)
    {
        if (handler.GetType() == typeof(Action<T, U, V, W>))
            Unsafe.As<Action<T, U, V, W>>(handler)(a, b, c, d);
    }
}
