/// <summary>Will let the player care for a horse at home.</summary>
static class StablesCareMiniGameScreen
{
    /// <summary>Whom to care for.</summary>
    public sealed record ContextData(PlayerHorseModel HorseModel);
}
