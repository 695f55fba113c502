/// <summary>Shows the trail that a horse draws at a gallop, also while she stands.</summary>
sealed class HorseTrailPreviewToggler(HxToggle toggle) : Component
{
    public Horse3DInstance? HorseInstance { get; init; }

    protected override void OnStart()
    {
        toggle.OnValueChanged += isOn => HorseInstance?.PreviewEffects = isOn;
        HorseInstance?.PreviewEffects = toggle.IsOn;
    }
}
