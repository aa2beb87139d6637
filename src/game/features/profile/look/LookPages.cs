/*
 * Shows the pieces of one kind as a list with a preview, and sends unlock and wear requests for
 * the chosen one. LookPage holds the flow: RefreshUI sorts Pieces, finds the choice again and
 * fills the rows, then SetSelectState draws the preview and picks the button. The derived pages
 * supply the list, the preview and the requests. Sending a request changes nothing here; the new
 * state comes back through HeadDataMgr and its events, which run RefreshUI again.
 */
namespace Holm.Game;

/// <summary>The pieces of one kind, with the chosen one tried on. It keeps its choice while the list is sorted anew.</summary>
[Template("HeadSettingPage")]
public abstract partial class LookPage : ChildPageBase
{
    /// <summary>
    /// Null until a refresh has found a piece; until then SetSelectState and the button handlers
    /// for a piece do nothing.
    /// </summary>
    private PlayerHeadItemParam? m_curSelectItem;
    private List<LookSettingItem>? m_items;
    private PlayerTitleItem? m_title;

    protected PlayerHeadItem Head { get; private set; } = null!;
    protected abstract List<PlayerHeadItemParam> Pieces { get; }

    public void RefreshUI()
    {
        // Read once into a local, because the property may build a new list on each call and the
        // sorted one must be the one shown.
        var pieces = Pieces;
        if (pieces.Count == 0)
            return;
        // Has to come before the choice, so that the fallback pieces[0] is the worn piece if the
        // list holds it. With nothing chosen yet the id compared is null, which matches no piece
        // and leads to that fallback.
        HeadDataMgr.Instance.SortList(pieces);
        // A new login lists all pieces anew.
        m_curSelectItem = pieces.Find(piece => piece.m_id == m_curSelectItem?.m_id) ?? pieces[0];
        AdjustIconNum(ref m_items, pieces.Count, m_tfRows, m_itemCell);
        foreach (var (item, piece) in m_items.Zip(pieces))
        {
            item.SetValue(piece);
            // Rows are reused, so the click is bound again to the piece that now stands in the
            // row.
            item.BindClickEvent(OnHeadClick, piece);
        }
        SetSelectState();
    }

    public void OnHeadClick(LookSettingItem item)
    {
        m_curSelectItem = (PlayerHeadItemParam)item.EventParam1!;
        SetSelectState();
    }

    public void SetSelectState()
    {
        if (m_curSelectItem is not { } piece)
            return;
        m_items!.ForEach(item => item.SetSelectState(piece.m_id));
        m_textName.text = piece.Name;
        // The player's present look is drawn first and Preview then puts the chosen piece over it.
        // In the other order the trial would be painted over.
        Head.SetValue(PlayerData.Current?.HeadInfo ?? new PlayerHeadInfo());
        Preview(piece);

        // Exactly one of the four below is shown. A worn piece gets the take-off button if it is a
        // title, else the in-use mark; one that is not worn gets confirm if owned, else unlock.
        var isWorn = HeadDataMgr.Instance.IsCurUseHeadIcon(piece);
        var isTitle = piece.m_headImgSelectPageType == HeadUIType.Title_IconPage;
        m_btnTakeOff.sceneObject.SetActive(isWorn && isTitle);
        m_goInUse.SetActive(isWorn && !isTitle);
        m_btnConfirm.sceneObject.SetActive(piece.IsActive && !isWorn);
        m_btnUnlock.sceneObject.SetActive(!piece.IsActive && !isWorn);
        // IsUnlock can be false only for heads. Frames, bubbles and titles go on to the price,
        // where null is shown as free.
        if (!piece.IsUnlock)
            m_btnUnlock.SetUnavailable(G.R(Texts.Look.Unlock));
        else
            LookPrice.ShowOn(m_btnUnlock, piece.Price);
    }

    protected abstract void Preview(PlayerHeadItemParam piece);

    protected abstract void SendUnlock(PlayerHeadItemParam piece);

    protected abstract void SendWear(PlayerHeadItemParam piece);

    /// <summary>Tells the player what is missing, if anything is.</summary>
    protected virtual bool CheckCanUnlock(PlayerHeadItemParam piece)
    {
        // A piece without a price passes; otherwise IsAtHand both decides and shows the tip.
        if (piece.IsUnlock)
            return piece.Price?.IsAtHand(showTip: true) ?? true;
        UIManager.ShowTipMsg(piece.GetLockedTip());
        return false;
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshUI);
        AddUIEvent(IHeadSettingUI_Event.UpdateHeadInfo, refresh);
        AddUIEvent(IHeadSettingUI_Event.UpdataPlayerTitleInfo, refresh);
        // The bag matters because IsCanActive asks whether the price is at hand, and the order of
        // the list follows from it.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    protected override void OnCreate()
    {
        // Must exist before RefreshUI, which draws on Head through SetSelectState.
        Head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_btnPhoto.sceneObject.SetActive(this is HeadSettingPage);
        RefreshUI();
    }

    protected void PreviewBubble(ChatFrameConfig row)
    {
        m_goBubble.SetActive(true);
        UICommonCfg.SetSprite(m_goBubble.GetComponent<Image>(), row.Icon);
        m_textBubble.color = UICommonCfg.ParseColor(row.TextColor);
    }

    protected void PreviewTitle(PlayerHeadItemParam piece)
    {
        // The title widget is made at the first preview and filled again after that, so trying on
        // several titles does not pile up widgets.
        m_tfTitle.sceneObject.SetActive(true);
        (m_title ??= CreateWidgetByType<PlayerTitleItem>(m_tfTitle)!).SetTitleFrame(piece);
        m_textDuration.sceneObject.SetActive(true);
        m_textDuration.text = G.R(Texts.Look.Lasts, piece.GetValidTime());
    }

    private void OnClickUnlockBtn()
    {
        if (m_curSelectItem is { } piece && CheckCanUnlock(piece))
            SendUnlock(piece);
    }

    private void OnClickConfirmBtn()
    {
        // An expired title still counts as IsActive and so can show the confirm button; this
        // pattern keeps it from being sent. The other kinds have no duration and pass.
        if (m_curSelectItem is { OutTime: false } piece)
            SendWear(piece);
    }

    private void OnClickTakeOffBtn()
    {
        if (m_curSelectItem is { IsActive: true } title)
            HeadNetMgr.Instance.TitleUnwearReq((uint)title.m_id);
    }

    private void OnClickPhotoBtn() => GameEvent.Get<IHeadSettingUI>().ShowPlayerChooseLocalPhotoUI();
}

public sealed class HeadSettingPage : LookPage
{
    protected override List<PlayerHeadItemParam> Pieces => HeadDataMgr.Instance.GetPlayerIconList();

    /// <summary>
    /// Passes frame 0 instead of the player's own, so SetFrame draws the default frame if the table
    /// has no row 0.
    /// </summary>
    protected override void Preview(PlayerHeadItemParam piece) => Head.SetValue(piece.m_headConfig!.HeadID, piece.m_headConfig.Sex, 0, "");

    /// <summary>
    /// Id and sex come from the row, because a head's m_id is the packed key of both. On the other
    /// pages m_id is the plain row id and can be cast back.
    /// </summary>
    protected override void SendUnlock(PlayerHeadItemParam piece) =>
        HeadNetMgr.Instance.SendUnlockHeadReq((uint)piece.m_headConfig!.HeadID, piece.m_headConfig.Sex);

    protected override void SendWear(PlayerHeadItemParam piece) =>
        HeadNetMgr.Instance.SendSetHeadReq((uint)piece.m_headConfig!.HeadID, piece.m_headConfig.Sex, 0);
}

public sealed class FrameSettingPage : LookPage
{
    protected override List<PlayerHeadItemParam> Pieces => HeadDataMgr.Instance.ListHeadFrame;

    protected override void Preview(PlayerHeadItemParam piece) => Head.SetFrame((int)piece.m_id);

    protected override void SendUnlock(PlayerHeadItemParam piece) => HeadNetMgr.Instance.SendUnlockHeadFrameReq((uint)piece.m_id);

    protected override void SendWear(PlayerHeadItemParam piece) => HeadNetMgr.Instance.SendSetHeadFrameReq((uint)piece.m_id);
}

public sealed class ChatSettingPage : LookPage
{
    protected override List<PlayerHeadItemParam> Pieces => HeadDataMgr.Instance.ListChatFrame;

    protected override void Preview(PlayerHeadItemParam piece) => PreviewBubble(piece.m_chatFrameConfig!);

    protected override void SendUnlock(PlayerHeadItemParam piece) => HeadNetMgr.Instance.UnlockChatFrameReq((uint)piece.m_id);

    protected override void SendWear(PlayerHeadItemParam piece) => HeadNetMgr.Instance.SetChatFrameReq((uint)piece.m_id);
}

public sealed class TitleSettingPage : LookPage
{
    protected override List<PlayerHeadItemParam> Pieces => HeadDataMgr.Instance.ListTitleFrame;

    protected override void Preview(PlayerHeadItemParam piece) => PreviewTitle(piece);

    /// <summary>
    /// Shows the title's ActiveDesc whatever is missing, in place of the shortage tip of the base.
    /// IsCanActive is also false for a title already owned.
    /// </summary>
    protected override bool CheckCanUnlock(PlayerHeadItemParam piece)
    {
        if (!piece.IsCanActive)
            UIManager.ShowTipMsg(piece.m_titleConfig!.ActiveDesc);
        return piece.IsCanActive;
    }

    protected override void SendUnlock(PlayerHeadItemParam piece) => HeadNetMgr.Instance.TitleUnlockReq((uint)piece.m_id);

    protected override void SendWear(PlayerHeadItemParam piece) => HeadNetMgr.Instance.TitleWearReq((uint)piece.m_id);
}

/// <summary>A head, frame, bubble or title in its list.</summary>
[Template("HeadSettingPage/m_itemCell")]
public sealed partial class LookSettingItem : UIEventItem<LookSettingItem>
{
    private const float LockedAlpha = 0.7f,
        HeadSize = 0.76f;

    private ulong m_id;
    private PlayerTitleItem? m_title;

    public void SetValue(PlayerHeadItemParam piece)
    {
        m_id = piece.m_id;
        var isHead = piece.m_headImgSelectPageType == HeadUIType.Head_IconPage;
        // A head that can be bought but is not owned shows no lock, as its IsUnlock is true; a
        // frame in the same state does show one.
        var isLocked = isHead ? !piece.IsUnlock : !piece.IsActive;
        m_goWorn.SetActive(HeadDataMgr.Instance.IsCurUseHeadIcon(piece));
        m_goLock.SetActive(isLocked);
        // A faded title could not be read.
        DEngineUtil.AddBehaviour<CanvasGroup>(m_tfPiece.sceneObject).alpha = isLocked && piece.m_titleConfig == null ? LockedAlpha : 1;
        // Passed as a function, so the dot can be worked out again when currency or items change.
        ShowDot(m_goRed, () => piece.IsCanActive);

        m_goGround.SetActive(isHead);
        m_imgIcon.sceneObject.SetActive(piece.m_titleConfig == null);
        // Frames are drawn at full size, heads and bubbles at 0.76.
        m_imgIcon.transform.localScale = Vector3.one * (piece.m_headFrameConfig == null ? HeadSize : 1);
        UICommonCfg.SetSprite(m_imgIcon, piece.Icon);
        if (piece.m_titleConfig != null)
            (m_title ??= CreateWidgetByType<PlayerTitleItem>(m_tfPiece)!).SetTitleFrame(piece);
    }

    /// <summary>
    /// Compares with the id from the last SetValue, so rows must be filled before the choice is
    /// marked.
    /// </summary>
    public void SetSelectState(ulong id) => m_goSelect.SetActive(id == m_id);
}
