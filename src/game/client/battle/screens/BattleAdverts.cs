namespace Holm.Game;

/// <summary>Adverts that battles offer.</summary>
public static class BattleAdverts
{
    /// <summary>For developers' battles without a server: every advert is offered, and seen at once.</summary>
    public static bool AreFree { get; set; }

    public static bool CanShow(AdType type) => AreFree || AdDataMgr.Instance.IsCanWatchAD(type);

    /// <summary>Shows one. Once it has been seen, <see cref="IADLogic.AdWatchNotify"/> tells.</summary>
    public static void Show(AdType type)
    {
        if (AreFree)
            GameEvent.Get<IADLogic>().AdWatchNotify(type);
        else
            AdDataMgr.Instance.ShowAd(type);
    }

    /// <summary>Whether one of its uses in this battle is left, and how many there are.</summary>
    public static bool IsLeft(ResDef.BattleParamFuncIdDef use, out int left, out int total)
    {
        (left, total) = (0, 0);
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return false;
        total = player.GetFreqLimitValue((int)use);
        left = total - player.GetReRandSkillCnt((int)use);
        return left > 0 && IsOpenHere(use);
    }

    /// <summary>Teams don't wait for each other's adverts, but for those that say so.</summary>
    public static bool IsOpenHere(ResDef.BattleParamFuncIdDef use) =>
        BattleCoreSys.Instance.GetCurBattleLevelLogicType() != Battle.BattleLevelLogicType.TeamworkType
        || ParamConfigMgr.Instance.GetBattleParam((int)use) is { IsAd: 0 } or { IsBattleTeamOpen: 1 };
}
