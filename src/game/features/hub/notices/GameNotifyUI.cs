/*
 * Shows a list of notices from a JSON response, one tab for each. Init must be called with the
 * response after the tabs are bound; it fills m_notices and the tabs in the same order, so a tab's
 * index is also its notice's.
 */
namespace Holm.Game;

/// <summary>The notices of the day, each behind a tab. There is no web view here, so it shows their plain text.</summary>
[Template("GameNotifyUI")]
public sealed partial class GameNotifyUI : UIWindow
{
    private const TextDefine ReviewNotice = TextDefine.ID_LABEL_LOGIN_NOTIFY;

    private TabRow<SwitchTabItem> m_tabItems = null!;
    private DJsonData[] m_notices = [];

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(string response)
    {
        // A response that can't be used, or an empty list, leaves the window without tabs and
        // selects nothing.
        if (DJson.Deserialize(response)?.GetJsonDataByKey("list") is not { ArrayCount: > 0 } list)
            return;
        // An entry that can't be read becomes an empty notice instead of being dropped, which
        // would shift the indexes after it.
        m_notices = [.. Enumerable.Range(0, list.ArrayCount).Select(i => list.GetJsonDataByIndex(i) ?? new DJsonData())];
        m_tabItems.Fill(m_notices.Select(static notice => notice.GetStringDataByKey("title") ?? ""));
        SelectTabByIndex(0);
    }

    protected override void BindMemberProperty() => m_tabItems = new(this, m_tfTabNode, SelectTabByIndex) { Waits = true };

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundTabLan);

    protected override void OnDestroy() => GameEvent.Get<ICommUI>().ShowMoreUI(false);

    private void SelectTabByIndex(int selected)
    {
        m_tabItems.Mark(selected);
        var isInReview = MiniGameLib.IsMiniGame() && DataCenterSys.Instance.DirMgr.worldList.Any(static world => world.IsWebGLPingShen);
        m_textDesc.text = isInReview ? G.R(ReviewNotice) : m_notices[selected].GetStringDataByKey("descTxt") ?? "";
        // Puts the text back to its start, since the last notice may have been scrolled.
        m_textDesc.rectTransform.anchoredPosition = Vector2.zero;
    }

    private void OnClickCloseBtn() => Close();
}
