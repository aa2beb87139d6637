/*
 * Builds a two-button question in which name, colour and action share an index: 0 is Cancel, whose
 * action may be null, and 1 is OK.
 */
namespace Holm.Game;

internal static class HubDialogs
{
    /// <summary>A question that is answered by Cancel or OK.</summary>
    public static CommonButtonTipUIParam Question(string title, string content, Action confirm, Action? cancel = null) =>
        new(content, title)
        {
            BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
            BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
            BtnAction = [cancel, confirm],
        };
}
