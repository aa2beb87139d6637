using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

/// <summary>Monsters and their buffs, given as rows.</summary>
internal static class Buffs
{
    /// <summary>Monster 1 has 100 health and an attack of 10.</summary>
    public static void Run(Action<World> test, params BProtoBaseStruct[] rows) => Run(new TestDriver(), test, rows);

    public static void Run(TestDriver driver, Action<World> test, params BProtoBaseStruct[] rows) =>
        OwnThread.Run(driver.Add(Rows.Model(), Rows.Monster()).Add(rows), () => test(new World()));

    /// <summary>An endless buff with one row, for one stack.</summary>
    public static BProtoBaseStruct[] Row(int id, Action<BuffConfig, BuffAttrConfig>? change = null)
    {
        var (buff, row) = (
            new BuffConfig { BuffID = id, TimeType = (byte)BuffTimeType.BUFF_TIME_INFINIT },
            new BuffAttrConfig { BuffID = id, StackNum = 1 }
        );
        change?.Invoke(buff, row);
        return [buff, row];
    }

    public static BProtoBaseStruct[] State(int id, BuffStateID state) => Row(id, (buff, _) => buff.State.StateID = (ushort)state);

    /// <summary>A buff with a function; its parameters are numbers with blanks between them. It can have five stacks.</summary>
    public static BProtoBaseStruct[] Func(int id, BuffFuncType func, string parameters) =>
        Row(
            id,
            (buff, row) =>
            {
                (buff.ReplaceType, row.StackNum) = ((byte)BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR, 5);
                row.FuncData.FuncId = (int)func;
                parameters.Split(' ').Select(int.Parse).ToArray().CopyTo(row.FuncData.FuncParam, 0);
            }
        );

    public static bool Give(this ActorEntity actor, int buffId, ActorEntity? caster = null, int stacks = 0) =>
        actor.BuffMgr.AddBuff(buffId, caster, BuffSource.None, stacks);

    public static bool Has(this ActorEntity actor, int buffId) => actor.BuffMgr.GetBuffItem(buffId) != null;

    /// <summary>Hits for so much, whatever the attributes say.</summary>
    public static DamageInfo Hit(this ActorEntity caster, ActorEntity target, int damage, uint skillId = 0, int shootId = 0)
    {
        var info = new DamageInfo { damage = damage };
        ActorEntityEventHelper.SendSkillImpacted(
            target,
            caster,
            info,
            new SkillImpactData { m_shootId = shootId },
            new SkillImpactSource { m_skillId = skillId }
        );
        return info;
    }

    /// <summary>Runs until then, and answers what is seen at each full second.</summary>
    public static string Watch(this World world, int seconds, Func<object> look)
    {
        var seen = new List<object>();
        for (; seconds > 0; seconds--)
        {
            world.Run(30);
            seen.Add(look());
        }
        return string.Join(' ', seen);
    }
}
