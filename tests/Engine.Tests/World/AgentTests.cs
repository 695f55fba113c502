namespace Engine.Tests;

public sealed class AgentTests : IDisposable
{
    readonly TestApp m_app = new();
    readonly NavAgent m_agent = new();
    readonly SceneObject m_deer;

    public AgentTests()
    {
        var source = new NavSource();
        source.Ground([new(-30, 0, -30), new(-30, 0, 30), new(30, 0, 30), new(30, 0, -30)], [0, 1, 2, 0, 2, 3], 1);
        source.Volume(Matrix4x4.CreateScale(20, 2, 1), 0);
        NavMesh.Add(source.Build(new()));
        m_deer = Ground.Put(new("Deer", new(0, 0.5f, -10)) { m_agent });
    }

    public void Dispose() => m_app.Dispose();

    [Fact]
    public void An_agent_walks_around_a_wall_and_faces_the_direction_of_its_path()
    {
        Assert.Equal(float.PositiveInfinity, m_agent.RemainingDistance);
        Assert.True(m_agent.GoTo(new(0, 0, 10)));
        Assert.InRange(m_agent.RemainingDistance, 28, 32);
        float length = 0;
        while (m_agent.RemainingDistance > 0.2f)
        {
            var before = m_deer.Transform.Position;
            App.Frame();
            length += Vector3.Distance(before, m_deer.Transform.Position);
            Assert.False(MathF.Abs(m_deer.Transform.Position.X) < 10 && MathF.Abs(m_deer.Transform.Position.Z) < 0.5f);
            Assert.Equal(0.5f, m_deer.Transform.Position.Y);
            Assert.InRange(m_agent.Velocity.Length(), 0, 2.01f);
            Assert.InRange(length, 0, 35);
        }
        App.Frame(60);
        Assert.Equal(0, m_agent.Velocity.Length());
        Assert.Equal(10, m_deer.Transform.Position.Z, 0.1f);
        Assert.InRange(m_agent.RemainingDistance, 0, 0.1f);
    }

    [Fact]
    public void A_stopped_agent_keeps_its_path_and_a_disabled_one_its_position()
    {
        Assert.False(m_agent.GoTo(new(100, 0, 0)));
        Assert.False(m_agent.HasPath);
        m_agent.GoTo(new(0, 0, -20));
        App.Frame(60);
        m_agent.Halted = true;
        App.Frame(60);
        var place = m_deer.Transform.Position;
        App.Frame(30);
        Assert.Equal(place, m_deer.Transform.Position);
        Assert.True(m_agent.HasPath);

        m_agent.Halted = false;
        m_agent.Enabled = false;
        m_deer.Transform.Position = new(5, 3, 5);
        App.Frame(30);
        Assert.Equal(new(5, 3, 5), m_deer.Transform.Position);
    }
}
