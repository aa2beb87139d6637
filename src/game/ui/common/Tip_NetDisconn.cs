namespace Holm.Game;

/// <summary>The connection is gone, and trying again by itself didn't help: now the player decides.</summary>
[Template("Tip_NetDisconn")]
public sealed partial class Tip_NetDisconn : UIWindow
{
    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    // Without an answer nobody would ever take up the line again.
    public override bool IsCanClear() => false;

    // While something loads, the question waits.
    protected override void OnUpdate() => ZavUtil.SetGoActive(m_rectBg.sceneObject, !LoadingUI.HasInstance);

    private void OnClickReconnectBtn()
    {
        Close();
        ClientConnectWatcher.CheckClientVersion();
        GameClient.Instance.Reconnect();
    }

    private void OnClickReloginBtn()
    {
        Close();
        if (ZavPlatform.IsSDKVersion)
            DZavLib.GameToPlatformLogout();
        else
            DataCenterSys.Instance.AuthMgr.LogInAgain();
    }

    private void OnClickCloseBtn() => OnClickReloginBtn();
}
