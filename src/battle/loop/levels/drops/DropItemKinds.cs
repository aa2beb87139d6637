namespace Holm.Battle;

/// <summary>A chest with gold.</summary>
public sealed class DropBoxEntity(BattleContext context) : DropItemEntity(context)
{
    protected override void SetVisualTime() =>
        (AppearTime, CollectTime) = (Param(FuncIdDef.BattleDropBoxOpenDelay), Param(FuncIdDef.BattleOpenBoxDurTime));

    protected override void OnDestroyStateCallBack() => TargetPlayer.AddGold(DropItemCfg.FuncVal[0].AsInt, true);
}

/// <summary>Gold that a monster had. One coin that arrives takes all others along.</summary>
public sealed class DropGoldEntity(BattleContext context) : DropItemEntity(context)
{
    protected override void SetVisualTime() => (AppearTime, CollectTime) = (DropItemCfg.FuncVal[1], Param(FuncIdDef.BattleDropGoldFlyTime));

    protected override void OnInit() => TargetPlayer.AddGoldBootyCount(1);

    protected override void OnDestroyStateCallBack()
    {
        TargetPlayer.AddGold(DropItemCfg.FuncVal[0].AsInt, true);
        m_dropItemMgr.BeginCollect();
    }
}

/// <summary>A box that offers builds. How many of them the player may learn is drawn when the box appears.</summary>
public sealed class DropBoxBuildEntity(BattleContext context) : DropItemEntity(context)
{
    private uint m_buildLearnNum;

    public override string name => "DropBoxBuildEntity";

    protected override void SetVisualTime() =>
        (AppearTime, CollectTime) = (Param(FuncIdDef.BattleDropBuildBoxOpenDelay), Param(FuncIdDef.BattleOpenBuildBoxDurTime));

    protected override void OnInit() => m_buildLearnNum = RandomSkillBoxLearnSkillNum();

    protected override void OnDestroyStateCallBack() =>
        TargetPlayer.TriggerBuilBoxRandomSkillEvent((uint)DropItemCfg.FuncVal[0].AsInt, m_buildLearnNum);

    private uint RandomSkillBoxLearnSkillNum()
    {
        var rows = DropItemConfigMgr.Instance.GetBuilBoxWidgetCfgs(DropItemCfg.ItemId);
        List<BuildBoxRandomWidgetConfig>? picks = null;
        if (rows.Count > 0)
            RandomUtil.RandomItem(m_context, rows, 1, row => row.Weight, _ => true, ref picks, true);
        return picks is [var pick] ? pick.SkillNum : 0;
    }
}

/// <summary>A box with items for the merge bag, drawn when the box appears.</summary>
public sealed class DropBoxBagItemEntity(BattleContext context) : DropItemEntity(context)
{
    private List<BattleBagItemRandomLibCfg> m_resultList = [];

    public override string name => "DropBoxBagItemEntity";

    public override List<WeaponComposeData> GetDropResultList() =>
        m_resultList.ConvertAll(row => new WeaponComposeData { WeaponItemId = row.ItemID, WeaponItemLv = row.mergeLv });

    // A copy: the next draw refills the list.
    protected override void OnInit() =>
        m_resultList = [
            .. TargetPlayer.m_randomItemMgr?.RandomItem((uint)DropItemCfg.FuncVal[1].AsInt, (uint)Math.Max(DropItemCfg.FuncVal[0].AsInt, 1))
                ?? [],
        ];

    protected override void OnDestroyStateCallBack() => TargetPlayer.m_mergeBagMgr.DropBagItem(m_resultList);
}
