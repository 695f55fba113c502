using static CosmeticsMannequinsDisplay;

public class MannequinTests
{
    [Fact]
    public void A_mannequin_wears_what_was_wished_for_last()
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
}
