/*
 * Holds what player objects have in common: plain values that only this class and its subclasses
 * can set, and containers that are never exchanged for others. Updates from the server are
 * forwarded to those containers, and questions about chapters go to the level data.
 */
namespace Holm.Game;

/// <summary>What is known of any player, the own role and others alike.</summary>
public abstract class PlayerDataBase
{
    public ulong roleid { get; protected set; }
    public uint Level { get; protected set; }
    public RoleBodyType BodyType { get; protected set; }
    public uint roleNo { get; protected set; }
    public uint uin { get; protected set; }
    public string roleName { get; protected set; } = "";
    public uint CreateTime { get; protected set; }
    public uint FightVal { get; protected set; }
    public string Sign { get; protected set; } = "";
    public bool IsFinGuide { get; protected set; }
    public uint TitleID { get; protected set; }
    public PlayerHeadInfo HeadInfo { get; } = new();
    /// <summary>
    /// Made at the first read, because it needs this object and an initializer can't refer to it.
    /// </summary>
    public PlayerFashionData FashionData => field ??= new(this);
    public PlayerLevelData LevelData { get; } = new();
    public EmojiDataMgr EmojiDataMgr { get; } = new();
    public EquipData EquipData { get; } = new();

    public void UpdataEquipData(CSEquipData equipData)
    {
        // Both calls below work on this one copy, so whatever they keep doesn't hang on the
        // received message.
        var own = ProtoUtil.Clone(equipData);
        EquipData.UpdateEquipData(own, true);
        EquipData.UpdateEquipGemInlayData(own);
    }

    /// <summary>The furthest chapter of a type that may be entered; 0 when there is none.</summary>
    public int GetCurUnlockChapterID(LevelDifficultType difficult, ChapterType chapterType, int challengeID = 0) =>
        LevelData.GetChapterGroupInfo(difficult, chapterType, challengeID)?.UnlockChapterID ?? 0;

    public void UpdateFashionData(CSFashionData data) => FashionData.UpdateFashionData(data);
}
