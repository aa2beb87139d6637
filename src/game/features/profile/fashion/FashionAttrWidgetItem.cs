/*
 * Draws one attribute as a name with one or two values. ShowAll lays out a fashion's rows through
 * Init, and the wall uses SetUpgradeValue and SetMaxValue. These turn numbers into text, with null
 * for a side that has none, and Draw derives colours and arrow from which texts are present.
 */
namespace Holm.Game;

/// <summary>
/// Lock has no current value, Unlock has a current value and a different next one, and MaxStar has
/// nothing further to gain.
/// </summary>
public enum FashionState
{
    Lock,
    Unlock,
    MaxStar,
}

/// <summary>An attribute of a fashion or of the wall: what unlocking brings, what the next step makes of it, or what it is at the top.</summary>
[Template("FashionAttrWidgetItem")]
public sealed partial class FashionAttrWidgetItem : UIWindowWidget
{
    private static readonly Color LockColor = Color.Parse("#80694F"),
        UnlockColor = Color.Parse("#3B2F5C"),
        GainColor = Color.Parse("#23893A");

    /// <summary>A row for each attribute of a fashion: with its next star's where it is owned.</summary>
    public static void ShowAll(UIWindowBase owner, ref List<FashionAttrWidgetItem>? rows, Transform parent, FashionInfo info)
    {
        var (now, next) = (
            info.FashionCfgData.FashionUpStarConfig?.ImpactData ?? [],
            info.FashionCfgData.NextFashionUpStarConfig?.ImpactData
        );
        owner.AdjustIconNum(ref rows, now.Length, parent);
        // The two stars' attributes are paired by index, so the next star needs at least as many
        // as this one. A fashion not owned passes its values as next ones, which Draw shows as
        // locked.
        for (var i = 0; i < now.Length; i++)
            if (info.IsActive)
                rows[i].Init(now[i], next?[i]);
            else
                rows[i].Init(null, now[i]);
    }

    public void Init(ResAttrImpactData? curVal, ResAttrImpactData? nextVal)
    {
        // A missing value and a 0 are the same here. With both sides 0, or without a config row
        // for the attribute, the row hides itself.
        var (now, next) = (curVal?.Value ?? 0, nextVal?.Value ?? 0);
        var row = now == 0 && next == 0 ? null : RowOf(now != 0 ? curVal : nextVal);
        Show(row != null);
        if (row != null)
            Draw(row.AttrShowName, now == 0 ? null : Write(row, now), next == 0 ? null : Write(row, next));
    }

    /// <summary>A step of the wall. What only the next level has counts from nothing.</summary>
    public void SetUpgradeValue(ResAttrImpactData? now, ResAttrImpactData? next)
    {
        var (nowRow, nextRow) = (RowOf(now), RowOf(next));
        // Unlike in Init, a missing current value is written as 0. If the next level brings a new
        // plain attribute of 5, the row reads +0, an arrow and +5, and isn't shown as locked.
        var row = nowRow ?? nextRow;
        Show(row != null);
        if (row != null)
            Draw(
                row.AttrShowName,
                WriteExactly(row, nowRow == null ? 0 : now!.Value),
                nextRow == null ? null : WriteExactly(nextRow, next!.Value)
            );
    }

    public void SetMaxValue(ResAttrImpactData? data) => SetUpgradeValue(data, null);

    private void Draw(string name, string? now, string? next)
    {
        // The texts are compared, not the numbers, so two values that read alike after rounding
        // count as no gain.
        var state =
            now == null ? FashionState.Lock
            : next == null || next == now ? FashionState.MaxStar
            : FashionState.Unlock;
        m_textName.text = name;
        m_textName.color = state == FashionState.Lock ? LockColor : UnlockColor;
        m_textNow.sceneObject.SetActive(state == FashionState.Unlock);
        m_goArrow.SetActive(state == FashionState.Unlock);
        m_textNow.text = now ?? "";
        // This field carries the main value in every state: the next one if there is one, else the
        // current one. With "+10" and no next value it shows "+10", and m_textNow is hidden.
        m_textNext.text = next ?? now ?? "";
        // Reads the colour given to the name above, so it has to come after it.
        m_textNext.color = state == FashionState.Unlock ? GainColor : m_textName.color;
    }

    /// <summary>
    /// A DataType of 0 marks an empty entry and gets no row.
    /// </summary>
    private static AttrDataConfig? RowOf(ResAttrImpactData? impact) =>
        impact is { DataType: not 0 } ? AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID((ActorAttrDataType)impact.DataType) : null;

    private static string Write(AttrDataConfig row, float value) =>
        row.IsShowPercent == 1 ? G.R(Texts.Fashion.PlusPercent, ZavMath.WholePercent(value)) : G.R(Texts.Fashion.Plus, value);

    /// <summary>
    /// Rounding to three places hides the noise of floats: 0.07 times 100 comes to about 7.00000003
    /// and is written as 7%, while 0.125 gives 12.5%.
    /// </summary>
    private static string WriteExactly(AttrDataConfig row, float value) =>
        row.IsShowPercent == 1
            ? string.Create(CultureInfo.InvariantCulture, $"{Math.Round(value * 100.0, 3)}%")
            : string.Create(CultureInfo.InvariantCulture, $"+{value}");
}
