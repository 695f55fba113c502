/// <summary>Tells the screen that the film has ended.</summary>
sealed class DressUpSubmittedUI(DressUpCompSubmittedScreen screen) : Component
{
    protected override void OnEnable() => screen.OnUIEnabled();
}
