/*
 * Declares event interfaces without methods, which therefore yield no event ids. The attribute
 * still marks each one for the generator, so after Init GameEvent.Get returns a sender that has
 * nothing to raise. A method added here becomes an event, with its id placed by its position in
 * the interface.
 */
namespace Holm.Game;

// Features without events: each has its sender, as all event interfaces do.

[DEventInterface(DEventGroup.GroupLogic)]
public interface IShengQiLogicEvent;

/// <summary>
/// The group changes here: the interface above is GroupLogic, and the ones from here on are
/// GroupUI.
/// </summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IAddMiniProgramsUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IBattleDebugUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IConfirmUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IElementTowerUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IEliteChallengeUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IGoodSignUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IItemComposeUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IJiaZuLianSaiUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface ILordUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IRealTimeBattleUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface ITeamRecommendUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface ITtainPage;

[DEventInterface(DEventGroup.GroupUI)]
public interface IWishingWellUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IXianFaUI;

[DEventInterface(DEventGroup.GroupUI)]
public interface IYueKaUI;
