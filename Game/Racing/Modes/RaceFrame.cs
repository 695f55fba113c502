/// <summary>The menu frame for the screens of races.</summary>
static class RaceFrame
{
    public const MenuFrameElements AroundChoice =
        MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.PlayerLevel
        | MenuFrameElements.SoftCurrency | MenuFrameElements.GameModeEnergy;
}
