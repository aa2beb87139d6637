namespace Holm.Game;

/// <summary>Turns the end of a touch or of a click into the event that ends a drag, and gives developers a few keys.</summary>
public sealed class InPutSys : BaseLogicSys<InPutSys>
{
    private const int SampleLevel = 1002;

    public override void OnUpdate()
    {
        ProccessSysInput();
        if (GameRuntime.IsSkillEditor)
            return;
        if (ZavPlatform.IsPcOrEditorPlatform ? Input.pointerUp : Input.touchCount > 0 && Input.GetTouch(0).phase == TouchPhase.Ended)
            OnTouchDragEnd();
    }

    public void OnTouchDragEnd() => GameEvent.Get<ICommLogicEvent>().OnTouchDragEnd();

    /// <summary>F1 opens the GM panel, F2 mutes damage numbers, F4 plays a sample level.</summary>
    public void ProccessSysInput()
    {
        if (!ZavPlatform.IsEditorPlatform)
            return;
        if (Input.GetKeyDown(KeyCode.F1))
            GameEvent.Get<ICommUI>().ShowGmPannel();
        if (Input.GetKeyDown(KeyCode.F2))
            DamageTipsMgr.Instance.GmNoDamageTip();
        if (Input.GetKeyDown(KeyCode.F4) && PlayerData.Current != null)
            BattleSys.Instance.StartSampleLevel(SampleLevel);
    }
}
