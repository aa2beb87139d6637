namespace Holm.Game;

/// <summary>A window that explains an item. It lies above all else, since any window may hold the icon that opens it, other tips too.</summary>
public abstract class TipsWindow : UIWindow
{
    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnFirstVisible() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundDaoJu);
}

/// <summary>The buttons with which developers give themselves what a tip shows. Players don't see them.</summary>
[Template("DeveloperGifts")]
public sealed partial class DeveloperGifts : UIWindowWidget
{
    private string m_command = "";

    public void OfferItem(uint itemId) => Offer(itemId == 0 ? "" : $"additem {itemId}");

    /// <summary>A currency by its kind, anything else by its item.</summary>
    public void OfferReward(BootyBaseShowData reward)
    {
        if (ItemConfigMgr.Instance.GetCurrencyTypeCfgByBootyItemType(reward.type) is { } currency)
            Offer($"addmoney {currency.CurrencyType}");
        else
            OfferItem(reward.ItemId);
    }

    public void OfferChips(int weaponId) => Offer($"addbagweaponchip {weaponId}");

    private void Offer(string command)
    {
        m_command = command;
        Show(ClientGm.IsOn && command != "");
    }

    private void OnClickGmAddOneBtn() => ExcuteGM(1);

    private void OnClickGmAddBtn() => ExcuteGM(100);

    private void ExcuteGM(int count)
    {
        ClientGm.ExcuteGM($"{m_command} {count}");
        UIManager.ShowTipMsg(G.R(Texts.Items.Gift, count));
    }
}
