using Quorvik.UI;

/// <summary>Shows the name of the set, and how much of it the player has.</summary>
sealed class CollectibleSetNameComponent(LocaliseSmartText text, CollectionScrollGrid? scrollGrid)
    : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        bool isInSet = BalancingManager.Get<SetDefTable>().TryGet(collectible.SetId, out var set);
        text.Owner.Active = isInSet;
        if (!isInSet) return;
        var members = collectible.GetCollectiblesInSet(scrollGrid?.CurrentCategory?.CategoryCollectibleTypes ?? CollectibleType.All);
        int acquired = members.Count(static one => CollectionManager.Instance.IsAcquired(one.CollectibleId));
        text.UpdateParameters(Words.Of(set!.DisplayStringKey), Utils.GetNumberString(acquired), Utils.GetNumberString(members.Count));
    }
}
