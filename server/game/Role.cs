using System.Text.Json.Serialization;

namespace Holm.Server;

/// <summary>All that is kept of a player.</summary>
internal sealed class Role
{
    public ulong Id;
    public uint Uin;
    public string Name = "";
    public byte BodyType;
    public uint CreateTime,
        LastLoginTime,
        LastLogoutTime;
    public uint Level = 1;
    public bool IsGuideDone;

    /// <summary>When the last point of stamina came back; full stamina needs no clock.</summary>
    public uint StaminaTime;
    public Dictionary<CurrencyType, uint> Money = [];

    /// <summary>Weapons for the bag, with their levels.</summary>
    public Dictionary<int, int> Weapons = [];
    public Dictionary<int, uint> Goods = [];

    /// <summary>Gifts that wait until this server knows what to do with them.</summary>
    public List<Gift> Unopened = [];
    public Dictionary<int, ChapterRecord> Chapters = [];
    public Campaign? Campaign;

    /// <summary>Answered already, but perhaps not heard.</summary>
    [JsonIgnore]
    public StageReport? LastReport;

    public uint GetMoney(CurrencyType type) => Money.GetValueOrDefault(type);

    public bool HasPassed(int chapter) => Chapters.GetValueOrDefault(chapter) is { FirstPassTime: > 0 };
}

internal sealed class ChapterRecord
{
    public int MaxStage { get; set; }
    public uint FirstPassTime { get; set; }
}

internal readonly record struct Gift(BootyItemType Type, int Id, int Count, int Quality);
