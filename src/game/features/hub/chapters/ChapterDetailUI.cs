namespace Holm.Game;

/// <summary>What waits in a chapter: its monsters, the elements that hurt them, and its rewards.</summary>
[Template("ChapterDetailUI")]
public sealed partial class ChapterDetailUI : UIWindow
{
    private List<ChapterMonsterItem>? m_monsterList;
    private List<RewardItem>? m_chapterBootyItemList;
    private ChapterTypeTabs m_tabs = null!;
    private ElementTitleItem m_elementItem = null!;
    private ChapterMonsterTipWidget m_chapterMonsterTipWidget = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(int chapterNum, ChapterType chapterType)
    {
        if (LevelCfgMgr.Instance.GetChapterConfig(chapterType, chapterNum) is not { } row)
            return;
        m_tabs.SetState(chapterType);
        m_tabs.Clicked = type => Init(chapterNum, type);
        m_textTitle.text = ChapterTexts.Title(row);
        m_textKind.text =
            chapterType == ChapterType.CHAPTER_TYPE_LEAGUE_BOSS
                ? G.R(TextDefine.LabelId20360176)
                : G.R(Texts.Hub.ChapterKind, UICommonCfg.GetChapterTypeDesStr(chapterType), row.StageCount);
        UICommonCfg.SetSprite(m_imgIsland, row.IconName);
        m_elementItem.InitItem(row);

        var preview = LevelCfgMgr.Instance.GetChapterPreviewConfig(row.ChapterID);
        var monsters = Array.FindAll(preview?.MonsterID ?? [], static id => id > 0);
        m_goMonsters.SetActive(monsters.Length > 0);
        AdjustIconNum(ref m_monsterList, monsters.Length, m_tfMonsterNode);
        foreach (var (item, id) in m_monsterList.Zip(monsters))
        {
            item.Init(id);
            item.BindClickEvent(_ => m_chapterMonsterTipWidget.RefreshUI(id, item.transform));
        }
        m_goRewards.SetActive(this.ShowBooty(ref m_chapterBootyItemList, preview?.PreviewBootyID ?? 0, m_tfBootyNode));
    }

    /// <summary>The switch to the same chapter of the other type; it starts hidden.</summary>
    public void SetTabShow(bool isShow) => m_tfBtnLayout.sceneObject.SetActive(isShow);

    protected override void BindMemberProperty()
    {
        m_tabs = CreateWidgetByType<ChapterTypeTabs>(m_tfBtnLayout)!;
        m_elementItem = CreateWidgetByType<ElementTitleItem>(m_tfElement)!;
        m_chapterMonsterTipWidget = CreateWidgetByType<ChapterMonsterTipWidget>(m_transform, false)!;
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void OnClickCloseBtn() => Close();
}

/// <summary>A monster on its feet, with its name.</summary>
[Template("ChapterMonsterItem")]
public sealed partial class ChapterMonsterItem : UIEventItem<ChapterMonsterItem>
{
    private UIActorWidget m_monserModel = null!;

    public void Init(int monster)
    {
        m_monserModel.UpdateMonsterModel(monster);
        m_textName.text = TuJianConfigMgr.Instance.GetMonsterTuJianConfig((uint)monster)?.NameID ?? "";
        m_goBoss.SetActive(ActorHelper.IsBossMonsterActor(MonsterConfigMgr.Instance.GetMonsterCfg((uint)monster)));
    }

    protected override void BindMemberProperty() => m_monserModel = CreateWidgetByType<UIActorWidget>(m_tfMonsterModel)!;
}

/// <summary>What the codex says of a monster, in a bubble above it.</summary>
[Template("ChapterMonsterTipWidget")]
public sealed partial class ChapterMonsterTipWidget : UIWindowWidget
{
    public void RefreshUI(int monsterId, RectTransform monster)
    {
        if (TuJianConfigMgr.Instance.GetMonsterTuJianConfig((uint)monsterId) is not { } row)
            return;
        Show(true);
        m_textName.text = row.NameID;
        m_textDec.text = row.DescID;
        Bubble.PlaceAbove(m_rectPanel, m_rectTail, monster, 0);
    }

    private void OnClickClosePanelBtn() => Show(false);
}

/// <summary>The elements that are strong in a chapter.</summary>
[Template("ElementTitleItem")]
public sealed partial class ElementTitleItem : UIWindowWidget
{
    public void InitItem(ChapterConfig? row)
    {
        Show(row != null);
        var icons = Array.FindAll(row?.ElementTitle ?? [], static icon => !string.IsNullOrEmpty(icon));
        Image[] images = [m_imgElement1, m_imgElement2, m_imgElement3];
        for (var i = 0; i < images.Length; i++)
        {
            images[i].sceneObject.SetActive(i < icons.Length);
            if (i < icons.Length)
                UICommonCfg.SetSprite(images[i], icons[i]);
        }
        m_textInfo.text = G.R(icons.Length > 0 ? TextDefine.LabelId20420001 : TextDefine.LabelId20420002);
    }
}

internal static class Bubble
{
    private const float Margin = 14,
        TailHeight = 18;

    /// <summary>Puts a bubble that stands on its pivot above a thing: the tail points at it, the bubble keeps within its parent.</summary>
    public static void PlaceAbove(RectTransform bubble, RectTransform tail, RectTransform thing, float offset)
    {
        LayoutRebuilder.ForceRebuildLayoutImmediate(bubble);
        var parent = (RectTransform)bubble.parent!;
        var at = parent.InverseTransformPoint(thing.TransformPoint(new Vector3(thing.rect.center.x, thing.rect.yMax, 0)));
        var room = Math.Max(0, (parent.rect.width - bubble.rect.width) / 2 - Margin);
        bubble.localPosition = new Vector3(Math.Clamp(at.x, -room, room), at.y + TailHeight + offset, 0);
        tail.localPosition = new Vector3(at.x, bubble.localPosition.y, 0);
    }
}
