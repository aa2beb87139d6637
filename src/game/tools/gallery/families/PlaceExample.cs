/*
 * Fills a full-screen window once, in OnCreate, with a running time, a red mark, attempts, the
 * cost of a fight and five sample rewards.
 */
namespace Holm.Game;

[Template("PlaceExample")]
internal sealed partial class PlaceExample : UIWindow
{
    private List<RewardItem>? m_rewards;

    public override bool IsFullScreen => true;

    protected override void OnCreate()
    {
        m_textTime.RunFor(200_000);
        m_goShopRed.SetActive(true);
        m_textAttempts.text = "Attempts today: 2/3";
        m_btnFight.SetCost("items/stamina", "5");
        FamilyGallery.ShowRewards(this, ref m_rewards, m_tfRewards, 0, 5);
    }

    private void OnClickCloseBtn() => Close();
}
