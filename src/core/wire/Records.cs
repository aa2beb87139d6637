namespace Holm.Core;

/// <summary>What every message, nested structure and configuration row can do.</summary>
public interface ProtoBaseStruct
{
    void create();
    PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack);
    PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack);
}

/// <summary>The battle simulation's records: written and read, never created from the outside.</summary>
public interface BProtoBaseStruct
{
    PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack);
    PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack);
}

/// <summary>A structure whose public fields, in declaration order, are its wire form. The codec is generated.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RecordAttribute : Attribute;

/// <summary>A record of the battle simulation (<see cref="BProtoBaseStruct"/>); may hold fixed-point numbers, and gets a deep CopyTo.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BattleRecordAttribute : Attribute;

/// <summary>A record that travels as the body of a packet under a command id.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MessageAttribute(ushort cmd) : Attribute
{
    public ushort Cmd { get; } = cmd;

    /// <summary>Name of the packet body's member when it isn't the class name without "CS".</summary>
    public string? Member { get; init; }
}

/// <summary>Of its members only the one that a selector names goes on the wire.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnionAttribute : Attribute;

/// <summary>The selector values under which a union's member travels.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CaseAttribute(params int[] select) : Attribute
{
    public int[] Select { get; } = select;
}

/// <summary>The field before it that selects a union's member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SelectedByAttribute(string selector) : Attribute
{
    public string Selector { get; } = selector;
}

/// <summary>Longest text in UTF-8 bytes, the closing zero included.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MaxBytesAttribute(int bytes) : Attribute
{
    public int Bytes { get; } = bytes;
}

/// <summary>
/// An array of which only the first elements travel, as many as an earlier field says. As a partial property it takes no memory before it is used.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CountedAttribute(string count, int capacity) : Attribute
{
    public string Count { get; } = count;
    public int Capacity { get; } = capacity;
}

/// <summary>An array that always travels whole.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FixedAttribute(int length) : Attribute
{
    public int Length { get; } = length;
}

/// <summary>A structure that travels only when the byte before it is 1.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OptionalAttribute(string flag) : Attribute
{
    public string Flag { get; } = flag;
}

/// <summary>The class that gets one member for each <see cref="MessageAttribute"/> of its assembly, and their table by command id.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PacketBodyAttribute : Attribute;
