using Quorvik.UI;

/// <summary>Shows the name of a trait.</summary>
sealed class HorseTraitNameUI(LocaliseTextBase text) : Component, IInformationView<HorseModel.HorseTraitState>
{
    public void Show(HorseModel.HorseTraitState trait) => text.Key = $"horse.{trait.TraitID}";
}
