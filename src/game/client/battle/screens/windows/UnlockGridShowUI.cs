namespace Holm.Game;

/// <summary>The bag of today's trial, with its open and its enchanted cells.</summary>
[Template("UnlockGridShowUI")]
public sealed partial class UnlockGridShowUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        var trial = ShiLianZhiDiDataMgr.Instance;
        var grid = CreateWidgetByType<BattleGridShowItem>(m_tfGridNode)!;
        grid.InitItem(trial.NormalChapter, trial.GetUnlockGridIdxList());
        grid.InitGridMagic(trial.GridMagic, trial.GetMagicGridIdxList());
        m_textElement.text = SkillConfigMgr.Instance.GetBuildConfig(trial.GridBuild)?.Desc ?? "";
    }

    private void OnClickCloseBtn() => Close();
}
