using Quorvik.UI;

/// <summary>The charm that it takes.</summary>
sealed class CollectibleCharmNameComponent(LocaliseSmartText text) : Component, IInformationView<AHorseGene>
{
    public void Show(AHorseGene gene)
    {
        if (gene.ModifierID.Length > 0 && BalancingManager.Get<GachaModifierTable>().Get(gene.ModifierID) != null)
            text.UpdateParameters(Words.Of($"gacha_modifier.name.{gene.ModifierID}"));
    }
}
