namespace Holm.Game;

/// <summary>A frame for the survey's web page, which the platform lays over it.</summary>
[Template("QuestionnaireUI")]
public sealed partial class QuestionnaireUI : UIWindow
{
    public void Init()
    {
        if (QuestionnaireDataMgr.Instance.Cfg is not { } survey || PlayerData.Current is not { } player)
            return;
        m_textWords.text = survey.Title;

        PanelWebView.OpenOver(this, m_rectPage, $"{survey.Url}{player.roleid};{DataCenterSys.Instance.DirMgr.LoginWorldId};{player.uin}");
    }

    protected override void OnDestroy() => DWebView.CloseWebView();

    private void OnClickCloseBtn() => Close();
}
