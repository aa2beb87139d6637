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

        Span<Vector3> corners = stackalloc Vector3[4];
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
        m_rectPage.GetWorldCorners(corners);
        var (low, high) = (UISys.Mgr.Camera.WorldToScreenPoint(corners[0]), UISys.Mgr.Camera.WorldToScreenPoint(corners[2]));
        var address = $"{survey.Url}{player.roleid};{DataCenterSys.Instance.DirMgr.LoginWorldId};{player.uin}";
        DWebView.OpenWebView((int)low.x, (int)(Screen.height - high.y), (int)(Screen.width - high.x), (int)low.y, address);
    }

    protected override void OnDestroy() => DWebView.CloseWebView();

    private void OnClickCloseBtn() => Close();
}
