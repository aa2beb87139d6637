/*
 * Shows the grid of the current trial and the description of its build. OnCreate makes the grid
 * widget and fills it, and Refresh reads everything from ShiLianZhiDiDataMgr again whenever that
 * data changes, so the window keeps no copy of its own.
 */
namespace Holm.Game;

/// <summary>The bag of today's trial, with its open and its enchanted cells.</summary>
[Template("UnlockGridShowUI")]
public sealed partial class UnlockGridShowUI : UIWindow
{
    private BattleGridShowItem m_grid = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IChallenge_Event.OnDataUpdate, Refresh);

    protected override void OnCreate()
    {
        // Refresh writes into this widget, so it has to be made first.
        m_grid = CreateWidgetByType<BattleGridShowItem>(m_tfGridNode)!;
        Refresh();
    }

    private void Refresh()
    {
        var trial = ShiLianZhiDiDataMgr.Instance;
        m_grid.InitItem(trial.NormalChapter, trial.GetUnlockGridIdxList());
        m_grid.InitGridMagic(trial.GridMagic, trial.GetMagicGridIdxList());
        m_textElement.text = SkillConfigMgr.Instance.GetBuildConfig(trial.GridBuild)?.Desc ?? "";
    }

    private void OnClickCloseBtn() => Close();
}
