namespace Holm.Game;

// Choices that features remember.

public sealed class DrawCardSaveData : BaseClientData, IRoleSaveData
{
    public int DrawCard_Decompose;
    public readonly Dictionary<int, int> DrawCard_SelectablePoolDic = [];

    protected override void Exchange(SaveFields fields)
    {
        fields.Int(nameof(DrawCard_Decompose), ref DrawCard_Decompose);
        fields.Members(DrawCard_SelectablePoolDic);
    }
}

/// <summary>Whether each battle pass may open its popup.</summary>
public sealed class ZhanLingPopSettingSaveData : BaseClientData, IRoleSaveData
{
    public readonly Dictionary<int, int> ZhanLingPopSettingDic = [];

    protected override void Exchange(SaveFields fields) => fields.Members(ZhanLingPopSettingDic);
}

public sealed class KeepSkillSaveData : BaseClientData, IRoleSaveData
{
    public int IsSkipAnim;

    protected override void Exchange(SaveFields fields) => fields.Int("KeepSkill_IsSkipAnim", ref IsSkipAnim);
}

public sealed class ChatSaveData : BaseClientData
{
    public int LastReportTime;

    protected override void Exchange(SaveFields fields) => fields.Int("ChatSaveData_LastReportTime", ref LastReportTime);
}

public sealed class FastTourSaveData : BaseClientData
{
    public string? m_lastFastTourTimeStr;

    protected override void Exchange(SaveFields fields) => fields.Text("Tour_LastFastTourTime", ref m_lastFastTourTimeStr);
}

/// <summary>What the player subscribed to on a mini-game host, and when last.</summary>
public sealed class MiniGameSaveData : BaseClientData
{
    public int HaveFirstSubscribe;
    public readonly Dictionary<int, int> LastSubscribeTimeDic = [];

    public void SaveLastSubscribeTime(int subscribeType, int time) => LastSubscribeTimeDic[subscribeType] = time;
    public int GetLastSubscribeTime(int subscribeType) => LastSubscribeTimeDic.GetValueOrDefault(subscribeType);

    protected override void Exchange(SaveFields fields)
    {
        fields.Int(nameof(HaveFirstSubscribe), ref HaveFirstSubscribe);
        var text = string.Join(',', LastSubscribeTimeDic.Select(static entry => $"{entry.Key}_{entry.Value}"));
        fields.Text("LastSubscribeTimeStr", ref text);
        LastSubscribeTimeDic.Clear();
        foreach (var entry in (text ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = Array.ConvertAll(entry.Split('_'), int.Parse);
            SaveLastSubscribeTime(numbers[0], numbers[1]);
        }
    }
}
