namespace Holm.Game;

/// <summary>What the common dialog shows, and what its buttons do.</summary>
public sealed class CommonButtonTipUIParam
{
    public string Title = "";
    public string Content = "";
    public bool HaveCloseBtn;
    public string[] BtnName = [];
    public CommonButtonColor[] BtnColor = [];
    public Action[] BtnAction = [];
}

public enum CommonButtonColor { BLUE, RED, YELLOW, GREY, ORANGE, BROWN }
