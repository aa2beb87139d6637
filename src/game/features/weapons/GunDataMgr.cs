namespace Holm.Game;

/// <summary>The gun's level, and how far the chain of its modifications is unlocked.</summary>
public sealed class GunDataMgr : BaseLogicSys<GunDataMgr>
{
    public uint CurGunSkillLevel { get; internal set; }

    /// <summary>All modifications up to this one are unlocked.</summary>
    public uint CurGunEffectID { get; internal set; }

    /// <summary>It holds the cost of reaching its level.</summary>
    public GunSkillConfig? NextSkillCfg => GunConfigMgr.Instance.GetGunSkillConfig((int)CurGunSkillLevel + 1);

    public override void OnRoleLogout() => CurGunSkillLevel = CurGunEffectID = 0;

    public bool IsMaxLevel() => NextSkillCfg == null;

    public bool CheckGunSkillLvUpRedPoint() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_GUN, false)
        && NextSkillCfg is { } next
        && ActorHelper.CheckItemEnoughByQuickBuy(next.CostItemID, next.CostItemCnt, false)
        && ActorHelper.CheckCurrencyEnough((CurrencyType)next.CostCurrencyID, next.CostCurrencyNum, false);

    public bool CheckGunEffectIDHaveUnlock(uint effectID) => CurGunEffectID >= effectID;

    /// <summary>It is the next one, and the gun's level allows it.</summary>
    public bool CheckGunEffectIDCouldUnlock(uint effectID) =>
        effectID == CurGunEffectID + 1 && CurGunSkillLevel >= GunConfigMgr.Instance.GetGunBuildConfig(effectID)?.MinLevel;

    /// <summary>And the parts for it are in the bag.</summary>
    public bool CheckGunEffectIDCanUnlock(uint effectID) =>
        CheckGunEffectIDCouldUnlock(effectID)
        && GunConfigMgr.Instance.GetGunBuildConfig(effectID) is { } row
        && ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt, false);

    public bool CheckGunBuildRedPoint() => CheckGunEffectIDCanUnlock(CurGunEffectID + 1);
}

/// <summary>Neither request names a target: it is always the next level or modification.</summary>
public sealed class GunNetMgr : DataCenterModule<GunNetMgr>
{
    public override void Init() => Net.On<CSNotifyGunData>(NotifyGunData);

    public void GunSkillUpLevelReq() => Net.Ask<CSGunSkillUpLevelRes>(new CSGunSkillUpLevelReq(), static _ => AudioSys.PlayGrown());

    public void GunActiveBuildReq() => Net.Ask<CSGunActiveBuildRes>(new CSGunActiveBuildReq(), static _ => AudioSys.PlayGrown());

    private static void NotifyGunData(CSNotifyGunData data)
    {
        GunDataMgr.Instance.CurGunSkillLevel = data.Level;
        GunDataMgr.Instance.CurGunEffectID = data.EffectID;
        GameEvent.Get<IGunUI>().UpdateGunData();
    }
}
