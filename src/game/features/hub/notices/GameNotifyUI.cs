namespace Holm.Game;

/// <summary>The notices of the day, each behind a tab. There is no web view here, so it shows their plain text.</summary>
[Template("GameNotifyUI")]
public sealed partial class GameNotifyUI : UIWindow
{
    private const TextDefine ReviewNotice = (TextDefine)20020059;

    private List<SwitchTabItem>? m_tabItems;
    private DJsonData[] m_notices = [];

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(string response)
    {
        if (DJson.Deserialize(response)?.GetJsonDataByKey("list") is not { ArrayCount: > 0 } list)
            return;
        m_notices = [.. Enumerable.Range(0, list.ArrayCount).Select(i => list.GetJsonDataByIndex(i) ?? new DJsonData())];
        AdjustIconNum(ref m_tabItems, m_notices.Length, m_tfTabNode);
        foreach (var (index, tab) in m_tabItems.Index())
        {
            tab.UpdateTabName(m_notices[index].GetStringDataByKey("title") ?? "");
            tab.BindClickEvent(_ => SelectTabByIndex(index));
        }
        SelectTabByIndex(0);
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundTabLan);

    protected override void OnDestroy() => GameEvent.Get<ICommUI>().ShowMoreUI(false);

    private void SelectTabByIndex(int selected)
    {
        foreach (var (index, tab) in m_tabItems!.Index())
            tab.SetState(index == selected);
        var isInReview = MiniGameLib.IsMiniGame() && DataCenterSys.Instance.DirMgr.worldList.Any(static world => world.IsWebGLPingShen);
        m_textDesc.text = isInReview ? G.R(ReviewNotice) : m_notices[selected].GetStringDataByKey("descTxt") ?? "";
        m_textDesc.rectTransform.anchoredPosition = Vector2.zero;
    }

    private void OnClickCloseBtn() => Close();
}
