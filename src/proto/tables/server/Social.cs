using Holm.Core;

namespace ResDef;

/// <summary>A letter that a parameter names.</summary>
[Record, ServerTable, TableKey(nameof(MailID))]
public sealed partial class SystemMailConfig
{
    public int MailID;

    [MaxBytes(64)]
    public string Title;

    [MaxBytes(512)]
    public string Text;
}
