using Quorvik.UI;

/// <summary>Shows the colour of a horse. Its ID is also the text key. This game doesn't use it.</summary>
sealed class HorseColourTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Key = horse.Visuals.ColourID;
}
