/*
 * Shows the chances and the rules of one way of drawing on two tabs. Show opens the window and
 * passes the page type to Init, which picks the rules text and asks ChancesOf for the weapons.
 * ChancesOf turns each source into WeaponChance, so the cells need not know where a chance came
 * from. Init then groups the chances by quality, and each group goes to a WeaponDevelpQuaItem,
 * which shows the total and fills one reward cell per weapon.
 */
namespace Holm.Game;

/// <summary>The chances and the rules of one way of drawing.</summary>
[Template("WeaponDevelpRuleUI")]
public sealed partial class WeaponDevelpRuleUI : UIWindow
{
    private const int ChancesTab = 0;

    private List<WeaponDevelpQuaItem>? m_weaponDevelopList;

    public static void Show(WeaponCenterPageType type) => UISys.Mgr.ShowWindowAsync<WeaponDevelpRuleUI>(window => window.Init(type));

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(WeaponCenterPageType type)
    {
        var isResearch = type == WeaponCenterPageType.WeaponDevelopType;
        m_textRuleContent.text = G.R(
            isResearch ? Texts.Weapons.ResearchRules
            : type == WeaponCenterPageType.TopDevelopType ? Texts.Weapons.BoxRules
            : Texts.Lottery.FeaturedDrawRules
        );
        // Puts the highest quality first. Weapons without a quality are left out, so the totals
        // shown can add up to less than 100.
        var groups = ChancesOf(type)
            .GroupBy(static chance => WeaponCenterDataMgr.QualityOf(chance.WeaponId))
            .Where(static group => group.Key != ColorQuality.COLOR_NONE)
            .OrderByDescending(static group => group.Key)
            .ToList();
        this.Fill(
            ref m_weaponDevelopList,
            groups,
            m_rectContentQuality,
            (cell, group) => cell.Refresh(group.Key, [.. group]),
            m_itemPropertyQuality
        );
    }

    protected override void OnCreate() =>
        TabRow.Create<SwitchTabItem>(this, m_tfTabNode, [G.R(Texts.Weapons.Chances), G.R(Texts.Common.RulesTitle)], SwitchTab, ChancesTab);

    private static IEnumerable<WeaponChance> ChancesOf(WeaponCenterPageType type)
    {
        var center = WeaponCenterDataMgr.Instance;
        // Without box data the lookup uses id 0, and a missing list counts as empty. This is the
        // only source that sets IsUp.
        if (type == WeaponCenterPageType.TopDevelopType)
            return (ShopConfigMgr.Instance.GetBoxRateList((uint)(center.BoxData?.BoxID ?? 0)) ?? []).Select(static row => new WeaponChance(
                (int)row.UpWeaponID,
                row.Rate,
                row.IsUp == 1
            ));
        if (type == WeaponCenterPageType.UppoolDevelopType)
            return center
                .GetBoxRates(center.GetCurUpPoolCfg()?.BoxID ?? 0)
                .Select(static row => new WeaponChance(row.UpWeaponID, row.Rate));

        var pool = WeaponCenterCfgMgr.Instance;
        pool.InitWeaponQuaDict();
        var level = PlayerData.Current?.Level ?? 0;
        // Keeps the rows open to the player's level, both ends included: a row for levels 10 to 20
        // still counts at 20.
        var known = pool.GetQuailtyIndeList()
            .SelectMany(quality => pool.GetQuailyList(quality)!)
            .Where(row => row.MinPlayerLv <= level && level <= row.MaxPlayerLv)
            .ToList();
        // One per cent of the weights that are left after the level filter, so that the chances
        // add up to about 100. Weights of 30, 50 and 120 sum to 200, whole is 2, and the chances
        // are 15, 25 and 60. With no rows the Select below has nothing to divide.
        var whole = known.Sum(static row => row.Rate) / 100;
        return known.Select(row => new WeaponChance((int)row.BagWeaponID, row.Rate / whole));
    }

    private void SwitchTab(int tab)
    {
        m_goChances.SetActive(tab == ChancesTab);
        m_goRules.SetActive(tab != ChancesTab);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>In per cent.</summary>
public readonly record struct WeaponChance(int WeaponId, float Rate, bool IsUp = false);

/// <summary>The weapons of one quality, and how often one of them comes.</summary>
[Template("WeaponDevelpRuleUI/m_itemPropertyQuality")]
public sealed partial class WeaponDevelpQuaItem : UIWindowWidget
{
    private List<WeaponDevelpQuaRwardItem>? m_weapons;

    public void Refresh(ColorQuality quality, List<WeaponChance> chances)
    {
        m_textName.text = UICommonCfg.GetQualityName(quality);
        // Sums first and rounds once: three chances of 0.333 show as 1, where rounding each of
        // them first would give 0.99.
        m_textRate.text = G.R(Texts.Weapons.Percent, MathF.Round(chances.Sum(static chance => chance.Rate), 2));
        UICommonCfg.SetTextQualityColor(m_textName, quality);
        UICommonCfg.SetTextQualityColor(m_textRate, quality);
        this.Fill(ref m_weapons, chances, m_tfRewardRoot, static (cell, chance) => cell.Refresh(chance));
    }
}

[Template("WeaponDevelpQuaRwardItem")]
public sealed partial class WeaponDevelpQuaRwardItem : UIWindowWidget
{
    private RewardItem m_rewardItem = null!;

    public void Refresh(WeaponChance chance)
    {
        // A weapon is shown by its chip item, so each weapon listed must have a config row.
        var chip = BagWeaponConfigMgr.Instance.GetBagWeaponConfig(chance.WeaponId)!.ChipItemID;
        m_rewardItem.InitItem((uint)chip, 0, BootyItemType.BOOTY_ITEM_TYPE_GOODS);
        m_goIsUp.SetActive(chance.IsUp);
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidget<RewardItem>(m_itemEquipItem)!;
}
