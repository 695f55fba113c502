using Quorvik.UI;

/// <summary>Shows the state of the player's horse, for developers. This game doesn't use it.</summary>
sealed class HorseStateUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.Text = horse is PlayerHorseModel own ? own.State.ToString() : "";
}
