/*
 * Tries out small components in one window, a group to each Create method, all called from
 * OnCreate. The buttons start the rest: a burst of confetti, a blur and a question with three
 * answers. A burst is held in m_burst from the click until its time is up, the next click or the
 * end of the window, and all three ways go through EndBurst. The pad's text serves as the place
 * where several callbacks report.
 */
namespace Holm.Game;

/// <summary>For developers: the small components that few windows need, each as a feature would use it.</summary>
[Template("SmallPartsExample")]
internal sealed partial class SmallPartsExample : UIWindow
{
    private const string Confetti = "Effect/UI/confetti",
        Rain = "Effect/UI/rain";
    private const float BurstTime = 2;

    private readonly List<RewardItemEx> m_picks = [];
    /// <summary>
    /// Borrowed from the pool while a burst runs and null otherwise.
    /// </summary>
    private UIEffectEndData? m_burst;
    private UIGaussianBlurLayer? m_blur;

    [DeveloperScene]
    public static void SmallPartsGallery() => UISys.Mgr.ShowWindowAsync<SmallPartsExample>();

    protected override void OnCreate()
    {
        CreatePictures();
        CreateTexts();
        CreatePad();
        CreateCutEffects();
        CreatePicks();
        ((UIButton)m_btnBurst).ChlidObj = [m_imgSaved.transform];
    }

    protected override void OnUpdate()
    {
        // Without a burst the comparison is with null and therefore false.
        if (m_burst?.EndTime <= GameTime.time)
            EndBurst();
    }

    protected override void OnDestroy()
    {
        EndBurst();
        // The blur sits on the camera's object and not in this window, so it would outlive the
        // window if it were not destroyed here.
        EngineObject.Destroy(m_blur);
    }

    private void CreatePictures()
    {
        var saved = m_go.AddComponent<SpriteSaveInfo>();
        saved.Sprites = [DResources.FindSprite("avatars/panda"), DResources.FindSprite("avatars/lion")];
        saved.CacheSprites();
        // The sprites are cached first, since this looks one up by its name.
        m_imgSaved.sprite = saved.GetSprite("avatars/lion");
        UISpriteHelper.Instance.SetGray(m_imgRound, true);

        var figure = CreateWidgetByType<UIActorWidget>(m_tfFigure)!;
        figure.UpdatePlayerModel(RoleBodyType.ROLE_BODY_FEMALE, 0, 0);
        figure.ChangeSkelShader(ModelType.MainModelType, SkelShaderType.MaskType);
    }

    private void CreateTexts()
    {
        var found = (ZavText)m_textFound;
        if (ZavText.TryGetDefineId(G.R(TextDefine.ID_LABEL_COMM_CONFIRM), out var id))
            found.TextId = id;
        found.BindText();
        DUIUitl.SetGradientColor(m_textGradient.transform, Color.white, Color.Parse("FFA01E"), Color.white, Color.white, false, 0, 0);
        m_textStyled.UpdateLabel(
            new RTIParam("Looks that code gives: 50 [icon_items/diamond] with a rim and a shadow", TextPivotType.Right, 26, 36)
            {
                OneLineWidth = 400,
                TextColor = Color.Parse("FFC93A"),
                EffColor = Color.Parse(UICommonCfg.Ink),
                m_outlineEffect = true,
                m_shadowEffect = true,
            }
        );
    }

    private void CreatePad()
    {
        // Turns the pad into a path below the window and the path back into a component, to show
        // both directions.
        var path = ComponentPathHelper.ComponentToRelativePath(m_transform, m_goPad.transform);
        ComponentPathHelper
            .RelativePathToComponent<UIDragListener>(m_transform, path)!
            .InitListener(_ => m_textPad.text = "Dragged", _ => m_textPad.text = "Dropped", Drag);
    }

    private void Drag(PointerEvent e)
    {
        var pad = (RectTransform)m_goPad.transform;
        // Holds the puck within the pad when the pointer is dragged beyond its edge.
        var x = Math.Clamp(e.In(pad).x, pad.rect.x, pad.rect.xMax);
        m_tfPuck.localPosition = new Vector3(x, 0, 0);
        // The curve gets the share of the way from left to right, 0 to 1. On a pad from -200 to
        // 200, x = 100 gives 300 / 400 = 0.75.
        m_tfPuck.localScale =
            Vector3.one * m_tfPuck.GetComponent<AnimCurveObject>()!.m_animCurve.Evaluate((x - pad.rect.x) / pad.rect.width);
    }

    // Both are far larger than the view that cuts them.
    private void CreateCutEffects()
    {
        CreateUIEffect(Rain, m_tfLayers, m_tfLayers.GetComponent<UIEffectSortingLayerEx>());
        CreateUIEffect(Rain, m_tfMasked)!.RemoveCheckClipEffect();
        m_tfMasked.sceneObject.AddComponent<UIParticleMaskBehaviour>();
        // Each cell gets a changed copy, so the quality in the shared Rewards stays as it is.
        foreach (var quality in (ColorQuality[])[ColorQuality.COLOR_ZI, ColorQuality.COLOR_CHEN, ColorQuality.COLOR_CAI])
            CreateWidgetByType<RewardItem>(m_tfCut)!.InitItem(FamilyGallery.Rewards[1] with { Quality = quality }, false, true);
    }

    private void CreatePicks()
    {
        foreach (var reward in FamilyGallery.Rewards.Take(2))
        {
            var pick = CreateWidgetByType<RewardItemEx>(m_tfPicks)!;
            pick.InitItem(reward, false);
            // The callback walks m_picks when a pick is made, so it also reaches cells added after
            // it was set. The picked one is marked and the others lose their mark.
            pick.SetCallBack(picked => m_picks.ForEach(cell => cell.m_goSelect!.SetActive(cell == picked)));
            m_picks.Add(pick);
        }
    }

    private void EndBurst()
    {
        if (m_burst is not { } burst)
            return;
        // Cleared before the callback runs, so a call of EndBurst from within it would find
        // nothing left to end.
        m_burst = null;
        DestroyUIEffect(burst.EffGo);
        burst.EndCallback?.Invoke();
        // Comes last, because the pool may hand the object out again and its fields are read until
        // here.
        GameMemPool<UIEffectEndData>.Instance.Free(burst);
    }

    private void OnClickBurstBtn()
    {
        // Ends a burst that still runs, or its effect and its pooled object would be lost when
        // m_burst is overwritten.
        EndBurst();
        m_burst = GameMemPool<UIEffectEndData>.Instance.Alloc();
        m_burst.EffGo = CreateUIEffect(Confetti, m_transform);
        // The highest order within this window's band, so the confetti lies above the window's own
        // content and below the band that follows.
        m_burst.EffGo!.AddEffectSortingLayer(SortingOrder + UIWindowStack.OrderBand - 1);
        (m_burst.EndTime, m_burst.EndCallback) = (GameTime.time + BurstTime, () => m_textPad.text = "The burst is over");
    }

    private void OnClickBlurBtn()
    {
        m_blur = DEngineUtil.AddBehaviour<UIGaussianBlurLayer>(UISys.Mgr.Camera.sceneObject);
        (m_blur.rawImage, m_blur.enabled) = (m_blurred, true);
    }

    private void OnClickThreeBtn()
    {
        var question = new ButtonTipTitleConfirmUIParam
        {
            m_content = "Plain words keep their brackets: [icon_items/gold].",
            m_isRichText = false,
            m_btnNum = 3,
            m_arrBtnName = ["Never", "Now", "Later"],
        };
        question.SetClickAction(2, () => m_textPad.text = "Put off");
        question.Show();
    }

    private void OnClickUnansweredBtn() => Net.Send(new CSGMRes());

    private void OnClickCloseBtn() => Close();
}
