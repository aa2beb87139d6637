namespace Holm.Game;

/// <summary>A pack as wide as its list. Each sale says what is written on it, and how it is bought.</summary>
[Template("PackRow")]
public abstract partial class PackRow : UILoopItemWidget
{
    private List<RewardItem>? m_rewardItems;

    /// <summary>A pack that is sold out has neither its tag nor the red dot of a free one.</summary>
    protected void ShowPack(string title, CSBootyAwardList rewards, string limit, string? tag, bool isSoldOut, bool isFree = false)
    {
        m_textName.text = title;
        m_textLimit.text = limit;
        m_textTag.text = tag ?? "";
        m_goTag.SetActive(tag != null && !isSoldOut);
        m_goFreeRed.SetActive(isFree && !isSoldOut);
        m_goSoldOut.SetActive(isSoldOut);
        this.ShowRewards(ref m_rewardItems, rewards, m_tfRewards);
    }

    protected abstract void OnClickBuyBtn();
}
