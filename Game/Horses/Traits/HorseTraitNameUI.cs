using Quorvik.UI;

/// <summary>What a trait is called.</summary>
sealed class HorseTraitNameUI(LocaliseTextBase text) : Component, IInformationView<HorseModel.HorseTraitState>
{
    public void Show(HorseModel.HorseTraitState trait) => text.Key = $"horse.{trait.TraitID}";
}
