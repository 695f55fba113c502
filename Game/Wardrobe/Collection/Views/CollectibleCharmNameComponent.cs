using Quorvik.UI;

/// <summary>Shows the name of the charm that is needed.</summary>
sealed class CollectibleCharmNameComponent(LocaliseSmartText text) : Component, IInformationView<IGachaModifierLockedCollectible>
{
    public void Show(IGachaModifierLockedCollectible locked)
    {
        if (locked.ModifierID.Length > 0 && BalancingManager.Get<GachaModifierTable>().Get(locked.ModifierID) != null)
            text.UpdateParameters(Words.Of($"gacha_modifier.name.{locked.ModifierID}"));
    }
}
