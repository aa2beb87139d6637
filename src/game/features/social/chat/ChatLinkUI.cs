/*
 * Shows the faces that can be put into a message. A click on a tab goes through OnClickTabItem to
 * UpdateInfo, which shows the page and builds it on first use. A picked face isn't written from
 * here: the item raises AddInput on IChatUI, and ChatInputWidget, which listens for it, adds the
 * face to its field.
 */
namespace Holm.Game;

public enum EChatLinkTabType
{
    Emoji = 1,
    Goods = 2,
}

/// <summary>What can be put into a message. It stays open after a pick.</summary>
[Template("ChatLinkUI")]
public sealed partial class ChatLinkUI : UIWindow
{
    // Items can't be linked so far.
    private static readonly EChatLinkTabType[] s_offered = [EChatLinkTabType.Emoji];

    private TabRow<ChatLinkSwitchTabItem> m_listType = null!;
    /// <summary>
    /// Null until its tab is first shown; after that the same page is shown and hidden.
    /// </summary>
    private ChatLinkEmojiPage? m_pageEmoji;
    private ChatLinkGoodsPage? m_pageGoods;
    private EChatLinkTabType m_curTabType = EChatLinkTabType.Emoji;

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    // One goes on writing and sending below it.
    protected override float? ModalFloor => -446;

    /// <summary>
    /// Needs the tab row made in BindMemberProperty, so it can be called only once the window is
    /// bound, as in the callback of ShowWindowAsync.
    /// </summary>
    public void Init()
    {
        m_listType.Fill(s_offered, static (tab, type) => tab.InitName(GetTabIconName(type)));
        // Tabs are chosen by their place in s_offered, not by enum value: Emoji has the value 1
        // but stands at index 0.
        m_listType.Choose(Array.IndexOf(s_offered, m_curTabType));
    }

    /// <summary>
    /// Whichever talk is chosen, the window closes.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent<ChatShowData>(IChatUI_Event.SeletChatTbale, _ => Close());

    protected override void BindMemberProperty() => m_listType = new(this, m_tfTabContent, OnClickTabItem, m_itemTab);

    private static string GetTabIconName(EChatLinkTabType type) =>
        G.R(type == EChatLinkTabType.Emoji ? TextDefine.ID_LABEL_CHAT_TAB_BIAOQING : TextDefine.ID_LABEL_CHAT_TAB_EQUIP);

    private void UpdateInfo()
    {
        m_itemEmoji.SetActive(m_curTabType == EChatLinkTabType.Emoji);
        m_itemGoods.SetActive(m_curTabType == EChatLinkTabType.Goods);
        if (m_curTabType == EChatLinkTabType.Emoji)
            m_pageEmoji ??= CreateWidget<ChatLinkEmojiPage>(m_itemEmoji);
        else
            m_pageGoods ??= CreateWidget<ChatLinkGoodsPage>(m_itemGoods);
    }

    private void OnClickTabItem(int index)
    {
        // The tabs were filled from s_offered, so the index of a tab is also its place there.
        m_curTabType = s_offered[index];
        UpdateInfo();
    }
}

[Template("ChatLinkUI/m_itemTab")]
public sealed partial class ChatLinkSwitchTabItem : SwitchTabItem
{
    public void InitName(string tabName) => m_textName.text = tabName;
}

[Template("ChatLinkUI/m_itemEmoji")]
public sealed partial class ChatLinkEmojiPage : UIWindowWidget
{
    private List<ChatLinkEmojiItem>? m_listEmojiItem;

    protected override void OnCreate()
    {
        var faces = ChatConfigMgr.Instance.GetChatFaceFormats();
        // Brings the number of items to that of the faces, so that Zip below leaves no face
        // without an item.
        AdjustIconNum(ref m_listEmojiItem, faces.Count, m_tfEmojiRoot, m_itemFace);
        foreach (var (item, format) in m_listEmojiItem.Zip(faces))
        {
            item.UpdateInfo(format);
            // The format is passed as both link and words; that equality tells
            // ChatInputMgr.AddInput that no code has to be remembered.
            item.BindClickEvent(_ => GameEvent.Get<IChatUI>().AddInput(format, format));
        }
    }
}

[Template("ChatLinkUI/m_itemEmoji/m_itemFace")]
public sealed partial class ChatLinkEmojiItem : UIEventItem<ChatLinkEmojiItem>
{
    private const float FaceSize = 58;

    public void UpdateInfo(string format)
    {
        // Set before UpdateLabel, so that the face is laid out in this size.
        m_richTextEmoji.m_iconSize = FaceSize;
        m_richTextEmoji.UpdateLabel(format);
    }
}

/// <summary>The place for items to link; it has none.</summary>
public sealed class ChatLinkGoodsPage : UIWindowWidget;
