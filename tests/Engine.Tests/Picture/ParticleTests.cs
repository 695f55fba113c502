namespace Engine.Tests;

public sealed class ParticleTests
{
    [Fact]
    public void An_effect_deactivates_its_object_at_its_end_and_plays_again_when_activated()
    {
        using var game = new TestApp();
        var effect = new ParticleEffect { Rate = 60, Duration = 0.5f, Life = 0.25f, DeactivatesAtEnd = true };
        var thing = new SceneObject("Sparks") { effect };
        Scenes.Active.Add(thing);
        App.Frame(20);
        Assert.InRange(effect.Live.Length, 12, 16);
        App.Frame(30);
        Assert.False(thing.Active);
        Assert.False(effect.IsPlaying);

        thing.Active = true;
        App.Frame(20);
        Assert.InRange(effect.Live.Length, 12, 16);
    }

    [Fact]
    public void Particles_in_world_space_stay_behind_and_settings_apply_at_once()
    {
        using var game = new TestApp();
        var effect = new ParticleEffect { Rate = 0, Loops = true, Speed = 0, Life = 10, InWorld = true, Most = 3, Gravity = new(0, -1, 0) };
        Scenes.Active.Add(new("Dust", new(5, 0, 0)) { effect });
        effect.Emit(1);
        effect.Transform.Position = new(50, 0, 0);
        effect.Emit(9, new Vector3(7, 0, 0));
        Assert.Equal(3, effect.Live.Length);
        App.Frame(60);
        Assert.Equal(5, effect.Live[0].Position.X, 0.001f);
        Assert.Equal(7, effect.Live[2].Position.X, 0.001f);
        Assert.InRange(effect.Live[0].Position.Y, -0.6f, -0.4f);
        Assert.True(effect.Bounds.Contains(effect.Live[0].Position));
        effect.Stop();
        Assert.True(effect.IsPlaying);
        effect.Clear();
        Assert.False(effect.IsPlaying);
    }
}
