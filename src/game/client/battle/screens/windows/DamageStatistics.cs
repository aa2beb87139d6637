/*
 * Shows battle damage in two ways: a ranking of the gun and the weapons, and a small popup that
 * compares the players. DamageStatisticsUI reads its records once, in OnCreate, and does not
 * follow later damage. BattleStatisticUI needs a call to Init with the position of the button it
 * belongs to; this places it and fills a BattlePlayerDmgItem for each player. Those items then
 * refresh themselves on the damage event, without the window.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What the gun and each weapon have done so far.</summary>
[Template("DamageStatisticsUI")]
public sealed partial class DamageStatisticsUI : UIWindow
{
    private const int MostRowsSeen = 7;

    private List<BattleResultDamageItem>? m_damageItems;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    protected override void OnCreate()
    {
        // Rows without an item ID are dropped before the total is taken, so they lower nobody's
        // share. A missing list counts as an empty one.
        var records = BattleSys.Instance.LogicVisual.GetCurWeaponDamageDatas()?.FindAll(static row => row.ItemID != 0) ?? [];
        // The gun is part of this sum, so the shares of the gun and of the weapons are parts of
        // the same whole.
        var total = records.Sum(static row => (long)row.Damage);
        var weapons = records.Where(static row => !IsGun(row)).OrderByDescending(static row => (long)row.Damage).ToList();
        this.Fill(ref m_damageItems, weapons, m_tfBagContent, (item, row) => item.Init(row.ItemID, row.Damage, total));
        // The list grows with its rows up to a limit: 3 weapons give a height for 3, and 12 give a
        // height for 7.
        BattleResultDamageItem.FitList(m_rectBagList, Math.Min(weapons.Count, MostRowsSeen));

        var gun = records.FindLast(IsGun);
        if (gun != null)
            CreateWidgetByType<BattleResultDamageItem>(m_tfGunContent)!.InitGuin(gun.ItemID, gun.Damage, total);
        m_tfGunContent.sceneObject.SetActive(gun != null);
        m_goWeapons.SetActive(weapons.Count > 0);
        m_goNothing.SetActive(records.Count == 0);
    }

    /// <summary>
    /// An item without a config compares as null, so it is listed among the weapons.
    /// </summary>
    private static bool IsGun(BattleWeaponDamageData row) =>
        (BattleBagItemType?)BattleBagCfgMgr.Instance.GetBagItemCfg(row.ItemID)?.ItemType == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET;

    private void OnClickCloseBtn() => Close();
}

/// <summary>Compares the damage of a team's players while they fight.</summary>
[Template("BattleStatisticUI")]
public sealed partial class BattleStatisticUI : UIWindow
{
    private const float OpenTime = 0.3f,
        CloseTime = 0.2f,
        Margin = 14;

    private static readonly Vector3 s_belowButton = new(-20, -50, 0);

    private List<BattlePlayerDmgItem>? m_playerDmgList;
    /// <summary>
    /// True while a press may still close the popup; it keeps a second press from restarting the
    /// closing tween.
    /// </summary>
    private bool m_clickCloseOnce = true;

    public override ModalType GetModalType() => ModalType.TransparentType;

    public override bool IsFixedUI() => true;

    public void Init(Vector3 btnPos)
    {
        m_clickCloseOnce = true;
        var place = m_transform.InverseTransformPoint(btnPos) + s_belowButton;
        // How far the content may move from the middle: a window 1000 wide with content 400 wide
        // leaves 600 / 2 - 14 = 286 to either side. The floor of 0 matters for content wider than
        // the window, because Math.Clamp throws when its lower bound exceeds the upper one.
        var room = Math.Max((((RectTransform)m_transform).rect.width - m_rectContent.rect.width) / 2 - Margin, 0);
        m_rectContent.localPosition = new Vector3(Math.Clamp(place.x, -room, room), place.y, 0);
        Scale(0, 1, OpenTime).SetEase(Ease.OutBack);

        var (core, battle) = (BattleCoreSys.Instance, BattleSys.Instance.DataMgr);
        AdjustIconNum(ref m_playerDmgList, PlayerData.Current == null ? 0 : battle.GetPlayerCnt(), m_rectContent);
        // A player without looks leaves his row as it is. Own role gets the current battle player,
        // and any other role gets the other one.
        for (var i = 0; i < m_playerDmgList.Count; i++)
            if (battle.GetMiniRoleBaseShowData(i) is { } looks)
                m_playerDmgList[i]
                    .Init(ActorHelper.IsSelfRoleId(looks.RoleID) ? core.GetCurBattlePlayer() : core.GetOtherBattlePlayer(), looks);
    }

    /// <summary>
    /// The closing tween ends in Close, so it must not outlive the window.
    /// </summary>
    protected override void OnDestroy() => Tween.Cancel(m_rectContent.sceneObject);

    private void OnClickCloseBtn()
    {
        if (!m_clickCloseOnce)
            return;
        m_clickCloseOnce = false;
        Scale(1, 0, CloseTime).OnComplete(Close);
    }

    /// <summary>
    /// Cancels the running tween first, so opening and closing never pull at the scale together.
    /// Time scale is ignored, so the popup also moves while the battle stands still.
    /// </summary>
    private Tween Scale(float from, float to, float seconds)
    {
        Tween.Cancel(m_rectContent.sceneObject);
        m_rectContent.localScale = Vector3.one * from;
        return Tween.Scale(m_rectContent.sceneObject, Vector3.one * to, seconds).SetIgnoreTimeScale();
    }
}

/// <summary>A player's share of his team's damage.</summary>
[Template("BattlePlayerDmgItem")]
public sealed partial class BattlePlayerDmgItem : UIEventItem<BattlePlayerDmgItem>
{
    private PlayerHeadItem m_head = null!;
    private BattlePlayer? m_curPlayer;

    public static BigNumber GetTwoPlayerTotalDamage() =>
        (BattleCoreSys.Instance.GetCurBattlePlayer()?.GetTotalDamage() ?? default)
        + (BattleCoreSys.Instance.GetOtherBattlePlayer()?.GetTotalDamage() ?? default);

    public void Init(BattlePlayer? player, CSMiniRoleBaseShowData showData)
    {
        // Without a player the item keeps what it showed before.
        if (player == null)
            return;
        m_curPlayer = player;
        ShowPlayer(showData);
        RefreshDamage();
    }

    public void ShowPlayer(CSMiniRoleBaseShowData showData)
    {
        m_head.SetValue(showData);
        m_head.SetIconBtnCanClick(false);
        m_textName.text = showData.RoleName;
    }

    /// <summary>
    /// 300 of 1200 fills a quarter of the slider. Before any damage the total is 0, and the check
    /// avoids dividing by it.
    /// </summary>
    public void ShowShare(long own, long total) => m_sliderVal.Set(total > 0 ? (float)own / total : 0, Amounts.Short((ulong)own));

    public void RefreshDamage()
    {
        if (m_curPlayer != null)
            ShowShare(m_curPlayer.GetTotalDamage(), GetTwoPlayerTotalDamage());
    }

    protected override void BindMemberProperty() => m_head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;

    /// <summary>
    /// Damage by either player changes the total, so an item recalculates its share on the event
    /// whoever caused it.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent(IBattleLogicEvent_Event.OnPlayerDamageChange, RefreshDamage);
}
