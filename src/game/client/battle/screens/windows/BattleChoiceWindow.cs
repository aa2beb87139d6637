/*
 * Turns an offer into one card per build and answers with the index of the clicked card and the
 * offer's GID. A subclass passes its offer to ShowOffer, which may be called again for a new one:
 * OfferGID and the cards then change together. A click ends in Choose, which sends the answer and
 * closes the window, and OnDestroy resumes the battle.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Offers some builds, of which one can be chosen. The battle, which has paused for it, goes on when it closes.</summary>
public abstract class BattleChoiceWindow : UIWindow
{
    private List<BattleLvUpRandomSkillUIItem> m_skillItem = [];

    protected List<BattleLvUpRandomSkillUIItem> Cards => m_skillItem;

    /// <summary>Of the offer on show.</summary>
    protected uint OfferGID { get; private set; }

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public override bool IsCanClear() => false;

    protected void ShowOffer(RandomBuildNormalData offer, Transform parent)
    {
        OfferGID = offer.GID;
        AdjustIconNum(ref m_skillItem!, offer.BuildIDs.Count, parent);
        foreach (var (i, card) in m_skillItem.Index())
        {
            card.Init(offer.BuildIDs[i]);
            card.BindClickEvent(Choose);
            card.Deal(i);
        }
    }

    protected void Choose(BattleLvUpRandomSkillUIItem card)
    {
        // The position is the answer, so the cards must keep the order of BuildIDs: the third card
        // sends 2.
        BattleCoreSys.Instance.SelectRandomSkill(OfferGID, m_skillItem.IndexOf(card));
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleSelectSkillClick);
        Close();
    }

    protected override void OnCreate()
    {
        HoldBackHands();
        GameEvent.Get<IBattleUI>().OnRandomSkillUIShow();
    }

    protected override void OnDestroy()
    {
        BattleSys.Instance.PauseGame(false);
        GameEvent.Get<IBattleUI>().OnRandomSkillUIClose();
    }
}
