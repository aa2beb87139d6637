/*
 * Offers a reward for an advert and hands it out when the advert has been watched. InitUI picks
 * the gold or the piece view by the type, the button starts the advert, and the answer comes back
 * as an event to OnAdWatched. m_curData links the two ways out: still set when the window is
 * destroyed, it means that the piece was not unlocked.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Offers gold, or a piece for the bag, for an advert.</summary>
[Template("BattleWatchADUI")]
public sealed partial class BattleWatchADUI : UIWindow
{
    private const float PieceRoom = 210;

    private AdType m_curADType;
    private BattleBagItemData? m_curData;
    private BattleMergeBagUIItem? m_piece;

    public void InitUI(AdType type, BattleBagItemData? itemData)
    {
        (m_curADType, m_curData) = (type, itemData);
        // For a type other than these two both views stay hidden and no text is set.
        m_goIcon.SetActive(type == AdType.AD_TYPE_BATTLE_GET_CURRENCY);
        m_goItem.SetActive(type == AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM);
        if (m_goIcon.activeSelf)
            ShowGold(Params.Int(ResDef.FuncIdDef.BattleADGetCurrencyNum));
        else if (m_goItem.activeSelf && itemData != null)
            ShowPiece(itemData);
    }

    protected override void RegisterEvent() => AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    /// <summary>Else a piece would stay where it was dropped.</summary>
    protected override void OnDestroy()
    {
        // OnAdWatched clears m_curData before it closes, so this is sent only when the offer was
        // turned down.
        if (m_curData != null)
            GameEvent.Get<IBattleUI>().OnClickCloseWatchADUI(m_curData.uid);
    }

    private void ShowGold(int gold)
    {
        m_textTitle.text = G.R(TextDefine.ID_LABEL_BATTLE_AD_GET_CURRENCY_TITLE);
        m_textTip.text = G.R(TextDefine.ID_LABEL_BATTLE_AD_GET_CURRENCY_CONTENT, gold);
        m_textCurrencyNum.text = gold.ToString();
    }

    private void ShowPiece(BattleBagItemData data)
    {
        m_piece ??= CreateWidgetByType<BattleMergeBagUIItem>(m_goItem.transform)!;
        m_piece.SetData(data);
        m_piece.RefreshDisplay();
        m_piece.HideADIcon();
        // The longer side decides the scale. With a pitch of 100, three cells are 300 wide and
        // shrink to 210 / 300 = 0.7, while a single cell would grow to 2.1 and is held at 1.5.
        var size = Math.Max(data.GraphData.W, data.GraphData.H) * BattleMergeBagUICtrl.Instance.Pitch.x;
        m_piece.transform.localScale = Vector3.one * Math.Min(PieceRoom / size, 1.5f);
        m_textTitle.text = G.R(TextDefine.ID_LABEL_BATTLE_AD_GET_ITEM_TITLE);
        m_textTip.text = G.R(
            m_piece.IsNewCells ? TextDefine.ID_LABEL_BATTLE_AD_GET_BOX_CONTENT : TextDefine.ID_LABEL_BATTLE_AD_GET_WEAPON_CONTENT
        );
    }

    private void OnClickAdBtn() => BattleAdverts.Show(m_curADType);

    private void OnClickCloseBtn() => Close();

    /// <summary>
    /// An advert of another type leaves the window open and the piece waiting.
    /// </summary>
    private void OnAdWatched(AdType type)
    {
        if (type == AdType.AD_TYPE_BATTLE_GET_CURRENCY)
            BattleCoreSys.Instance.WatchADGetCurrency();
        else if (type != AdType.AD_TYPE_BATTLE_UNLOCK_BAG_ITEM)
            return;
        else if (m_curData != null)
            BattleCoreSys.Instance.WathcADUnlockItem(m_curData.uid);
        m_curData = null;
        Close();
    }
}
