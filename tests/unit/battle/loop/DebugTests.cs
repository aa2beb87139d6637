/*
 * Checks two debugging aids: the comparison of a battle with a shadow that repeats it, and the
 * skill editor's level. The shadow starts from the same parameters and gets each frame's commands
 * in serialized form, so after each step both must be in the same state. The test then spoils the
 * shadow piece by piece to see each kind of difference reported. The editor test checks the bounds
 * of the square around the caster and the normals at its sides.
 */
using Holm.Core;
using static Holm.Battle.BattleDebugerCheckResult;

namespace Holm.Battle.Tests;

public class DebugTests
{
    [Fact]
    public void A_battle_beside_another_shows_where_they_part() =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Level(level => level.NoEnterMergeBag = 0)).Add(Rows.Model(), Rows.Monster(), Rows.Wave(10)),
            () =>
            {
                StartLevelParam start = null!;
                // Keeps hold of the parameters while TestBattle is being built, so that the shadow
                // can start from the very same ones.
                var battle = new TestBattle(change: param => (start = param).m_needRecordInputSet = true);
                var input = new BattleStepInput();
                var shadow = new LoggedBattle(start, input, new BattleStep());
                var buffer = new PbWriteBuf(1000);
                for (var frame = 1u; frame < 100; frame++)
                {
                    if (frame == 5)
                        battle.Input.SendEndBagStageCmd(battle.Player);
                    // The order matters: the battle plays the frame first, which records its
                    // commands. Only then can they be written out, read into the shadow's input
                    // and played there.
                    battle.Run();
                    // The buffer is reused, so without this the shadow would read the first
                    // frame's data again.
                    buffer.clearUsedData();
                    battle.Battle.InputSet.GetCurrStepSerilizeData(frame, buffer);
                    Assert.True(input.SetFrameInputData(new PbReadBuf(buffer.beginPtr, buffer.position)));
                    shadow.Step.StepNext();
                    Assert.Equal(CheckOK, BattleDebugerCheck.CheckBattleSync(battle.Battle, shadow.Battle));
                }
                // Shows that the comparison covered a real fight and not just an idle bag stage.
                Assert.Equal(10, battle.MonsterCount);

                // From the last check to the first.
                var player = shadow.Battle.Context.playerMgr.m_listBattlePlayer[0];
                // The changes are not undone, and the check names one difference only. Each new
                // change must therefore be one that is checked before those already made, or the
                // older one would still be reported.
                Check(ActorMgrActorCnt, () => shadow.Battle.Context.actorMgr.DestroyActor(shadow.Battle.Context.actorMgr.m_listActor[^1]));
                Check(KillMonsterData, () => player.m_taskEventData.KillMonsterIds.Add(1));
                Check(AffixDataError, () => player.m_affixDataMgr.m_listAllAffixDatas.Add(new OneAffixData()));
                Check(ActorExp, () => player.Exp++);
                Check(PlayerHP, () => player.m_hp--);
                Check(PlayerShield, () => player.Shield++);

                void Check(BattleDebugerCheckResult expected, Action change)
                {
                    change();
                    Assert.Equal(expected, BattleDebugerCheck.CheckBattleSync(battle.Battle, shadow.Battle));
                }
            }
        );

    [Fact]
    public void The_skill_editor_shows_a_square_around_its_caster() =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Level()).Add(Rows.Model(), Rows.Monster()),
            () =>
            {
                var battle = new TestBattle(change: param =>
                {
                    param.m_levelLogicType = (int)LevelLogicType.SkillEditorType;
                    param.SkillEditorParam = new SkillEditorRunParam { actorType = 1, casterResID = 1 };
                });
                battle.Run();
                // The level holds two actors, of which one counts as a monster.
                Assert.Equal((1, 2), (battle.MonsterCount, battle.Context.actorMgr.m_listActor.Count));

                // The caster stands at (0, -6).
                var logic = battle.Context.logic;
                // The square reaches 8 to each side: from (0, -6) its corner is (0 + 8, -6 + 8) =
                // (8, 2). The corner still counts as inside, and a hundredth further is outside.
                Assert.True(logic.IsBulletInView(Point(8, 2), default, 0));
                Assert.False(logic.IsBulletInView(new TSVector2(8 + FP.EN2, 2), default, 0));
                // The normal points back into the square, so leaving through the right side gives
                // left.
                Assert.Equal((true, TSVector.left), Cross(Point(0, -6), Point(20, -6)));
                // This line crosses two sides, and the one hit first counts: the left side, whose
                // normal points right.
                Assert.Equal((true, TSVector.right), Cross(Point(-20, -6), Point(20, -6)));
                Assert.Equal((true, TSVector.back), Cross(Point(0, -6), Point(1, 10)));
                Assert.Equal((true, TSVector.forward), Cross(Point(0, -6), Point(1, -20)));
                // Both ends lie inside, so no side is crossed and the normal is zero.
                Assert.Equal((false, TSVector.zero), Cross(Point(0, -6), Point(5, 1)));

                (bool, TSVector) Cross(TSVector2 from, TSVector2 to) =>
                    (logic.GetIntersectionPoint(from, to, default, 0, out var normal), normal);
            }
        );

    private static TSVector2 Point(int x, int z) => new(x, z);
}
