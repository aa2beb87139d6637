/*
 * Compares the damage that a weapon's page promises for ten seconds with what the weapon does in a
 * simulated fight. Shown computes the promise from the built tables, and Deal plays 300 seconds on
 * a ProvingGround and scales the damage down to ten. Both give multiples of the attack value, so
 * they can be divided by each other.
 */
using Holm.Battle;
using Holm.Content.Balance;

namespace Holm.Content.Tests;

public sealed class WeaponDamageTests(GameContent content) : IClassFixture<GameContent>
{
    private const int Fps = 30,
        Seconds = 300;

    // Close to ten seconds, and never in step with a weapon.
    private const int FramesOfWalk = 317;

    /// <summary>Players compare weapons by it.</summary>
    [Fact]
    public void In_ten_seconds_a_weapon_does_to_a_monster_what_its_page_says()
    {
        var tables = new GameTables(content.Target);
        // Each weapon is tried at level 1 with one star and at level 20 with four.
        content.CheckAll(
            tables.Weapons.SelectMany(static weapon => new[] { (weapon.WeaponID, 1, 1), (weapon.WeaponID, 20, 4) }),
            FindFaults
        );

        IEnumerable<string> FindFaults((int Weapon, int Level, int Star) of)
        {
            var shown = Shown(tables, of.Weapon, of.Level, of.Star);
            var dealt = Deal(of.Weapon, of.Level, of.Star);
            // The fight may differ from the page by 15 percent either way.
            if (Math.Abs(dealt / shown - 1) > 0.15)
                yield return $"{shown:0.00} shown, {dealt:0.00} dealt, in attacks";
        }
    }

    private static double Shown(GameTables tables, int weapon, int level, int star)
    {
        var row = tables.WeaponLevels[weapon].First(row => row.Level == level);
        // Stars add up: at star 4 the gains of all rows up to 4 count.
        var gains = tables.WeaponStars[weapon].Where(row => row.Star <= star).SelectMany(static row => row.ImpactData).ToList();
        var hits = row.ShowAttrData.First(static shown => shown.ShowType == (int)ResDef.ItemShowType.TenSecondsType).ShowTypeParam;
        // SkillCD divides, so a sum of -0.2 gives 1 / 0.8 and raises the result by a quarter.
        return hits
            * (1 + Sum(row.WeaponImpactData, ActorAttrDataType.OutSideDamageRatio))
            * (1 + Sum(gains, ActorAttrDataType.WeaponFinalDamageRatio))
            / (1 + Sum(gains, ActorAttrDataType.SkillCD));

        static double Sum(IEnumerable<ResDef.ResAttrImpactData> impacts, ActorAttrDataType type) =>
            impacts.Where(impact => impact.DataType == (int)type).Sum(static impact => impact.Value);
    }

    /// <summary>A wounded monster walks up to the wall, again and again.</summary>
    private static double Deal(int id, int level, int star)
    {
        var ground = new ProvingGround(start =>
        {
            // A negative chance keeps critical hits out of the sum.
            start.Player().m_baseAttrData.CritRatio = -1;
            foreach (var weapon in start.Player().PickWeaponData)
                (weapon.Lv, weapon.Star) = ((ushort)level, (byte)star);
        });
        ground.Place(id);
        ground.EnterFight();
        var (monster, dealt) = (ground.AddMonster(0, 0), 0.0);
        monster.ActorData.Hp /= 2;
        monster.Event.AddEventListener(
            ActorEntityEventType.SkillImpacted,
            (ActorEntity _, DamageInfo damage, SkillImpactData _, SkillImpactSource source) =>
            {
                // The whole division drops the last two digits, so skill 1203 would count for
                // weapon 12. Damage from other sources is left out.
                if (source.m_skillId / 100 == id)
                    dealt += damage.damage;
            },
            ground
        );
        for (var frame = 0; frame < Fps * Seconds; frame++)
        {
            // The way grows from 0 to just under 8, so the monster goes from 4 to nearly -4 and
            // starts again after 317 frames. Positions are set anew before each frame, and other
            // monsters are kept away at 40.
            var way = 8 * (FP)(frame % FramesOfWalk) / FramesOfWalk;
            foreach (var other in ground.Context.actorMgr.m_listActor.OfType<MonsterEntity>())
                other.Position = new TSVector(0, 0, other == monster ? 4 - way : 40);
            ground.Run(1);
        }
        // Divided by the attack, then from 300 seconds to ten.
        return dealt / ProvingGround.Attack * 10 / Seconds;
    }
}
