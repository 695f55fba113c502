using Quorvik.UI;

/// <summary>Where a horse of the player's is on its way home; for developers.</summary>
sealed class HorseStateUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Text = horse is PlayerHorseModel own ? own.State.ToString() : "";
}
