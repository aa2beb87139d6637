using System.Reflection;
using Holm.Core;

namespace Holm.Proto;

/// <summary>A record that travels as the body of a packet.</summary>
public interface IMessage : ProtoBaseStruct
{
    ushort Command { get; }
}

/// <summary>A message with a result: 0, or the text that says why nothing happened.</summary>
public interface IReply : IMessage
{
    ProtoResult Result { get; }
}

/// <summary>The command of a class of messages, where no message is at hand.</summary>
public static class CommandOf<T>
    where T : IMessage
{
    public static readonly ushort Id = typeof(T).GetCustomAttribute<MessageAttribute>()!.Cmd;
}
