namespace Engine.Tests;

public sealed class ContactTests : IDisposable
{
    readonly TestApp m_game = new();
    readonly List<string> m_told = [];

    public ContactTests() => Ground.Block(0, 0, 200, 200);

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void Entering_and_leaving_a_trigger_are_each_reported_once()
    {
        Ring("ring", 5);
        var rider = Horse("horse", Vector3.Zero, 18);
        rider.Motor.Owner.Add(new CapsuleCollider { Centre = new(0, 1, 0.5f), Height = 1 });
        App.Frame(60);
        Assert.Equal(["horse entered ring", "horse left ring"], m_told);
    }

    [Fact]
    public void Triggers_that_change_around_a_standing_horse_are_reported()
    {
        var ring = Ring("ring", 0);
        ring.Active = false;
        var rider = Horse("horse", Vector3.Zero, 0);
        App.Frame(5);
        ring.Active = true;
        App.Frame(5);
        Assert.Equal(["horse entered ring"], m_told);
        ring.Destroy();
        App.Frame(5);
        Assert.Equal(["horse entered ring", "horse left ring"], m_told);

        m_told.Clear();
        Ring("far", 10);
        rider.Motor.Position = new(0, 0, 20);
        App.Frame(5);
        Assert.Empty(m_told);
    }

    [Fact]
    public void A_contact_handler_may_destroy_its_horse()
    {
        Ring("ring", 0);
        var first = Horse("first", new(-2, 0, 0), 0);
        var second = Horse("second", new(2, 0, 0), 0);
        first.Motor.Entered = _ =>
        {
            first.Motor.Owner.Destroy();
            second.Motor.Enabled = false;
        };
        App.Frame(2);
        Assert.Equal(["second entered ring"], m_told);
        App.Frame(5);
        Assert.Equal(["second entered ring", "first left ring", "second left ring"], m_told);
    }

    static SceneObject Ring(string name, float z) =>
        Ground.Put(new(name, new(0, 1, z)) { new BoxCollider { IsTrigger = true, Size = new(8, 4, 0.05f) } });

    Rider Horse(string name, Vector3 at, float speed)
    {
        var rider = new Rider(at, speed: speed);
        rider.Motor.Entered = trigger => m_told.Add($"{name} entered {trigger.Owner.Name}");
        rider.Motor.Left = trigger => m_told.Add($"{name} left {trigger.Owner.Name}");
        return rider;
    }
}
