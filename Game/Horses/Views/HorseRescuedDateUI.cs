using Quorvik.Core.Time;
using Quorvik.Localisation;
using Quorvik.UI;
using static BondingManager;

/// <summary>The day on which the player met a horse; nothing for one that she has not met.</summary>
sealed class HorseRescuedDateUI : Component, IInformationView<HorseModel>, IInformationView<SelectedHorseBondLevelData>
{
    /// <summary>Takes the date alone.</summary>
    public ASmartText? Text { get; init; }
    /// <summary>Has a place for the date.</summary>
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
