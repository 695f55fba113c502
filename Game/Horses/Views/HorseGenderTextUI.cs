using Quorvik.UI;

/// <summary>Mare or gelding.</summary>
sealed class HorseGenderTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Key = horse.Gender == HorseGender.Female ? "horse.gender.female" : "horse.gender.male";
}
