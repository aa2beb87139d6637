/*
 * Starts a battle of the skill editor's kind, as two environment variables ask for, and hands its
 * caster to a preview. Begin goes through a fixed order: the level's data and objects come first,
 * then the battle core, and only then the dummies, since they are created in the running battle's
 * context. The preview gets its caster and skill last, so a battle that fails to start leaves it
 * untouched.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Drives the skill editor: the timeline HOLM_SKILL, cast at some dummies by the gunner, or by the monster HOLM_CASTER.</summary>
public static class SkillEditorHost
{
    private const uint Level = 100101,
        Dummy = 1001,
        GunTimeline = 1001;
    private const int Seed = 7,
        MonsterCaster = 1,
        DummyToughness = 10000;

    private static readonly (int x, int z)[] s_dummies = [(0, -1), (-1, 1), (2, 0)];

    public static void Begin(SkillEditorPreview preview)
    {
        // Zero, which an unset or unreadable setting gives too, selects actor type 0; any other
        // number selects type 1 and serves as the caster's resource ID.
        var caster = Read("HOLM_CASTER", 0);
        var run = new SkillEditorRunParam
        {
            casterResID = caster,
            actorType = caster == 0 ? 0 : MonsterCaster,
            skillDispId = (int)Read("HOLM_SKILL", GunTimeline),
        };
        var level = LevelCfgMgr.Instance.GetLevelBaseCfg(Level)!;
        var data = BattleSys.Instance.DataMgr;
        data.InitBaseInfo(level.LevelID, level.MapID);
        new LevelBuilder().CreateLevelObj(data.LevelMapCfg!);
        var start = new StartLevelParam
        {
            m_levelLogicType = (int)LevelLogicType.SkillEditorType,
            m_levelID = level.LevelID,
            m_mapID = level.MapID,
            SkillEditorParam = run,
        };
        start.AddPlayerCreateParam(new BattlePlayerCreateParam { roleId = BattleSys.Instance.RoleID, bodyType = 1 });
        if (!BattleCoreSys.Instance.InitBattle(start, new BattleParam(Seed)))
            return;

        var context = BattleCoreSys.Instance.CurrentBattle!.Context;
        foreach (var (x, z) in s_dummies)
            PlaceDummy(context, new TSVector(x, 0, z));
        // The cast relies on the logic type that the start parameters asked for; a logic of
        // another class would throw here.
        preview.m_casterActor = ((BattleSkillEditorLogic)context.logic).Caster;
        preview.m_skillDispId = run.skillDispId;
    }

    // Most skills wait for somebody to aim at.
    private static void PlaceDummy(BattleContext context, TSVector position)
    {
        var monster = FMemPool<MonsterCreateParam>.Instance.Alloc();
        monster.m_monsterID = Dummy;
        monster.m_hpAddRate = DummyToughness;
        monster.m_atkAddRate = FP.One;
        var data = ActorEntityCreateData.CreateMonsterCreateData(monster, ActorEntitySide.SideDef, null);
        data.SetBornPos(position, TSVector.back);
        context.actorMgr.CreateActorEntity(data);
    }

    private static uint Read(string setting, uint usual)
    {
        // Unset and empty both mean the usual value and are not logged.
        if (Environment.GetEnvironmentVariable(setting) is not { Length: > 0 } text)
            return usual;
        // A uint has no negative values, so "-5" ends in the log and the usual value just as "abc"
        // does, and so does a number above 4294967295.
        if (uint.TryParse(text, out var id))
            return id;
        DLogger.Error("{0} must be a number, not '{1}'", setting, text);
        return usual;
    }
}
