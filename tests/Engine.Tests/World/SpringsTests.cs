namespace Engine.Tests;

public sealed class SpringsTests : IDisposable
{
    const float BoneLength = 0.15f;

    readonly TestApp m_app = new();
    readonly SceneObject m_horse;
    readonly Transform[] m_tail = new Transform[6];
    readonly Springs m_springs;

    public SpringsTests()
    {
        var tail = new SceneObject("Tail0", at: new(0, 1.5f, -0.8f));
        var bone = tail;
        for (int i = 1; i < 6; i++)
        {
            var way = Vector3.Transform(new(0, 0, BoneLength), Angles.FromEuler(new(126 - 6 * i, 0, 0)));
            var next = new SceneObject($"Tail{i}", at: way);
            bone.Add(next);
            bone = next;
        }
        m_horse = Ground.Put(new("Horse") { tail, new Springs { Roots = [tail.Transform] }.As(out m_springs) });
        for (int i = 0; i < 6; i++) m_tail[i] = m_horse.Transform.FindDeep($"Tail{i}")!;
    }

    public void Dispose() => m_app.Dispose();

    [Fact]
    public void A_tail_hangs_in_its_animated_pose_trails_behind_in_a_gallop_and_never_stretches()
    {
        var tip = Tip;
        App.Frame(60);
        Assert.Equal(0, Vector3.Distance(tip, Tip), 0.005f);
        for (int i = 0; i < 240; i++)
        {
            m_horse.Transform.Position += new Vector3(0, 0, i < 120 ? 0.2f : 0);
            m_horse.Transform.Rotation = Angles.Yaw(20 * MathF.Sin(i * 0.1f));
            App.Frame();
            for (int bone = 1; bone < 6; bone++)
                Assert.Equal(BoneLength, Vector3.Distance(m_tail[bone].Position, m_tail[bone - 1].Position), 1e-4f);
            if (i == 119) Assert.True(Tip.Z < tip.Z - 0.1f && Tip.Y > tip.Y + 0.03f, $"{tip} {Tip}");
        }
        m_horse.Transform.Rotation = Quaternion.Identity;
        App.Frame(180);
        Assert.Equal(0, Vector3.Distance(tip, Tip), 0.01f);
    }

    [Fact]
    public void A_tail_does_not_swing_after_its_horse_was_moved_far_away()
    {
        App.Frame(30);
        var tip = Tip;
        m_horse.Transform.Place(new(100, 5, 0), Angles.Yaw(130));
        for (int i = 0; i < 30; i++)
        {
            App.Frame();
            Assert.Equal(0, Vector3.Distance(tip, Tip), 0.005f);
        }
    }

    [Fact]
    public void Hair_never_turns_farther_than_allowed_when_a_jump_ends_or_the_horse_stops()
    {
        (m_springs.WidestTurn, m_springs.Stiffness) = (50, 0.1f);
        App.Frame();
        Vector3[] still = [.. m_tail.Skip(1).Select((bone, i) => bone.Position - m_tail[i].Position)];
        float widest = 0;
        for (int i = 0; i < 90; i++)
        {
            m_horse.Transform.Position += (i / 15 % 3) switch { 0 => new(0, 0.1f, 0.15f), 1 => new(0, -0.12f, 0.15f), _ => default };
            App.Frame();
            for (int bone = 1; bone < 6; bone++)
            {
                var way = m_tail[bone].Position - m_tail[bone - 1].Position;
                float cosine = Vector3.Dot(way, still[bone - 1]) / (way.Length() * still[bone - 1].Length());
                widest = MathF.Max(widest, float.RadiansToDegrees(MathF.Acos(MathF.Min(cosine, 1))));
            }
        }
        Assert.InRange(widest, 40, 51);
    }

    [Fact]
    public void A_raised_tail_falls_again_after_its_horse_was_moved_far_away()
    {
        m_springs.Stiffness = 0.2f;
        App.Frame(30);
        var tip = Tip;
        m_tail[0].LocalRotation = Angles.FromEuler(new(60, 0, 0));
        m_horse.Transform.Position = new(100, 5, 0);
        App.Frame();
        m_tail[0].LocalRotation = Quaternion.Identity;
        App.Frame(600);
        Assert.Equal(0, Vector3.Distance(tip, Tip), 0.02f);
    }

    [Fact]
    public void A_tail_hangs_down_again_after_its_horse_disappeared_in_the_middle_of_a_swish()
    {
        m_springs.Stiffness = 0.2f;
        App.Frame(30);
        var tip = Tip;
        m_tail[0].LocalRotation = Angles.FromEuler(new(0, 0, 50));
        App.Frame(10);
        m_horse.Active = false;
        App.Frame();
        m_horse.Active = true;
        App.Frame();
        m_tail[0].LocalRotation = Quaternion.Identity;
        App.Frame(600);
        Assert.Equal(0, Vector3.Distance(tip, Tip), 0.02f);
    }

    [Fact]
    public void A_tail_stays_outside_of_colliders_and_can_be_moved_to_another_skeleton()
    {
        var ball = Tip + new Vector3(0, 0, -0.1f);
        m_springs.Shapes.Add(new(m_horse.Transform, ball, ball, 0.2f));
        App.Frame(60);
        Assert.Equal(0.2f, Vector3.Distance(Tip, ball), 0.02f);

        var other = Ground.Put(new("Other"));
        var copy = m_tail[0].CopyTree(other.Transform);
        var rest = m_tail[1].LocalRotation;
        m_springs.Rebind(bone => bone == m_horse.Transform ? null : other.Transform.FindDeep(bone.Owner.Name));
        Assert.Equal([copy], m_springs.Roots);
        Assert.Empty(m_springs.Shapes);
        Assert.Equal(0, Angles.Between(Quaternion.Identity, m_tail[1].LocalRotation), 0.01f);
        Assert.NotEqual(rest, m_tail[1].LocalRotation);
    }

    /// <summary>The tip of the tail, relative to the horse.</summary>
    Vector3 Tip => Vector3.Transform(m_tail[5].Position, m_horse.Transform.ToLocal);
}
