/// <summary>Appears at the end of a film, and says so.</summary>
sealed class DressUpSubmittedUI(DressUpCompSubmittedScreen screen) : Component
{
    protected override void OnEnable() => screen.OnUIEnabled();
}
