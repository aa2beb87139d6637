/*
 * Claims one day's reward; the answer repeats ActivityType but not Day, so the caller must
 * remember the day.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes the reward of a day.</summary>
[Message(10194)]
public sealed partial class CSBuQiLianXuKJAwardReq
{
    public uint ActivityType;
    public int Day;
}

[Message(10195)]
public sealed partial class CSBuQiLianXuKJAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
