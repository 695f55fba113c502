using Quorvik.UI;

/// <summary>What a horse is called, letter by letter as the player wrote it.</summary>
sealed class HorseNameUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel? horse)
    {
        if (horse != null) text.Text = SmartTextParser.Escape(horse.HorseName);
    }
}
