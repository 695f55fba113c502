using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>Shows the name of a wild horse, or a placeholder until it is found.</summary>
sealed class HorseScoutedNameUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        bool isRoaming = ScoutingManager.Instance.GetHorse(horse.ID) is { State: ScoutedHorseState.Undiscovered };
        text.Text = isRoaming ? Words.Of("scouting_transfer.horse_roaming_title").ToString() : SmartTextParser.Escape(horse.HorseName);
    }
}
