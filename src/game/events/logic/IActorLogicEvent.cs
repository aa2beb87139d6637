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

    /// <summary>After any money of the role itself has changed, also gold, diamonds and stamina.</summary>
    void OnMainPlayerCurrencyChange(CurrencyType type, uint oldVal, uint newVal);

    /// <summary>For the monies that only a mode or an event has.</summary>
    void OnPlayerOtherCurrencyChange(CurrencyType type, uint newVal);

    /// <summary>Stamina was spent or has come back.</summary>
    void OnMainPlayerPowerChange(int oldVal, int newVal);
    void OnMainPlayerExpChange(uint oldVal, uint newVal);

    /// <summary>The player has written another line about himself.</summary>
    void OnMainPlayerSignDataChange();
    void OnMainPlayerSexDataChange();

    [Unraised]
    void OnMainPlayerDailyBattleDataChange();

    [Unheard]
    void OnMainPlayerEmojiDataChange();

    [Unraised]
    void OnMainPlayerRenameCountChange();

    /// <summary>Chapters or their records have changed; the player's own level has OnMainPlayerLevelChange.</summary>
    void OnMainPlayerLevelDataChange();
    void OnMainPlayerBuyStmaCntChange();
    void OnMainPlayerLastAddStmaTimeChange();

    /// <summary>Once for each message that brings items, after all of them are in the bag.</summary>
    void OnMainPlayerBagDataChange();

    /// <summary>The player's power has risen, which is to be celebrated.</summary>
    void OnShowFigthChange(uint oldFight, uint newFight);

    [Unraised]
    void OnShowTeamFightValChange(uint oldFight, uint newFight);

    /// <summary>The main screen has come; a rise of power that nobody has seen may be shown now.</summary>
    void OnCloseHideFightValUI();

    [Unraised]
    void OnMainPlayerLotteryTicketChange();

    [Unheard]
    void RefreshHaveStarUpRedNode(bool isActive);

    /// <summary>What the role adds to battles, such as its attack, has come anew.</summary>
    void OnPlayerAttrChange();

    [Unraised]
    void OpenDisassemblePage();

    /// <summary>Once for each message that changes gear, after all of it is in place.</summary>
    void OnMainPlayerEquipChange();
}
