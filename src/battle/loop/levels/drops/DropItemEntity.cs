namespace Holm.Battle;

public enum DropItemState
{
    Appear,
    Idle,
    Collecting,
    Destroy,
}

/// <summary>An item on the field that rests, flies to its player and then gives its reward. This kind gives none.</summary>
public class DropItemEntity(BattleContext context) : Entity(context)
{
    protected BattleDropItemMgr m_dropItemMgr = null!;

    public DropItemFuncType FuncType { get; private set; }
    public DropItemState ItemState { get; private set; }
    public bool IsDestroy { get; private set; }
    public BattleDropItemCfg DropItemCfg { get; private set; } = null!;
    public BattlePlayer TargetPlayer { get; private set; } = null!;
    public TSVector FromActorPos { get; private set; }

    /// <summary>When it came, or started to fly before its time.</summary>
    public FP CreateTime { get; private set; }

    /// <summary>How long it rests.</summary>
    public FP AppearTime { get; protected set; }

    /// <summary>How long it flies.</summary>
    public FP CollectTime { get; protected set; }
    public override string name => "DropItemEntity";

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityDropItem;

    protected virtual void SetVisualTime() { }

    protected virtual void OnInit() { }

    /// <summary>The reward.</summary>
    protected virtual void OnDestroyStateCallBack() { }

    /// <summary>The bag items inside, to be shown.</summary>
    public virtual List<WeaponComposeData>? GetDropResultList() => null;

    public void Init(BattleDropItemMgr dropItemMgr, BattleDropItemCfg itemCfg, BattlePlayer targetPlayer, TSVector fromActorPos)
    {
        m_dropItemMgr = dropItemMgr;
        DropItemCfg = itemCfg;
        TargetPlayer = targetPlayer;
        FromActorPos = fromActorPos;
        FuncType = (DropItemFuncType)itemCfg.FuncType;
        CreateTime = m_context.time;
        SetVisualTime();
        OnInit();
        SetPos(fromActorPos);
        CreateVisual();
    }

    public void SetPos(TSVector toPos) => transform.SetInitPos(toPos, transform.forward);

    /// <summary>False when the item has given its reward in an earlier frame and can go.</summary>
    public bool Update()
    {
        FlushVisualEvent();
        switch (ItemState)
        {
            case DropItemState.Destroy:
                return false;
            case DropItemState.Appear when AppearTime > FP.Zero && m_context.time - CreateTime < AppearTime:
                return true;
            default:
                Collect();
                return true;
        }
    }

    /// <summary>Ends the rest of an item that doesn't fly yet.</summary>
    public void BeginCollect()
    {
        if (ItemState == DropItemState.Collecting)
            return;
        AppearTime = FP.Zero;
        CreateTime = m_context.time;
    }

    public void Destroy()
    {
        DestoryVisual();
        IsDestroy = true;
    }

    protected static FP Param(FuncIdDef id) => ParamConfigMgr.Instance.GetFloatParam(id);

    private void Collect()
    {
        if (CollectTime > FP.Zero && m_context.time - (CreateTime + AppearTime) < CollectTime)
        {
            ItemState = DropItemState.Collecting;
            SendVisualEvent(EntityVisualEvent.LEVEL_DROP_ITEM_COLLECTING, canMerged: true);
            return;
        }
        ItemState = DropItemState.Destroy;
        OnDestroyStateCallBack();
    }
}
