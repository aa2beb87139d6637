namespace Holm.Game;

/// <summary>Which functions the server has opened for the role. None closes again before the logout.</summary>
public sealed class FuncOpenMgr : DataCenterModule<FuncOpenMgr>
{
    private readonly List<uint> m_openFuncList = [];
    private readonly Dictionary<FuncType, Transform> m_curTransforms = [];
    private bool m_initOpenList;

    public override void Init() => Net.On<CSGuideFuncOpenedRes>(CheckOpenList);

    public override void OnRoleLogout()
    {
        m_initOpenList = false;
        m_openFuncList.Clear();
        m_curTransforms.Clear();
    }

    public void ReqFuncOpenData() => Net.Ask<CSGuideFuncOpenedRes>(new CSGuideFuncOpenedReq());

    /// <param name="showTips">Tells the player what opens it, if it is locked.</param>
    public bool CheckFuncOpen(FuncType funcType, bool showTips = false) => CheckFuncOpenUint((uint)funcType, showTips);

    public bool CheckFuncOpenUint(uint funcType, bool showTips = false)
    {
        if (m_openFuncList.Contains(funcType))
            return true;
        if (showTips && FuncOpenCfgMgr.Instance.GetFuncOpenCfg(funcType) is { } row)
            UIManager.ShowTipMsg(row.NotOpenTipsDesc);
        return false;
    }

    /// <summary>Names the button to which the icons of a function and of its children fly when they open.</summary>
    public void AddTransform(FuncType funcType, Transform node) => m_curTransforms[funcType] = node;

    public Transform? GetTransform(FuncType funcType) => m_curTransforms.GetValueOrDefault(funcType);

    public void CheckOpenList(CSGuideFuncOpenedRes svrData)
    {
        var opened = svrData.FuncOpenedList.Take(svrData.FuncOpenedCnt).Except(m_openFuncList).ToList();
        var isFirst = !m_initOpenList;
        m_openFuncList.AddRange(opened);
        m_initOpenList = true;

        foreach (FuncType func in opened)
            if (MarkAnnounced(func) || !isFirst)
                GameEvent.Get<IFuncOpenLogic>().OnFuncOpen(func);
        GameEvent.Get<IFuncOpenLogic>().OnFuncOpenDataChange(new FuncOpenTypeList(opened));
    }

    /// <summary>Two functions are announced even if they opened while the player was away; true the first time for each.</summary>
    private static bool MarkAnnounced(FuncType func)
    {
        if (func is not (FuncType.FUNC_TYPE_LEAGUE or FuncType.FUNC_TYPE_BAG_WEAPON_DRAW))
            return false;
        var save = ClientSaveData.Instance.GetSaveData<ActorSaveData>();
        ref var announced = ref func == FuncType.FUNC_TYPE_LEAGUE ? ref save.IsShowOpenLeagueTip : ref save.IsShowOpenWeaponShopTip;
        if (announced > 0)
            return false;
        announced = 1;
        save.SaveSoon();
        return true;
    }
}
