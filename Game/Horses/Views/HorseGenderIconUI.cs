using Quorvik.UI;

/// <summary>Shows the icon for the gender of a horse.</summary>
sealed class HorseGenderIconUI(Image image) : Component, IInformationView<HorseModel>
{
    public Sprite FemaleSprite { get; init; } = Skin.Icon("mare");
    public Sprite MaleSprite { get; init; } = Skin.Icon("gelding");

    public void Show(HorseModel horse) => image.Sprite = horse.Gender == HorseGender.Female ? FemaleSprite : MaleSprite;
}
