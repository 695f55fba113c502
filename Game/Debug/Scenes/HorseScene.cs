namespace Game;

/// <summary>Horses to look at: `./play --scene Horse`.</summary>
static class HorseScene
{
    static readonly Material s_grass = new("Standard") { ["_Colour"] = Colour.Hex(0x7F9B50) };

    [Scene("Horse")]
    static async Task Build(Scene scene)
    {
        await Bundle.Open(Path.Combine(App.ContentFolder, "horse.bundle"));
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 235, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        scene.Add(new SceneObject("Eye") { new Camera { OnScreen = true, FieldOfView = 26 } }.As(out var eye));
        var floor = new SceneObject("Floor") { new MeshRenderer { Mesh = Solids.Floor, Materials = { s_grass } } };
        floor.Transform.LocalScale = new(600, 1, 600);
        scene.Add(floor);
        var horse = Horses.Build();
        var lunge = new Lunge { Horse = horse.Get<Animator>()!, Eye = eye.Transform };
        horse.Add(lunge);
        scene.Add(horse);
        lunge.AddCommands();
        Strip.AddCommand();
    }
}
