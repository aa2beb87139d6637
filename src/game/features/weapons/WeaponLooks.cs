using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>What the windows of weapons have in common.</summary>
internal static class WeaponLooks
{
    private static readonly string[] s_stages = ["B4C4D8", "B4C4D8", "7CD070", "4FB4F2", "A36CEB", "F7B42F", "EE6A50", "E47CF0"];

    /// <summary>One cell for each row, made after the template of its class or after an object.</summary>
    public static void Fill<TCell, TRow>(
        this UIWindowBase owner,
        [NotNull] ref List<TCell>? cells,
        IReadOnlyList<TRow> rows,
        Transform parent,
        Action<TCell, TRow> fill,
        SceneObject? template = null
    )
        where TCell : UIWindowWidget, new()
    {
        owner.AdjustIconNum(ref cells, rows.Count, parent, template);
        for (var i = 0; i < cells.Count; i++)
            fill(cells[i], rows[i]);
    }

    /// <summary>The colour of the ground that a thing of this quality stands on.</summary>
    public static Color StageColor(long quality) => UICommonCfg.ParseColor(s_stages[Math.Clamp(quality, 0, s_stages.Length - 1)]);

    public static void SetFrame(Image image, long quality) =>
        UICommonCfg.SetSprite(image, UICommonCfg.GetItemQualityImgName((ColorQuality)quality));

    /// <summary>How a piece of the merge bag looks in windows.</summary>
    public static string PieceIcon(int bagItemId, int mergeLv = 1) =>
        BagWeaponConfigMgr.Instance.GetItemMergeCfg(bagItemId, mergeLv)?.UIIcon ?? "";

    public static string HaveOfNeed(long have, long need) =>
        G.R(have >= need ? TextDefine.LabelId20430001 : TextDefine.LabelId20430002, Short(have), Short(need));

    /// <summary>The chip's tip tells all about its weapon.</summary>
    public static void ShowChipTip(int weaponId, int count = 1)
    {
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId) is { } weapon)
            BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData((uint)weapon.ChipItemID, count));
    }

    private static string Short(long number) => TextConfigMgr.Instance.Numdispose((ulong)Math.Max(number, 0), "{0:0.00}", false);
}

/// <summary>A few words in a bubble above what was tapped: a skill, or the weapon itself.</summary>
[Template("WeaponSkillTipUI")]
public sealed partial class WeaponSkillTipUI : UIWindow
{
    /// <summary>How far from the middle the bubble may hang and still be whole on the screen.</summary>
    private const float Reach = 135;

    public static void Show(BuildConfig? build, Transform at)
    {
        if (build != null)
            Show(build.Name, build.Desc, at);
    }

    /// <summary>A skill that a text links to. There is nothing to point at, so the bubble stands in the middle.</summary>
    public static void ShowLinked(BuildConfig build, int level) =>
        Show(level > 0 ? G.R(Texts.Weapons.GunStep, level, build.Name) : build.Name, build.Desc, null);

    public static void Show(string title, string text, Transform? at) =>
        UISys.Mgr.ShowNoTweenWindow<WeaponSkillTipUI>(tip => tip.Init(title, text, at));

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    private void Init(string title, string text, Transform? at)
    {
        m_textSkillName.text = title;
        m_textSkillDesc.text = text;
        m_imgTail.sceneObject.SetActive(at != null);
        m_tfSkillInfo.position = (at ?? m_transform).position;
        var x = m_tfSkillInfo.anchoredPosition.x;
        m_tfContent.anchoredPosition = m_tfContent.anchoredPosition with { x = Math.Clamp(x, -Reach, Reach) - x };
    }
}

/// <summary>The two words that say what a weapon is good at.</summary>
[Template("WeaponTitles")]
public sealed partial class WeaponTitles : UIWindowWidget
{
    public void Init(string[] titles)
    {
        UICommonCfg.SetTitleText(m_goTitle1, m_textTitle1, titles.ElementAtOrDefault(0));
        UICommonCfg.SetTitleText(m_goTitle2, m_textTitle2, titles.ElementAtOrDefault(1));
    }
}
