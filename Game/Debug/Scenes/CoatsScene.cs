using Quorvik.Assets;

namespace Game;

/// <summary>The horses of the story side by side, to judge coats: `./play --scene Coats`, then `look 3`.</summary>
static class CoatsScene
{
    const float Apart = 6;

    [Scene("Coats")]
    static async Task Build(Scene scene)
    {
        await Bundle.Open(Path.Combine(App.ContentFolder, "horse.bundle"));
        Scenes.Kept.Add(new SceneObject("Managers") { new BalancingManager() });
        await AssetBundleManager.Initialise();
        await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
        scene.Add(new("Sun", turn: Angles.FromEuler(new(38, 150, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        scene.Add(new("Land")
        {
            new MeshRenderer
            {
                Mesh = Solids.Grid(1, 2, (_, u, v) => (new((u - 0.5f) * 300, 0, (v - 0.5f) * 300), Vector3.UnitY)),
                Materials = { new("Standard") { ["_Colour"] = Colour.Hex(0x9AA578) } },
            },
        });
        scene.Add(new SceneObject("Eye") { new Camera { OnScreen = true, FieldOfView = 26 } }.As(out var eye));
        int number = 0;
        foreach (var def in BalancingManager.Get<CustomHorseTable>().Rows)
        {
            var horse = Horses.Build(HorseLooks.Saddled(def.Make(number + 1)));
            horse.Transform.Place(new(number++ * Apart, 0, 0), Angles.Yaw(90));
            scene.Add(horse);
        }
        Driver.Add("look", "look NUMBER [DEGREES METRES UP AIM-UP AIM-AHEAD]", words => Look((int)words.Number(),
            words.NumberOr(0), words.NumberOr(6.5f), words.NumberOr(1.5f), words.NumberOr(1.05f), words.NumberOr(0.2f)));

        void Look(int horse, float degrees, float metres, float up, float aim, float ahead)
        {
            var at = new Vector3(horse * Apart + ahead, aim, 0);
            var from = at + Vector3.Transform(new Vector3(0, 0, -metres), Angles.Yaw(degrees)) + new Vector3(0, up - aim, 0);
            eye.Transform.Place(from, Angles.Look(at - from));
        }
    }
}
