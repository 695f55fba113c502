using Quorvik.UI;

/// <summary>The colour of a horse. Its id is also the key of its name.</summary>
sealed class HorseColourTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Key = horse.Visuals.ColourID;
}
