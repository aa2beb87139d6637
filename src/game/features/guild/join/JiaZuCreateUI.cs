/*
 * Takes a name for a new guild and asks the server to found it, at the price set in the league
 * parameters. The button runs OnClickCreateBtn directly, while Enter in the field first puts the
 * price to the player and then runs the same method. Sending the request does not close the
 * window; CloseForMember does that once the guild data has come and holds a guild.
 */
namespace Holm.Game;

/// <summary>Founds a guild. The window stays until the player has one, even if the answer is lost.</summary>
[Template("JiaZuCreateUI")]
public sealed partial class JiaZuCreateUI : UIWindow
{
    private static CurrencyType Currency => (CurrencyType)Param(LeagueParamType.LEAGUE_CREATE_CURRENCY_TYPE);
    private static uint Price => (uint)Param(LeagueParamType.LEAGUE_CREATE_CURRENCY_NUM);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, CloseForMember);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => ShowPrice());
    }

    protected override void OnCreate()
    {
        // This counts characters. The limit in bytes is a separate test, made when the name is
        // sent.
        m_inputFieldFind.characterLimit = Param(LeagueParamType.LEAGUE_NAME_LEN);
        m_inputFieldFind.CheckWords();
        m_inputFieldFind.onSubmit.AddListener(_ => AskToCreate());
        ShowPrice();
        CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!
            .Init(Param(LeagueParamType.LEAGUE_DEFUALT_FLAG), Param(LeagueParamType.LEAGUE_DEFUALT_TOTEM));
    }

    private void ShowPrice() => m_btnCreate.SetCost(Currency, Price);

    private static int Param(LeagueParamType type) => (int)JiaZuCfgMgr.Instance.GetFloatParam(type);

    private void CloseForMember()
    {
        // The event alone proves nothing. The player has a guild only when the id is no longer 0.
        if (JiaZuDataMgr.Instance.JiaZuID != 0)
            Close();
    }

    // Before anybody buys diamonds for it.
    private static bool MayFound()
    {
        var mayFound = JiaZuDataMgr.Instance.GetJoinCD() <= 0;
        if (!mayFound)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_IN_JOIN_CD_TEXT);
        return mayFound;
    }

    // Who types has no eye for the price on the button.
    private void AskToCreate()
    {
        // An empty field makes Enter do nothing, while the button answers it with a tip.
        if (m_inputFieldFind.text != "" && MayFound())
            Questions.AskForPrice(
                G.R(Texts.Guild.Found),
                G.R(Texts.Guild.AskFound, m_inputFieldFind.text),
                Currency,
                Price,
                OnClickCreateBtn,
                () => IsCreated
            );
    }

    private void OnClickCreateBtn()
    {
        // Read afresh, so after the question it is the text now in the field that counts.
        var wanted = m_inputFieldFind.text;
        if (wanted == "")
            UIManager.ShowTipMsg(Texts.Social.SaySomething);
        else if (GuildLooks.Fits(wanted, GuildLooks.NameBytes) && MayFound() && ActorHelper.CheckCurrencyEnough(Currency, Price, true))
            JiaZuNetMgr.Instance.OnCreateJiaZuReq(wanted);
    }

    private void OnClickCloseBtn() => Close();
}
