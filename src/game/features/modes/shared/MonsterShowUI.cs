/*
 * Shows the monsters of a chapter, as cards on a shelf or as models in a scene. MonsterShowUI
 * places a MonsterShelf for its chapter and adds the element title on request. The shelf reads the
 * IDs from the chapter's preview, makes a card for each and lets a tap fill the tip.
 * MonsterShowItem stands apart from them and shows one monster with its name.
 */
namespace Holm.Game;

/// <summary>The monsters that wait in a mode's chapter.</summary>
[Template("MonsterShowUI")]
public sealed partial class MonsterShowUI : ModeDialog
{
    public void InitContent(int chapterId, bool showElement)
    {
        CreateWidget<MonsterShelf>(m_itemMonsters)!.Init(chapterId);
        m_tfElement.sceneObject.SetActive(showElement);
        if (showElement)
            CreateWidgetByType<ElementTitleItem>(m_tfElementEdge)!.InitItem(LevelCfgMgr.Instance.GetChapterCfg(chapterId));
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A card for each monster of a chapter; a tap tells what the codex knows of it.</summary>
public sealed class MonsterShelf : UIWindowWidget
{
    private List<ChapterMonsterItem>? m_monsterList;

    public void Init(int chapterId)
    {
        // One tip serves all cards of the shelf. It belongs to the window and not to the shelf,
        // and a tap refills it for the tapped card.
        var tip = OwnerWindow!.CreateWidgetByType<ChapterMonsterTipWidget>(OwnerWindow.transform, false)!;
        // A chapter without a preview gives an empty shelf. Zeros in the list are dropped: 12, 0,
        // 7 leaves two cards.
        var monsters = Array.FindAll(LevelCfgMgr.Instance.GetChapterPreviewConfig(chapterId)?.MonsterID ?? [], static id => id > 0);
        this.Fill(
            ref m_monsterList,
            monsters,
            m_transform,
            (item, id) =>
            {
                item.Init(id);
                item.BindClickEvent(_ => tip.RefreshUI(id, item.transform));
            }
        );
    }
}

/// <summary>A monster that stands in a scene.</summary>
[Template("MonsterShowItem")]
public sealed partial class MonsterShowItem : UIEventItem<MonsterShowItem>
{
    private UIActorWidget m_monserModel = null!;

    public void Init(int monster)
    {
        m_monserModel.UpdateMonsterModel(monster);
        // A monster that the codex lacks keeps its model and gets an empty name.
        m_textName.text = TuJianConfigMgr.Instance.GetMonsterTuJianConfig((uint)monster)?.NameID ?? "";
    }

    protected override void BindMemberProperty() => m_monserModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
}
