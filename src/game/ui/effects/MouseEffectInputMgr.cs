namespace Holm.Game;

/// <summary>Shows where the pointer went down, as long as no battle runs. The window manager updates it.</summary>
public sealed class MouseEffectInputMgr
{
    private const int OnTop = 9999;

    private UIEffectGo? m_cursorClickGo;

    public void Update()
    {
        if (!Input.pointerDown || BattleSys.Instance.IsInBattle())
            return;
        if (m_cursorClickGo == null)
            Create();
        if (m_cursorClickGo == null)
            return;
        m_cursorClickGo.Position = UISys.Mgr.GetMouseUiPos();
        m_cursorClickGo.ReplayEffect();
    }

    private void Create()
    {
        var root = RootMgr.Instance.CreateRoot("MouseTopRoot", true, UISys.Mgr.CanvasTrans);
        m_cursorClickGo = UIEffectHelper.Instance.CreateUIEffectGoById((uint)CommonEffectID.Effect_UI_Dianji1, root.RooTransform);
        m_cursorClickGo?.AddUIEffectSortingLayer(OnTop);
    }
}
