/*
 * Lets a player send a face or ready words to the teammate, and shows in bubbles what has been
 * sent. InitUI fills both lists from ChatConfigMgr, and a click on an item ends in Pick, which
 * sends the row's GifID unless the cooldown still runs. What comes back as a CSBattleZoneNotifyGif
 * goes to the BattleEmojiShowItem bubbles by event, not through the window. A bubble checks
 * whether the sender is the player it stands for, places itself, chooses between face and words,
 * and fades in and out.
 */
namespace Holm.Game;

using ResDef;

/// <summary>Faces and ready words for the teammate. It closes when the server has taken one.</summary>
[Template("BattleEmojiUI")]
public sealed partial class BattleEmojiUI : UIWindow
{
    /// <summary>Seconds for each picture of a face.</summary>
    internal const float FrameTime = 0.3f;

    /// <summary>
    /// Null until the first InitUI; AdjustIconNum takes both lists by ref, so a later call works on
    /// the items that are already there.
    /// </summary>
    private List<BattleEmojiItem>? m_listEmojiItem;
    private List<BattleTextItem>? m_listTextItem;
    private TabRow<SwitchTabItem> m_tabList = null!;
    /// <summary>
    /// True from a pick until the cooldown call in Pick clears it. It belongs to this window
    /// object, not to the player.
    /// </summary>
    private bool m_isCd;

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    public override bool IsFixedUI() => true;

    /// <summary>It always opens on the faces.</summary>
    public void InitUI(byte emojiType)
    {
        m_tabList.Choose((int)BattleChatType.EmojiType);
        var (faces, words) = (
            ChatConfigMgr.Instance.GetBattleEmojiList(),
            ChatConfigMgr.Instance.GetBattleEmojiList(BattleChatType.TextType)
        );
        // Items and rows are paired by position, so the item count has to be settled before the
        // Zip, which stops at the shorter side.
        AdjustIconNum(ref m_listEmojiItem, faces.Count, m_tfEmojiNode);
        foreach (var (item, row) in m_listEmojiItem.Zip(faces))
        {
            // The row goes in twice: the closure sends it, and the second argument is what
            // UpdateInfo reads back as EventParam1. Binding therefore has to come before
            // UpdateInfo, or the item would find no row to draw.
            item.BindClickEvent(_ => Pick(row), row);
            item.UpdateInfo();
        }
        AdjustIconNum(ref m_listTextItem, words.Count, m_tfTextNode);
        foreach (var (item, row) in m_listTextItem.Zip(words))
        {
            item.BindClickEvent(_ => Pick(row));
            item.Show(row);
        }

        PopIn.Play(m_rectContent);
    }

    protected override void OnCreate() =>
        m_tabList = TabRow.Create<SwitchTabItem>(
            this,
            m_tfTabNode,
            [G.R(Texts.Battle.Faces), G.R(Texts.Battle.Words)],
            tab =>
            {
                // The tab's index is cast to BattleChatType, so the order of the two labels above
                // has to follow the enum's values for faces and words.
                m_goEmojiScroll.SetActive((BattleChatType)tab == BattleChatType.EmojiType);
                m_goTextScroll.SetActive((BattleChatType)tab == BattleChatType.TextType);
            }
        );

    protected override void OnDestroy() => Tween.Cancel(m_rectContent.sceneObject);

    /// <summary>
    /// Both kinds of item end here. The flag is set before the request goes out, so a second click
    /// within BattleEmjioCD seconds gets a tip and sends nothing. The window stays open;
    /// OnCloseBattleEmojiUI is what closes it.
    /// </summary>
    private void Pick(MultiplayerExpressionConfig row)
    {
        if (m_isCd)
        {
            UIManager.ShowTipMsg(Texts.Battle.OneMoment);
            return;
        }
        m_isCd = true;
        Tween.Call(m_tfTabNode.sceneObject, Params.Float(FuncIdDef.BattleEmjioCD), () => m_isCd = false);
        BattleEmojiNetMgr.Instance.SendBattleEmojiGifReq(row.GifID);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A face to choose.</summary>
[Template("BattleEmojiItem")]
public sealed partial class BattleEmojiItem : UIEventItem<BattleEmojiItem>
{
    private MultiplayerExpressionConfig? m_curEmojiCfg;

    /// <summary>Shows the row that its click is bound to.</summary>
    public void UpdateInfo()
    {
        // Runs from InitUI and again on UpdateUnlockLevelEmojiData. Without a row of the right
        // type the label keeps what it had.
        m_curEmojiCfg = EventParam1 as MultiplayerExpressionConfig;
        if (m_curEmojiCfg == null)
            return;
        m_richTextEmoji.UpdateLabel(m_curEmojiCfg.FormatStr);
        m_richTextEmoji.UpdateFrameStrideTime(BattleEmojiUI.FrameTime);
    }

    /// <summary>
    /// An item without a row compares null with the id, which is false, so its mark goes off.
    /// </summary>
    public void CheckIsCurSelectEmoji(int selectGiftId) => OnSelectCurEmoji(m_curEmojiCfg?.GifID == selectGiftId);

    public void OnSelectCurEmoji(bool isSelect) => m_goSelect.SetActive(isSelect);

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleUI_Event.UpdateUnlockLevelEmojiData, UpdateInfo);
        AddUIEvent<int>(IBattleUI_Event.OnSelectEmojiInBattle, CheckIsCurSelectEmoji);
    }
}

/// <summary>Words to choose.</summary>
[Template("BattleTextItem")]
public sealed partial class BattleTextItem : UIEventItem<BattleTextItem>
{
    public void Show(MultiplayerExpressionConfig row) => m_textChat.text = G.R(row.ChatTextID);
}

/// <summary>The bubble over a player who has sent something.</summary>
[Template("BattleEmojiShowItem")]
public sealed partial class BattleEmojiShowItem : UIEventItem<BattleEmojiShowItem>
{
    private const float FadeTime = 0.3f,
        DELAY_SHOW_TIME = 0.2f;

    // From the middle of the window, and from its top: between the buttons and the sheet with the bag.
    private const float PackingX = 150,
        PackingY = 280;

    private static readonly Vector2 s_overHead = new(20, 180);

    private int m_curSelfIndex;

    /// <summary>0 shows what the own player sends, 1 the teammate's.</summary>
    public void SetPlayerIndex(int index) => m_curSelfIndex = index;

    protected override void RegisterEvent() => AddUIEvent<CSBattleZoneNotifyGif>(IBattleUI_Event.OnUpdateBattleRoleEmojiShow, RefreshData);

    protected override void OnDestroy() => Tween.Cancel(m_rectImgBg.sceneObject);

    /// <summary>
    /// Every bubble hears every notice and drops those of the other player. With index 1 and a
    /// notice of one's own, isOwn is true and the index test false, so it returns; with index 0
    /// both are true and it goes on.
    /// </summary>
    private void RefreshData(CSBattleZoneNotifyGif gif)
    {
        var isOwn = ActorHelper.IsSelfRoleId(gif.RoleID);
        if (isOwn != (m_curSelfIndex == 0))
            return;
        var core = BattleCoreSys.Instance;
        // While they pack, nobody sees them.
        if (BattleSys.Instance.MergeWidgetIng)
            m_rectImgBg.anchoredPosition = new Vector2(isOwn ? -PackingX : PackingX, m_transform.rect.height / 2 - PackingY);
        else
            BattleTeamUIWidget.PutOver(m_rectImgBg, isOwn ? core.GetCurBattlePlayer() : core.GetOtherBattlePlayer(), s_overHead);
        FadeInAndOut(m_rectImgBg.sceneObject);

        // The id may stand for a face or for words. If no face has it, the general table is asked
        // for words, and an id unknown there too leaves the text empty.
        var face = ChatConfigMgr.Instance.GetBattleEmojiCfgByGifId(gif.GifID);
        m_goFace.SetActive(face != null);
        m_textContent.sceneObject.SetActive(face == null);
        m_richTextEmoji.UpdateLabel(face?.FormatStr);
        m_richTextEmoji.UpdateFrameStrideTime(BattleEmojiUI.FrameTime);
        m_textContent.text =
            face == null && ChatConfigMgr.Instance.GetMultiplayerExpressionConfig(gif.GifID) is { } words ? G.R(words.ChatTextID) : "";
    }

    /// <summary>
    /// Fades in for 0.3 s, stays, fades out for 0.3 s and switches the bubble off. With a
    /// configured interval of 2 the stay is 2.2 s, so the whole takes 2.8 s. The bubble needs a
    /// CanvasGroup.
    /// </summary>
    private static void FadeInAndOut(SceneObject bubble)
    {
        var stay = Params.Float(FuncIdDef.PVEEmojiDisplayInterval) + DELAY_SHOW_TIME;
        // A second message may come while the first is still up; without this the older fade-out
        // would hide the new one too early.
        Tween.Cancel(bubble);
        bubble.SetActive(true);
        bubble.GetComponent<CanvasGroup>()!.alpha = 0;
        Tween
            .Alpha(bubble, 1, FadeTime)
            .OnComplete(() =>
                Tween.Alpha(bubble, 0, FadeTime).SetDelay(stay).SetIgnoreTimeScale().OnComplete(() => bubble.SetActive(false))
            );
    }
}
