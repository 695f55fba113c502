/*
 * Finds the location that unlocks the trial and shows its localised name; without a match the text
 * stays as it was.
 */
using Quorvik.UI;

/// <summary>Shows the region of a trial.</summary>
sealed class TimeTrialLocationUI : Component, IInformationView<TimeTrialDef>
{
    public required LocaliseSmartText Text { get; init; }

    public void Show(TimeTrialDef trial)
    {
        if (BalancingManager.Get<LocationDefTable>().TryGet(trial.UnlockLocationID, out var location))
            Text.SetText(Words.Of(location.LocalisationKey));
    }
}
