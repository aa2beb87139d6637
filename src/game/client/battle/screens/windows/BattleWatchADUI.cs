namespace Holm.Game;

using Holm.Battle;

/// <summary>Offers gold, or a piece for the bag, for an advert.</summary>
[Template("BattleWatchADUI")]
public sealed partial class BattleWatchADUI : UIWindow
{
    private AdType m_curADType;
    private BattleBagItemData? m_curData;

    public void InitUI(AdType type, BattleBagItemData? itemData)
    {
        (m_curADType, m_curData) = (type, itemData);
        var (isGold, gold) = (
            type == AdType.AD_TYPE_BATTLE_GET_CURRENCY,
            ParamConfigMgr.Instance.GetIntParam((int)ResDef.FuncIdDef.BattleADGetCurrencyNum)
        );
        m_textTitle.text = G.R(isGold ? TextDefine.ID_LABEL_BATTLE_AD_GET_CURRENCY_TITLE : TextDefine.ID_LABEL_BATTLE_AD_GET_ITEM_TITLE);
        m_textTip.text = isGold
            ? G.R(TextDefine.ID_LABEL_BATTLE_AD_GET_CURRENCY_CONTENT, gold)
            : G.R(
                itemData?.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG
                    ? TextDefine.ID_LABEL_BATTLE_AD_GET_BOX_CONTENT
                    : TextDefine.ID_LABEL_BATTLE_AD_GET_WEAPON_CONTENT
            );
        UICommonCfg.SetSprite(
            m_imgIcon,
            isGold ? "items/gold"
                : itemData == null ? null
                : itemData.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG ? "btn-plus"
                : BagItemLooks.GetIcon(itemData.ItemID, itemData.MergeLv)
        );
        m_textCurrencyNum.text = isGold ? $"+{gold}" : "";
    }

    protected override void RegisterEvent() => AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void OnClickAdBtn() => BattleAdverts.Show(m_curADType);

    private void OnClickCloseBtn()
    {
        if (m_curData != null)
            GameEvent.Get<IBattleUI>().OnClickCloseWatchADUI(m_curData.uid);
        Close();
    }

    private void OnAdWatched(AdType type)
    {
        if (type == AdType.AD_TYPE_BATTLE_GET_CURRENCY)
            BattleCoreSys.Instance.WatchADGetCurrency();
        else if (type != AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM)
            return;
        else if (m_curData != null)
            BattleCoreSys.Instance.WathcADUnlockItem(m_curData.uid);
        Close();
    }
}
