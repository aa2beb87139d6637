/*
 * Keeps small per-feature records that ClientSaveData creates and loads on first request.
 * SaveFields carries the public fields of all but MiniGameSaveData, which writes and reads its own
 * format. Changing a value touches memory only, until Save or SaveSoon is called.
 */
namespace Holm.Game;

// Choices that features remember.

public sealed class DrawCardSaveData : BaseClientData, IRoleSaveData
{
    public int DrawCard_Decompose;
    /// <summary>
    /// Each entry becomes its own member of the JSON object, so {5: 2} is stored as "5":2 beside
    /// DrawCard_Decompose. Reading takes the members whose names are integers, so a second such map
    /// in this record would mix with this one.
    /// </summary>
    public readonly Dictionary<int, int> DrawCard_SelectablePoolDic = [];
}

/// <summary>Whether each battle pass may open its popup.</summary>
public sealed class ZhanLingPopSettingSaveData : BaseClientData, IRoleSaveData
{
    public readonly Dictionary<int, int> ZhanLingPopSettingDic = [];
}

public sealed class KeepSkillSaveData : BaseClientData, IRoleSaveData
{
    [SaveKey("KeepSkill_IsSkipAnim")]
    public int IsSkipAnim;
}

public sealed class ChatSaveData : BaseClientData
{
    [SaveKey("ChatSaveData_LastReportTime")]
    public int LastReportTime;
}

public sealed class FastTourSaveData : BaseClientData
{
    [SaveKey("Tour_LastFastTourTime")]
    public string? m_lastFastTourTimeStr;
}

/// <summary>What the player subscribed to on a mini-game host, and when last.</summary>
public sealed class MiniGameSaveData : BaseClientData
{
    private const string TimesKey = "LastSubscribeTimeStr";

    public int HaveFirstSubscribe;
    public readonly Dictionary<int, int> LastSubscribeTimeDic = [];

    public void SaveLastSubscribeTime(int subscribeType, int time) => LastSubscribeTimeDic[subscribeType] = time;

    /// <summary>
    /// A type that was never noted gives 0.
    /// </summary>
    public int GetLastSubscribeTime(int subscribeType) => LastSubscribeTimeDic.GetValueOrDefault(subscribeType);

    /// <summary>
    /// The base method isn't called, so a new field must be added here and in Deserialize. The map
    /// becomes one text: {1: 500, 2: 600} is written as 1_500,2_600.
    /// </summary>
    public override void Serialize(DJsonData json)
    {
        json.AddDictData(nameof(HaveFirstSubscribe), HaveFirstSubscribe);
        json.AddDictData(TimesKey, string.Join(',', LastSubscribeTimeDic.Select(static entry => $"{entry.Key}_{entry.Value}")));
    }

    public override void Deserialize(DJsonData json)
    {
        HaveFirstSubscribe = json.GetIntDataByKey(nameof(HaveFirstSubscribe));
        LastSubscribeTimeDic.Clear();
        // A missing or empty text gives no entries. Each entry must be two integers joined by an
        // underscore, or the parsing throws.
        foreach (var entry in (json.GetStringDataByKey(TimesKey) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = Array.ConvertAll(entry.Split('_'), int.Parse);
            SaveLastSubscribeTime(numbers[0], numbers[1]);
        }
    }
}
