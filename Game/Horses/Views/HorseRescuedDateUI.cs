using Quorvik.Core.Time;
using Quorvik.Localisation;
using Quorvik.UI;
using static BondingManager;

/// <summary>Shows the date when the player found a horse; hidden for other horses.</summary>
sealed class HorseRescuedDateUI : Component, IInformationView<HorseModel>, IInformationView<SelectedHorseBondLevelData>
{
    /// <summary>Shows only the date.</summary>
    public ASmartText? Text { get; init; }
    /// <summary>A text with a placeholder for the date.</summary>
    public LocaliseSmartText? LocalisedText { get; init; }

    public void Show(SelectedHorseBondLevelData data) => Show(data.HorseModel);

    public void Show(HorseModel horse)
    {
        bool isKnown = horse.RescuedDateTime != 0;
        Text?.Owner.Active = isKnown;
        LocalisedText?.Owner.Active = isKnown;
        if (!isKnown) return;
        var met = horse.RescuedDateTime.ToDateTime().ToLocalTime();
        string date = DateFormatter.ToFormatedDate(met, DateTimeFormatStyle.Date, abbreviated: true);
        if (Text != null) Text.Text = date;
        else LocalisedText?.UpdateParameters(date);
    }
}
