/*
 * Reports a comment (10386) and claims its reward (10388) in separate requests; only the second
 * reply lists rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The player commented.</summary>
[Message(10386)]
public sealed partial class CSStoreCommentGuideCommentedReq
{
    public byte Reverse;
}

[Message(10387)]
public sealed partial class CSStoreCommentGuideCommentedRes
{
    public ProtoResult Result;
}

/// <summary>Takes the reward.</summary>
[Message(10388)]
public sealed partial class CSStoreCommentGuideGetAwardReq
{
    /// <summary>
    /// The claim names no reward; this byte is its only field.
    /// </summary>
    public byte Reverse;
}

[Message(10389)]
public sealed partial class CSStoreCommentGuideGetAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
