/*
 * Makes an exchange; DangWei goes out unsigned but comes back signed, so copying one to the other
 * needs a cast.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Makes an exchange.</summary>
[Message(10322)]
public sealed partial class CSFestivalJiziExchangeReq
{
    public uint DangWei;
    public uint ExchangeCnt;
}

[Message(10323)]
public sealed partial class CSFestivalJiziExchangeRes
{
    public int DangWei;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
