/// <summary>
/// The view for measuring the graphics speed: a rider at a ford with water, trees and grass, as much as the valley ever shows at once.
/// </summary>
static class BenchmarkScene
{
    static readonly Vector2 s_horse = new(27.5f, -40), s_eye = new(31.5f, -45);

    [Scene(HxAutoQualityPicker.BENCHMARK_SCENE)]
    static void Build(Scene scene)
    {
        var horse = Horses.Build(out Horse3DInstanceUI shown);
        Avatars.Mount(shown, Avatars.Build(PracticeRider.Outfit));
        shown.Init(HorsePresets.Saddled(0));
        horse.Transform.Place(Ground.At(s_horse), Angles.Yaw(-60));
        var eye = Ground.At(s_eye, 2.2f);
        scene.Add(new("Rider at the ford")
        {
            horse,
            new SceneObject("View", eye, Angles.Look(Ground.At(s_horse, 2) - eye))
            {
                new VirtualCamera { Priority = 100, Lens = new(55, 0.1f, 3000) },
            },
            new HxAutoQualityPicker { Horse = shown },
        });
    }
}
