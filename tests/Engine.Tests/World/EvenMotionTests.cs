namespace Engine.Tests;

public sealed class EvenMotionTests : IDisposable
{
    readonly TestApp m_app = new();

    public void Dispose() => m_app.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(47)]
    [InlineData(144)]
    public void Birds_and_horses_move_evenly_from_frame_to_frame(int rate)
    {
        Ground.Block(0, 0, 200, 200);
        var bird = Ground.Put(new("Bird", new(0, 10, 0)) { new Smooth(), new Bird() }).Transform;
        var horse = new Rider(new(5, 0, 0), speed: 5).Motor.Transform;
        App.Frame(20, 1.0 / rate);
        for (int i = 0; i < 2 * rate; i++)
        {
            float birdAt = bird.Position.Z, horseAt = horse.Position.Z;
            App.Frame(1, 1.0 / rate);
            Assert.Equal(5f / rate, bird.Position.Z - birdAt, 1e-3f);
            Assert.Equal(5f / rate, horse.Position.Z - horseAt, 1e-3f);
        }
    }

    [Fact]
    public void A_position_that_is_set_between_two_steps_applies_at_once()
    {
        Ground.Block(0, 0, 200, 200);
        var bird = Ground.Put(new("Bird", new(0, 10, 0)) { new Smooth(), new Bird() }).Transform;
        var rider = new Rider(Vector3.Zero, speed: 5);
        App.Frame(30, 1 / 144.0);
        bird.Position = new(0, 10, 50);
        rider.Motor.Transform.Position = new(0, 0, 60);
        Assert.Equal(60, rider.Motor.Position.Z);
        for (int i = 0; i < 6; i++)
        {
            App.Frame(1, 1 / 144.0);
            Assert.InRange(bird.Position.Z, 50, 50.4f);
            Assert.InRange(rider.Motor.Transform.Position.Z, 60, 60.4f);
        }
    }

    sealed class Bird : Component
    {
        protected override void OnStep() => Transform.Position += new Vector3(0, 0, 0.1f);
    }
}
