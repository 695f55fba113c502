using Quorvik.UI;

/// <summary>Shows the name of a horse. Markup in the name isn't interpreted.</summary>
sealed class HorseNameUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel? horse)
    {
        if (horse != null) text.Text = SmartTextParser.Escape(horse.HorseName);
    }
}
