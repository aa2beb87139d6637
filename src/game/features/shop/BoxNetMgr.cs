/*
 * Sorts pushed reward notices by their type. A new level is only stored and flagged for someone
 * else to show, spares open a reward window with their own title, and other types go to the common
 * reward display when they hold an item.
 */
namespace Holm.Game;

/// <summary>Hears of rewards that no reply brings.</summary>
public sealed class BoxNetMgr : DataCenterModule<BoxNetMgr>
{
    private const uint ForNewLevel = 2,
        ForSpares = 3;

    private readonly Dictionary<uint, CSBootyAwardList> m_boxBootyDic = [];

    /// <summary>A new level has brought <see cref="m_lvUpBootyList"/>; whoever shows that clears the flag.</summary>
    public bool isNeedShowLevelUpUI { get; set; }
    public CSBootyAwardList m_lvUpBootyList { get; private set; } = new();

    public override void Init()
    {
        Net.On<CSBootyNotifyRes>(OnBootyNotify);
        Net.On<CSNotifyBootyUpdate>(_ => m_boxBootyDic.Clear());
    }

    private void OnBootyNotify(CSBootyNotifyRes push)
    {
        if (push.GetBootyType == ForNewLevel)
        {
            isNeedShowLevelUpUI = true;
            m_lvUpBootyList = ProtoUtil.Clone(push.BootyList);
        }
        else if (push.GetBootyType == ForSpares)
        {
            // The window's callback may run after this handler has returned, so it captures a copy
            // of the list and not the push's own.
            var money = ProtoUtil.Clone(push.BootyList);
            UISys.Mgr.ShowWindowAsync<GetRewardUI>(window => window.Init(money, G.R(Texts.Items.SparesPaid)));
        }
        else if (push.BootyList.AwardItemCnt > 0)
        {
            BootyHelper.ShowRewards(push.BootyList);
        }
    }
}
