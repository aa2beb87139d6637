/*
 * Holds the three tables that lead to a spoken line: a trigger names a talk group, the group's
 * weighted rows each name a talk, and the talk has the text and its look.
 */
namespace Holm.Game;

/// <summary>What actors say in a battle.</summary>
public sealed class BubbleConfigMgr : Singleton<BubbleConfigMgr>
{
    private readonly ResDictionary<ushort, BubbleTriggerConfig> m_triggerList = new(row => row.TriggerID);
    private readonly ResDictionaryList<int, BubbleWeightConfig> m_weightDic = new(row => row.TalkGroupID);
    private readonly ResDictionary<int, BubbleTalkConfig> m_talkList = new(row => row.TalkID);

    public BubbleTriggerConfig? GetTriggerCfgById(ushort id) => m_triggerList.Get(id);

    public BubbleTalkConfig? GetTalkCfgById(int id) => m_talkList.Get(id);

    public List<BubbleWeightConfig>? GetBubbleWeightConfigsById(int id) => m_weightDic.Find(id);
}
