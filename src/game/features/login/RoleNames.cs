using static Holm.Game.LocalizationManager;

namespace Holm.Game;

/// <summary>What a role may be called.</summary>
public static class RoleNames
{
    /// <summary>Whether a name may be sent. The server has the last word.</summary>
    public static bool CheckRoleName(string name, bool showTips)
    {
        var limit = Params.Int(FuncIdDef.RoleNameMaxLen);
        if (name == "")
            return Refuse(TextDefine.ID_TIPS_PLS_ENTER_NAME);
        if (LocalizationManager.Instance.CurrentLanguageType == ResLanguageType.RES_LANGUAGE_TYPE_VN && name.Contains(' '))
            return Refuse(TextDefine.ID_TIPS_DO_NOT_SPACE);
        return GetStringLength(name) <= limit
            || Refuse(TextDefine.ID_TIPS_EXCEED_MAX_ROLE_NAME_LEN, BaseConfigInfo.LocalAreaType == LocalAreaType.CN ? limit / 2 : limit);

        bool Refuse(TextDefine text, params object[] args)
        {
            if (showTips)
                UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(text, args));
            return false;
        }
    }

    /// <summary>Letters of the Latin alphabet count 1. All others count 2, as does a question mark.</summary>
    public static int GetStringLength(string str) => str.Sum(static letter => letter is '?' or > (char)127 ? 2 : 1);
}
