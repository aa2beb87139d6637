namespace Holm.Game;

/// <summary>Something about the player changed: name, level, currencies, bag, equipment, fight value.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IActorLogicEvent
{
    void OnMainPlayerNameChange();
    void OnMainPlayerLevelChange();
    void OnMainPlayerGoldChange(uint oldVal, uint newVal);
    void OnMainPlayerDiamondChange(uint oldVal, uint newVal);

    [Unraised]
    void OnMainPlayerHeroChange();

    [Unraised]
    void OnMainPlayerWorldBossPlanChange();
    void OnMainPlayerCurrencyChange(CurrencyType type, uint oldVal, uint newVal);
    void OnPlayerOtherCurrencyChange(CurrencyType type, uint newVal);
    void OnMainPlayerPowerChange(int oldVal, int newVal);
    void OnMainPlayerExpChange(uint oldVal, uint newVal);
    void OnMainPlayerSignDataChange();
    void OnMainPlayerSexDataChange();

    [Unraised]
    void OnMainPlayerDailyBattleDataChange();

    [Unheard]
    void OnMainPlayerEmojiDataChange();

    [Unraised]
    void OnMainPlayerRenameCountChange();
    void OnMainPlayerLevelDataChange();
    void OnMainPlayerBuyStmaCntChange();
    void OnMainPlayerLastAddStmaTimeChange();
    void OnMainPlayerBagDataChange();
    void OnShowFigthChange(uint oldFight, uint newFight);

    [Unraised]
    void OnShowTeamFightValChange(uint oldFight, uint newFight);
    void OnCloseHideFightValUI();

    [Unraised]
    void OnMainPlayerLotteryTicketChange();

    [Unheard]
    void RefreshHaveStarUpRedNode(bool isActive);
    void OnPlayerAttrChange();

    [Unraised]
    void OpenDisassemblePage();
    void OnMainPlayerEquipChange();
}
