/// <summary>Page with the consent request for parents.</summary>
sealed class CheatMenuParentConsent : Component
{
    public static Box Build() => CheatUi.Page(new CheatMenuParentConsent(),
        CheatUi.InertField("Argument 1"),
        CheatUi.InertField("Argument 2"),
        CheatUi.InertField("Argument 3"),
        CheatUi.InertField("Argument 4"),
        CheatUi.Buttons(CheatUi.Inert("Send")),
        CheatUi.Value("Answer", out _));
}
