/*
 * Plays fights on the compiled content to find weapons that miss attackers at the wall, monsters
 * that can't harm it, and buffs that don't stack as their text says. Cases come from the tables in
 * content.Target, so a weapon added there is tried without a change here. CheckAll spreads them
 * over threads, which is why each case builds its own ProvingGround before it enters the fight and
 * runs it for 1800 frames. Walk supplies the monsters that go to the wall, and Last gives the wall
 * health enough to outlive the count.
 */
using System.Text.RegularExpressions;
using Holm.Battle;
using Holm.Content.Balance;
using ResDef;

namespace Holm.Content.Tests;

/// <summary>Weapons and monsters reach each other, so that every fight comes to an end.</summary>
public sealed partial class FieldTests(GameContent content) : IClassFixture<GameContent>
{
    private const int Fps = 30,
        Minute = 60 * Fps;

    /// <summary>
    /// The place of a word is its number, so the empty string fills place 0: "three" is found at 3.
    /// A word that isn't here gives -1, which no count of layers equals, so such a buff fails its
    /// case.
    /// </summary>
    private static readonly string[] s_numbers = ["", "once", "twice", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    // Both ends of the wall, and its middle.
    private static readonly int[] s_places = [-3, 0, 3];

    [Fact]
    public void Every_weapon_hits_whoever_gnaws_at_the_wall_wherever_that_is() =>
        content.CheckAll(
            AllWeapons(new GameTables(content.Target)).SelectMany(static _ => s_places, static (weapon, x) => (Weapon: weapon, X: x)),
            of =>
            {
                var ground = new ProvingGround(Last);
                ground.Place(of.Weapon);
                ground.EnterFight();
                var (monster, hits) = (Walk(ground, of.X), 0);
                // The monster gets 300 frames to reach the wall before anything is counted. Hits
                // on its way there would otherwise hide a weapon that can't reach the wall itself.
                ground.Run(10 * Fps);
                monster.Event.AddEventListener(
                    ActorEntityEventType.SkillImpacted,
                    (ActorEntity _, DamageInfo _, SkillImpactData _, SkillImpactSource source) =>
                    {
                        // Only direct hits of this weapon count, not those that a buff deals.
                        // Skill numbers are a hundred times the weapon's plus a rest below 100, so
                        // 10100 / 100 gives 101.
                        if (source.m_buffId == 0 && source.m_skillId / 100 == of.Weapon)
                            hits++;
                    },
                    ground
                );
                ground.Run(Minute);
                return hits >= 4 ? [] : [$"hits it {hits} times a minute"];
            }
        );

    /// <summary>Two of a kind, since some only help others.</summary>
    [Fact]
    public void Every_monster_hurts_the_wall_in_the_end() =>
        content.CheckAll(
            new GameTables(content.Target).All<MonsterTuJianConfig>().Select(static row => row.RelationMonsterID),
            static id =>
            {
                var ground = new ProvingGround(Last);
                ground.EnterFight();
                // Taken before the monsters come, since any loss within the minute is enough to
                // pass.
                var health = ground.Player.m_hp;
                (_, _) = (Walk(ground, -1, (int)id), Walk(ground, 1, (int)id));
                ground.Run(Minute);
                return ground.Player.m_hp < health ? [] : ["nothing happens to it for a minute"];
            }
        );

    /// <summary>As often as the effect's own text says, by whatever brings it.</summary>
    [Fact]
    public void What_adds_up_by_its_text_adds_up()
    {
        var tables = new GameTables(content.Target);
        var most = tables
            .All<BuffConfig>()
            .Select(static buff => (buff.BuffID, Words: AddsUp().Match(buff.BuffDesc)))
            .Where(static buff => buff.Words.Success)
            .ToDictionary(static buff => buff.BuffID, static buff => Array.IndexOf(s_numbers, buff.Words.Groups[1].Value));
        var skills = tables.All<SkillBaseConfg>().ToDictionary(static skill => (int)skill.SkillID);
        var cases = AllWeapons(tables)
            .SelectMany(weapon => skills[100 * weapon].BuffID, static (weapon, buff) => (Weapon: weapon, Buff: buff))
            .Where(of => most.ContainsKey(of.Buff))
            .ToList();
        // Every buff whose text names a number must be brought by the first skill of some weapon.
        // Without this check, a buff that no weapon brings would drop out of the cases and never
        // be tried.
        Assert.Equal(most.Keys.Order(), cases.Select(static of => of.Buff).Distinct().Order());
        content.CheckAll(
            cases,
            of =>
            {
                var ground = new ProvingGround();
                ground.Place(of.Weapon);
                ground.EnterFight();
                var (monster, layers) = (ground.AddMonster(0, 0), 0);
                for (var frame = 0; frame < Minute; frame++)
                {
                    ground.Run(1);
                    // Looked at after each frame, because layers may run out again before the
                    // minute ends. The highest count must match exactly: one layer too many fails
                    // just as one too few does.
                    layers = Math.Max(layers, monster.BuffMgr.GetBuffItem(of.Buff)?.BuffStackNum ?? 0);
                }
                return layers == most[of.Buff] ? [] : [$"{layers} layers"];
            }
        );
    }

    private static IEnumerable<int> AllWeapons(GameTables tables) =>
        tables
            .Weapons.Select(static weapon => weapon.WeaponID)
            .Concat(tables.All<SuperWeaponBaseConfig>().Select(static weapon => (int)weapon.SuperWeaponID));

    /// <summary>So that the wall doesn't fall.</summary>
    private static void Last(StartLevelParam start) => start.Player().hp = start.Player().m_baseAttrData.MaxHp = 1_000_000;

    /// <summary>A monster that goes on to the wall.</summary>
    private static MonsterEntity Walk(ProvingGround ground, int x, int id = ProvingGround.Dummy)
    {
        // AddMonster makes every monster stand still, so the flag can only be cleared after it.
        var monster = ground.AddMonster(x, 2, id);
        monster.ConfigData.m_noMove = false;
        // At level 1 some do less than the wall blocks.
        monster.ActorData.AttrData.Atk = monster.ActorData.m_baseData.Atk = 100;
        monster.Target = ground.Context.actorMgr.m_wallEntity;
        return monster;
    }

    [GeneratedRegex(@"adds up (\w+) times")]
    private static partial Regex AddsUp();
}
