namespace Holm.Game;

// What the player has seen, clicked or been told, so that red points and hints appear only once.

public sealed class FashionSaveData : BaseClientData, IRoleSaveData
{
    public List<uint> FasshionIDs = [];

    protected override void Exchange(SaveFields fields) => fields.List(nameof(FasshionIDs), ref FasshionIDs);
}

/// <summary>Dialogues that were played.</summary>
public sealed class DialogueSaveData : BaseClientData, IRoleSaveData
{
    public List<uint> PlayList = [];

    protected override void Exchange(SaveFields fields) => fields.List("DialogueList", ref PlayList);
}

/// <summary>Items that still show that they are new.</summary>
public sealed class NewItemRedSaveData : BaseClientData
{
    public List<uint> ItemList = [];

    protected override void Exchange(SaveFields fields) => fields.List(nameof(ItemList), ref ItemList);
}

public sealed class NewBagWeaponRedSaveData : BaseClientData, IRoleSaveData
{
    public List<int> WeaponIDList = [];

    protected override void Exchange(SaveFields fields) => fields.List(nameof(WeaponIDList), ref WeaponIDList);
}

public sealed class NewCanActiveHeadIconSaveData : BaseClientData, IRoleSaveData
{
    public List<int> HeadIconIDList = [];

    protected override void Exchange(SaveFields fields) => fields.List(nameof(HeadIconIDList), ref HeadIconIDList);
}

public sealed class GreatAdventureRedSaveData : BaseClientData
{
    public List<int> LastChooseIndexs = [];

    protected override void Exchange(SaveFields fields) => fields.List("LastGreatAdventureRed", ref LastChooseIndexs);
}

public sealed class NewActivityRedSaveData : BaseClientData
{
    public readonly Dictionary<string, int> m_recordDic = [];

    protected override void Exchange(SaveFields fields) => fields.Members(m_recordDic);
}

/// <summary>When each tip was shown last.</summary>
public sealed class ActivityPageTipsSaveData : BaseClientData, IRoleSaveData
{
    public int LastShowWorldBossTipsTime;
    public int LastShowBuQiLianXuKJTipsTime;
    public int LastShowOfferRewardCanSendTipsTime;

    protected override void Exchange(SaveFields fields)
    {
        fields.Int("ActivityPageTips_LastShowWorldBossTipsTime", ref LastShowWorldBossTipsTime);
        fields.Int("ActivityPageTips_LastShowBuQiLianXuChargeTipsTime", ref LastShowBuQiLianXuKJTipsTime);
        fields.Int("ActivityPageTips_LastShowOfferRewardCanSendTipsTime", ref LastShowOfferRewardCanSendTipsTime);
    }
}

public sealed class ChaoZhiLiBaoSaveData : BaseClientData
{
    public int LastClickTime;

    protected override void Exchange(SaveFields fields) => fields.Int("ChaoZhiLiBao_LastClickTime", ref LastClickTime);
}

public sealed class VirtualFightSaveData : BaseClientData, IRoleSaveData
{
    public int LastClickTime;
    public int LastVirFightMatchRefreshMatchBtnTime;
    public int LastVirFightTopThreeData;

    protected override void Exchange(SaveFields fields)
    {
        fields.Int("VirFight_LastClickTime", ref LastClickTime);
        fields.Int("VirFight_LastVirFightMatchRefreshMatchBtnTime", ref LastVirFightMatchRefreshMatchBtnTime);
        fields.Int("VirFight_LastVirFightTopThreeData", ref LastVirFightTopThreeData);
    }
}
