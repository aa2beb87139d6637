/*
 * Turns an element's bullet group into single bullets, each with its own position and direction,
 * and creates them through bulletMgr. CreateBullet builds a Volley for one call and picks its Fire
 * method by group type. These methods overwrite the shared m_fly before each bullet, so direction
 * and damage ratios must be set before Fire is called. Nothing is remembered between volleys: the
 * caller passes the index, counting from 0, and goes on only while the result is 1 or more.
 */
namespace Holm.Battle;

/// <summary>Lays out the bullets of one volley. Every position and angle here decides where damage lands.</summary>
public static class SkillBulletVolley
{
    // By direction, in degrees and in the order in which they are fired.
    private static readonly FP[][] s_dirDegree =
    [
        [0],
        [180],
        [-90, 90],
        [-45, 45],
        [225, 135],
        [5],
        [10],
        [15],
        [20],
        [25],
        [30],
        [35],
        [40],
        [45],
        [-5],
        [-10],
        [-15],
        [-20],
        [-25],
        [-30],
        [-35],
        [-40],
        [-45],
    ];

    /// <summary>Fires the volley of that number and tells how many are still to come.</summary>
    public static int CreateBullet(
        in CreateBulletBaseParam baseParam,
        in CreatFlyBulletParam flyParam,
        SkillBulletHandle.CreateBulletCallBack? callback,
        int currBulletIndex
    )
    {
        var volley = new Volley(baseParam, flyParam, callback);
        return flyParam.elemData.m_bulletData.m_fireGroup.m_groupType switch
        {
            SkillBulletFireGroupType.DirAuto => volley.FireFan(currBulletIndex),
            SkillBulletFireGroupType.DirFixed => volley.FireFixed(currBulletIndex),
            SkillBulletFireGroupType.DirNone => volley.FireRow(),
            SkillBulletFireGroupType.FollowTarget => Refuse(),
            SkillBulletFireGroupType.DirAuto360 => volley.FireCircle(),
            SkillBulletFireGroupType.withoutOverlap => volley.FireZigzag(currBulletIndex),
            SkillBulletFireGroupType.ToleftOrToRight => volley.FireStep(currBulletIndex),
            _ => 0,
        };
    }

    /// <summary>
    /// A direction's number is its place in s_dirDegree, so the enum and the table must keep the
    /// same order. The cast to uint makes negative numbers large, so one comparison covers both
    /// ends, and a number outside gives no angles. The table's own array is returned; writing to it
    /// would change later volleys.
    /// </summary>
    public static FP[] GetFixedDirDegreeList(SkillFixedBulletDir dir) => (uint)dir < s_dirDegree.Length ? s_dirDegree[(int)dir] : [];

    /// <summary>
    /// Fires nothing, and the 0 ends the caller's sequence; the logged message says that this group
    /// type is no longer in use.
    /// </summary>
    private static int Refuse()
    {
        BLogger.EditorFatal("子弹分组 角度类型:随机目标方向已弃用");
        return 0;
    }

    private ref struct Volley
    {
        private readonly CreateBulletBaseParam m_base;
        private readonly SkillBulletHandle.CreateBulletCallBack? m_callback;
        private readonly SkillElemBullet m_element;
        private readonly SkillBulletGroup m_group;
        private readonly TSVector m_position;
        private readonly TSVector m_forward;
        private readonly FP m_volleys;

        // What the next bullet is made of.
        private CreatFlyBulletParam m_fly;

        public Volley(in CreateBulletBaseParam baseParam, in CreatFlyBulletParam flyParam, SkillBulletHandle.CreateBulletCallBack? callback)
        {
            m_base = baseParam;
            m_fly = flyParam;
            m_callback = callback;
            m_element = flyParam.elemData;
            m_group = m_element.m_bulletData.m_fireGroup;
            (m_position, m_forward) = (flyParam.initPos, flyParam.initForward);
            // The bonus can turn a single volley into a sequence: 1 configured plus a bonus of 1
            // makes 2.
            m_volleys = m_element.m_bulletData.m_seqTimeBulletNum + GetBonus(ActorAttrDataType.ShootTimes);
        }

        private readonly bool IsSequence => m_volleys > FP.One;
        private readonly BattleContext Context => m_base.caster.m_context;

        /// <summary>The same fan in every volley.</summary>
        public int FireFan(int index)
        {
            var count = m_group.m_autoDegreeCount + GetBonus(ActorAttrDataType.ShootCount);
            // Half of count - 1, rounded down to whole steps. With 4 bullets and a delta of 10
            // that is 1 step, so the angles are -10, 0, 10, 20: an even fan leans to the positive
            // side.
            var start = -m_group.m_autoDegreeDelta * FP.Floor((count - FP.One) * FP.EN1 * 5);
            var (min, max) = (m_group.m_degreeRandomDeltaMin, m_group.m_degreeRandomDeltaMax);
            // Limits this close together draw no number, so such a fan does not move the battle's
            // random sequence on.
            var isRandom = TSMath.Abs(max - min) > FP.EN1;
            for (var i = 0; i < count; i++)
            {
                var angle = start + m_group.m_autoDegreeDelta * i;
                if (isRandom)
                    angle += Context.random.Next(min, max);
                m_fly.initForward = TSQuaternionUtil.RotateYAxis(m_forward, angle);
                FireParallel(angle, m_group.m_autoParallelBulletCount);
            }
            // Counts bullets, not volleys: for 3 volleys of 4, index 0 gives 12 - 4 = 8 and index
            // 2 gives 12 - 12 = 0.
            return IsSequence ? (m_volleys * count).AsInt - (index * count + count).AsInt : 0;
        }

        /// <summary>One direction for each volley of a sequence, else all at once.</summary>
        public int FireFixed(int index)
        {
            var directions = m_group.m_fixedDir;
            // In a sequence the length of m_fixedDir, not m_volleys, sets the number of volleys: 3
            // entries return 2, 1 and 0.
            var last = IsSequence ? Math.Min(directions.Length, index + 1) : directions.Length;
            // Kept aside because m_fly is overwritten for each direction; otherwise one
            // direction's factor would carry into the next.
            var (damage, element) = (m_fly.damageRatio, m_fly.fiveEleDamageRatio);
            for (var i = index; i < last; i++)
            {
                m_fly.damageRatio = Get(m_group.m_fixDirDamageRatio, i, FP.One) * damage;
                m_fly.fiveEleDamageRatio = Get(m_group.m_fixDirFiveEleDamageRatio, i, FP.One) * element;
                foreach (var angle in GetFixedDirDegreeList(directions[i]))
                {
                    m_fly.initForward = TSQuaternionUtil.RotateYAxis(m_forward, angle);
                    FireParallel(angle, Get(m_group.m_fixDirParallelBulletNum, i, 1));
                }
            }
            return directions.Length - last;
        }

        /// <summary>Side by side.</summary>
        public int FireRow()
        {
            var count = m_group.m_NoneNum;
            // Centres the row: 3 bullets at a distance of 2 stand at -2, 0 and 2.
            var side = -(FP)(count - 1) / 2 * m_group.m_internalDis;
            for (var i = 0; i < count; i++, side += m_group.m_internalDis)
                Fire(m_position + GetRowOffset(side));
            // Zero whatever m_volleys says, so a row is a single volley, as is a circle.
            return 0;
        }

        public int FireCircle()
        {
            var count = m_group.m_NoneNum + GetBonus(ActorAttrDataType.ShootCount);
            // With 8 bullets the step is 45 degrees, and the first flies along m_forward.
            var step = 360 / count;
            for (var i = 0; i < count; i++)
            {
                m_fly.initForward = TSQuaternionUtil.RotateYAxis(m_forward, step * i);
                Fire(m_position);
            }
            return 0;
        }

        /// <summary>A row that grows to both sides in turn.</summary>
        public int FireZigzag(int index)
        {
            var count = m_group.m_NoneNum + GetBonus(ActorAttrDataType.ShootCount);
            var gap = m_group.m_internalDis * (FP.One + GetBonus(ActorAttrDataType.SkillRange));
            var across = new TSVector2(-m_forward.z, m_forward.x).normalized * gap * FP.Half;
            var position = m_position;
            // An odd count keeps a bullet in the centre. An even one starts half a gap aside to
            // come out balanced: 4 bullets stand at -0.5, 0.5, -1.5 and 1.5 gaps.
            if (count % 2 == FP.Zero)
                position.x -= gap * FP.Half;
            var sign = -1;
            for (var i = 0; i < count; i++, sign = -sign)
            {
                // Each move starts from the bullet before, so it must grow with i: moves of 0, +1,
                // -2, +3 gaps lead to 0, 1, -1, 2.
                position.x += gap * i * sign;
                position.z -= across.y * i * sign;
                Fire(position);
            }
            return m_volleys.AsInt - index - 1;
        }

        /// <summary>One bullet, a step beside the last volley's; halfway it may turn back.</summary>
        public int FireStep(int index)
        {
            var left = m_volleys.AsInt - index - 1;
            // With m_changeToAnother, 6 volleys turn at 3 and take steps 0, 1, 2, 2, 1, 0, while 5
            // turn at 2 and take 0, 1, 2, 1, 0. Without it the step grows to the end.
            var turn = m_group.m_changeToAnother ? (m_volleys.AsInt * FP.Half).AsInt : m_volleys.AsInt;
            var way = (index < turn ? index : left) * m_group.m_internalDis;
            var position = m_position;
            position.x += m_group.m_startToRight ? -way : way;
            Fire(position);
            return left;
        }

        private void FireParallel(FP angle, int count)
        {
            if (count <= 1 && m_group.m_fireOffset <= FP.EN2)
            {
                Fire(m_position);
                return;
            }
            var gap = m_element.m_bulletData.m_parallelBulletDist;
            // The offsets below are laid out as if facing TSVector.forward, so they need the
            // heading of m_forward as well as the bullet's own angle to lie across its flight.
            var turn = angle + TSQuaternionUtil.DirToYAxisDegree(m_forward);
            for (var i = 0; i < count; i++)
            {
                var offset = new TSVector(-(FP)(count - 1) / 2 * gap + i * gap, 0, m_group.m_fireOffset);
                Fire(m_position + TSQuaternionUtil.RotateYAxis(offset, turn));
            }
        }

        private readonly TSVector GetRowOffset(FP side)
        {
            var ahead = m_group.m_fireOffset;
            if (m_forward == TSVector.forward || m_forward == TSVector.back)
                return new TSVector(side, 0, ahead);
            if (m_forward == TSVector.left || m_forward == TSVector.right)
                return new TSVector(0, 0, side + ahead);
            return new TSVector(m_forward.x * side, 0, -m_forward.z * side + ahead);
        }

        private void Fire(TSVector position)
        {
            m_fly.initPos = position;
            var bullets = m_base.bulletMgr;
            var type = m_element.m_bulletData.m_bulletType;
            // Other bullet types create nothing, yet the volley still counts as fired.
            if (type == SkillBulletType.FlyBullet)
                bullets.CreateFlyBullet(m_base, m_fly, m_callback);
            else if (type == SkillBulletType.RayBullet)
                bullets.CreateRayBullet(m_base, m_fly, m_callback);
        }

        /// <summary>
        /// Zero for a caster without SkillAttr or a skill marked NotAffectByAttr. It is asked again
        /// for each volley, so an attribute that changes during a sequence can alter the later
        /// ones.
        /// </summary>
        private readonly FP GetBonus(ActorAttrDataType type)
        {
            if (m_base.caster.SkillAttr == null || SkillConfigMgr.Instance.GetSkillBaseConfig(m_base.skillId) is { NotAffectByAttr: 1 })
                return FP.Zero;
            return m_base.caster.SkillAttr.GetImpactSkillAttr(type, m_base.skillId, m_element.m_subSkillID);
        }

        /// <summary>
        /// The lists for single directions may be shorter than m_fixedDir; the rest get the given
        /// default.
        /// </summary>
        private static T Get<T>(T[] list, int index, T missing) => index < list.Length ? list[index] : missing;
    }
}
