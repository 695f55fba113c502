static class TmpMapScene
{
    [Scene("TmpMap")]
    static async Task Build(Scene scene)
    {
        scene.Add(await PaintedMap.Build(scene.UnloadToken));
        var camera = new Camera { OnScreen = true, Orthographic = true, Size = 600, Far = 500, Clear = Clear.Colour, Effects = false, Lighting = PaintedMap.Light };
        var eye = new SceneObject("Eye", new(0, 200, 0), Angles.FromEuler(new(90, 0, 0))) { camera };
        scene.Add(eye);
        Driver.Add("maplook", "maplook X Z SIZE", words =>
        {
            eye.Transform.Position = new(words.Number(), 200, words.Number());
            camera.Size = words.Number();
        });
    }
}
