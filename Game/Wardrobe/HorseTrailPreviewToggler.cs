/// <summary>A switch that shows the horse's trail effect, which is otherwise visible only at a gallop.</summary>
sealed class HorseTrailPreviewToggler(HxToggle toggle) : Component
{
    public Horse3DInstance? HorseInstance { get; init; }

    protected override void OnStart()
    {
        toggle.OnValueChanged += isOn => HorseInstance?.PreviewEffects = isOn;
        HorseInstance?.PreviewEffects = toggle.IsOn;
    }
}
