using HorseMotion;

/// <summary>Builds horses for the valley, to be ridden or controlled by the game.</summary>
static class RidingHorses
{
    /// <summary>How the player's horse avoids walls, trees and houses. It notices fences separately, see FenceSight.</summary>
    static readonly ObstacleAvoidanceHandler s_ridden = new()
    {
        ObstacleLayerMask = SolidLayers.Walls,
        MinSpeedThreshold = 0.7f, ObstacleAvoidanceLookAheadSeconds = 2, AvoidanceDampingPower = 0.35f,
    };
    /// <summary>The other horses turn later, because they follow paths that lead past all obstacles.</summary>
    static readonly ObstacleAvoidanceHandler s_free = new()
    {
        ObstacleLayerMask = SolidLayers.Walls, MinSpeedThreshold = 1, AvoidanceDampingPower = 1.5f,
    };

    /// <summary>
    /// Seconds ahead in which horses notice fences. A horse that is still too slow to jump brakes as soon as it notices one, so with more
    /// time it wouldn't reach a canter.
    /// </summary>
    const float FenceSight = 0.8f;

    /// <summary>Looks ahead for all horses of a ride.</summary>
    public static HorseObstacleManager Obstacles() => new() { JumpingIndicatorLookAhead = FenceSight };

    /// <summary>Builds a horse with its own motor and controller. The effects are shared by all horses of a ride.</summary>
    public static SceneObject Build<T>(GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects, out T horse)
        where T : Horse3DInstanceGame, new()
    {
        var tilt = new SceneObject("Body", layer: "Horse") { Horses.Figure(horse = new()) };
        horse.Figure.Owner.Get<HorseSteps>()!.HasBelt = false;
        return new("Riding horse", layer: "Horse")
        {
            HorseMeasures.Motor().As(out var motor),
            new HorseCollisionHandler().As(out var collisions),
            Controller(motor, collisions, horse is Horse3DInstanceGamePlayer, tilt.Transform, horse.Animator).As(out var controller),
            new GameHorseAudioController { HorseController = controller }.As(out var audio),
            new GameHorseFootfallVFXHandler { HorseController = controller, FootfallFXSetups = effects }.As(out var footfalls),
            horse.With(controller, audio, footfalls),
            tilt,
            HorseMeasures.Hindquarters(),
        };
    }

    /// <summary>The turn speeds match the horse's animations.</summary>
    public static GameHorseController Controller(CapsuleMotor motor, HorseCollisionHandler collisions, bool isRidden,
        Transform? tilt = null, Animator? animator = null) => new()
    {
        CharacterMotor = motor, HorseRotationParent = tilt, HorseAnimator = animator,
        ObstacleAvoidanceHandler = isRidden ? s_ridden : s_free, CollisionHandler = collisions,
        // A ridden horse comes to a halt through all gaits, unless the player brakes.
        m_acceleration = 7, m_deceleration = isRidden ? 5 : 10, m_turnSpeed = 75, m_sidewayDrag = 8,
    };
}
