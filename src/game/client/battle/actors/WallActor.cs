/*
 * Shows the city wall and changes its sprite as the player loses health. BaseInit creates the
 * display and asks for the model; once that exists, OnModelCreate reads the two thresholds, finds
 * the renderer and sets a first picture. From then on RefreshCurWallStageDisplay turns health into
 * a stage, and SetStage finds the sprite for it.
 */
namespace Holm.Game;

using Holm.Battle;
using FuncIdDef = ResDef.FuncIdDef;

/// <summary>
/// SetStage looks pictures up by these numbers, WALL_STAGE_2 as "2", so renumbering asks for other
/// pictures.
/// </summary>
public enum WallSkinStage
{
    /// <summary>
    /// Equals no stage that is ever set, so the first SetStage isn't skipped as a repeat.
    /// </summary>
    NONE = -1,
    WALL_GROUND,
    WALL_STAGE_1,
    WALL_STAGE_2,
    WALL_STAGE_3,
}

/// <summary>The city wall. Its picture shows how much the player has left.</summary>
public sealed class WallActor : GameActor
{
    private const uint StandardModel = 90011;

    private SpriteRenderer? m_picture;
    private WallSkinStage m_curStage = WallSkinStage.NONE;
    private float m_stageTwoHpRate,
        m_stageThreeHpRate;

    public override ActorEntityType GetActorType() => ActorEntityType.eWall;

    public override uint GetActorModelID() => BindEntity is WallEntity wall ? wall.ModelID : StandardModel;

    public override List<ActorModelInterface>? StealModelWidget() => Display?.Model?.GetAllModel();

    /// <summary>What shakes when the wall is hit.</summary>
    public SceneObject? ShakeModel() => Display?.GetModelGo(ModelType.MainModelType);

    protected override void BaseInit()
    {
        InitModel();
        Display = AddCmpt<ActorDisplayCmpt>();
        // Set before the model is asked for, so that one that comes at once isn't missed.
        Display!.SetOnModelCreate(OnModelCreate);
        Display.RefreshEntityModelInfo(GetActorModelID());
        Animator = AddCmpt<ActorAnimator>();
    }

    protected override bool OnCreate(ActorEntity entity)
    {
        ActorRoot!.layer = GameLayer.ActorAtkLayer;
        return true;
    }

    protected override void OnEnterMap() => AddCmpt<SkillImpactCmptVisual>();

    /// <summary>Only full health mends the cracks that a stage has brought.</summary>
    public void RefreshCurWallStageDisplay()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { m_maxHp: > 0 } player)
            return;
        var rate = (float)player.m_hp / player.m_maxHp;
        // The lower threshold goes first, since a rate below it passes the second test too. With
        // thresholds of 0.6 and 0.3, a rate of 0.2 gives stage 3 and 0.5 gives stage 2, while 0.8
        // keeps the current picture.
        if (rate <= m_stageThreeHpRate)
            SetStage(WallSkinStage.WALL_STAGE_3);
        else if (rate <= m_stageTwoHpRate)
            SetStage(WallSkinStage.WALL_STAGE_2);
        else if (player.m_hp >= player.m_maxHp)
            SetStage(WallSkinStage.WALL_STAGE_1);
    }

    private void OnModelCreate()
    {
        m_stageTwoHpRate = Params.Float(FuncIdDef.WallHpStageTwo);
        m_stageThreeHpRate = Params.Float(FuncIdDef.WallHpStageThree);
        m_picture = Display!.GetModelGo(ModelType.MainModelType)?.transform.Find("display")?.GetComponent<SpriteRenderer>();
        // The refresh changes nothing without a player or between the second threshold and full
        // health, so a picture is set first.
        SetStage(WallSkinStage.WALL_STAGE_1);
        RefreshCurWallStageDisplay();
    }

    private void SetStage(WallSkinStage stage)
    {
        if (stage == m_curStage || BattleModels.FindWall(Display!.MainModelConfig!.FrameConfigFile, $"{(int)stage}") is not { } picture)
            return;
        // Reached only with a sprite in hand: a stage whose picture wasn't found is tried again on
        // the next call.
        m_curStage = stage;
        if (m_picture != null)
            m_picture.sprite = picture;
    }
}
