namespace Engine.Tests;

public sealed class VolumeTests
{
    [Fact]
    public void Volumes_blend_by_priority_weight_and_distance()
    {
        using var game = new TestApp();
        var camera = new Camera();
        Scenes.Active.Add(new("Eye") { camera });
        Scenes.Active.Add(new("Red")
        {
            new Volume { Priority = 1, Weight = 0.5f, Settings = { new Air { Haze = new(1, 0, 0) } } }.As(out var red),
        });
        Scenes.Active.Add(new("Blue") { new Volume { Settings = { new Air { Haze = new(0, 0, 1) } } } });
        Assert.Equal(new Colour(0.5f, 0, 0.5f), Volume.At<Air>(camera).Haze);

        red.Shape = Bounds.Around(new(0, 0, 10), new(10));
        Assert.Equal(new Colour(0, 0, 1), Volume.At<Air>(camera).Haze);
        red.BlendDistance = 10;
        Assert.Equal(new Colour(0.25f, 0, 0.75f), Volume.At<Air>(camera).Haze);

        camera.VolumeLayers = 0;
        Assert.Equal(Colour.Black, Volume.At<Air>(camera).Haze);
    }

    sealed class Air : VolumeSettings
    {
        public Colour? Haze { get; set; }
        public override void Blend(VolumeSettings soFar, float weight) => ((Air)soFar).Haze = Mix(((Air)soFar).Haze, Haze, weight);
        public override void Clear() => Haze = Colour.Black;
    }
}
