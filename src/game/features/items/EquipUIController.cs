namespace Holm.Game;

/// <summary>Opens the windows of gear for whoever asks, and says which tips explain which items.</summary>
public sealed class EquipUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<uint>(IEquipUI_Event.ShowXiLianUI, static gid => Show<EquipXiLianUI>(window => window.Init(gid)));
        GameEvent.AddListener(IEquipUI_Event.CloseXiLianUI, static () => UISys.Mgr.CloseWindow<EquipXiLianUI>());
        GameEvent.AddListener<EquipDevelopmentType>(IEquipUI_Event.ShowEquipDevelopUI, static page => EquipDevelopMainUI.Open(page: page));
        GameEvent.AddListener(IEquipUI_Event.ShowEquipDisassembleUI, static () => UISys.Mgr.ShowFullWindowAsync<EquipDisassembleUI>());

        BootyHelper.RegisterTips(ItemType.ITEM_GOODS, ShowGoods<ItemTipsUI>);
        BootyHelper.RegisterTips(
            ItemType.ITEM_EQUIP,
            static tap => Show<EquipDetailTipsUI>(window => window.Init(tap.Item ?? PieceOf(tap.Shown)))
        );
        BootyHelper.RegisterTips(ItemType.ITEM_GEM, static tap => Show<GemTipsOutsideBag>(window => window.Init(tap.Shown)));
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX, ShowGoods<CommonBoxTipsUI>);
        BootyHelper.RegisterTips(GoodsFuncType.GOODS_FUNCTYPE_SHOW_BOX, ShowGoods<CommonBoxTipsUI>);
    }

    private static void Show<T>(Action<T> fill)
        where T : UIWindow, new() => UISys.Mgr.ShowWindowAsync(fill);

    // Whoever shows a piece by its id alone may have called it goods.
    private static ItemInfo PieceOf(BootyBaseShowData reward) =>
        ItemInfo.Of(reward with { type = BootyItemType.BOOTY_ITEM_TYPE_EQUIP, Quality = (ColorQuality)Math.Max(1, (int)reward.Quality) });

    private static void ShowGoods<T>(TipsRequest tap)
        where T : GoodsTipsWindow, new() =>
        Show<T>(window =>
        {
            window.Init(tap.Item, tap.Shown, tap.IsFromBag);
            window.SetPosY(tap.YOffset);
        });
}
