using Game;
using HorseMotion;

/// <summary>Builds horses that can be ridden, or go by themselves.</summary>
static class RidingHorses
{
    /// <summary>Trees and houses are in the way; fences are for the horse to judge.</summary>
    static readonly ObstacleAvoidanceHandler s_avoidance = new() { ObstacleLayerMask = Layers.Mask("Default") };

    /// <summary>A horse on a motor of its own; it does what its controller is told. The effects are shared by all horses of a ride.</summary>
    public static SceneObject Build(HorseLook look, GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects, out Horse3DInstanceGamePlayer horse)
    {
        var riding = Build(look, effects, out var controller, out var parts);
        riding.Add(horse = new()
        {
            HorseController = controller, Steps = parts.Steps, CollisionHandler = controller.CollisionHandler, AudioController = parts.Audio, FootfallVFX = parts.Footfalls,
        });
        return riding;
    }

    static SceneObject Build(HorseLook look, GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects, out GameHorseController controller,
        out (HorseSteps Steps, GameHorseAudioController Audio, GameHorseFootfallVFXHandler Footfalls) parts)
    {
        var body = Game.Horses.Build(look);
        var tilt = new SceneObject("Body", layer: "Horse") { body };
        parts.Steps = body.Get<HorseSteps>()!;
        return new("Riding horse", layer: "Horse")
        {
            new CapsuleMotor { Centre = new(0, 1, 0), Radius = 0.45f, Height = 1.9f, MaxSlope = 42, Solid = ~Layers.Mask("Water") }.As(out var motor),
            new HorseCollisionHandler().As(out var collisions),
            new GameHorseController
            {
                CharacterMotor = motor, HorseRotationParent = tilt.Transform, HorseAnimator = body.Get<Animator>(),
                ObstacleAvoidanceHandler = s_avoidance, CollisionHandler = collisions,
                // A horse then leans as far as a horse can.
                m_turnSpeed = 60, m_quickTurnSpeed = 130, m_sidewayDrag = 8,
            }.As(out controller),
            new GameHorseAudioController { HorseController = controller }.As(out parts.Audio),
            new GameHorseFootfallVFXHandler { HorseController = controller, FootfallFXSetups = effects }.As(out parts.Footfalls),
            tilt,
        };
    }
}
