/*
 * Settles what sets the kinds of battle actor here apart: the model id they show and the
 * components they carry. GameInsideActor.BaseInit builds display, model, animator and shadow for
 * those on the player's side, and its subclasses supply the ids through GetActorModelID and, for
 * the gunner, an own RefreshModel. OnEnterMap then adds what a kind needs for casting, being hit
 * and moving. An id of 0 stands for no model, which ActorModel.RefreshModelInfo skips.
 * ActorManager creates these classes and later asks them for their model parts through
 * StealModelWidget.
 */
namespace Holm.Game;

using Holm.Battle;
using FuncIdDef = ResDef.FuncIdDef;

/// <summary>A monster.</summary>
public sealed partial class GameMonsterActor : GameActor
{
    private MonsterCfg? m_monsterCfg;

    /// <summary>
    /// Looked up on first use and then kept. A row that was not found is not kept, so the next read
    /// searches again.
    /// </summary>
    public MonsterCfg? MonsterCfg => m_monsterCfg ??= MonsterConfigMgr.Instance.GetMonsterCfg(GetActorConfigId());

    public override ActorEntityType GetActorType() => ActorEntityType.eMonster;

    public override uint GetActorModelID() => MonsterCfg?.ModelID ?? 0;

    protected override void OnEnterMap()
    {
        BuffVisual = AddCmpt<BuffVisualCmpt>();
        BuffState = AddCmpt<BuffStateVisualCmpt>();
        AddCmpt<SkillCasterVisualCmpt>();
        AddCmpt<ActorSMVisual>();
        AddCmpt<SkillImpactCmptVisual>()!.InitMonster();
        IsCtrlActor = GameRuntime.IsSkillEditor;
        // A monster without a row fails this pattern too, and so gets no bar.
        if (MonsterCfg is { IsShowHp: 1 })
            HpBarRoot.ShowMonsterHpBar(this);
        if (IsBoss() && BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.WorldBossType)
            GameEvent.Get<IBattleUI>().ShowWorldBossHpUI(BindEntity!);
        Display?.Model?.DisplayBronEffect();
        Display?.Model?.AddShadow();
        ActorModelWidget.GrowIn(ShadowRoot!.sceneObject);
        // The dispatcher does not repeat past events, so a component that waits for this one has
        // to be added above.
        Event.SendEvent(ActorEventType.ModelShow);
    }
}

/// <summary>An actor on the player's side: the next stage of a chapter takes its model over.</summary>
public abstract class GameInsideActor : GameActor
{
    /// <summary>
    /// A result other than null lets ActorManager.MakeFakeDisplay empty these parts. It is the
    /// model's own list, not a copy.
    /// </summary>
    public override List<ActorModelInterface>? StealModelWidget() => Display?.Model?.GetAllModel();

    protected override bool OnCreate(ActorEntity entity)
    {
        ActorRoot!.layer = GameLayer.ActorAtkLayer;
        return true;
    }

    protected override void BaseInit()
    {
        InitModel();
        // Display has to be set before RefreshModel, because the gunner's override adds
        // ActorIkCmpt, whose FindPoints reads it.
        Display = AddCmpt<ActorDisplayCmpt>();
        RefreshModel(Display!);
        Animator = AddCmpt<ActorAnimator>();
        // The shadow comes after the body, since its place and size stand in the body's row;
        // without that row it is switched off and left unplaced.
        Display!.Model?.AddShadow();
    }

    protected virtual void RefreshModel(ActorDisplayCmpt display) => display.RefreshEntityModelInfo(GetActorModelID());

    /// <summary>
    /// Null without a bound entity, and also when the entity was created without player data.
    /// </summary>
    protected GamePlayerCreateParam? CreateParam => BindEntity == null ? null : BindEntity.CreateData.m_playerCreateParam;
}

/// <summary>The player at the main gun.</summary>
public sealed class GamePlayerActor : GameInsideActor
{
    private const byte Female = 2;

    /// <summary>What the gun's own flashes and bullets are called after.</summary>
    public string? GunSkin => field ??= Path.GetFileName(Display?.Model?.WeaponCfg?.ModelData.ModelFile);

    public override ActorEntityType GetActorType() => ActorEntityType.eGamePlayer;

    public override uint GetActorModelID()
    {
        if (CreateParam is not { } param)
            return 0;
        // Without a costume (id 0) the default model goes by body type: 2 takes the female one,
        // every other value the male one.
        if (param.fashionID != 0)
            return ModelConfigMgr.Instance.GetFashionModelId((RoleBodyType)param.bodyType, param.fashionID);
        return Params.UInt(param.bodyType == Female ? FuncIdDef.DefaultFemaleModelID : FuncIdDef.DefaultMaleModelID);
    }

    /// <summary>The gun's picture comes with its costume.</summary>
    public uint GetActorWeaponModelID()
    {
        if (CreateParam is not { } param)
            return 0;
        // The default here is a costume id, not a model id as for the body, so it passes through
        // the same lookup by body type.
        var gun = param.gunFashionID != 0 ? param.gunFashionID : Params.UInt(FuncIdDef.DefaultGunFashionID);
        return ModelConfigMgr.Instance.GetFashionModelId((RoleBodyType)param.bodyType, gun);
    }

    protected override void RefreshModel(ActorDisplayCmpt display)
    {
        display.RefreshEntityInsidePlayerModelInfo(GetActorModelID(), GetActorWeaponModelID());
        AddCmpt<ActorIkCmpt>();
        // PlaceGunner needs the body's object, so it follows the refresh. At x = -3 he is placed
        // right of the gun; x = 0 counts as not right of it.
        BattleModels.PlaceGunner(display.GetModelGo(ModelType.MainModelType), isRightOfGun: Position.x < 0);
    }

    protected override void OnEnterMap()
    {
        AddCmpt<SkillCasterVisualCmpt>();
        AddCmpt<MuzzleFlashCmpt>();
        AddCmpt<ActorSMVisual>();
        AddCmpt<SkillImpactCmptVisual>();
        // In the skill editor this holds for every player, otherwise only for the one whose role
        // is logged in. ActorManager.CreateActor reads it after Create to set CtrlActor.
        IsCtrlActor = GameRuntime.IsSkillEditor || BindEntity is PlayerEntity player && player.m_roleId == BattleSys.Instance.RoleID;
    }
}

/// <summary>A weapon of the bag fires unseen.</summary>
public sealed class GameBagWeaponActor : GameActor
{
    public override ActorEntityType GetActorType() => ActorEntityType.eBagWeapon;

    public override uint GetActorModelID() => 0;

    /// <summary>
    /// Skips the display, animator and shadow that GameInsideActor would make, as there is nothing
    /// to show.
    /// </summary>
    protected override void BaseInit() => InitModel();

    protected override void OnEnterMap() => AddCmpt<SkillCasterVisualCmpt>();
}

/// <summary>The bag beside the gun, from which weapons fire.</summary>
public sealed class RobotAssistActor : GameInsideActor
{
    private const uint StandardModel = 2000;

    public override ActorEntityType GetActorType() => ActorEntityType.eRobotAssist;

    public override uint GetActorModelID()
    {
        if (CreateParam is not { } param)
            return StandardModel;
        var bag = param.bagFashionID;
        if (bag == 0)
            bag = Params.UInt(FuncIdDef.DefaultBagFashionID);
        // The standard model stands in when the bag's costume has no row; a bag id of 0 was
        // already replaced by the default costume above.
        return FashionConfigMgr.Instance.GetFashionConfig(bag)?.ModelID ?? StandardModel;
    }

    protected override void OnEnterMap()
    {
        AddCmpt<SkillCasterVisualCmpt>();
        AddCmpt<InsidePlayerAnimCmpt>();
        AddCmpt<ActorSMVisual>();
    }
}

/// <summary>
/// The player's pet, which looks as its own config row says.
/// </summary>
public sealed class PetActor : GameInsideActor
{
    public override ActorEntityType GetActorType() => ActorEntityType.ePet;

    /// <summary>
    /// Yields 0 in three cases: no entity, no pet id, or no row for that pet.
    /// </summary>
    public override uint GetActorModelID() =>
        BindEntity != null && BindEntity.CreateData.m_petId is not 0 and var pet
            ? PetConfigMgr.Instance.GetPetBaseCfg(pet)?.ModelID ?? 0
            : 0;

    protected override void OnEnterMap()
    {
        AddCmpt<SkillCasterVisualCmpt>();
        AddCmpt<InsidePlayerAnimCmpt>();
        AddCmpt<ActorSMVisual>();
    }
}
