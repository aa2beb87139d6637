/*
 * Lists the bonuses that DictAttrMgr holds for the groups of weapons, one row for each bonus worth
 * showing. InitUI flattens the groups into lines through Describe, then fills a row widget from
 * each line.
 */
namespace Holm.Game;

/// <summary>What all owned weapons together add to each group of weapons.</summary>
[Template("BagWeaponAttrOverviewUI")]
public sealed partial class BagWeaponAttrOverviewUI : UIWindow
{
    private List<BagWeaponAttrOverviewUIAttrItem>? m_rows;

    public void InitUI()
    {
        if (BagWeaponDataMgr.Current is not { } weapons)
            return;
        var lines = weapons.DictAttrMgr.SelectMany(static group => Describe(group.Key, group.Value)).ToList();
        this.Fill(ref m_rows, lines, m_tfItemNode, static (row, line) => row.UpdateDesc(line.Group, line.Text), m_itemAttr);
        // The background for an empty list depends on the lines that came out, not on the groups,
        // because a group may yield none.
        m_goNoAttrlBg.SetActive(lines.Count == 0);
    }

    private static IEnumerable<(int Group, string Text)> Describe(int group, ActorAttrImpactMgr bonuses)
    {
        // Group names lie at consecutive text IDs and groups count from 1, so group 3 reads the
        // base ID plus 2.
        var groupName = G.R(TextDefine.ID_LABEL_BAG_WEAPON_GROUP_NAME + (group - 1));
        foreach (var bonus in bonuses.listEffect)
        {
            // A bonus of zero, or one without display info, gives no line.
            if (bonus.m_value == 0 || AttrHelper.GetAttrDisplayInfo(bonus) is not { } shown)
                continue;
            // Attack speed has its own wording, that of a reduction; other kinds of bonus read as
            // an addition.
            var text =
                bonus.m_dataType == ActorAttrDataType.AtkSpeedRatio
                    ? TextDefine.ID_LABEL_BAG_WEAPON_GROUP_ATTR_REDUCE_RATIO_TEXT
                    : TextDefine.ID_LABEL_BAG_WEAPON_GROUP_ATTR_ADD_RATIO_TEXT;
            yield return (group, G.R(text, groupName, shown.attrName, shown.strVal));
        }
    }

    private void OnClickCloseBtn() => Close();
}

[Template("BagWeaponAttrOverviewUI/m_itemAttr")]
public sealed partial class BagWeaponAttrOverviewUIAttrItem : UIWindowWidget
{
    /// <param name="group">The groups of weapons are numbered like the kinds of damage.</param>
    public void UpdateDesc(int group, string text)
    {
        UICommonCfg.SetSprite(m_imgGroup, UICommonCfg.GetMagicTypeIcon((uint)group));
        m_richTextDesc.text = text;
    }
}
