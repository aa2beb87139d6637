/*
 * Shows the old and the new level with sounds and an effect, then reveals the gifts in turn.
 * OnCreate lays the gifts out at scale zero, and the routine that OnFirstVisible starts scales
 * them up again. OnDestroy raises OnLevelUpUIClose, which ends the turn of ShowLvUpProgress in the
 * popup queue.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>The role's new level; its gifts appear one by one.</summary>
[Template("LevelUpUI")]
public sealed partial class LevelUpUI : UIWindow
{
    private const float FirstGiftDelay = 1.5f,
        GiftDelay = 0.2f;

    private List<RewardItem>? m_items;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    protected override void OnCreate()
    {
        if (PlayerData.Current is not { } player)
        {
            Close();
            return;
        }
        m_textLastLv.text = G.R(Texts.Hub.OldLevel, player.OldLevel);
        m_textCurrLv.text = G.R(Texts.Hub.OldLevel, player.Level);
        m_textBadge.text = $"{player.Level}";
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundRoleUpgrade);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundPlayerUpgrade);
        CreateUIEffect(CommonEffectID.EffectDengJiTiSheng, m_tfeffctRoot);

        var gifts = BoxNetMgr.Instance.m_lvUpBootyList;
        m_goGifts.SetActive(gifts?.AwardItemCnt > 0);
        // m_items stays null here, and RefeshReward then loops over nothing.
        if (gifts == null)
            return;
        this.ShowAwards(ref m_items, gifts, m_tfRewardRoot);
        m_goGifts.transform.localScale = Vector3.zero;
        foreach (var item in m_items)
            item.transform.localScale = Vector3.zero;
    }

    protected override void OnFirstVisible() => StartRoutine("InitLevelUpUIReward", RefeshReward());

    protected override void OnDestroy() => GameEvent.Get<ICommUI>().OnLevelUpUIClose();

    private IEnumerator RefeshReward()
    {
        yield return new WaitForRealSeconds(FirstGiftDelay);
        // The window may be closed during a wait, so this is tested again after each one before
        // its objects are touched.
        if (IsDestroyed)
            yield break;
        PopIn.Play(m_goGifts.transform);
        foreach (var item in m_items ?? [])
        {
            if (IsDestroyed)
                yield break;
            Tween.Scale(item.sceneObject, Vector3.one, GiftDelay).SetEase(Ease.OutBack).SetIgnoreTimeScale();
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.UIAwardAppear);
            // The wait is as long as the tween, so one gift is full size before the next starts:
            // they begin at about 1.5, 1.7 and 1.9 seconds.
            yield return new WaitForRealSeconds(GiftDelay);
        }
    }

    private void OnClickCloseBtn()
    {
        Close();
        GameEvent.Get<ICommUI>().OnTapToGoOn();
    }
}
