using Quorvik.UI;

/// <summary>Shows how many variants the player has; hidden if there is only one.</summary>
sealed class CollectibleVariantSetCounterComponent(SceneObject container, ASmartText counterText)
    : Component, IInformationView<CollectibleVariantSet>
{
    public void Show(CollectibleVariantSet entry)
    {
        container.Active = entry.Count > 1;
        if (entry.Count > 1)
            counterText.Text = Utils.GetCountString(entry.GetCollectedCount(), entry.Count);
    }
}
