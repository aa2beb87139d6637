using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: a survey. The role, world and account are added to its address.</summary>
[Message(10084)]
public sealed partial class CSQuestionnaireCfg
{
    [MaxBytes(512)]
    public string Url;

    [MaxBytes(256)]
    public string Title;
}

/// <summary>Push: whether the survey is done.</summary>
[Message(10085)]
public sealed partial class CSQuestionnaireData
{
    public byte IsAward;
}

/// <summary>The survey is done.</summary>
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
