using RiderMotion;

public class SeatTests
{
    const float Degree = MathF.PI / 180;

    public static TheoryData<string, float, float> Rides => new()
    {
        { "walk", 0, 0 }, { "trot", 3, 0 }, { "canter", -6, 12 }, { "gallop", 5, -20 }, { "Jump", -27, 0 }, { "Jump", 18, 0 },
        { "Graze", 4, 0 },
    };

    /// <summary>However the horse pitches and leans: feet in the stirrups, hands before the body, eyes ahead.</summary>
    [Theory, MemberData(nameof(Rides))]
    public void Riders_keep_their_stirrups(string doing, float pitch, float roll)
    {
        var saddle = Quaternion.CreateFromYawPitchRoll(0, pitch * Degree, roll * Degree);
        var pose = new Pose();
        for (float phase = 0; phase < 1; phase += 0.1f)
        {
            Astride.Sit(pose, Seat.For(doing), saddle, phase, 1, 0.04f);
            for (int side = -1; side <= 1; side += 2)
            {
                var foot = side > 0 ? Bone.FootR : Bone.FootL;
                Assert.InRange(Vector3.Distance(pose.PlaceOf(foot), Astride.AnkleOn(saddle, side)), 0, 0.02f);
                // The knee lies on the flap, never in the saddle.
                var knee = Vector3.Transform(pose.PlaceOf(foot - 1), Quaternion.Conjugate(saddle));
                Assert.InRange(knee.X * side, 0.23f, 0.42f);
            }
            Assert.True(Vector3.Transform(Vector3.UnitZ, pose.TurnOf(Bone.Head)).Z > 0.85f, "She looks where she rides.");
        }
    }

    [Fact]
    public void Shoulder_hip_and_heel_are_in_one_line()
    {
        var pose = new Pose();
        Astride.Sit(pose, Seat.Halt, Quaternion.Identity, 0, 1, 0);
        float hip = pose.PlaceOf(Bone.ThighR).Z, heel = pose.Carry(Bone.FootR, new(0.092f, 0.01f, -0.04f)).Z;
        Assert.InRange(pose.PlaceOf(Bone.UpperArmR).Z - hip, -0.05f, 0.05f);
        Assert.InRange(heel - hip, -0.05f, 0.05f);
        Assert.True(pose.Carry(Bone.FootR, new(0.096f, 0, 0.10f)).Y > pose.Carry(Bone.FootR, new(0.092f, 0, -0.04f)).Y, "Heels down.");
    }
}
