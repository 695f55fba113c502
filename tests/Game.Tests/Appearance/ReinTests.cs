public class ReinTests
{
    const int Rein = 14;

    /// <summary>For every build and position of the head, each rein stays on its side of the neck and has no kinks.</summary>
    [Theory]
    [InlineData(0, false, "Look"), InlineData(0, true, "Shake"), InlineData(5, true, "Jump"), InlineData(7, false, "Greet")]
    public void Reins_run_without_kinks_from_the_bit_around_the_neck(int look, bool isRidden, string act)
    {
        using var app = new TestApp();
        App.Wait(Avatars.Load());
        App.Wait(HorsePresets.Load());
        var horse = Horses.Build(out Horse3DInstanceUI shown);
        if (isRidden) Avatars.Mount(shown, Avatars.Build(PracticeRider.Outfit));
        shown.Init(HorsePresets.Saddled(look));
        Scenes.Kept.Add(horse);
        App.Wait(Loop.Until(() => shown.Initialised).AsTask());
        App.Frame(5);
        var joints = shown.Figure.Reins.Joints;
        var neck = horse.Transform.FindDeep("Neck2")!;
        shown.Animator!.Fire(act);
        for (int frame = 0; frame < 120; frame++)
        {
            App.Frame();
            Check(joints[..Rein], -1);
            Check([.. Enumerable.Reverse(joints[^Rein..])], 1);
        }

        void Check(Transform[] rein, int side)
        {
            Vector3 Way(int i) => Vector3.Normalize(rein[i + 1].Position - rein[i].Position);
            for (int i = 1; i < Rein - 3; i++) Assert.True(Vector3.Dot(Way(i - 1), Way(i)) > 0.8f, $"A kink at joint {i}.");
            foreach (var place in rein.Select(joint => Vector3.Transform(joint.Position, neck.ToLocal)))
                Assert.True(new Vector2(place.Y, place.Z).Length() > 0.13f || place.X * side > 0.07f, $"In the neck at {place}.");
        }
    }
}
