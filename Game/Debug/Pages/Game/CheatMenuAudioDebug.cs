/// <summary>Page for the sounds that are currently playing.</summary>
sealed class CheatMenuAudioDebug : Component
{
    public static Box Build() => CheatUi.Page(new CheatMenuAudioDebug(),
        CheatUi.Value("Summary", out _),
        CheatUi.InertSwitch("Only what plays"),
        CheatUi.Buttons(CheatUi.Inert("Small"), CheatUi.Inert("Medium"), CheatUi.Inert("Large"), CheatUi.Inert("Close")));
}
