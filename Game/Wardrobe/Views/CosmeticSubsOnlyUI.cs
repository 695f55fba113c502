using Quorvik.UI;

/// <summary>Marks pieces that only members can buy.</summary>
sealed class CosmeticSubsOnlyUI : Component, IInformationView<ICosmeticDef?>
{
    public IReadOnlyList<SceneObject> SubsOnlyObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> SubsOnlyDisableObjects { get; init; } = [];
    /// <summary>Only for such pieces: shown depending on whether the player is a member.</summary>
    public IReadOnlyList<SceneObject> ShowIfSubscribed { get; init; } = [];
    public IReadOnlyList<SceneObject> ShowIfNotSubscribed { get; init; } = [];

    public void Show(ICosmeticDef? cosmetic) => Show(cosmetic is { SubsOnly: true });

    public void Show(bool subsOnly)
    {
        Switch(SubsOnlyObjects, subsOnly);
        Switch(SubsOnlyDisableObjects, !subsOnly);
        if (!subsOnly) return;
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        Switch(ShowIfSubscribed, isSubscribed);
        Switch(ShowIfNotSubscribed, !isSubscribed);
    }

    static void Switch(IReadOnlyList<SceneObject> objects, bool isOn)
    {
        foreach (var one in objects) one.Active = isOn;
    }
}
