/*
 * Covers two separate things: which effect path a bullet effect gets from the rows of its group,
 * and how the script profiler books memory when calls nest. The first works on a small table, the
 * second on a hand-fed series of reports.
 */
using Holm.Battle;
using Holm.Game.Tests.Config;
using SkillEffectGroupConfig = ResDef.SkillEffectGroupConfig;

namespace Holm.Game.Tests.Gm;

public sealed class GmToolTests
{
    [Theory]
    [InlineData(1, 100, "for the skill", true)]
    [InlineData(1, 200, "usual", false)] // the default leaves the direction alone
    [InlineData(2, 200, "", false)] // a group without a default has no effect for others
    [InlineData(9, 100, "own", false)]
    public void A_group_chooses_the_effect(int group, uint skill, string path, bool keepsForward)
    {
        using var files = new TableFiles();
        files.Put<ResDef.SubSkillAttrConfig>();
        // A row of kind 1 whose parameter is the skill wins over the default, kind 2 with
        // parameter 0, although the default comes first. Kind 7 must not match skill 200 just
        // because its parameter is 200. Group 9 has no rows, so the effect keeps its own path.
        files.Put(
            Entry(1, 2, 0, "usual"),
            Entry(1, 2, 5, "for the costume"),
            Entry(1, 7, 200, "never"),
            Entry(1, 1, 100, "for the skill"),
            Entry(2, 1, 100, "other")
        );

        var effect = new SkillBulletEffect
        {
            m_templatePath = "own",
            m_useEffectGroupID = true,
            m_effectGroupID = group,
        };
        var keeps = false;
        // Tuple parts are evaluated from left to right, so keeps is read after FindGroupPath has
        // set it.
        Assert.Equal((path, keepsForward), (new SkillConfigMgr().FindGroupPath(effect, skill, null, ref keeps, 1), keeps));

        static SkillEffectGroupConfig Entry(uint group, uint kind, uint param, string path) =>
            new()
            {
                EffectGroupID = group,
                EffectGroupParamType = kind,
                EffectGroupParam = param,
                EffectPath = [path, "", ""],
                KeepEffectSelfFoward = 1,
            };
    }

    [Fact]
    public void The_profiler_charges_a_callee_to_its_caller_and_closes_tail_calls()
    {
        using var engine = EngineHost.Silent();
        var (profiler, memory) = (new SceneObject("profiler").AddComponent<ScriptCallProfiler>(), new ScriptMemory());
        profiler.SetProfileCallBack(memory);
        profiler.Report(ScriptCallProfiler.Call, "main", 0);
        profiler.Report(ScriptCallProfiler.Call, "a", 0);
        profiler.Report(ScriptCallProfiler.TailCall, "b", 0);
        memory.Used = 7;
        // The tail call put b in the place of a, so this single return closes both. The memory
        // grew from 0 to 7 meanwhile, which main gets as its child's share, and main is the only
        // entry left.
        profiler.Report(ScriptCallProfiler.Return, "b", 7);

        var main = profiler.RemoveTop(0)!;
        Assert.Equal(("main", 7), (main.funcName, main.m_childGcMemory));
        Assert.Null(profiler.RemoveTop(0));
    }

    private sealed class ScriptMemory : IScriptProfileNativeCallBack
    {
        public int Used;

        public int GetCurrScriptMemory() => Used;
    }
}
