/*
 * Fills one monster cell from its id: the model from the actor widget, the name from the codex,
 * which stays blank without an entry, and the boss mark from the monster's own config.
 */
namespace Holm.Game;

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
