using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>Shows the player's progress with a wild horse.</summary>
sealed class HorseScoutedSubHeaderUI(LocaliseTextBase descriptionText) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        var state = ScoutingManager.Instance.GetHorse(horse.ID)?.State;
        if (state == ScoutedHorseState.Found) descriptionText.Key = "scouting_transfer.horse_seen_subtitle";
        if (state == ScoutedHorseState.Undiscovered) descriptionText.Key = "scouting_transfer.horse_roaming_subtitle";
    }
}
