using Quorvik.UI;

/// <summary>The sign of a mare or of a gelding.</summary>
sealed class HorseGenderIconUI(Image image) : Component, IInformationView<HorseModel>
{
    public Sprite FemaleSprite { get; init; } = Skin.Icon("mare");
    public Sprite MaleSprite { get; init; } = Skin.Icon("gelding");

    public void Show(HorseModel horse) => image.Sprite = horse.Gender == HorseGender.Female ? FemaleSprite : MaleSprite;
}
