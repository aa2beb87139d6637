/*
 * Records what has been shown or clicked, as lists of ids, a map, or single numbers. SaveFields
 * stores them by reflection, a list as one text such as 3,7. Types marked IRoleSaveData get a
 * record for each role; the others are shared by the roles on a device.
 */
namespace Holm.Game;

// What the player has seen, clicked or been told, so that red points and hints appear only once.

public sealed class FashionSaveData : BaseClientData, IRoleSaveData
{
    /// <summary>
    /// Loading puts a new list into the field, empty if the key is missing, so the field can't be
    /// readonly and a reference taken earlier goes stale.
    /// </summary>
    public List<uint> FasshionIDs = [];
}

/// <summary>Dialogues that were played.</summary>
public sealed class DialogueSaveData : BaseClientData, IRoleSaveData
{
    [SaveKey("DialogueList")]
    public List<uint> PlayList = [];
}

/// <summary>Items that still show that they are new.</summary>
public sealed class NewItemRedSaveData : BaseClientData
{
    public List<uint> ItemList = [];
}

public sealed class NewBagWeaponRedSaveData : BaseClientData, IRoleSaveData
{
    public List<int> WeaponIDList = [];
}

public sealed class NewCanActiveHeadIconSaveData : BaseClientData, IRoleSaveData
{
    public List<int> HeadIconIDList = [];
}

public sealed class GreatAdventureRedSaveData : BaseClientData
{
    [SaveKey("LastGreatAdventureRed")]
    public List<int> LastChooseIndexs = [];
}

public sealed class NewActivityRedSaveData : BaseClientData
{
    /// <summary>
    /// Each entry is stored as a member under its own key. Reading accepts any member name as a
    /// string key, so another field in this record would turn up in this map too.
    /// </summary>
    public readonly Dictionary<string, int> m_recordDic = [];
}

/// <summary>When each tip was shown last.</summary>
public sealed class ActivityPageTipsSaveData : BaseClientData, IRoleSaveData
{
    [SaveKey("ActivityPageTips_LastShowWorldBossTipsTime")]
    public int LastShowWorldBossTipsTime;

    /// <summary>
    /// The key differs from the field's name in more than its prefix; it is the key that finds the
    /// saved time.
    /// </summary>
    [SaveKey("ActivityPageTips_LastShowBuQiLianXuChargeTipsTime")]
    public int LastShowBuQiLianXuKJTipsTime;

    [SaveKey("ActivityPageTips_LastShowOfferRewardCanSendTipsTime")]
    public int LastShowOfferRewardCanSendTipsTime;
}

public sealed class ChaoZhiLiBaoSaveData : BaseClientData
{
    [SaveKey("ChaoZhiLiBao_LastClickTime")]
    public int LastClickTime;
}

public sealed class VirtualFightSaveData : BaseClientData, IRoleSaveData
{
    [SaveKey("VirFight_LastClickTime")]
    public int LastClickTime;

    [SaveKey("VirFight_LastVirFightMatchRefreshMatchBtnTime")]
    public int LastVirFightMatchRefreshMatchBtnTime;

    [SaveKey("VirFight_LastVirFightTopThreeData")]
    public int LastVirFightTopThreeData;
}
