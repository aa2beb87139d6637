/*
 * Shows the comic skills of the player's own side as buttons. Build makes one item for each entry,
 * at creation and again when the gameplay starts, and binds the tap that uses the skill. From then
 * on OnUpdate hands the player to each item, which compares the mana with the cost and draws the
 * cooldown.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The skills of the player's comics. They cost mana, and have to cool down.</summary>
[Template("BattleManHuaSkillWidget")]
public sealed partial class BattleManHuaSkillWidget : UIWindowWidget
{
    private const int Slots = 3;

    private List<BattleManHuaSkillItem> m_skillItemList = [];

    protected override void RegisterEvent() => AddUIEvent(IBattleLogicEvent_Event.OnGameplayStart, Build);

    protected override void OnCreate()
    {
        // Two guns leave the middle free, and the teammate's name stands to the right.
        if (BattleCoreSys.Instance.IsMultiPlayerBattle())
        {
            // Anchors and pivot all go to the middle, so an x of 0 centres the row; its y is kept.
            m_tfSkillNode.anchorMin = m_tfSkillNode.anchorMax = m_tfSkillNode.pivot = new Vector2(0.5f, 0.5f);
            m_tfSkillNode.anchoredPosition = m_tfSkillNode.anchoredPosition with { x = 0 };
        }
        Build();
    }

    protected override void OnUpdate()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        foreach (var item in m_skillItemList)
        {
            item.RefreshData(player);
            item.RefreshSkillCD(player);
        }
    }

    private void Build()
    {
        // Sorted before the cut, so that the three lowest positions remain when there are more.
        // Without a player the list is empty.
        var entries = (BattleSys.Instance.GetSelfBattlePlayer()?.GetManHuaSkillEntryList() ?? [])
            .OrderBy(static entry => entry.Pos)
            .Take(Slots)
            .ToList();
        AdjustIconNum(ref m_skillItemList!, entries.Count, m_tfSkillNode, m_itemManHuaSkill);
        foreach (var (item, entry) in m_skillItemList.Zip(entries))
        {
            item.Init(entry);
            // The handler reads the id from the pressed item and captures no entry, so it fits
            // whatever skill the item holds at that time.
            item.BindClickEvent(static pressed => BattleCoreSys.Instance.UseSkill(pressed.SkillID));
        }
    }
}

/// <summary>One of them. It is refreshed in each frame, so it makes no words there.</summary>
[Template("BattleManHuaSkillWidget/m_itemManHuaSkill")]
public sealed partial class BattleManHuaSkillItem : UIEventItem<BattleManHuaSkillItem>
{
    private static readonly Color s_enough = Color.Parse("76F85C");

    /// <summary>
    /// Null for an entry without a config. Such an item shows the empty tip, and both refreshes
    /// leave it alone.
    /// </summary>
    private SkillBaseConfg? m_skillCfg;

    public uint SkillID { get; private set; }

    public void Init(ManHuaSkillEntry skillEntry)
    {
        SkillID = (uint)skillEntry.SkillID;
        m_skillCfg = SkillConfigMgr.Instance.GetSkillBaseConfig(SkillID);
        m_goEmptyTip.SetActive(m_skillCfg == null);
        m_goCostInfo.SetActive(m_skillCfg != null);
        m_imgSkillIcon.sceneObject.SetActive(!string.IsNullOrEmpty(m_skillCfg?.SkillIcon));
        if (m_skillCfg == null)
            return;
        UICommonCfg.SetSprite(m_imgSkillIcon, m_skillCfg.SkillIcon);
        m_textCostMana.text = m_skillCfg.CostMana.ToString();
    }

    public void RefreshData(BattlePlayer player)
    {
        if (m_skillCfg == null)
            return;
        // Mana that just equals the cost is enough.
        var isEnough = player.Mana.AsFloat >= m_skillCfg.CostMana;
        m_imgNoMana.sceneObject.SetActive(!isEnough);
        m_imgSelect.sceneObject.SetActive(isEnough);
        m_textCostMana.color = isEnough ? s_enough : Color.white;
    }

    public void RefreshSkillCD(BattlePlayer player)
    {
        if (m_skillCfg == null)
            return;
        var left = player.GetManHuaSkillCDPercent(SkillID).AsFloat;
        // What is left is a share of the whole cooldown: 0.25 of 10 seconds is 2.5, shown as 2. In
        // the last second the number is gone, while the veil still shrinks.
        var seconds = (int)(left * m_skillCfg.SkillCD);
        m_imgInCoolTime.fillAmount = left;
        m_textCDTime.text = seconds < 1 ? "" : NumberWords.Of(seconds);
    }
}
