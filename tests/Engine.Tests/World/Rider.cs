namespace Engine.Tests;

/// <summary>Drives a motor forwards at a given speed, and records its collisions.</summary>
sealed class Rider : IMotorDriver
{
    public CapsuleMotor Motor { get; }
    public float Speed, Jump;
    public Func<Collider, bool> Stops = _ => true;
    public readonly List<MotorHit> Walls = [];

    public Rider(Vector3 at, float heading = 0, float speed = 0, string layer = "Horse")
    {
        Speed = speed;
        Scenes.Active.Add(new("Horse", at, Angles.Yaw(heading), layer)
        {
            new CapsuleMotor { Centre = new(0, 1.1f, 0), Radius = 0.45f, Height = 1.8f, Driver = this }.As(out var motor),
        });
        Motor = motor;
    }

    public void UpdateRotation(ref Quaternion rotation, float seconds) { }

    public void UpdateVelocity(ref Vector3 velocity, float seconds)
    {
        if (Motor.Ground.IsStable)
        {
            var along = Motor.AlongGround(Motor.Forward);
            velocity += along * (Speed - Vector3.Dot(velocity, along));
        }
        if (Jump > 0) velocity.Y = Jump;
        Jump = 0;
        velocity.Y -= 9.81f * seconds;
    }

    public bool IsColliderValidForCollisions(Collider other) => Stops(other);

    public void OnMovementHit(in MotorHit hit) => Walls.Add(hit);
}

/// <summary>Creates obstacles and slopes.</summary>
static class Ground
{
    /// <summary>Creates a block with its top at the given height.</summary>
    public static SceneObject Block(float x, float z, float width, float length, float top = 0, string layer = "Default") =>
        Put(new("Block", new(x, top - 5, z), layer: layer) { new BoxCollider { Size = new(width, 10, length) } });

    /// <summary>Creates a slope that rises to the north from the given position.</summary>
    public static SceneObject Slope(float z, float degrees, float length = 40)
    {
        var turn = Angles.FromEuler(new(-degrees, 0, 0));
        var middle = new Vector3(0, 0, z) + Vector3.Transform(new(0, -5, length / 2), turn);
        return Put(new("Slope", middle, turn) { new BoxCollider { Size = new(40, 10, length) } });
    }

    public static SceneObject Put(SceneObject thing)
    {
        Scenes.Active.Add(thing);
        return thing;
    }
}
