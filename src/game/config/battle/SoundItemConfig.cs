/*
 * Groups the rows of the sound table into one object per SoundID. ReadAll creates the object at
 * the first row of an id and passes each row of that id to AddItem, so the variants keep table
 * order. A failed read is logged and gives an empty dictionary, not null.
 */
namespace Holm.Game;

/// <summary>One sound with its variants, of which the first decides how it is played.</summary>
public sealed class SoundItemConfig
{
    public int m_audioResId;
    public SoundPlayMode m_mode;
    public readonly List<SoundBaseConfig> m_listList = [];

    public int MaxPlayNumOnce => m_listList.Count > 0 ? m_listList[0].MaxPlayNumOnce : 0;

    public void AddItem(SoundBaseConfig item)
    {
        // The test must come before the row is added, since an empty list is what marks the first
        // variant; a later row with another PlayerMode joins the list but leaves the mode alone.
        if (m_listList.Count == 0)
            m_mode = (SoundPlayMode)item.PlayerMode;
        m_listList.Add(item);
    }

    /// <summary>Reads the whole table, by sound id.</summary>
    public static Dictionary<int, SoundItemConfig> ReadAll()
    {
        var sounds = new Dictionary<int, SoundItemConfig>();
        var rows = ResBinUtil.ReadResBin<SoundBaseConfig>();
        if (rows == null)
            DLogger.Error("LoadSoundConfig failed");
        foreach (var row in rows ?? [])
        {
            if (!sounds.TryGetValue(row.SoundID, out var sound))
                sounds.Add(row.SoundID, sound = new SoundItemConfig { m_audioResId = row.SoundID });
            sound.AddItem(row);
        }
        return sounds;
    }
}
