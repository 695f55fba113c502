using Game;

/// <summary>Builds horses that can be ridden, or go by themselves.</summary>
static class RidingHorses
{
    /// <summary>Where its horses may not go.</summary>
    public static ObstacleAvoidanceHandler Avoidance => field ??= new() { ObstacleLayerMask = Layers.Mask("Default") };

    /// <summary>A horse on a motor of its own; it does what its controller is told.</summary>
    public static SceneObject Build(HorseLook look, out GameHorseController controller)
    {
        var body = Game.Horses.Build(look);
        var tilt = new SceneObject("Body", layer: "Horse") { body };
        return new("Riding horse", layer: "Horse")
        {
            new CapsuleMotor { Centre = new(0, 1, 0), Radius = 0.45f, Height = 1.9f, MaxSlope = 42, Solid = ~Layers.Mask("Water") }.As(out var motor),
            new HorseCollisionHandler().As(out var collisions),
            new GameHorseController
            {
                CharacterMotor = motor, HorseRotationParent = tilt.Transform, HorseAnimator = body.Get<Animator>(),
                ObstacleAvoidanceHandler = Avoidance, CollisionHandler = collisions,
            }.As(out controller),
            tilt,
        };
    }
}
