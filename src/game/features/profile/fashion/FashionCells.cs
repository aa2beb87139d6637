namespace Holm.Game;

/// <summary>A fashion in the frame of its quality. A click explains the item that unlocks it.</summary>
[Template("FashionItem")]
public sealed partial class FashionItem : UIEventItem<FashionItem>
{
    private uint m_itemID;

    /// <param name="playerData">Null for the own player.</param>
    public void InitItem(FashionInfo info, bool bindClickEvent = true, PlayerDataBase? playerData = null)
    {
        if ((playerData ?? PlayerData.Current) is not { } player || info.FashionCfgData.FashionConfig is not { } row)
            return;
        UICommonCfg.SetSprite(m_imgFashion, IconOf(row, player));
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemQualityImgName((ColorQuality)row.Quality));
        m_itemID = row.ActiveItemID;
        if (bindClickEvent)
            BindClickEvent(static item => item.ShowTips());
    }

    public void SetNum(int num, bool isShow)
    {
        m_textNum.sceneObject.SetActive(isShow);
        m_textNum.text = $"{num}";
    }

    /// <summary>What everybody has from the start has no item to explain.</summary>
    public void ShowTips()
    {
        if (m_itemID != 0)
            BootyHelper.SimpleClickFunc(m_itemID);
    }

    /// <summary>A weapon skin as its weapon looks at a level.</summary>
    public static string WeaponPicture(FashionConfig row, string icon, int level) =>
        UICommonCfg.GetWeaponFashionLHName(
            icon,
            BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig((int)row.WeaponID, Math.Max(level, 1))?.IconAssist ?? "01"
        );

    private static string IconOf(FashionConfig row, PlayerDataBase player)
    {
        var icon = player.BodyType == RoleBodyType.ROLE_BODY_MALE ? row.IconMale : row.IconFemale;
        return (FashionType)row.FashionType switch
        {
            FashionType.WallFashionType => FashionConfigData.WallPicture(icon, false),
            FashionType.WeaponFashionType when (player as PlayerData)?.BagWeaponDataMgr.GetBagWeaponData((int)row.WeaponID) is { } weapon =>
                WeaponPicture(row, icon, weapon.WeaponLevel),
            _ => icon,
        };
    }
}

/// <summary>A fashion's stars, five at a time: beyond five, the newer ones cover the older ones from the left.</summary>
[Template("FashionStarNode")]
public sealed partial class FashionStarNode : UIWindowWidget
{
    public const int FASHION_STAR_NODE = 5;

    private const float Overlap = 0.02f;

    private List<FashionStarItem>? m_stars;

    /// <summary>The star that a cell shows, counted from 1; 0 for none.</summary>
    public static uint StarInCell(uint fashionStar, int cell) =>
        fashionStar > cell ? fashionStar - (fashionStar - 1 - (uint)cell) % FASHION_STAR_NODE : 0;

    public void RefreshStar(uint fashionID, uint fashionStar, bool isActive)
    {
        AdjustIconNum(ref m_stars, FASHION_STAR_NODE, m_transform, m_itemStar);
        for (var i = 0; i < FASHION_STAR_NODE; i++)
        {
            var cell = m_stars[i].transform;
            cell.anchorMin = new Vector2((float)i / FASHION_STAR_NODE - Overlap, 0);
            cell.anchorMax = new Vector2((i + 1f) / FASHION_STAR_NODE + Overlap, 1);
            cell.sizeDelta = Vector2.zero;
            m_stars[i].Refresh(fashionID, StarInCell(fashionStar, i), isActive);
        }
    }
}

[Template("FashionStarNode/m_itemStar")]
public sealed partial class FashionStarItem : UIWindowWidget
{
    public void Refresh(uint fashionID, uint fashionStar, bool isShow)
    {
        var row = isShow ? FashionConfigMgr.Instance.GetFashionUpStarConfig(fashionID, fashionStar) : null;
        m_imgStar.sceneObject.SetActive(row != null);
        UICommonCfg.SetSprite(m_imgStar, row?.StarIcon);
    }
}

/// <summary>A fashion in a list. Unless the list binds a click of its own, a click explains it.</summary>
[Template("ClothFashtionPageItem")]
public sealed partial class ClothFashtionPageItem : UIEventItem<ClothFashtionPageItem>
{
    private FashionItem m_fashionItem = null!;
    private FashionStarNode m_starNode = null!;

    public FashionInfo? FashionInfo { get; private set; }

    /// <param name="playerData">Null for the own player; another's fashions have no marks.</param>
    public void Refresh(FashionInfo info, PlayerDataBase? playerData = null)
    {
        FashionInfo = info;
        m_fashionItem.InitItem(info, false, playerData);
        m_starNode.RefreshStar(info.FashionID, info.FashionStar, info.IsActive);
        m_starNode.Show(info.IsActive && info.FashionCfgData.StarList is { Count: > 1 });

        var isOwn = playerData == null || ActorHelper.IsSelfRoleId(playerData.roleid);
        ShowDot(m_goRed, () => isOwn && (info.CanActive() || info.IsCanUpStar()));
        m_goLock.SetActive(isOwn && !info.IsActive);
        m_goWorn.SetActive(isOwn && info.IsWearing);
    }

    public void SetSelect(uint fashionID) => m_goSelect.SetActive(FashionInfo?.FashionID == fashionID);

    protected override void OnCreate()
    {
        m_fashionItem = CreateWidgetByType<FashionItem>(m_tfIcon)!;
        m_starNode = CreateWidgetByType<FashionStarNode>(m_tfStars)!;
        BindClickEvent(_ => m_fashionItem.ShowTips());
    }
}
