namespace Holm.Battle;

public enum BornAreaType
{
    TYPE_AREA_RECT = 1,
}

public enum BornDistributeType
{
    BORN_DISTRIBUTE_BY_RANDOM = 1,
    BORN_DISTRIBUTE_BY_BLANCE = 2,
    BORN_DISTRIBUTE_BY_RANDOM_GAPPED = 3,
}

/// <summary>Lays out where the monsters of one wave appear: once, around the first actor that it is asked for.</summary>
public sealed class LevelBronHelp(BattleContext context)
{
    private const int m_maxTryCnt = 100;

    private readonly List<TSVector> m_listBronPos = [];
    private readonly Dictionary<ulong, int> m_indexByPlayer = [];
    private BornPointPoolConfig? m_bornCfg;
    private int m_monsterNum;

    public void Init(uint bronPosId, int monsterNum)
    {
        m_monsterNum = monsterNum;
        m_bornCfg = LevelCfgMgr.Instance.GetBronPoolConfig(bronPosId);
    }

    /// <summary>The next place for the actor's player, over and over. Without a layout the position stays as it is.</summary>
    public void GetBronVector(ActorEntity actor, ref TSVector Pos)
    {
        if (m_listBronPos.Count == 0 && m_bornCfg is { AreaType: (byte)BornAreaType.TYPE_AREA_RECT })
            CalculateBox(m_bornCfg, actor.Position);
        if (m_listBronPos.Count == 0)
            return;
        var player = actor.OwnPlayer?.PlayerID ?? 0;
        var index = m_indexByPlayer.GetValueOrDefault(player) % m_listBronPos.Count;
        Pos = m_listBronPos[index];
        m_indexByPlayer[player] = index + 1;
    }

    private void CalculateBox(BornPointPoolConfig cfg, TSVector actorPos)
    {
        var center = new TSVector(actorPos.x + cfg.CenterPos.X, 0, actorPos.z + cfg.CenterPos.Y);
        var size = new TSVector(cfg.OutsideSize.X, 0, cfg.OutsideSize.Y);
        var gap = cfg.Gap == FP.Zero ? FP.One : cfg.Gap;
        switch ((BornDistributeType)cfg.DistributeType)
        {
            case BornDistributeType.BORN_DISTRIBUTE_BY_RANDOM:
                for (var i = 0; i < m_monsterNum; i++)
                    m_listBronPos.Add(Draw(center - size, center + size));
                break;
            case BornDistributeType.BORN_DISTRIBUTE_BY_BLANCE:
                AddRows(center, size, gap);
                break;
            case BornDistributeType.BORN_DISTRIBUTE_BY_RANDOM_GAPPED:
                AddGapped(center - size, center + size, gap);
                break;
        }
    }

    /// <summary>A place may lie up to one unit beyond the upper bounds.</summary>
    private TSVector Draw(TSVector min, TSVector max)
    {
        var x = context.random.Next(min.x, max.x + FP.One);
        return new TSVector(x, 0, context.random.Next(min.z, max.z + FP.One));
    }

    /// <summary>Gives up after a while, with fewer places than monsters.</summary>
    private void AddGapped(TSVector min, TSVector max, FP gap)
    {
        for (var attempt = 0; attempt < m_maxTryCnt && m_listBronPos.Count < m_monsterNum; attempt++)
        {
            var candidate = Draw(min, max);
            if (!IsCrowded(candidate, gap * gap))
                m_listBronPos.Add(candidate);
        }
    }

    private bool IsCrowded(TSVector candidate, FP squareGap)
    {
        foreach (var position in m_listBronPos)
            if (TSVector.DistanceSquare(candidate, position) < squareGap)
                return true;
        return false;
    }

    /// <summary>
    /// Swings to the left and back with growing steps, and opens the next row when the area ends. The first place is moved by the depth
    /// of the area and the others swing around 0, not the centre: levels are made for that.
    /// </summary>
    private void AddRows(TSVector center, TSVector size, FP gap)
    {
        var x = FP.Zero;
        var z = center.z - size.z;
        for (var i = 0; i < m_monsterNum; i++)
        {
            if (i == 0)
            {
                m_listBronPos.Add(new TSVector(center.x - size.z, 0, z));
                continue;
            }
            var step = gap * (i / 2);
            x = i % 2 == 1 ? x + step : x - step;
            if (x < center.x - size.x || x > center.x + size.x)
                z += gap;
            else
                m_listBronPos.Add(new TSVector(x, 0, z));
        }
    }
}
