/*
 * Keeps the wall's HP and shield equal to the main player's and passes them on to the battle
 * logic. SetMainPlayer takes over the current values and listens to the player's two change
 * events. OnHpChg and OnShiledValChg then fetch the new values, and ForEachPlayer reports them to
 * the players concerned. The wall is sent its death event when HP is below 1 and no revival has
 * followed.
 */
namespace Holm.Battle;

/// <summary>The city wall. Its HP and shield are the main player's: hits land there, and the wall falls when they are gone.</summary>
public sealed class WallEntity(BattleContext context) : ActorEntity(context)
{
    /// <summary>Longer than any battle: the ruin stays.</summary>
    private static readonly FP s_ruinTime = 36000;

    public uint FashionID { get; private set; }
    public uint ModelID { get; private set; }
    public PlayerEntity? MainPlayerEntity { get; private set; }

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityWall;

    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.eWall;

    protected override bool OnCreate(ActorEntityCreateData createData)
    {
        // A missing creation parameter and a fashion ID of 0 lead to the same default fashion.
        FashionID = createData.m_playerCreateParam?.wallFashionID ?? 0;
        if (FashionID == 0)
            FashionID = (uint)ParamConfigMgr.Instance.GetIntParam(FuncIdDef.DefaultWallFashionID);
        return true;
    }

    protected override void InitModelAttr()
    {
        // ModelID is set as soon as the fashion is found; the speed, the sizes and the ruin time
        // need the model row too.
        if (FashionConfigMgr.Instance.GetFashionConfig(FashionID) is not { } fashion)
            return;
        ModelID = fashion.ModelID;
        if (ModelConfigMgr.Instance.GetModelConfig(ModelID) is not { } model)
            return;
        ConfigData.m_baseMoveSpeed = model.BaseMoveSpeed;
        ConfigData.CapusRadius = model.CapsuleRadius;
        ConfigData.CapusHeight = model.CapsuleHeight;
        ConfigData.m_isOverlapByAABB = model.IsOverlapByAABB == 1;
        ConfigData.m_diedDestroyTime = s_ruinTime;
    }

    protected override void OnDestroy()
    {
        // The handlers hang on the player's events, not the wall's, so they have to be taken off
        // here or the player would go on calling a destroyed wall.
        if (MainPlayerEntity != null)
        {
            MainPlayerEntity.Event.RemoveEventListener(ActorEntityEventType.ActorHpChg, OnHpChg);
            MainPlayerEntity.Event.RemoveEventListener(ActorEntityEventType.ActorShiledChanged, OnShiledValChg);
        }
        MainPlayerEntity = null;
    }

    public void SetMainPlayer(PlayerEntity player)
    {
        MainPlayerEntity = player;
        var data = player.ActorData;
        ActorData.m_baseData.Set(data.m_baseData);
        ActorData.HpCount = data.HpCount;
        ActorData.MaxHp = data.MaxHp;
        ActorData.Hp = data.Hp;
        ActorData.Shield = data.Shield;
        ActorData.MarkBaseImpactDirty();
        // Listening starts after the values are taken over, as the events tell only of later
        // changes.
        player.Event.AddEventListener(ActorEntityEventType.ActorHpChg, OnHpChg, this);
        player.Event.AddEventListener(ActorEntityEventType.ActorShiledChanged, OnShiledValChg, this);
    }

    /// <summary>
    /// Both arguments are ignored: the absolute values are read from the player's actor, which has
    /// to be set by then.
    /// </summary>
    private void OnHpChg(FP hpPercent, bool isDecrease)
    {
        ActorData.MaxHp = MainPlayerEntity!.ActorData.MaxHp;
        ActorData.Hp = MainPlayerEntity.ActorData.Hp;
        // The logic has to hear of the new HP before m_hp is read below, or a revival in answer to
        // it would be missed.
        ForEachPlayer(static (logic, player, hp) => logic.SetPlayerHP(player, hp), ActorData.Hp);
        // A player who got up again at once takes actor and wall along.
        if (ActorData.Hp < 1 && MainPlayerEntity.OwnPlayer is { m_hp: > 0 } revived)
            MainPlayerEntity.ActorData.Hp = ActorData.Hp = revived.m_hp;
        // HP is tested a second time because a revival may have raised it: with 0 reported and
        // m_hp then at 500, actor and wall both get 500 and no death is sent.
        if (ActorData.Hp < 1)
            ActorEntityEventHelper.SendStateEvent(this, ActorStateEvent.Actor_Die);
    }

    private void OnShiledValChg(int oldValue, int newvalue)
    {
        ActorData.MaxHp = MainPlayerEntity!.ActorData.MaxHp;
        ActorData.Shield = MainPlayerEntity.ActorData.Shield;
        ForEachPlayer(static (logic, player, shield) => logic.SetPlayerShield(player, shield), ActorData.Shield);
    }

    /// <summary>In a team battle the wall is everyone's, otherwise that of the player on its side.</summary>
    private void ForEachPlayer(Action<BattleLevelLogic, BattlePlayer, int> tell, int value)
    {
        var logic = Context.logic;
        var players = Context.playerMgr;
        // Without a player on the wall's side nobody is told, and the wall's own values still
        // change.
        if (logic.LogicType == BattleLevelLogicType.TeamworkType)
        {
            for (var i = 0; i < players.GetPlayerCnt(); i++)
                tell(logic, players.m_listBattlePlayer[i], value);
        }
        else if (players.GetPlayerBySide(ActorEntitySide) is { } player)
        {
            tell(logic, player, value);
        }
    }
}
