namespace Holm.Battle;

/// <summary>What kind of offer the player sees.</summary>
public enum RandomSkillEventType
{
    None,

    /// <summary>Choose one, for a new level.</summary>
    Normal,

    /// <summary>All of what a box holds.</summary>
    Box,

    /// <summary>Choose one from a library of its own.</summary>
    OtherLibrary,
}

/// <summary>
/// Offers builds to the player, one offer at a time, and keeps those that were chosen. It draws from a generator of its own, so that no player's
/// luck depends on another's.
/// </summary>
public sealed class RandomBuildCtrl
{
    private const int OfferedBuilds = 3;

    private readonly BattlePlayer m_owner;
    private readonly TSRandom m_random;

    // Those that wait have no builds yet, unless they come from a library of their own.
    private readonly Queue<RandomBuildNormalData> m_listNormalCacheSkill = new();
    private readonly List<uint> m_selectedBuildIdList = [];
    private readonly List<BuildConfig> m_candidates = new(64),
        m_group = new(32);
    private readonly List<uint> m_candidateGroups = [];
    private RandomBuildNormalData? m_curRandomSkillData;
    private uint m_curBuildLibraryId;
    private uint m_idCnt = 1;

    public RandomBuildCtrl(BattlePlayer owner, int index)
    {
        m_owner = owner;
        m_random = TSRandom.New(index + owner.Context.randomSeed);
    }

    /// <summary>Takes over the offers that waited at the end of the last stage. New ones are numbered after them.</summary>
    public void InitBattleCacheSkill(List<RandomBuildNormalData> saved)
    {
        foreach (var data in saved)
        {
            m_idCnt = Math.Max(m_idCnt, data.GID + 1);
            if (m_curRandomSkillData == null)
                m_curRandomSkillData = data.Clone();
            else
                m_listNormalCacheSkill.Enqueue(data.Clone());
        }
    }

    public void Init(uint libraryID) => m_curBuildLibraryId = libraryID;

    public void RequestRandomSkill(uint actorID) => Offer(NewOffer(actorID, RandomSkillEventType.Normal));

    public void RequestRandomBoxBuild(uint actorID, uint libraryID, uint learnNum)
    {
        var data = NewOffer(actorID, RandomSkillEventType.Box);
        data.LibraryID = libraryID;
        DrawBuilds(data, libraryID, (int)learnNum);
        data.CanLearnNum = (uint)data.BuildIDs.Count;
        if (data.BuildIDs.Count > 0)
            Offer(data);
    }

    public void RequestRandomOtherBuild(uint actorID, uint libraryID)
    {
        var data = NewOffer(actorID, RandomSkillEventType.OtherLibrary);
        DrawBuilds(data, libraryID, OfferedBuilds);
        if (data.BuildIDs.Count > 0)
            Offer(data);
    }

    /// <summary>Replaces the current offer by a new one, as often as the battle allows.</summary>
    public void RequestReRandSkill(ReRandSkillType reRandType, uint gid)
    {
        if (!m_owner.TryUseLimit(ParamConfigMgr.Instance.GetFuncIDDefByType(reRandType)))
            return;
        if (m_curRandomSkillData == null || m_owner.PlayerEntity == null)
            return;
        var data = NewOffer(m_owner.PlayerEntity.ActorID, RandomSkillEventType.Normal);
        DrawBuilds(data, m_curBuildLibraryId, OfferedBuilds);
        if (data.BuildIDs.Count == 0)
            return;
        m_curRandomSkillData = data;
        Show(data);
    }

    /// <summary>Takes the current offer, if it is the one. As a box only a box is taken.</summary>
    public RandomBuildNormalData? CheckAndRmvSkill(uint gid, bool isBox = false)
    {
        if (m_curRandomSkillData is not { } data || data.GID != gid)
            return null;
        if (isBox && data.RandomSkillEventType != (byte)RandomSkillEventType.Box)
            return null;
        m_curRandomSkillData = null;
        return data;
    }

    /// <summary>Shows the next offer, once the current one is answered.</summary>
    public void CheckCacheSkill()
    {
        while (m_curRandomSkillData == null && m_listNormalCacheSkill.TryDequeue(out var data))
            Present(data);
    }

    public void ReTriggerCacheSkill()
    {
        if (m_curRandomSkillData != null)
            Show(m_curRandomSkillData);
    }

    public void SelectBuild(uint buildId, bool isNewSelect)
    {
        if (buildId == 0)
            return;
        m_selectedBuildIdList.Add(buildId);
        m_owner.m_affixDataMgr.AddAffix(buildId, 0, isNewSelect);
    }

    public List<uint> GetSelectedBuildIdList() => m_selectedBuildIdList;

    /// <summary>Copies of the current offer and of those that wait.</summary>
    public List<RandomBuildNormalData> GetCacheSkillData()
    {
        var result = new List<RandomBuildNormalData>();
        if (m_curRandomSkillData != null)
            result.Add(m_curRandomSkillData.Clone());
        foreach (var data in m_listNormalCacheSkill)
            result.Add(data.Clone());
        return result;
    }

    private RandomBuildNormalData NewOffer(uint actorID, RandomSkillEventType type) =>
        new()
        {
            ActorID = actorID,
            GID = m_idCnt++,
            LogicType = (int)m_owner.Context.logic.LogicType,
            RandomSkillEventType = (byte)type,
        };

    /// <summary>An offer that has to wait reminds the player of the current one.</summary>
    private void Offer(RandomBuildNormalData data)
    {
        if (m_curRandomSkillData == null)
        {
            Present(data);
            return;
        }
        Show(m_curRandomSkillData);
        m_listNormalCacheSkill.Enqueue(data);
    }

    /// <summary>An offer of nothing is none: the player could never answer it.</summary>
    private void Present(RandomBuildNormalData data)
    {
        if (data.BuildIDs.Count == 0)
            DrawBuilds(data, m_curBuildLibraryId, OfferedBuilds);
        if (data.BuildIDs.Count == 0)
            return;
        m_curRandomSkillData = data;
        Show(data);
    }

    private void Show(RandomBuildNormalData data)
    {
        var eventId = (RandomSkillEventType)data.RandomSkillEventType switch
        {
            RandomSkillEventType.Box => EntityVisualEvent.LEVEL_PLAYER_LEARN_BOX_SKILL,
            RandomSkillEventType.OtherLibrary => EntityVisualEvent.LEVEL_SELECT_RANDOM_LEAGUE_BOSS_ZHUFU,
            _ => EntityVisualEvent.LEVEL_SELECT_RANDOM_SKILL,
        };
        m_owner.Context.logic.SendVisualEvent(eventId, data);
    }

    /// <summary>Draws a group by its weight in the library, then a build of it, until there are enough or none is left.</summary>
    private void DrawBuilds(RandomBuildNormalData data, uint libraryID, int count)
    {
        FindCandidates(libraryID);
        for (; count > 0; count--)
        {
            var groupId = RandomUtil.RandomOneItem(
                m_random,
                m_candidateGroups,
                id => BuildConfigMgr.Instance.GetBuildLibraryWeight(libraryID, id)
            );
            if (groupId == 0)
                break;
            m_group.Clear();
            foreach (var candidate in m_candidates)
                if (candidate.GroupID == groupId)
                    m_group.Add(candidate);
            if (RandomUtil.RandomOneItem(m_random, m_group, static build => build.Weight) is not { } build)
                break;
            data.BuildIDs.Add(build.BuildID);
            m_candidates.Remove(build);
            if (m_candidates.FindBy(static other => other.GroupID, groupId) == null)
                m_candidateGroups.Remove(groupId);
        }
    }

    private void FindCandidates(uint libraryID)
    {
        m_candidates.Clear();
        m_candidateGroups.Clear();
        foreach (var row in BuildConfigMgr.Instance.GetBuildLibraryCfgList(libraryID) ?? [])
        {
            var group = BuildConfigMgr.Instance.GetBuildGroupCfgList(row.GroupID);
            if (group == null)
                BLogger.EditorFatal("找不到词条组配置表，词条组ID：{0}", row.GroupID);
            foreach (var build in group ?? [])
            {
                if (!CheckCondition(build))
                    continue;
                m_candidates.Add(build);
                if (!m_candidateGroups.Contains(row.GroupID))
                    m_candidateGroups.Add(row.GroupID);
            }
        }
    }

    private bool CheckCondition(BuildConfig build)
    {
        if (build.Weight == 0 || m_owner.m_affixDataMgr.GetAffixSelectTimes(build.BuildID) >= build.MaxSelectCount)
            return false;
        if (build.RelevanceID != 0 && !m_owner.CheckIsPickWeaponItem((int)build.RelevanceID))
            return false;
        foreach (var condition in build.DependCondition)
            if (condition.Type != 0 && !IsMet(condition))
                return false;
        foreach (var condition in build.ConflictCondition)
            if (condition.Type != 0 && IsMet(condition))
                return false;
        return true;
    }

    private bool IsMet(BuildConditionData condition) =>
        condition.Type switch
        {
            1 => m_owner.m_affixDataMgr.GetAffixSelectTimes(condition.Param1) >= condition.Param2,
            2 => m_owner.GetPickWeaponLv(condition.Param1) >= condition.Param2,
            3 => m_owner.m_createParam.mainGunSkillLevel >= condition.Param1,
            4 => condition.Param1 != 0
                && m_owner
                    .GetWeaponElementBuildIdList()
                    .Exists(id => BattleBagCfgMgr.Instance.GetElementBaseCfg(id)?.ElementType == condition.Param1),
            5 => condition.Param1 != 0 && m_owner.GetWeaponElementBuildIdList().Contains(condition.Param1),
            _ => true,
        };
}
