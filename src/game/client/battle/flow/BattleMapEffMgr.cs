/*
 * Creates and removes the effects of the battlefield. Those of the map are made once and their
 * handles kept, so that one can be hidden or shown by its index and Destroy can remove them. The
 * sparkles on the wall go through ShowOnWall, which asks GetPosRandom for a free place and keeps
 * no handle, as they end after their own time.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The effects that belong to the place: those of the map, and the sparkles on a wall that is mended.</summary>
public sealed class BattleMapEffMgr
{
    private const uint EffectReplyHp = 28,
        EffectReplySp = 30;
    /// <summary>
    /// Serves twice: as the margin to the wall's edges and as the least distance between sparkles.
    /// </summary>
    private const float m_hpEffectOffset = 0.5f,
        ReplyTime = 1;
    private const int m_maxRandomTimes = 5,
        HomeEffect = 2;

    /// <summary>
    /// In the order of the map's row, on which HomeEffect, an index from 0, relies.
    /// </summary>
    private readonly List<ulong> m_mapEffects = [];
    private readonly Queue<Vector3> m_lastPlaces = [];

    /// <summary>Shows what the map's row names, once for each land.</summary>
    public void DisplayMapSceneItemEffect()
    {
        if (m_mapEffects.Count > 0 || BattleSys.Instance.DataMgr.LevelMapCfg?.MapEffectInfos is not { } effects)
            return;
        foreach (var info in effects)
        {
            // The row's position is flat: its Y becomes the world's z, and the height is 0.
            m_mapEffects.Add(
                EffectSys.Instance.CreateWorldPosEffect(
                    info.EffectPath,
                    new Vector3(info.EffectPos.X, 0, info.EffectPos.Y),
                    Quaternion.identity,
                    Vector3.one * info.Scale,
                    0,
                    info.Sortlayer,
                    0,
                    new EffectNumLimitParam(EffectNumLimitType.MapEffects)
                )
            );
        }
    }

    /// <summary>The third of a map's effects belongs to the town behind the wall.</summary>
    public void DisplayHomeSceneItemEffect(bool isShow) =>
        EffectSys.Instance.GetEffectObject(m_mapEffects.ElementAtOrDefault(HomeEffect))?.SetVisible(isShow);

    public void DisplayMapSceneHpEffect() => ShowOnWall(EffectReplyHp);

    public void DisplayMapSceneSpEffect() => ShowOnWall(EffectReplySp);

    public void Destroy()
    {
        foreach (var effect in m_mapEffects)
            EffectSys.Instance.DestroyEffect(effect, true);
        // Also lets DisplayMapSceneItemEffect work again, which does nothing while handles are
        // left.
        m_mapEffects.Clear();
        m_lastPlaces.Clear();
    }

    private void ShowOnWall(uint id)
    {
        // The place is drawn last, so none is remembered for an effect that can't be shown.
        if (CommonEffectConfigMgr.Instance.GetCommonEffectConfig(id) is not { EffectPath: not "" } cfg || GetPosRandom() is not { } place)
            return;
        EffectSys.Instance.CreateWorldPosEffect(
            cfg.EffectPath,
            place,
            Quaternion.identity,
            Vector3.one * cfg.Scale,
            cfg.DurTime > 0 ? cfg.DurTime : ReplyTime,
            (int)SkillEffectSortlayer.SORTLAYER_PLAYER_ACTOR_TOP,
            cfg.DelayDestroyTime,
            new EffectNumLimitParam(EffectNumLimitType.SkillEffect)
        );
    }

    /// <summary>Somewhere on the wall, away from the last two.</summary>
    private Vector3? GetPosRandom()
    {
        var wall = ActorManager.Instance.GetActorByActorEntityType(ActorEntityType.eWall);
        if (wall == null || wall.BindEntity == null)
            return null;
        var entity = wall.BindEntity;
        // With a radius of 5, x runs from -4.5 to 4.5; with a height of 2, z runs from 0 to 1.5.
        var x = entity.ConfigData.RuntimeCapusRadius.AsFloat - m_hpEffectOffset;
        var z = entity.ConfigData.RuntimeCapusHeight.AsFloat - m_hpEffectOffset;
        // After five places that are too near, the result is null and this sparkle is left out.
        for (var i = 0; i < m_maxRandomTimes; i++)
        {
            var place = wall.Position + new Vector3(DEngineUtil.RandomRangeFloat(-x, x), 0, DEngineUtil.RandomRangeFloat(0, z));
            if (IsTooNear(place))
                continue;
            m_lastPlaces.Enqueue(place);
            // A third place pushes out the oldest.
            if (m_lastPlaces.Count > 2)
                m_lastPlaces.Dequeue();
            return place;
        }
        return null;
    }

    private bool IsTooNear(Vector3 place)
    {
        // A distance of exactly 0.5 still counts as too near.
        foreach (var last in m_lastPlaces)
            if (Vector3.Distance(last, place) <= m_hpEffectOffset)
                return true;
        return false;
    }
}
