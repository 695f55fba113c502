using Quorvik.UI;

/// <summary>Shows the gender of a horse: mare or gelding.</summary>
sealed class HorseGenderTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Key = horse.Gender == HorseGender.Female ? "horse.gender.female" : "horse.gender.male";
}
