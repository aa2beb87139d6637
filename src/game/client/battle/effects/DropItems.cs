/*
 * Shows a battle's drop items. DropItemMgr.Create picks a visual by the configured FuncType, shows
 * it and lists it. In the base class, Show allocates the model and then calls OnCreate, the
 * collecting event leads to OnDropItemCollecting once, and Destroy calls OnDestroy before it frees
 * the model. Subclasses fill these hooks with animations, sounds and the flight of coins, while
 * bag pieces replace Show and have no model.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What lies on the field to be collected.</summary>
public sealed class DropItemMgr : BaseLogicSys<DropItemMgr>
{
    private readonly List<DropItemVisual> m_itemVisuals = [];

    /// <summary>
    /// Gives null, and lists nothing, without an entity or a configuration for its item. A FuncType
    /// with no case of its own gets the plain visual, which shows the model and nothing more.
    /// </summary>
    public DropItemVisual? Create(DropItemEntity? entity)
    {
        if (entity == null || DropItemConfigMgr.Instance.GetDropItemCfg(entity.DropItemCfg.ItemId) is not { } cfg)
            return null;
        DropItemVisual visual = (DropItemFuncType)cfg.FuncType switch
        {
            DropItemFuncType.SILVER_COIN_CHEST => new DropItemBoxVisual(entity, cfg),
            DropItemFuncType.RANDOM_BUIL_CHEAT => new DropItemBuildBoxVisual(entity, cfg),
            DropItemFuncType.MONSTER_BOOTY_COIN => new DropItemGoldVisuall(entity, cfg),
            DropItemFuncType.ADD_BAG_ITEM => new DropBoxBagItemVisual(entity, cfg),
            DropItemFuncType.ADD_BOOTYS => new DropItemBootyVisual(entity, cfg),
            _ => new DropItemVisual(entity, cfg),
        };
        visual.Show();
        m_itemVisuals.Add(visual);
        return visual;
    }

    /// <summary>
    /// Only takes the visual off the list; its model is freed by Destroy.
    /// </summary>
    public void Remove(DropItemVisual visual) => m_itemVisuals.Remove(visual);
}

/// <summary>One thing on the ground.</summary>
public class DropItemVisual(DropItemEntity entity, BattleDropItemCfg cfg) : IEntityVisual
{
    private bool m_isCollected;

    protected DropItemEntity Entity => entity;
    protected BattleDropItemCfg Cfg => cfg;
    protected SceneObject? Model { get; private set; }
    /// <summary>
    /// Worked out from the entity at each read, so it follows the entity and not the model, which
    /// may be hopping or flying elsewhere.
    /// </summary>
    protected Vector3 Place => BattleCoreUtil.TsToGround(entity.transform.position);

    protected virtual void OnCreate() { }

    protected virtual void OnDropItemCollecting() { }

    protected virtual void OnDestroy() { }

    /// <summary>
    /// The model is placed and scaled before OnCreate, so the hook can change both. Without a model
    /// OnCreate is skipped, which is why overrides may use Model unchecked.
    /// </summary>
    public virtual void Show()
    {
        Model = WorldObjects.Alloc(cfg.ModelPath, BattleSys.Instance.TransDropItemRoot);
        if (Model == null)
            return;
        (Model.transform.position, Model.transform.localRotation) = (Place, WorldObjects.Flat);
        // A configured scale of zero or less counts as 1.
        Model.transform.localScale = Vector3.one * (cfg.ModelScale > 0 ? cfg.ModelScale : 1);
        if (Model.GetComponent<Renderer>() is { } renderer)
            (renderer.sortingLayerName, renderer.sortingOrder) = ("DefaultActorBottom", BattleModels.LootOrder);
        OnCreate();
    }

    public void OnEntityEvent(EntityVisualEvent eventId)
    {
        // A repeated event is ignored, and so is one for a visual without a model; the collecting
        // hooks can therefore rely on Model.
        if (eventId != EntityVisualEvent.LEVEL_DROP_ITEM_COLLECTING || m_isCollected || Model == null)
            return;
        m_isCollected = true;
        OnDropItemCollecting();
    }

    public void Destroy()
    {
        // The hook comes first, while the model is still there to look at. Tweens are cancelled
        // next, so that none goes on moving a model that has been given back.
        OnDestroy();
        if (Model != null)
            Tween.Cancel(Model);
        WorldObjects.Free(Model);
        Model = null;
    }

    protected void Play(string clip, bool loop) => DSkel.PlayAnimation(Model, clip, loop, true);
}

/// <summary>A reward that only lies there.</summary>
public sealed class DropItemBootyVisual(DropItemEntity entity, BattleDropItemCfg cfg) : DropItemVisual(entity, cfg);

/// <summary>A chest with a build in it.</summary>
public class DropItemBuildBoxVisual(DropItemEntity entity, BattleDropItemCfg cfg) : DropItemVisual(entity, cfg)
{
    protected override void OnCreate()
    {
        Play(SkelAnimatorParamDefine.Drop, false);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFuBenBaoXiang);
    }

    protected override void OnDropItemCollecting() => Play(SkelAnimatorParamDefine.Open, false);
}

/// <summary>A chest with coins.</summary>
public sealed class DropItemBoxVisual(DropItemEntity entity, BattleDropItemCfg cfg) : DropItemBuildBoxVisual(entity, cfg)
{
    private const float Middle = 0.4f;

    protected override void OnDropItemCollecting()
    {
        base.OnDropItemCollecting();
        // The offset is added after the conversion, so it is measured in UI space.
        GameEvent.Get<IBattleLogicEvent>().OnItemAddGoldV2((int)Cfg.FuncVal[0], UISys.ConvertToUISpace(Place) + Vector3.up * Middle);
    }
}

/// <summary>Coins hop out of a monster, lie there, and fly to the counter.</summary>
public sealed class DropItemGoldVisuall(DropItemEntity entity, BattleDropItemCfg cfg) : DropItemVisual(entity, cfg)
{
    private const float HopTime = 0.35f,
        HopRange = 0.5f;

    /// <summary>
    /// Stays null when no model could be allocated, since OnCreate is then not called; hence the
    /// null check in OnDestroy.
    /// </summary>
    private ActorModelWidget? m_look;

    protected override void OnCreate()
    {
        Play(SkelAnimatorParamDefine.Drop, true);
        m_look = new ActorModelWidget(Model!, isInWindow: false);
        m_look.EnableOutLine(Params.Float(ResDef.FuncIdDef.BattleDropGoldOutlineValue), G.R(TextDefine.ID_LABEL_GOLD_ICON_OUTLINE));

        var from = BattleCoreUtil.TsToGround(Entity.FromActorPos);
        // Coins whose place differs from the monster's hop to that place. Otherwise they get a
        // random spot up to 0.5 to the side and 0.25 in depth: rolls of 0.4 and -0.2 land them at
        // 0.4 and -0.1 from the monster. Only the picture moves; Place stays the same.
        var to =
            Place != from
                ? Place
                : from
                    + new Vector3(
                        DEngineUtil.RandomRangeFloat(-HopRange, HopRange),
                        0,
                        DEngineUtil.RandomRangeFloat(-HopRange, HopRange) / 2
                    );
        // Show has already put the model at Place, so it is set back to the monster for the hop to
        // start there.
        Model!.transform.localPosition = from;
        Tween.MoveLocal(Model!, to, HopTime).SetEase(Ease.OutQuad);
    }

    protected override void OnDropItemCollecting()
    {
        Model!.GetComponent<Renderer>()!.sortingLayerName = "DefaultActorTop";
        // Without a counter on screen there is no flight; the coins stay where they are, and
        // OnDestroy can still report the gold.
        if (IGoldCounter.Shown is not { } counter)
            return;
        // The counter belongs to the UI but the model moves among the battle's objects, so the
        // target is converted first.
        var place = UISys.ConvertToBattleSpace(counter.GetGoldNodePos());
        // Coins may be collected within the 0.35 seconds of the hop; left running, it would pull
        // at the same position as the flight.
        Tween.Cancel(Model);
        Tween.MoveLocal(Model, place, Params.Float(ResDef.FuncIdDef.BattleDropGoldFlyTime)).SetEase(Ease.OutQuad).OnComplete(OnArrive);
    }

    protected override void OnDestroy()
    {
        m_look?.Restore();

        // The simulation gives the flight the same time, and may be through with it a frame sooner.
        if (Entity.ItemState == DropItemState.Destroy && Model != null && Model.activeSelf)
            OnArrive();
    }

    private void OnArrive()
    {
        // Hiding the model also marks the arrival: OnDestroy calls this method only while the
        // model is active, so a finished flight is not reported a second time.
        ZavUtil.SetGoActive(Model, false);
        IGoldCounter.Shown?.PlayGetGoldEffect();
        GameEvent.Get<IBattleLogicEvent>().OnGoldChange();
    }
}

/// <summary>Pieces that fly straight to the player's bag.</summary>
public sealed class DropBoxBagItemVisual(DropItemEntity entity, BattleDropItemCfg cfg) : DropItemVisual(entity, cfg)
{
    /// <summary>
    /// Does not call the base method, so Model stays null and neither OnCreate nor the collecting
    /// hook runs. Each piece is handed to the battle UI at once; without a result list nothing is
    /// shown.
    /// </summary>
    public override void Show()
    {
        if (Entity.GetDropResultList() is not { } pieces)
            return;
        var player = ActorManager.Instance.GetActorByEntity(Entity.TargetPlayer?.PlayerEntity);
        // If the player has no actor, the pieces fly to the battle's zero point.
        var to = player == null ? Vector3.zero : player.Position;
        foreach (var piece in pieces)
            GameEvent.Get<IBattleUI>().ShowDropBagItem(piece, UISys.ConvertToUISpace(Place), UISys.ConvertToUISpace(to));
    }
}
