/// <summary>One ride: the player's horse, and the systems that run it. It comes and goes; the valley stays.</summary>
static class GameScene
{
    [Scene("Game")]
    static void Build(Scene scene)
    {
        var horse = PlayerHorse(out var controller);
        scene.Add(horse);
        scene.Add(new("Systems")
        {
            new GameManager().As(out var game),
            new MountHorseManager { PlayerHorse = controller }.As(out var mount),
            new PlayerGameHorseController { Horse = controller }.As(out var player),
            new GameplayAudioManager().As(out var audio),
            new ProximityToggleManager().As(out var proximity),
            new GameplaySystemsManager(game, mount, player, audio, proximity),
        });
    }

    static SceneObject PlayerHorse(out GameHorseController controller) => new("Player horse", layer: "Horse")
    {
        new CapsuleMotor().As(out var motor),
        new GameHorseController { Motor = motor }.As(out controller),
        Game.Horses.Build(),
    };
}
