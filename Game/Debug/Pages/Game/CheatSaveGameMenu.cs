/// <summary>Page for starting with another saved game.</summary>
sealed class CheatSaveGameMenu : Component
{
    public static Box Build() => CheatUi.Page(new CheatSaveGameMenu(),
        CheatUi.Heading("Presets"),
        CheatUi.InertDropDown("Preset"),
        CheatUi.Buttons(CheatUi.Inert("Load preset"), CheatUi.Inert("Delete preset")),
        CheatUi.Heading("Local saves"),
        CheatUi.InertDropDown("Local save"),
        CheatUi.Buttons(CheatUi.Inert("Load save"), CheatUi.Inert("Delete save")),
        CheatUi.Heading("Save this game"),
        CheatUi.InertField("File name"),
        CheatUi.Buttons(CheatUi.Inert("Save as preset"), CheatUi.Inert("Save to file")));
}
