/*
 * Shows the gift's items and one of two buttons, bind or collect, depending on whether the
 * platform has reported a binding. Refresh redraws it all from BindAccountActNetMgr, on creation
 * and on each refresh event, so the window keeps nothing but its cells.
 */
namespace Holm.Game;

/// <summary>Offers a gift for binding a guest's account to one of the platform.</summary>
[Template("BindAccountActUI")]
public sealed partial class BindAccountActUI : UIWindow
{
    private List<RewardItem>? m_awardItem;

    private static BindAccountActNetMgr Binding => BindAccountActNetMgr.Instance;

    protected override void RegisterEvent() => AddUIEvent(IBindAccountActUI_Event.RefreshBindAccountActUI, Refresh);

    protected override void OnCreate() => Refresh();

    [DeveloperScene]
    private static void BindAccountGallery() => UISys.Mgr.ShowWindowAsync<BindAccountActUI>();

    private void Refresh()
    {
        this.Fill(ref m_awardItem, Binding.AwardList, m_tfContent, static (cell, award) => cell.InitItem(award));
        m_btnGet.sceneObject.SetActive(Binding.BindSuccess);
        m_btnBind.sceneObject.SetActive(!Binding.BindSuccess);
        // A positive award time means the gift was taken, so a push from the server can close the
        // window too.
        if (Binding.IsGetAwasrd())
            Close();
    }

    private static void OnClickBindBtn() => DZavLib.DealMessage(PlatformReport.SwitchAccount, """{"IsBind":1}""");

    private void OnClickGetBtn()
    {
        Binding.ReqGetBindActAward();
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
