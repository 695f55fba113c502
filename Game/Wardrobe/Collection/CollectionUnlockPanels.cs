using Quorvik.UI;

/// <summary>Leads to where a piece is tried on, or to the membership that it takes.</summary>
sealed class CollectionClosetUnlockPanel : Component, IInformationView<ACosmeticDef>
{
    ACosmeticDef? m_target;

    public void Show(ACosmeticDef cosmetic) => m_target = cosmetic;
    public void OpenClosetScreen() => EquipCosmeticsScreen.Launch(m_target, CollectionScreen.Place,
        HxFlowManager.TRANSITION_LOADING_SCREEN);
    public void SubsOnlyButtonOnClick() => StoreScreen.Launch(StoreScreenTab.Subs);
}

/// <summary>How a horse with this can be found: by luck, or with a charm that the player has, hasn't, or can't use yet.</summary>
sealed class CollectionScoutingUnlockPanel : Component, IInformationView<ICollectible>
{
    public IReadOnlyList<SceneObject> NormalObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> ImpactLevelTooLowObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> CharmLockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> CharmObjects { get; init; } = [];

    public void Show(ICollectible collectible)
    {
        var shown = NormalObjects;
        if (collectible.ModifierID.Length > 0 && BalancingManager.Get<GachaModifierTable>().Get(collectible.ModifierID) is { } charm)
            shown = !CollectibleExtensions.AreCharmsUnlocked ? ImpactLevelTooLowObjects : charm.IsUnlocked() ? CharmObjects
                : CharmLockedObjects;
        foreach (var things in (IReadOnlyList<SceneObject>[])[NormalObjects, ImpactLevelTooLowObjects, CharmLockedObjects, CharmObjects])
            foreach (var thing in things) thing.Active = things == shown;
    }

    public static void OpenScoutScreen() => ScoutScreen.Launch(true, new(CloseTriggerOverride: CollectionScreen.Place));
}

/// <summary>Marks what only the story brings, as long as it hasn't.</summary>
sealed class CollectionStoryLockedState(params SceneObject[] storyLockedObjects) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        bool isLocked = collectible.UnlockMode == UnlockSource.Story && collectible.IsLocked();
        foreach (var thing in storyLockedObjects) thing.Active = isLocked;
    }
}

/// <summary>The level from which on charms can be used.</summary>
sealed class CharmUnlockLevelUI(LocaliseSmartText text) : Component
{
    protected override void OnEnable() =>
        text.UpdateParameters(Utils.GetNumberString(BalancingSettings.Instance.Scouting.CharmsUnlockLevel));
}
