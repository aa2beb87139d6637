namespace Holm.Battle;

/// <summary>One player's drops on the field.</summary>
public sealed class BattleDropItemMgr(BattlePlayer ownPlayer)
{
    private readonly List<DropItemEntity> m_dropItemList = [];

    // How often the player has received an item from monsters in this battle.
    private readonly Dictionary<uint, int> m_recordList = [];

    public BattleContext Context => ownPlayer.Context;
    public bool IsEmpty => m_dropItemList.Count == 0;

    public void OnUpdate()
    {
        // Backwards, so that the entry that fills a gap has had its turn.
        for (var i = m_dropItemList.Count - 1; i >= 0; i--)
        {
            var item = m_dropItemList[i];
            if (item.Update())
                continue;
            item.Destroy();
            m_dropItemList[i] = m_dropItemList[^1];
            m_dropItemList.RemoveAt(m_dropItemList.Count - 1);
        }
    }

    /// <summary>Rolls for what a killed monster leaves; the action runs when it leaves something.</summary>
    public void OnActorDie(ActorEntity actor, Action? act = null)
    {
        if (actor.CreateData.m_monsterParam is not { m_dropItemGroupID: not 0, m_dropItemCount: not 0 } param)
            return;
        if (Context.random.Next(FP.Zero, FP.One) >= param.m_dropItemRatio)
            return;
        foreach (var row in BattleDropItemHelper.GetRandomDropItemParam(Context, param.m_dropItemGroupID, (int)param.m_dropItemCount))
            if (DropItemConfigMgr.Instance.GetDropItemCfg(row.ItemId) is { } item && CheckDropLimit(item))
                CreateDropItemEntity(item, actor.Position);
        act?.Invoke();
    }

    /// <summary>The level's closing drop, which no limit stops.</summary>
    public void CreateDropItemInWorldScene(uint dropLibId)
    {
        if (DropItemConfigMgr.Instance.GetDropCfg(dropLibId) is not { } drop)
            return;
        foreach (var row in BattleDropItemHelper.GetRandomDropItemParam(Context, dropLibId, drop.DropCnt))
        {
            var item = DropItemConfigMgr.Instance.GetDropItemCfg(row.ItemId);
            OnSetDropItemInFightStage(
                item == null ? null : InstanceDropItemEntity(item, new TSVector(item.DropWorldPos.X, 0, item.DropWorldPos.Y))
            );
        }
    }

    /// <summary>Lets all gold fly to the player.</summary>
    public void BeginCollect()
    {
        foreach (var item in m_dropItemList)
            if (item.FuncType == DropItemFuncType.MONSTER_BOOTY_COIN)
                item.BeginCollect();
    }

    /// <summary>The waves are over: all gold flies, and the win waits until it has arrived.</summary>
    public void CollectBeforeWin()
    {
        BeginCollect();
        if (m_dropItemList.Find(item => item is DropGoldEntity { ItemState: not DropItemState.Destroy }) is { } coin)
            Context.logic.OnSetDropItemInFightStage(coin.CollectTime);
    }

    /// <summary>Takes the drops away without their rewards.</summary>
    public void DestroyAll()
    {
        foreach (var item in m_dropItemList)
            item.Destroy();
        m_dropItemList.Clear();
    }

    private bool CheckDropLimit(BattleDropItemCfg itemCfg)
    {
        if (itemCfg.LevelLimitCnt <= 0)
            return true;
        var count = m_recordList.GetValueOrDefault(itemCfg.ItemId);
        if (count >= itemCfg.LevelLimitCnt)
            return false;
        m_recordList[itemCfg.ItemId] = count + 1;
        return true;
    }

    private void CreateDropItemEntity(BattleDropItemCfg itemCfg, TSVector fromPos)
    {
        var isDropped = (DropItemFuncType)itemCfg.FuncType switch
        {
            DropItemFuncType.SILVER_COIN_CHEST or DropItemFuncType.RANDOM_BUIL_CHEAT or DropItemFuncType.ADD_BAG_ITEM => true,
            DropItemFuncType.MONSTER_BOOTY_COIN => Context.logic.GetLevelBaseCfg() is { } level
                && ownPlayer.GoldBootyLimit < level.GoldBootyLimit,
            _ => false,
        };
        OnSetDropItemInFightStage(isDropped ? InstanceDropItemEntity(itemCfg, fromPos) : null);
    }

    private DropItemEntity InstanceDropItemEntity(BattleDropItemCfg itemCfg, TSVector fromPos)
    {
        var item = BattleDropItemHelper.CreateDropItemEntityByType(Context, (DropItemFuncType)itemCfg.FuncType);
        item.Init(this, itemCfg, ownPlayer, fromPos);
        m_dropItemList.Add(item);
        return item;
    }

    /// <summary>Something is to be opened: a won battle waits for it. Gold needs no time of its own, since the end collects it.</summary>
    private void OnSetDropItemInFightStage(DropItemEntity? item) =>
        Context.logic.OnSetDropItemInFightStage(item is null or DropGoldEntity ? FP.Zero : item.AppearTime + item.CollectTime);
}
