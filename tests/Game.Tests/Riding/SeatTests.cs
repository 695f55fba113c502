using RiderMotion;

public class SeatTests
{
    const float Degree = MathF.PI / 180;

    static MountState On(Quaternion saddle)
    {
        Vector3 Turned(float x, float y, float z) => Vector3.Transform(new(x, y, z), saddle);
        return new(saddle, new(0.35f, Astride.Leathers, 0.122f), Turned(0, 0.09f, 0.45f), Turned(0, 0.48f, 1.05f), Turned(0, 0.05f, 1.38f));
    }

    public static TheoryData<string, float, float> Rides => new()
    {
        { "walk", 0, 0 }, { "trot", 3, 0 }, { "canter", -6, 12 }, { "gallop", 5, -20 }, { "Jump", -27, 0 }, { "Jump", 18, 0 },
        { "Graze", 4, 0 },
    };

    /// <summary>However the horse turns, the feet stay in the stirrups, the heels are down, and the head is level.</summary>
    [Theory, MemberData(nameof(Rides))]
    public void The_riders_feet_stay_in_the_stirrups(string doing, float pitch, float roll)
    {
        var saddle = Quaternion.CreateFromYawPitchRoll(0, pitch * Degree, roll * Degree);
        var pose = new Pose();
        var feel = On(saddle) with { Heave = -0.04f };
        Vector3 OnSaddle(Vector3 place) => Vector3.Transform(place, Quaternion.Conjugate(saddle));
        for (float phase = 0; phase < 1; phase += 0.1f)
        {
            Astride.Sit(pose, Seat.For(doing, 6), feel with { Phase = phase });
            for (int side = -1; side <= 1; side += 2)
            {
                var foot = side > 0 ? Bone.FootR : Bone.FootL;
                // A stirrup may swing, but its leather has a constant length.
                Assert.InRange(Astride.Tread(pose, side).Length() - feel.Tread.Length(), -0.02f, 0.02f);
                Assert.True(Vector3.Transform(Vector3.UnitZ, pose.TurnOf(foot)).Y > 0, "Heels down.");
                // The knee lies on the outside of the saddle, never inside it.
                Assert.InRange(OnSaddle(pose.PlaceOf(foot - 1)).X * side, 0.23f, 0.42f);
            }
            Assert.True(Vector3.Transform(Vector3.UnitZ, pose.TurnOf(Bone.Head)).Z > 0.85f, "The rider doesn't look ahead.");
        }
    }

    [Fact]
    public void Ear_shoulder_hip_and_heel_of_the_rider_are_in_one_line()
    {
        var pose = new Pose();
        Astride.Sit(pose, Seat.Halt, On(Quaternion.Identity));
        float hip = pose.PlaceOf(Bone.ThighR).Z;
        foreach (var place in (Vector3[])[pose.PlaceOf(Bone.Head), pose.PlaceOf(Bone.UpperArmR),
            pose.Carry(Bone.FootR, new(0.092f, 0.01f, -0.04f))])
            Assert.InRange(place.Z - hip, -0.05f, 0.05f);
    }

    [Fact]
    public void The_riders_hands_follow_the_horses_mouth()
    {
        var pose = new Pose();
        var feel = On(Quaternion.Identity);
        float Rein(float nod)
        {
            var bit = feel.Bit + new Vector3(0, 0, nod);
            Astride.Sit(pose, Seat.Walk, feel with { Bit = bit, Nod = nod });
            Vector3 elbow = pose.PlaceOf(Bone.ForearmR), hand = pose.PlaceOf(Bone.HandR);
            Assert.InRange(Vector3.Normalize(hand - elbow).Y - Vector3.Normalize(bit - hand).Y, -0.2f, 0.2f);
            return Vector3.Distance(hand, bit);
        }
        Assert.InRange(Rein(0.05f) - Rein(-0.05f), -0.025f, 0.025f);
    }

    /// <summary>A rider bends towards a horse, but never lies flat, however far away the horse is.</summary>
    [Theory, InlineData(0.6f, 0.0f, 0.4f), InlineData(0.6f, -0.5f, 0.4f), InlineData(1.1f, 0.3f, -0.5f), InlineData(0, 0, 1.6f)]
    public void The_rider_stays_upright_when_reaching_for_a_horse(float right, float up, float ahead)
    {
        foreach (var gesture in new[] { Gesture.Offer, Gesture.Caress })
        {
            var pose = new Pose();
            Astride.Sit(pose, Seat.For("halt", 6), On(Quaternion.Identity));
            Gestures.Touch(pose, gesture, 0, new(right, up, ahead));
            Assert.True(Vector3.Transform(Vector3.UnitY, pose.TurnOf(Bone.Chest)).Y > 0.45f, $"{gesture}: the rider folds in half.");
        }
    }

    /// <summary>A foot on the ground neither slides nor sinks in, whatever the length of the steps.</summary>
    [Theory, InlineData(0.7f), InlineData(1.2f)]
    public void The_feet_of_a_walking_person_stay_on_the_ground(float length)
    {
        var (pose, ball) = (new Pose(), Skeleton.Joint[(int)Bone.ToesR]);
        var places = new List<Vector3>();
        for (float strides = 0.1f; strides < 0.55f; strides += 0.05f)
        {
            Gestures.Walk(pose, strides, length);
            places.Add(pose.Carry(Bone.FootR, ball) + new Vector3(0, 0, strides * length));
            Assert.True(pose.PlaceOf(Bone.FootL).Y > 0.05f);
        }
        foreach (var place in places)
        {
            Assert.InRange(place.Y, 0, 0.05f);
            Assert.InRange(place.Z - places[0].Z, -0.03f, 0.03f);
        }
    }
}
