/*
 * Lets the player choose a body and a name, and has LoginShareData create the role from both. A
 * name is asked for when the window opens, on the button, and when the body changes while the
 * field still holds an offer. The reply comes back as the UpdateRandomName event, and Suggest
 * offers it only if the field hasn't changed since the request.
 */
using static Holm.Game.LocalizationManager;

namespace Holm.Game;

/// <summary>Makes a role: a name, which the server may think up, and a body.</summary>
[Template("InputRoleNameUI")]
public sealed partial class InputRoleNameUI : UIWindow
{
    private RoleBodyType m_selectBodyType = RoleBodyType.ROLE_BODY_MALE;

    // What the field held when a name was asked for: what the player has written since stays.
    private string m_replaced = "";

    // The account is connected by now: closed, this would leave the player at a button that leads nowhere.
    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    public override void TakeReturnKey()
    {
        if (!IsHeldBack)
            m_btnCommit.Press();
    }

    protected override void RegisterEvent() => AddUIEvent<string>(ILoginUI_Event.UpdateRandomName, Suggest);

    protected override void OnCreate()
    {
        // Submitting the field takes the same path as the return key, with its check of
        // IsHeldBack.
        m_inputName.onSubmit.AddListener(_ => TakeReturnKey());
        m_btnRandomName.sceneObject.SetActive(
            LocalizationManager.Instance.CurrentLanguageType
                is not (
                    ResLanguageType.RES_LANGUAGE_TYPE_KR
                    or ResLanguageType.RES_LANGUAGE_TYPE_VN
                    or ResLanguageType.RES_LANGUAGE_TYPE_JP
                )
        );
        ShowFigure(m_tfMan, FuncIdDef.DefaultMaleModelID);
        ShowFigure(m_tfFemale, FuncIdDef.DefaultFemaleModelID);
        m_toggleMan.group = m_toggleFemale.group = m_groupBodyType;
        ShowBodyType();
        // Added after the toggles are grouped and set, so the set-up can't reach OnToggleChange
        // and ask for a name.
        m_toggleMan.onValueChanged.AddListener(isOn => OnToggleChange(isOn, RoleBodyType.ROLE_BODY_MALE));
        m_toggleFemale.onValueChanged.AddListener(isOn => OnToggleChange(isOn, RoleBodyType.ROLE_BODY_FEMALE));
        OnClickRandomNameBtn();
    }

    private void ShowFigure(Transform place, FuncIdDef model) =>
        CreateWidgetByType<UIActorWidget>(place)?.UpdateModel(UIActorModelType.None, (uint)ParamConfigMgr.Instance.GetIntParam((int)model));

    private void OnToggleChange(bool isOn, RoleBodyType bodyType)
    {
        // A switch raises this for the toggle that goes off as well; only the one that goes on
        // counts.
        if (!isOn)
            return;
        // Stored before the request below, which reads it.
        m_selectBodyType = bodyType;
        if (m_inputName.holdsOffer)
            OnClickRandomNameBtn();
        ShowBodyType();
    }

    private void ShowBodyType()
    {
        m_toggleMan.SetIsOnWithoutNotify(m_selectBodyType == RoleBodyType.ROLE_BODY_MALE);
        m_toggleFemale.SetIsOnWithoutNotify(m_selectBodyType == RoleBodyType.ROLE_BODY_FEMALE);
    }

    private void Suggest(string name)
    {
        // If the field was empty at the request and the player has typed "Ada" by the time of the
        // reply, the two differ and the suggestion is dropped.
        if (m_inputName.text == m_replaced)
            m_inputName.Offer(name);
    }

    private void OnClickRandomNameBtn()
    {
        m_replaced = m_inputName.text;
        // The button is hidden by language, but this goes by area, and it also stops the requests
        // made on opening and on a change of body.
        if (BaseConfigInfo.LocalAreaType is not (LocalAreaType.JP or LocalAreaType.VN))
            LoginShareData.Instance.ReqRandomName(m_selectBodyType);
    }

    private void OnClickCommitBtn()
    {
        if (RoleNames.CheckRoleName(m_inputName.text, true))
            LoginShareData.Instance.RequestCreate(m_selectBodyType, m_inputName.text);
    }
}
