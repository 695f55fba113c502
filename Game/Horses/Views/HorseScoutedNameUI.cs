using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>What a wild horse is called; nobody knows that before she is found.</summary>
sealed class HorseScoutedNameUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        bool isRoaming = ScoutingManager.Instance.GetHorse(horse.ID) is { State: ScoutedHorseState.Undiscovered };
        text.Text = isRoaming ? Words.Of("scouting_transfer.horse_roaming_title").ToString() : SmartTextParser.Escape(horse.HorseName);
    }
}
