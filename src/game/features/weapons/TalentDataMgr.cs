namespace Holm.Game;

/// <summary>The protocol knows talents, the game has none: these three keep their places among systems, modules and controllers.</summary>
public sealed class TalentDataMgr : BaseLogicSys<TalentDataMgr>
{
    public CSNotifyTalentData? Data { get; private set; }

    public override void OnRoleLogout() => Data = null;
}

public sealed class TalentNetMgr : DataCenterModule<TalentNetMgr>;

public sealed class TalentPageController : IUiController
{
    public void RegUIMessage() { }
}
