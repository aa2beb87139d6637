using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>Who fights in a skirmish, and against whom.</summary>
public sealed record Field
{
    /// <summary>The pieces in the bag.</summary>
    public IReadOnlyList<int> Weapons { get; init; } = [];
    public int Monster { get; init; } = ProvingGround.Dummy;

    /// <summary>The buff that all monsters have all the time; weapons can't give them any.</summary>
    public int Ailment { get; init; }

    /// <summary>Whether every hit is critical; else none is.</summary>
    public bool IsLucky { get; init; }

    /// <summary>With an attack of 100 a single point shows.</summary>
    public bool IsWeak { get; init; }

    /// <summary>The share of its health that the wall has left.</summary>
    public double Wall { get; init; } = 1;
    public int Seconds { get; init; } = 8;

    /// <summary>How many columns of monsters stand there.</summary>
    public int Columns { get; init; } = 3;
}

/// <summary>What a weapon has done in a skirmish.</summary>
public sealed class Deeds
{
    private double m_first,
        m_last;

    /// <summary>The most that a hit has dealt.</summary>
    public double Hit { get; set; }

    public int Casts { get; private set; }

    /// <summary>Casts a second.</summary>
    public double Rate => (Casts - 1) / (m_last - m_first);

    /// <summary>Counts how often the actor casts that skill from now on.</summary>
    public void CountCasts(ActorEntity actor, uint skill) =>
        actor.Event.AddEventListener(
            ActorEntityEventType.ActorSkillCDStatusChange,
            (uint changed, SkillCDStatus last, SkillCDStatus _) =>
            {
                if (changed == skill && last == SkillCDStatus.Active)
                    Cast(actor.m_context.time.AsFloat);
            },
            this
        );

    private void Cast(double time)
    {
        if (Casts++ == 0)
            m_first = time;
        m_last = time;
    }
}

/// <summary>The gun and some weapons fight as they do in the game, against monsters that stay where they are and never fall.</summary>
public sealed class Skirmish
{
    public const int Gun = 0;

    private const int Cells = 30,
        Fps = 30,
        RenewEvery = 5,
        Luck = 9;

    private readonly Field m_field;
    private readonly ProvingGround m_ground;
    private readonly Dictionary<uint, Deeds> m_skills = [];
    private readonly List<(MonsterEntity Monster, TSVector Place)> m_monsters = [];

    private Skirmish(Field field, Action<StartLevelParam> brought, Action<ProvingGround> chosen)
    {
        m_field = field;
        m_ground = new ProvingGround(level =>
        {
            for (var cell = 0; cell < Cells; cell++)
                level.Player().UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = cell });
            level.Player().m_baseAttrData.CritRatio += field.IsLucky ? Luck : -Luck;
            if (field.IsWeak)
                (level.Player().m_baseAttrData.Atk, level.Player().m_baseAttrData.CompoundDamageRatio) = (100, ProvingGround.Attack);
            brought(level);
        });
        foreach (var weapon in field.Weapons)
            m_ground.Place(weapon);
        m_ground.ForgetWeaponSkills();
        chosen(m_ground);
        m_ground.EnterFight();
        m_ground.Gun.ActorData.Hp = (int)(m_ground.Gun.ActorData.MaxHp * field.Wall);
    }

    /// <summary>By weapon; those of a pet stand under its skill.</summary>
    public Dictionary<int, Deeds> Deeds { get; } = [];

    public static Dictionary<int, Deeds> Fight(Field field, Action<StartLevelParam> brought, Action<ProvingGround> chosen)
    {
        var skirmish = new Skirmish(field, brought, chosen);
        skirmish.Run();
        return skirmish.Deeds;
    }

    private void Run()
    {
        Watch(m_ground.Gun, Gun, m_ground.Gun.WeaponSkillId);
        foreach (var weapon in m_ground.Player.m_bagWeaponList)
            Watch(weapon, weapon.WeaponItemID, weapon.GetWeaponSkillID());
        if (m_ground.Player.LeftPetEntity is { } pet)
            Watch(pet, (int)pet.GetPetSkillID(), pet.GetPetSkillID());

        for (var column = 0; column < m_field.Columns; column++)
        for (var z = -3; z <= 3; z += 2)
            AddMonster(2 * column - m_field.Columns + 1, z);
        for (var frame = 0; frame < Fps * m_field.Seconds; frame++)
        {
            if (frame % RenewEvery == 0)
                m_monsters.ForEach(Renew);
            m_ground.Run(1);
        }
    }

    private void Watch(ActorEntity actor, int id, uint skill)
    {
        var own = m_skills[skill] = Deeds[id] = new Deeds();
        own.CountCasts(actor, skill);
    }

    private void AddMonster(int x, int z)
    {
        var monster = m_ground.AddMonster(x, z, m_field.Monster);
        m_monsters.Add((monster, monster.Position));
        monster.Event.AddEventListener(
            ActorEntityEventType.SkillImpacted,
            (ActorEntity _, DamageInfo damage, SkillImpactData _, SkillImpactSource source) =>
            {
                if (source.m_buffId == 0 && m_skills.TryGetValue(source.m_skillId, out var own))
                    own.Hit = Math.Max(own.Hit, damage.damage);
            },
            this
        );
        monster.Event.AddEventListener(
            ActorEntityEventType.ActorBuffAdd,
            (BufferItem buff) =>
            {
                if (buff.BuffID != m_field.Ailment)
                    monster.BuffMgr.RmvBuff(buff.BuffID);
            },
            this
        );
    }

    private void Renew((MonsterEntity Monster, TSVector Place) entry)
    {
        entry.Monster.Position = entry.Place;
        if (m_field.Ailment != 0)
            entry.Monster.BuffMgr.AddBuff(m_field.Ailment, m_ground.Gun, BuffSource.None, 0);
    }
}
