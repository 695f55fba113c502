using static CosmeticsMannequinsDisplay;

public class MannequinTests
{
    [Fact]
    public void A_mannequin_wears_what_was_requested_last()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        Scenes.Kept.Add(Horses.Build(out Horse3DInstanceUI horse));
        var display = new CosmeticsMannequinsDisplay { Horse = horse };
        Scenes.Kept.Add(new SceneObject("Display") { display });
        Task Show(string saddle) => display.Show(PreviewMode.Horse,
            new Dictionary<HorseCosmeticSlot, string> { [HorseCosmeticSlot.Saddle] = saddle }, null, default);

        App.Wait(Task.WhenAll(Show("saddle_oak_common"), Show("")));
        Assert.True(horse.ModularCharacter.Owner.IsActive);
        Assert.Empty(horse.ModularCharacter.ActiveWearables);

        App.Wait(Show("saddle_oak_common"));
        Assert.Equal(["RunUp", "Saddle"], horse.ModularCharacter.ActiveWearables.Select(worn => worn.ToString()!).Order());
    }

    [Fact]
    public void A_mannequin_turns_as_far_as_its_view_allows()
    {
        using var app = new TestApp();
        App.Wait(HorsePresets.Load());
        Scenes.Kept.Add(Horses.Build(out Horse3DInstanceUI horse));
        var view = new VirtualCamera();
        var controls = new UITouchCameraControls();
        var display = new CosmeticsMannequinsDisplay
        {
            Horse = horse, CameraControls = controls,
            HorseCameras = [new(CollectibleType.Tack, view, horse.Transform, Turn: 60, HorizontalAngleLimit: 30)],
        };
        Scenes.Kept.Add(new SceneObject("Display") { display, new SceneObject("View") { view } });
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), new Box("Area") { new Image(), controls } });
        App.Frame();

        var saddle = HorseCosmeticManager.Instance.GetAllCosmeticDefs().First(piece => piece.Slot == HorseCosmeticSlot.Saddle);
        display.Show(saddle);
        Assert.Equal(-60, Heading(), 0.01f);
        controls.TurnBy(20);
        Assert.Equal(-40, Heading(), 0.01f);
        controls.TurnBy(100);
        App.Frame(40, 0.05);
        Assert.Equal(-30, Heading(), 0.1f);
        // The horse stays as it was turned when it shows the same piece again.
        display.Show(saddle);
        Assert.Equal(-30, Heading(), 0.1f);

        float Heading() => Angles.Between(0, Angles.Heading(horse.Transform.Forward));
    }
}
