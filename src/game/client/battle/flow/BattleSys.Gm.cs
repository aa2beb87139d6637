namespace Holm.Game;

// What the GM console asks of battles.
public sealed partial class BattleSys
{
    /// <summary>The level that a tester has chosen; 0 for none.</summary>
    public uint m_curGMPlayLvlId { get; private set; }

    public void StartLvlClientByCpId(int chapterId)
    {
        if (LevelCfgMgr.Instance.GetLevelCfgs(chapterId)?.Find(level => level.Stage == 1) is { } first)
            m_curGMPlayLvlId = first.LevelID;
    }

    /// <summary>A custom line-up, for a stage that is matched.</summary>
    public void InputGmStr(string GmStr)
    {
        if (LogicVisual.CanMatchStage())
            ClientGm.Instance.HandleClientGM(GmStr);
    }
}
