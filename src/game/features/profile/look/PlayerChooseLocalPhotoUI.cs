/*
 * Lets the player pick one of the bundled pictures, posts it to the platform's upload address and
 * reports how it went. OnCreate reads the listing and makes an item for each picture that decodes;
 * a click selects through OnSelect, and the sure button hands the selected path to UploadPhoto.
 * The HTTP reply comes to OnDirLoad, which ends the wait and then either passes the stored address
 * to HeadNetMgr or shows a tip. The selection has no field of its own but is read from the items'
 * select flags.
 */
namespace Holm.Game;

/// <summary>Uploads one of the pictures that come with the game, and hands its address to the server as the player's photo.</summary>
[Template("PlayerChooseLocalPhotoUI")]
public sealed partial class PlayerChooseLocalPhotoUI : UIWindow
{
    private const string Folder = "photos/",
        Listing = Folder + "index.txt";
    /// <summary>
    /// Ties the wait shown in UploadPhoto to the one ended in OnDirLoad, so both must use this id.
    /// </summary>
    private const int UploadWait = 1000008;

    private readonly List<PlayerChooseLocalPhotoItem> playerChooseLocalPhotoItems = [];

    /// <summary>
    /// Sets the flag of every item, so selecting one clears the rest. An index outside the list,
    /// such as the uint made from -1, matches none and clears them all.
    /// </summary>
    public void OnSelect(uint index)
    {
        for (var i = 0; i < playerChooseLocalPhotoItems.Count; i++)
            playerChooseLocalPhotoItems[i].SetSelect(i == index);
    }

    public int GetSelectIndex() => playerChooseLocalPhotoItems.FindIndex(static item => item.IsSlect);

    public void UploadPhoto(string path)
    {
        if (PlatformConfigMgr.Instance.m_currPlatInfo?.UploadImageUrlPath is not { Length: > 0 } url)
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_HEAD_JSON_ERROR_TIP);
            return;
        }
        if (DResources.LoadStreamAsset(path) is not { Length: > 0 } bytes)
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_HEAD_LOAD_IMAGE_FAILED_TIP);
            DLogger.Error("pick image[{0}] failed, error[{1}]", path, "it can't be read");
            return;
        }
        var form = new WebForm();
        // The path must have an extension, because [1..] throws on an empty string; the filter in
        // OnCreate sees to that. For photos/a.png the type becomes image/png.
        form.Add("upload_img", bytes, Path.GetFileName(path), $"image/{Path.GetExtension(path)[1..].ToLowerInvariant()}");
        // Shown after both checks, so the early returns leave no wait open.
        GameEvent.Get<ICommUI>().ShowWaitUI(UploadWait);
        var address = new HttpRequestUrl(url)
            .AddParam("uin", $"{AccountAuthMgr.CurrentUin}")
            .AddParam("loginkey", AccountAuthMgr.CurrentKey);
        DHttpRequest.Request(address.UrlFullPath, form, OnDirLoad, 0, true);
    }

    /// <summary>The window stays for another try unless the picture was stored.</summary>
    public void OnDirLoad(CSMsgResult result, string? response)
    {
        // Comes before the result is looked at, so no branch below can leave the wait up.
        GameEvent.Get<ICommUI>().FinWaitUI(UploadWait);
        // An empty response leaves the answer null, which matches neither check on it and ends in
        // the last branch. A ret of 1 or more is a refusal; otherwise a non-empty file under data
        // is needed for success.
        var answer = result == CSMsgResult.NoError && !string.IsNullOrEmpty(response) ? DJson.Deserialize(response) : null;
        if (result != CSMsgResult.NoError)
            UIManager.ShowTipMsg(TextDefine.ID_lABEL_HEAD_UPLOAD_FAILED_TIP, result);
        else if (answer?.GetIntDataByKey("ret") is >= 1 and var refusal)
            UIManager.ShowTipMsg(answer.GetStringDataByKey("info") ?? G.R(TextDefine.ID_lABEL_HEAD_UPLOAD_FAILED_TIP, refusal));
        else if (answer?.GetJsonDataByKey("data")?.GetStringDataByKey("file") is { Length: > 0 } address)
        {
            HeadNetMgr.Instance.SendUploadPhotoReq(address);
            Close();
        }
        else
        {
            DLogger.Error("upload_img response: {0}", response);
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_HEAD_JSON_ERROR_TIP);
        }
    }

    protected override void OnCreate()
    {
        // A missing listing gives no names. Trimming also takes off the carriage return of Windows
        // line ends, which would otherwise become part of the extension and make the filter drop
        // the name.
        var names = DResources.LoadStreamTextAsset(Listing)?.Split('\n', StringSplitOptions.TrimEntries) ?? [];
        foreach (var name in names.Where(static name => Path.GetExtension(name) is ".png" or ".jpg"))
        {
            if (Read(Folder + name) is not { } picture)
                continue;
            var item = CreateWidgetByType<PlayerChooseLocalPhotoItem>(m_tfRows)!;
            item.Init(Folder + name, picture);
            item.BindClickEvent(tapped => OnSelect((uint)playerChooseLocalPhotoItems.IndexOf(tapped)));
            playerChooseLocalPhotoItems.Add(item);
        }
        m_goEmpty.SetActive(playerChooseLocalPhotoItems.Count == 0);
    }

    /// <summary>
    /// Null for a missing, empty or undecodable file, so OnCreate skips that picture and still
    /// shows the others.
    /// </summary>
    private static Texture? Read(string path)
    {
        try
        {
            return DResources.LoadStreamAsset(path) is { Length: > 0 } bytes ? Texture.Decode(bytes) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private void OnClickSureBtn()
    {
        // GetSelectIndex answers -1 when nothing is selected, which leads to the tip.
        if (GetSelectIndex() is >= 0 and var index)
            UploadPhoto(playerChooseLocalPhotoItems[index].Path);
        else
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHOOSE_BOX_CHOOSE_USE_BOX);
    }

    private void OnClickCancelBtn() => Close();

    private void OnClickCloseBtn() => Close();
}

[Template("PlayerChooseLocalPhotoItem")]
public sealed partial class PlayerChooseLocalPhotoItem : UIEventItem<PlayerChooseLocalPhotoItem>
{
    public string Path { get; private set; } = "";
    public bool IsSlect => m_goSelectFlag.activeSelf;

    /// <summary>The picture is its own from here on.</summary>
    public void Init(string path, Texture picture) => (Path, m_rimgPhoto.texture) = (path, picture);

    public void SetSelect(bool isSelect) => m_goSelectFlag.SetActive(isSelect);

    /// <summary>
    /// Frees the texture last given to Init. Init does not destroy the one it replaces, so it
    /// should be called once for each item.
    /// </summary>
    protected override void OnDestroy() => EngineObject.Destroy(m_rimgPhoto.texture);
}
