using HorseMotion;

namespace Game;

/// <summary>Leads a horse around a ring, and lets its hooves be heard.</summary>
sealed class MotionRing : Component
{
    static readonly NameId s_speed = "Speed", s_steering = "Steering";

    public required Animator Horse { get; init; }
    public required HorseSteps Steps { get; init; }
    public required float Radius { get; init; }
    /// <summary>Metres a second.</summary>
    public float Wish { get; set; } = 1.6f;
    public float Speed { get; private set; }
    /// <summary>What its hooves sound like.</summary>
    public string Ground { get; set; } = "Grass";

    protected override void OnEnable() => Steps.Struck += Step;
    protected override void OnDisable() => Steps.Struck -= Step;

    protected override void OnUpdate()
    {
        Speed += Math.Clamp(Wish - Speed, -5 * Clock.Delta, 3 * Clock.Delta);
        Transform.Position = Vector3.Transform(Transform.Position, Angles.Yaw(-float.RadiansToDegrees(Speed / Radius * Clock.Delta)));
        var outward = Vector3.Normalize(Transform.Position);
        Transform.Rotation = Angles.Look(new(-outward.Z, 0, outward.X));
        Horse.Put(s_speed, Speed);
        Horse.Put(s_steering, Speed > 0.1f ? -0.3f : 0);
    }

    void Step(Hoof hoof, Vector3 place) => Audio.Once(Tones.Hoof, place, ("Ground", Ground), ("Speed", Speed));
}
