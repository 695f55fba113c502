using Game;
using HorseMotion;

/// <summary>Builds horses that can be ridden, or go by themselves.</summary>
static class RidingHorses
{
    /// <summary>Trees and houses are in the way; fences are for the horse to judge.</summary>
    static readonly ObstacleAvoidanceHandler s_avoidance = new()
    {
        ObstacleLayerMask = SolidLayers.Walls, AvoidanceDampingPower = 1.5f,
    };

    /// <summary>
    /// A horse on a motor of its own; it does what its controller is told. The effects are shared by all horses of a ride.
    /// </summary>
    public static SceneObject Build<T>(GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects, out T horse)
        where T : Horse3DInstanceGame, new()
    {
        var tilt = new SceneObject("Body", layer: "Horse") { Horses.Figure(horse = new()) };
        horse.Figure.Owner.Get<HorseSteps>()!.HasBelt = false;
        return new("Riding horse", layer: "Horse")
        {
            Motor().As(out var motor),
            new HorseCollisionHandler().As(out var collisions),
            Controller(motor, collisions, tilt.Transform, horse.Animator).As(out var controller),
            new GameHorseAudioController { HorseController = controller }.As(out var audio),
            new GameHorseFootfallVFXHandler { HorseController = controller, FootfallFXSetups = effects }.As(out var footfalls),
            horse.With(controller, audio, footfalls),
            tilt,
            Hindquarters(),
        };
    }

    /// <summary>No other horse walks through them.</summary>
    static SceneObject Hindquarters() =>
        new("Hindquarters", new(0, 1, -0.7f), layer: "Horse") { new CapsuleCollider { Radius = 0.35f, Height = 1.4f } };

    /// <summary>The chest is what a horse meets a wall with.</summary>
    public static CapsuleMotor Motor() => new()
    {
        Centre = new(0, 1, 0.4f), Radius = 0.45f, Height = 1.9f, MaxSlope = 42, StepHeight = 0.45f,
        DeepestDrop = 1.3f, SlipSpeed = 2.5f, Solid = ~Layers.Mask("Water"),
    };

    /// <summary>Turns as fast as a horse can lean.</summary>
    public static GameHorseController Controller(CapsuleMotor motor, HorseCollisionHandler collisions,
        Transform? tilt = null, Animator? animator = null) => new()
    {
        CharacterMotor = motor, HorseRotationParent = tilt, HorseAnimator = animator,
        ObstacleAvoidanceHandler = s_avoidance, CollisionHandler = collisions,
        m_turnSpeed = 60, m_quickTurnSpeed = 130, m_sidewayDrag = 8,
    };
}
