/*
 * Reduces each frame to hashes, one for the battle and one for each player, bullet and actor, and
 * chains them into a running Hash. AddFrame is to be called once per frame after it has run; it
 * appends to the flat list m_parts and notes in m_frames where the frame began. FindDifference
 * walks two such lists in step and uses those starts to turn the first unequal index into a frame
 * number. Since the parts follow the order of the battle's lists, a changed order shows as a
 * difference too.
 */
using System.Numerics;

namespace Holm.Battle;

/// <summary>
/// Every frame of a battle as a few numbers. Two runs that should be alike are compared by their logs,
/// which name the first frame and the actor in which they part.
/// </summary>
public sealed class BattleHashLog
{
    private enum Part
    {
        Battle,
        Player,
        Bullet,
        Actor,
    }

    /// <summary>
    /// Only ever appended to, because the indexes kept in m_frames point into it.
    /// </summary>
    private readonly List<(Part Part, uint Id, ulong Hash)> m_parts = [];

    // Where each frame's parts start.
    private readonly List<int> m_frames = [];

    /// <summary>Of all frames so far.</summary>
    public ulong Hash { get; private set; }
    public int FrameCount => m_frames.Count;

    /// <summary>The first difference in words; null when one log goes as far as the other and they are equal.</summary>
    public static string? FindDifference(BattleHashLog log1, BattleHashLog log2)
    {
        for (var i = 0; i < Math.Min(log1.m_parts.Count, log2.m_parts.Count); i++)
        {
            var (part1, part2) = (log1.m_parts[i], log2.m_parts[i]);
            if (part1 == part2)
                continue;
            // The last start not above i belongs to the frame that holds the part. With starts 0,
            // 4 and 9, part 5 falls under index 1, which is named frame 2, as frames are counted
            // from one.
            var frame = log1.m_frames.FindLastIndex(start => start <= i) + 1;
            // The same kind and id means that one thing has a different state. Otherwise the lists
            // themselves have parted, for instance when a bullet exists in only one run.
            return (part1.Part, part1.Id) == (part2.Part, part2.Id)
                ? $"frame {frame}: {part1.Part} {part1.Id} differs"
                : $"frame {frame}: {part1.Part} {part1.Id} beside {part2.Part} {part2.Id}";
        }
        return log1.FrameCount == log2.FrameCount ? null : $"{log1.FrameCount} frames beside {log2.FrameCount}";
    }

    /// <summary>Adds the frame that has just run.</summary>
    public void AddFrame(BattleContext context)
    {
        // Must come before the first Add, while the count is still the index of this frame's first
        // part.
        m_frames.Add(m_parts.Count);
        Add(Part.Battle, 0, HashOf(context));
        foreach (var player in context.playerMgr.m_listBattlePlayer)
            Add(Part.Player, (uint)player.PlayerID, HashOf(player));
        foreach (var bullet in context.bulletMgr.m_listBullet)
            Add(Part.Bullet, bullet.m_skillId, new Mixer().Add(bullet.transform));
        foreach (var actor in context.actorMgr.m_listActor)
            Add(Part.Actor, actor.ActorID, HashOf(actor));
    }

    private static Mixer HashOf(BattleContext context) =>
        new Mixer()
            .Add(context.time)
            .Add(context.random.DrawCount)
            .Add(context.IsBattleFinish ? 1 : 0)
            .Add((int)context.logic.GetCurGamePlayStage());

    private static Mixer HashOf(BattlePlayer player)
    {
        var hash = new Mixer()
            .Add(player.m_hp)
            .Add(player.m_maxHp)
            .Add(player.Shield)
            .Add(player.Mana)
            .Add(player.Gold)
            .Add(player.Level)
            .Add(player.Exp)
            .Add(player.ReliveNum)
            .Add(player.AutoReliveNum)
            .Add(player.ReadyStage)
            .Add(player.GetKillMonsterNum());
        // A missing bag or build list adds nothing to the hash, just like an empty one.
        foreach (var item in player.GetMergeBagData()?.AllItemDatas ?? [])
            hash = hash.Add(item.uid).Add(item.ItemID).Add(item.GridIdx).Add(item.MergeLv);
        foreach (var buildId in player.GetSelectedBuildIdList() ?? [])
            hash = hash.Add(buildId);
        return hash;
    }

    private static Mixer HashOf(ActorEntity actor)
    {
        var data = actor.ActorData;
        var hash = new Mixer()
            .Add(actor.transform)
            .Add(actor.ActorConfigId)
            .Add((int)actor.ActorEntitySide)
            .Add((int)actor.CurrState)
            .Add(data.Hp)
            .Add(data.MaxHp)
            .Add(data.HpCount)
            .Add(data.Shield)
            .Add(data.MP);
        if (actor.SkillCaster != null)
            hash = hash.Add(actor.SkillCaster.CurrSkillId);
        // Goes by number from 0 up to and including MaxMana, so an attribute numbered above it is
        // not part of the hash.
        for (var type = 0; type <= (int)ActorAttrDataType.MaxMana; type++)
            hash = hash.Add(data.AttrData.GetAttr((ActorAttrDataType)type));
        return hash;
    }

    private void Add(Part part, uint id, Mixer hash)
    {
        m_parts.Add((part, id, hash.Value));
        // The old Hash is the starting value for the new one, so it depends on each part so far
        // and on their order.
        Hash = new Mixer(Hash).Add((long)hash.Value).Value;
    }

    /// <summary>
    /// Immutable: Add returns a new Mixer, and a call whose result is not assigned has no effect. A
    /// plain new Mixer() starts from zero.
    /// </summary>
    private readonly struct Mixer(ulong value)
    {
        public ulong Value { get; } = value;

        /// <summary>
        /// The added 1 keeps zeros from vanishing: adding 0 to a fresh Mixer gives 1, not 0.
        /// </summary>
        public Mixer Add(long value) => new(BitOperations.RotateLeft(Value ^ (ulong)value, 29) * 0x9E3779B97F4A7C15 + 1);

        public Mixer Add(FP value) => Add(value.RawValue);

        public Mixer Add(TSVector value) => Add(value.x).Add(value.y).Add(value.z);

        public Mixer Add(EntityTransform transform) => Add(transform.position).Add(transform.forward).Add(transform.Scale);
    }
}
