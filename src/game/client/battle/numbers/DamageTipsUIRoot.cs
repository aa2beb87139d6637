/*
 * Lets changes of the player's bars rise as numbers in a window of their own. DamageTipsMgr calls
 * the static methods, which do nothing while the window isn't loaded, and its timer drives
 * UpdateAnimation. OnCreate fills a stack with widgets; showing one moves it into the active list,
 * and once its flight is over it is hidden and goes back to the stack.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A change of one of the player's bars, and where on the screen it is shown.</summary>
public readonly record struct DamageTipsUIInfo(DamageType m_damageType, Vector3 m_damageTipsPos, BigNumber m_changeNum);

/// <summary>Holds the numbers that rise from the player's own bars.</summary>
[Template("DamageTipsUIRoot")]
public sealed partial class DamageTipsUIRoot : UIWindow
{
    // So many rise at once while a crowd stands at the wall.
    private const int UsualCount = 24;

    private readonly Stack<DamageTipsUI> m_tipsUIPool = [];
    private readonly List<DamageTipsUI> m_damageTipsUIList = new(UsualCount);

    private static DamageTipsUIRoot? Loaded => UISys.Mgr.GetWindow<DamageTipsUIRoot>();

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public override bool IsPassing => true;

    public static void ShowDamageTipsUI(DamageTipsUIInfo info) => Loaded?.DoShowDamageTipsUI(info);

    public static bool CheckHaveTipsUI() => Loaded?.m_damageTipsUIList.Count > 0;

    public static void UpdateAnimation() => Loaded?.UpdateAniamtionState();

    protected override void OnCreate()
    {
        // A widget that can't be made ends the loop, which would otherwise never reach its count.
        while (m_tipsUIPool.Count < UsualCount && CreateWidgetByType<DamageTipsUI>(m_tfNumbers, false) is { } tip)
            m_tipsUIPool.Push(tip);
    }

    private void DoShowDamageTipsUI(DamageTipsUIInfo info)
    {
        if (DamageTipsMgr.Instance.GetDamageFontBasecfg((int)info.m_damageType) is not { } look)
            return;
        // Beyond the prepared ones a new widget is made; it joins the stack afterwards, so the
        // stack grows to the largest crowd.
        if (!m_tipsUIPool.TryPop(out var tip))
            tip = CreateWidgetByType<DamageTipsUI>(m_tfNumbers)!;
        m_damageTipsUIList.Add(tip);
        tip.ShowDamage(info, look);
    }

    private void UpdateAniamtionState()
    {
        // Backwards, as the last widget, already stepped, fills the gap of a finished one.
        for (var i = m_damageTipsUIList.Count - 1; i >= 0; i--)
        {
            var tip = m_damageTipsUIList[i];
            if (tip.Step())
                continue;
            tip.Show(false);
            m_tipsUIPool.Push(tip);
            m_damageTipsUIList[i] = m_damageTipsUIList[^1];
            m_damageTipsUIList.RemoveAt(m_damageTipsUIList.Count - 1);
        }
    }
}

[Template("DamageTipsUI")]
public sealed partial class DamageTipsUI : UIWindowWidget
{
    private const int UsualLength = 6;
    private const float PopScale = 1.3f,
        Speed = 1.5f,
        MoveCoefficient = 0.9f,
        PixelsPerUnit = 100;

    private NumberFlight m_flight;

    public void ShowDamage(DamageTipsUIInfo info, DamageFontBaseConfig look)
    {
        Show(true);
        (m_transform.position, m_transform.localScale) = (info.m_damageTipsPos, Vector3.zero);
        // Read after the position was set, so the flight starts from the new spot in the parent's
        // measure. It climbs 90 pixels for a unit of AttrMove: 0.5 gives 45.
        var to = m_transform.localPosition + new Vector3(0, look.AttrMove * MoveCoefficient * PixelsPerUnit, 0);
        m_flight = new NumberFlight(look, to, PopScale, Speed, GameTime.time);

        long change = info.m_changeNum;
        // Room for the sign and the 19 digits that a long can have.
        Span<char> number = stackalloc char[24];
        number[0] = change > 0 ? '+' : '-';
        Math.Abs(change).TryFormat(number[1..], out var digits);
        // A row with a name shows that word instead of the number. Otherwise digits + 1 takes in
        // the sign: 250 gained gives 3 digits and the four characters +250.
        m_textNumber.Write(look.AttrName != 0 ? G.R((TextDefine)look.AttrName) : number[..(digits + 1)]);
        m_textNumber.fontSize = (int)(look.FontSize * NumberFlight.BaseFontSize);
        (m_textNumber.gradientTop, m_textNumber.gradientBottom) = m_flight.Colors;
        m_textNumber.outlineColor = UICommonCfg.ParseColor(look.AttrOutlineColor);
        m_imgIcon.sceneObject.SetActive(look.AttrIcon != "");
        if (look.AttrIcon != "")
            UICommonCfg.SetSprite(m_imgIcon, look.AttrIcon);
    }

    /// <summary>False when it is over.</summary>
    public bool Step() => m_flight.Step(m_transform);

    protected override void OnCreate() => m_textNumber.Reserve(UsualLength);
}
