/*
 * Draws a head, its frame and, where a body is known, the sex icon from several kinds of player
 * record. The SetValue overloads boil a record down to a head key and a frame id, most of them
 * with a body. Those that end in Draw fall back to the default head of that body when the key has
 * no row; those for PlayerHeadInfo and CSMiniRoleBaseShowData call DrawHead directly, without that
 * step. SetFrame has a fallback of its own on both paths.
 */
using static Holm.Game.ResBinUtil;

namespace Holm.Game;

/// <summary>A player's face in its frame, from whatever record of him there is. A photo is never drawn: the default head stands for it.</summary>
[Template("PlayerHeadItem")]
public sealed partial class PlayerHeadItem : UIWindowWidget
{
    /// <summary>
    /// Not a key by itself: Make64Key packs it with a body or sex before the lookup. DefaultFrame
    /// is looked up as it stands.
    /// </summary>
    public const uint DefaultHead = 1000;
    public const int DefaultFrame = 3000;

    public Action? m_clickAction;
    public bool m_isCanClick = true;

    public void SetSelfValue()
    {
        if (PlayerData.Current is { } player)
            SetValue(player);
    }

    public void SetValue(PlayerData data) => Draw(data.HeadInfo, data.BodyType);

    public void SetValue(OtherPlayerData data) => Draw(data.HeadInfo, data.BodyType);

    public void SetValue(PlayerHeadInfo data)
    {
        // No body is read from this record, so a photo gets the default head for the current
        // player's body, or the female one without a player. The sex icon is left as it was.
        var body = PlayerData.Current?.BodyType ?? RoleBodyType.ROLE_BODY_FEMALE;
        DrawHead(data.IsCustom ? Make64Key(DefaultHead, (uint)body) : data.HeadID);
        SetFrame(data.HeadFrameiD);
    }

    public void SetValue(int Head, uint HeadSex, int HeadFrame, string HeadURL) =>
        SetValue(
            new PlayerHeadInfo
            {
                HeadID = KeyOf((uint)Head, HeadSex),
                HeadFrameiD = HeadFrame,
                IconUrl = HeadURL,
            }
        );

    public void SetValue(CSRoleBaseShowData data) => Draw(Make64Key(data.Head, data.HeadSex), data.HeadFrame, (RoleBodyType)data.Sex);

    /// <summary>
    /// A photo is passed as key 0, which relies on the table having no row there, so that Draw goes
    /// on to the default head.
    /// </summary>
    public void SetValue(ChatBaseData data) => Draw(data.IsCustom ? 0 : data.HeadID, data.HeadFrameiD, data.bodyType);

    public void SetValue(ContactsData data, bool showLevel = false) =>
        Draw(Make64Key(data.head, data.HeadSex), data.HeadFrame, data.BodyType);

    public void SetValue(CSMiniRoleBaseShowData data)
    {
        DrawHead(KeyOf(data.Head, data.Sex));
        SetFrame(data.HeadFrame);
        SetSex((RoleBodyType)data.Sex);
    }

    public void SetFrame(int frameId)
    {
        var frames = HeadConfigMgr.Instance.DicHeadFrameCfg;
        // An id without a row is drawn as frame 3000; if that row is missing too, the icon passed
        // is null.
        UICommonCfg.SetSprite(m_imgbiankuang, (frames.Find(frameId) ?? frames.Find(DefaultFrame))?.Icon);
    }

    public void SetSex(RoleBodyType type)
    {
        UICommonCfg.SetSprite(m_imgSex, UICommonCfg.GetSexIcon(type));
        m_imgSex.sceneObject.SetActive(true);
    }

    public void SetLv(uint lv, bool isShow)
    {
        m_goLvBG.SetActive(isShow);
        if (isShow)
            m_textLv.text = $"{lv}";
    }

    public void SetRedPoint(Func<bool> IsShow) => ShowDot(m_goRedPoint, IsShow);

    public void BinkAction(Action? action) => m_clickAction = action;

    public void SetIconBtnCanClick(bool canClick) => m_isCanClick = canClick;

    /// <summary>For lists that reuse it; the next fill draws everything anew.</summary>
    public void Clear() { }

    protected override void BindMemberProperty() => CreateUIEffect(CommonEffectID.EffectRedPoint, m_goRedPoint.transform);

    private void Draw(PlayerHeadInfo look, RoleBodyType body) => Draw(look.IsCustom ? 0 : look.HeadID, look.HeadFrameiD, body);

    private void Draw(ulong head, int frame, RoleBodyType body)
    {
        // DrawHead sets the sprite even when it answers false, so the second call is needed to put
        // the default head in its place.
        if (!DrawHead(head))
            DrawHead(Make64Key(DefaultHead, (uint)body));
        SetFrame(frame);
        SetSex(body);
    }

    private bool DrawHead(ulong key)
    {
        var row = HeadConfigMgr.Instance.DicHeadCfg.Find(key);
        UICommonCfg.SetSprite(m_imgIcon, row?.Icon);
        return row != null;
    }

    private void OnClickClickIconBtn()
    {
        // A click needs both the flag and an action; with either missing it does nothing.
        if (m_isCanClick)
            m_clickAction?.Invoke();
    }

    /// <summary>
    /// Only head 0 is replaced: KeyOf(0, 2) gives the key of head 1000 with sex 2. Other ids are
    /// packed as they are, whether or not they have a row.
    /// </summary>
    private static ulong KeyOf(uint head, uint sex) => Make64Key(head == 0 ? DefaultHead : head, sex);
}
