using Holm.Core;

namespace Holm.Proto;

[Message(10084)]
public sealed partial class CSQuestionnaireCfg
{
    [MaxBytes(512)] public string Url;
    [MaxBytes(256)] public string Title;
}

[Message(10085)]
public sealed partial class CSQuestionnaireData
{
    public byte IsAward;
}

[Message(10633)]
public sealed partial class CSQuestionFinishReq
{
    public byte Reserve;
}

[Message(10634)]
public sealed partial class CSQuestionFinishRes
{
    public ProtoResult Result;
}
