/*
 * Draws a pet's level step and asks for the next one. Refresh finds the pet free to rise, held
 * back by its star, or at its highest level, and shows the materials, the cap or the maximum
 * accordingly. OnClickUpLevelBtn checks the cap again and either turns to the star page or, once
 * materials and currency suffice, sends PetUpLevelReq. The click itself redraws nothing; a new
 * level is drawn by a later Refresh.
 */
namespace Holm.Game;

/// <summary>A pet's next level, as far as its star lets it go.</summary>
[Template("PetUpLvPage")]
public sealed partial class PetUpLvPage : PetDevelopPage
{
    private PetStage m_stage = null!;
    private UnlockRow m_skill = null!;
    private StepCostItem[] m_materials = [];

    protected override void BindMemberProperty()
    {
        m_stage = CreateWidget<PetStage>(m_itemStage)!;
        m_skill = CreateWidget<UnlockRow>(m_itemSkill)!;
        m_materials = [CreateWidget<StepCostItem>(m_itemFirst)!, CreateWidget<StepCostItem>(m_itemSecond)!];
    }

    protected override void Refresh(PetData pet)
    {
        var (isMax, isCapped) = (pet.CheckIsMaxLv(), pet.CheckLimitUpLv());
        m_stage.Init(pet, !isMax);
        m_stage.Now.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, pet.PetLevel);
        m_stage.Next.text = G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, pet.PetLevel + 1);
        if (pet.GetBaseConfig is { } kind)
            m_skill.Init(kind.SkillIcon, kind.EffectNameDesc, kind.EffectDesc, true, (ColorQuality)pet.PetQuality);
        m_progressLevel.Set(pet.PetLevel, pet.GetPetUpStarCfg?.MaxLevelLimit ?? 0);
        ShowAttrs(
            PetWords.Steps(pet.GetPetLevelCfg?.ImpactData, PetConfigMgr.Instance.GetNextPetUpLvCfg(pet.PetId, pet.PetLevel)?.ImpactData),
            m_tfAttrs
        );

        // Exactly one of the three is shown, and the maximum wins: a pet that is both capped and
        // at its highest level shows m_goMax.
        m_goMaterials.SetActive(!isMax && !isCapped);
        m_goCap.SetActive(!isMax && isCapped);
        m_goMax.SetActive(isMax);
        m_btnUpLevel.sceneObject.SetActive(!isMax);
        m_btnUpLevel.SetCaption(G.R(isCapped ? Texts.Pets.StarUp : Texts.Items.LevelUp));
        if (isCapped)
        {
            // The first listed star above the pet's own: with 3 and 6 listed and a pet at star 4,
            // it is 6. If none is higher, the star after the pet's own is taken.
            var lifting = pet.LimitUpLvStarList.FirstOrDefault(star => star > pet.PetStar, pet.PetStar + 1);
            PetWords.WriteQuality(m_textCap, PetConfigMgr.Instance.GetPetUpStarCfg(pet.PetId, lifting));
            m_btnUpLevel.SetNoCost();
        }
        else if (!isMax && pet.GetPetLevelCfg is { } row)
        {
            m_btnUpLevel.SetCost((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt);
            // Zip stops at the shorter side, so no more than the two cells are filled.
            foreach (var (cell, cost) in m_materials.Zip(row.CostItem))
                cell.InitData(cost.ItemID, cost.ItemCnt);
        }
    }

    private void OnClickUpLevelBtn()
    {
        if (m_petData is not { } pet)
            return;
        // A capped pet must not reach the request, so this comes first. Below, false sorts before
        // true, which puts items without quick-buy data in front; All and && stop at the first
        // shortage, so the currency is checked only after the materials have passed.
        if (pet.CheckLimitUpLv())
            m_curSwitchPageMgr.SwichPage((int)PetDevelopShowType.UpStar);
        else if (
            pet.GetPetLevelCfg is { } row
            // What isn't for sale comes first: nobody shall buy the rest in vain.
            && row.CostItem.Where(static cost => cost.ItemID != 0)
                .OrderBy(static cost => ShopDataMgr.Instance.GetQuickBuyItemData(cost.ItemID) != null)
                .All(static cost => ActorHelper.CheckItemEnoughByQuickBuy(cost.ItemID, cost.ItemCnt))
            && ActorHelper.CheckCurrencyEnough((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt)
        )
            PetNetMgr.Instance.PetUpLevelReq(pet.PetId);
    }
}
