/*
 * Draws one pet as a card: picture, quality frame, level, name with its step, and a bar of name
 * tags owned against needed. UpdateFightItem draws the plain card; UpdateItem calls it and then
 * adds the lock, the fighting mark and the bar. UpdateFightItem stores the pet in PetData, which
 * RefreshCurStar reads, so a card must have its pet before RefreshCurStar is called. PetSkillItem
 * only shows a skill's picture.
 */
namespace Holm.Game;

/// <summary>A pet's card in the roster or the line-up.</summary>
[Template("PetItem")]
public sealed partial class PetItem : UIEventItem<PetItem>
{
    private static readonly string[] s_nameColors = ["279bb2", "279bb2", "279bb2", "754ac7", "d26923", "ca381b", "dd4df7/2698e7"];

    public PetData PetData { get; private set; } = null!;

    /// <summary>Its place in the roster.</summary>
    public int SortId { get; set; }

    public static void SetTextQualityColor(Text text, int quality)
    {
        // Quality counts from 1 and the table from 0: quality 4 takes entry 3, 754ac7. Quality 0
        // or 8 finds no entry, and the text keeps the colour it has.
        if (s_nameColors.ElementAtOrDefault(quality - 1) is { } color)
            UICommonCfg.SetTextColor(text, color);
    }

    /// <summary>With the name tags that it has towards its call or its next star.</summary>
    public void UpdateItem(PetData pet)
    {
        // Must come first: it hides the lock and the bar, which the lines below turn on again
        // where they apply.
        UpdateFightItem(pet);
        m_goLock.SetActive(!pet.IsActive);
        m_goFighting.SetActive(pet.PetFightSlot != PetFightSlotType.None);
        // If either row is missing, the bar stays hidden, as UpdateFightItem left it.
        if (pet is not { GetPetUpStarCfg: { } star, GetBaseConfig: { } kind })
            return;

        var (tag, need) = pet.IsActive ? ((uint)star.CostItemID, (uint)star.CostItemCnt) : (kind.ActiveItemID, kind.ActiveItemCnt);
        m_progressTags.sceneObject.SetActive(need > 0);
        // Leaves before the division below, which needs a count above 0.
        if (need == 0)
            return;
        var owned = Owned.Count(tag);
        m_progressTags.Set(owned / (float)need, $"{Amounts.Short(owned)}/{Amounts.Short(need)}");
        UICommonCfg.SetSprite(m_imgTag, ItemConfigMgr.Instance.GetGoodsConfig((int)tag)?.IconName_Man);
    }

    public void UpdateFightItem(PetData pet)
    {
        PetData = pet;
        UICommonCfg.SetSprite(m_imgFrame, UICommonCfg.GetItemQualityImgName((ColorQuality)pet.PetQuality));
        UICommonCfg.SetSprite(m_imgIcon, pet.PetIcon);
        m_textLevel.text = pet.IsActive ? G.R(Texts.Hub.OldLevel, pet.PetLevel) : G.R(Texts.Pets.NotFound);
        RefreshCurStar(m_textName);
        m_goLock.SetActive(false);
        m_progressTags.sceneObject.SetActive(false);
    }

    public void RefreshCurStar(Text text)
    {
        SetTextQualityColor(text, (int)PetData.PetQuality);
        text.text = PetWords.WithStep(PetData.PetName, PetData.PetQualityLv);
    }

    public void ShowRed(Func<bool> isShown) => ShowDot(m_goRed, isShown);

    public void SetSelectState(bool isSelected) => m_goSelect.SetActive(isSelected);
}

/// <summary>The picture of a pet's skill.</summary>
[Template("PetSkillItem")]
public sealed partial class PetSkillItem : UIWindowWidget
{
    public void UpdateItem(PetData pet) => UICommonCfg.SetSprite(m_imgIcon, pet.GetBaseConfig?.SkillIcon);
}
