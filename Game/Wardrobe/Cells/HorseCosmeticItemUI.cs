using Quorvik.Tutorial;

/// <summary>The card of a piece of tack. Tutorials can point at it by its ID.</summary>
sealed class HorseCosmeticItemUI : ACosmeticItemUI<HorseCosmeticSlot, HorseCosmeticDef>
{
    readonly HorseCosmeticDefComposite m_cosmeticComposite = new();
    readonly TutorialTarget m_buttonTutorialTarget = new("") { Enabled = false }, m_glowTutorialTarget = new("") { Enabled = false };
    EquipHorseCosmeticsUI? m_equipHorseUI;

    public static SceneObject BuildOwned() => Build(isOwned: true);
    public static SceneObject BuildUnowned() => Build(isOwned: false);

    protected override AEquipCosmeticsUI<HorseCosmeticSlot, HorseCosmeticDef>? Panel => m_equipHorseUI;

    public void Init(EquipHorseCosmeticsUI panel, HorseCosmeticSlot slot, HorseCosmeticDef? cosmetic, bool currentlySelected,
        PlayerHorseModel? model, bool checkDressUpAvailability)
    {
        (m_equipHorseUI, m_cartPopup) = (panel, null);
        (m_currentlyUISelected, m_checkDressUpAvailability) = (currentlySelected, checkDressUpAvailability);
        if (cosmetic != null)
        {
            m_buttonTutorialTarget.SetTargetTag(cosmetic.CosmeticID, isArrayElement: false);
            m_glowTutorialTarget.SetTargetTag($"{cosmetic.CosmeticID}_Glow", isArrayElement: false);
        }
        EnableTargets(cosmetic != null);
        Fill(slot, cosmetic, model?.GetEquippedCosmetic(slot), model != null);
    }

    public void Init(EquipCosmeticsCartPopup cartPopup, HorseCosmeticSlot slot, HorseCosmeticDef? cosmetic)
    {
        (m_equipHorseUI, m_cartPopup) = (null, cartPopup);
        m_currentlyUISelected = m_checkDressUpAvailability = false;
        Fill(slot, cosmetic, null, hasModel: false);
    }

    public void OnScrollGridObjectHidden() => EnableTargets(false);

    protected override void ShowOnComposite(HorseCosmeticDef? cosmetic) => m_cosmeticComposite.Show(cosmetic);
    protected override bool CanBeUsedInDressUp(string cosmeticID) =>
        DressUpCompManager.Instance.CanHorseCosmeticBeUsed(cosmeticID, checkOwned: false);
    protected override bool IsBondUnlocked(HorseCosmeticDef cosmetic) =>
        m_equipHorseUI?.CurrentHorse?.UnlockedCosmetics.Contains(cosmetic.CosmeticID) ?? false;
    protected override void LaunchDetails(HorseCosmeticDef cosmetic) =>
        CosmeticItemDetailsPopup.Launch(cosmetic, m_equipHorseUI?.CurrentHorse);

    protected override void PlayTapSound()
    {
        if (m_cosmeticDef != null) m_equipHorseUI?.PlayTapSoundFX(m_cosmeticDef.Slot);
    }

    void EnableTargets(bool enable) => m_buttonTutorialTarget.Enabled = m_glowTutorialTarget.Enabled = enable;

    static SceneObject Build(bool isOwned)
    {
        var cell = new HorseCosmeticItemUI();
        var built = cell.Build(isOwned, cell.m_cosmeticComposite);
        built.Add(cell.m_buttonTutorialTarget);
        built.Add(new Box("Glow") { cell.m_glowTutorialTarget });
        return built;
    }
}
