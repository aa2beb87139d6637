using Holm.Core;

namespace Holm.Proto;

/// <summary>The income gathered so far.</summary>
[Message(6665)]
public sealed partial class CSVirtualFightNotifyHangAwardData
{
    public int HangCurrencyType;
    public int HangCurrencyCnt;
    public int LastDrawHangBootyTime;
}
