/*
 * Keeps the player's emoji ids as two lists refilled from server notices, which the network module
 * hands to the current player's data, or drops when there is none.
 */
namespace Holm.Game;

/// <summary>The emojis that a player owns, and those at hand.</summary>
public sealed class EmojiDataMgr
{
    public List<uint> m_useEmojiList { get; } = [];
    public List<uint> m_hasEmojiList { get; } = [];

    public void UpdateUsingData(CSNotifyUsingEmojiData data)
    {
        m_useEmojiList.Clear();
        // The limit wins over the sent count: 3 against a limit of 1 keeps the first id.
        m_useEmojiList.AddRange(data.UsingEmojiList.Take((int)Math.Min(data.UsingEmojiCnt, EmojiConfigMgr.EquipEmojiCnt)));
    }

    public void UpdateEmojiData(CSNotifyEmojiData data)
    {
        // Only a Total of 1 starts afresh; otherwise 2 held ids and 3 sent make 5.
        if (data.Total == 1)
            m_hasEmojiList.Clear();
        m_hasEmojiList.AddRange(data.EmojiList.Take((int)data.EmojiCnt));
    }
}

public sealed class EmojiConfigMgr : Singleton<EmojiConfigMgr>
{
    /// <summary>How many can be at hand.</summary>
    public const int EquipEmojiCnt = 1;

    public ResDictionary<uint, EmojiConfig> m_cfgDic { get; } = new(static row => row.EmojiID);
}

public sealed class EmojiNetMgr : DataCenterModule<EmojiNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyUsingEmojiData>(static data => PlayerData.Current?.UpdateUsingEmojiData(data));
        Net.On<CSNotifyEmojiData>(static data => PlayerData.Current?.UpdateEmojiData(data));
    }
}
