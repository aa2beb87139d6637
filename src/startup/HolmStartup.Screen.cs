/*
 * Draws the start screen for the other half of the class: one line of text, a bar, the version
 * label and the dialogs. FindParts must have run before the rest, because the fields it fills are
 * used without a test. The title line is shared: ShowText, the routine with the dots and the
 * download figures write to it, so the dots have to be stopped before another text can stay.
 * During a download BeginDownload starts the clock, ShowDownInfo brings the bytes, and SetDonwInfo
 * makes the line from both, once per tick of a timer that Update drives.
 */
using System.Collections;
using System.Globalization;
using static Holm.Game.StartupTextDefine;

namespace Holm.Startup;

// What the player sees meanwhile.
public sealed partial class HolmStartup
{
    /// <summary>
    /// 1024 and 1048576, so sizes are counted in binary units.
    /// </summary>
    private const int Kilo = 1 << 10,
        Mega = 1 << 20;
    /// <summary>
    /// The dots go from none to this many and then start over.
    /// </summary>
    private const int MostDots = 3;
    private const float DotTime = 0.5f;

    // Null where a release has a picture of its own.
    private SceneObject? m_panorama;
    private Image? m_background;
    private Text m_title = null!;
    private Text m_labelVersion = null!;
    private Slider m_process = null!;
    private ReleaseConfirmBehaviour m_confirmUI = null!;
    private ReleaseConfirmBehaviourIos? m_confirmUIIos;
    private Routine? m_tickRefreshCort;
    private BTimerTick? m_downTick;

    // Bytes, and the real time at which they began to come.
    private float m_totaldownSize,
        m_curdownSize,
        m_curspeeddownSize,
        m_downBeginTime;

    /// <summary>
    /// The invariant culture keeps the point as decimal sign in every language: 1572864 bytes give
    /// 1.500M.
    /// </summary>
    public static string GetDataSize(long size) => string.Create(CultureInfo.InvariantCulture, $"{(double)size / Mega:0.000}M");

    /// <summary>
    /// The limits themselves still belong to the smaller unit: 1024 gives 1024B, 1536 gives 1.50KB,
    /// and exactly one Mega gives 1024.00KB.
    /// </summary>
    public static string GetDownDataSize(long size) =>
        size > Mega ? string.Create(CultureInfo.InvariantCulture, $"{(double)size / Mega:0.00}M")
        : size > Kilo ? string.Create(CultureInfo.InvariantCulture, $"{(double)size / Kilo:0.00}KB")
        : $"{size}B";

    public void ShowText(string? title) => m_title.text = title ?? "";

    /// <summary>
    /// Also switches the bar on, so callers need ShowProgressBar only to hide it.
    /// </summary>
    public void SetProgress(uint curValue, uint maxValue, bool isPercentage)
    {
        m_process.maxValue = maxValue;
        m_process.value = curValue;
        ShowProgressBar(true);
    }

    public void ShowProgressBar(bool show) => m_process.sceneObject.SetActive(show);

    /// <summary>
    /// Takes downzise as the whole amount so far, but speendown as what came since the last call,
    /// which is added up for the speed. The total is taken over only with init; later calls leave
    /// it as it was. Hiding clears the numbers and drops the timer, so that the next BeginDownload
    /// starts a new clock, but the last text stays.
    /// </summary>
    public void ShowDownInfo(float downzise, float totalsize, bool show, float speendown, bool init)
    {
        if (!show)
        {
            m_totaldownSize = 0;
            m_curdownSize = 0;
            m_curspeeddownSize = 0;
            m_downBeginTime = 0;
            m_downTick = null;
            return;
        }
        if (init)
            (m_totaldownSize, m_curspeeddownSize) = (totalsize, 0);
        m_curspeeddownSize += speendown;
        m_curdownSize = downzise;
        SetDonwInfo();
    }

    public void BeginDownload()
    {
        // A second call during a download must not move the start time, or the speed would come
        // out too high.
        if (m_downTick != null)
            return;
        m_downBeginTime = Time.unscaledTime;
        m_downTick = new BTimerTick(1, SetDonwInfo);
        SetDonwInfo();
    }

    public void ShowConfirm(string? detail, bool showCancel, Action? confirmAction, Action? cancelAction)
    {
        // Comes before the dialog opens. In OfferEnd, AssetTrial.Fail has already been called by
        // then, through GiveUpStore.
        AssetTrial.Pass(GetAbDir());
        m_confirmUI.ShowConfirm(detail, showCancel, confirmAction, cancelAction);
    }

    /// <summary>Only where the screen has the dialog with a help button.</summary>
    public void ShowConfirmIos(string? detail, Action? confirmAction, Action? helpAction)
    {
        // Without that dialog nothing would appear, so Obey tests the field before it takes this
        // way.
        if (m_confirmUIIos != null)
            m_confirmUIIos.ShowConfirm(detail, confirmAction, helpAction);
    }

    /// <summary>A title with dots that come and go.</summary>
    public void StartTickTitle(string titlePrefix)
    {
        // Two routines at once would overwrite each other's title.
        StopTickTitle();
        m_tickRefreshCort = StartRoutine(TickRefreshTitle(titlePrefix));
    }

    /// <summary>
    /// Leaves the last title standing, with its dots, until somebody writes another.
    /// </summary>
    public void StopTickTitle() => StopRoutine(m_tickRefreshCort);

    protected override void Update()
    {
        m_downTick?.OnUpdate();
        // Null before ShowReleaseImages has run, and afterwards where the background is to be left
        // alone.
        if (m_panorama == null)
            return;
        // Wide screens get the panorama and others the background, never both. A screen with a
        // panorama must also have the image Background1, which is used here without a test.
        var isWide = Screen.width > Screen.height * UIBackgroundImageStretch.PhoneAspect;
        m_panorama.SetActive(isWide);
        m_background!.enabled = !isWide;
    }

    protected override void OnDestroy()
    {
        // The same two images that ShowReleaseImages hands to SetReleaseLogo; an image added there
        // needs its line here.
        UIReleaseTextureHelper.CancelSetTexture(Find<Image>("Logo"));
        UIReleaseTextureHelper.CancelSetTexture(Find<Image>("Background1"));
    }

    /// <summary>Between two scenes the screen is black.</summary>
    private static void MakeBackgroundCamera()
    {
        const string Name = "backgroundCamera";
        // The camera outlives its scene, so a second start screen would otherwise add another one.
        if (Scenes.Find(Name) != null)
            return;
        var camera = new SceneObject(Name).AddComponent<Camera>();
        camera.sceneObject.SurviveSceneChange();
        camera.backgroundColor = Color.black;
        // A mask has one bit for each layer, so only the UI layer is drawn.
        camera.cullingMask = 1 << GameLayer.UILayer;
        camera.depth = -10;
    }

    private T? Find<T>(string path)
        where T : class => DEngineUtil.FindChildComponent<T>(transform, path);

    /// <summary>
    /// Title, bar, version label and ConfirmUI must exist in the screen; ConfirmUIIos and
    /// Background1 may be missing. A missing text or bar shows up only at its first use, a missing
    /// ConfirmUI at once.
    /// </summary>
    private void FindParts()
    {
        m_title = Find<Text>("LoadingPannel/Title")!;
        m_process = Find<Slider>("LoadingPannel/Progress")!;
        m_labelVersion = Find<Text>("Version")!;
        m_confirmUI = DEngineUtil.AddBehaviour<ReleaseConfirmBehaviour>(transform.Find("ConfirmUI")!.sceneObject);
        if (transform.Find("ConfirmUIIos") is { } withHelp)
            m_confirmUIIos = DEngineUtil.AddBehaviour<ReleaseConfirmBehaviourIos>(withHelp.sceneObject);
        if (transform.Find("Background1") is { } background)
            DEngineUtil.AddBehaviour<UIBackgroundImageStretch>(background.sceneObject);
    }

    private void ShowReleaseImages()
    {
        m_background = Find<Image>("Background1");
        var hasOwn = UIReleaseTextureHelper.SetReleaseLogo(m_background, UIReleaseTextureHelper.START_TEXTURE_NAME);
        // With null here, Update doesn't switch the release's own picture off on a wide screen.
        m_panorama = hasOwn ? null : transform.Find("Panorama")?.sceneObject;
        // A release's own logo has the name in it.
        if (UIReleaseTextureHelper.SetReleaseLogo(Find<Image>("Logo"), UIReleaseTextureHelper.LOGO_TEXTURE_NAME, true))
            Destroy(transform.Find("Logo/Name") is { } name ? name.sceneObject : null);
    }

    private void ShowVersion() => m_labelVersion.text = StartupText.Of(ID_STARTUP_VERSION_INFO, Versions.assetVersion);

    private IEnumerator TickRefreshTitle(string titlePrefix)
    {
        // Counts 1, 2, 3, 0 and again 1, and runs until it is stopped or an error turns up.
        for (var dots = 1; ; dots = (dots + 1) % (MostDots + 1))
        {
            // The wait comes first, so the line before stands for another half second.
            yield return new WaitForSeconds(DotTime);
            // Checked after the wait, since the error may have come during it; its message must
            // not be painted over.
            if (Versions.haveErr)
                yield break;
            ShowText(titlePrefix + new string('.', dots));
        }
    }

    private void SetDonwInfo()
    {
        // Without a timer, or in the moment it starts, no time has passed, and the speed is 0
        // instead of a division by zero. 3145728 bytes in 2 seconds show as 1.50M.
        var seconds = m_downTick == null ? 0 : Time.unscaledTime - m_downBeginTime;
        var speed = seconds > 0 ? m_curspeeddownSize / seconds : 0;
        // Cut off, not rounded: 999 of 1000 bytes are 99 percent. An unknown total counts as 0
        // percent.
        var percent = m_totaldownSize > 0 ? (int)(m_curdownSize / m_totaldownSize * 100) : 0;
        ShowText(
            StartupText.Of(
                ID_STARTUP_TXT_DOWNINFO,
                GetDataSize((long)m_curdownSize),
                GetDataSize((long)m_totaldownSize),
                percent,
                GetDownDataSize((long)speed)
            )
        );
    }
}
