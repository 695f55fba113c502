/// <summary>The cupboard in the Door Oak, which makes a sound when it opens.</summary>
sealed class DeedTreePOI(SoundEvent? doorOpenSFX) : Component
{
    public void OnActivate() => Audio.Once(doorOpenSFX);

    protected override void OnCreate() => Owner.Get<PointOfInterest>()!.OnActivate += OnActivate;
}
