/// <summary>Two requests with equal hashes share one picture.</summary>
public class PortraitTests
{
    static readonly (string What, bool Stays, Action<HorseModel> Change)[] s_changes =
    [
        ("another name", true, horse => horse.HorseName = "Juniper"),
        ("another saddle", false, horse => horse.EquipCosmetic(HorseCosmeticSlot.Saddle, "saddle_peat")),
        ("no mane", false, horse => horse.EquipCosmetic(HorseCosmeticSlot.Mane, null)),
        ("another horse", false, horse => horse.ID++),
    ];

    [Fact]
    public void A_portrait_is_reused_as_long_as_the_horse_looks_the_same()
    {
        foreach (var (what, stays, change) in s_changes)
        {
            var horse = Hazel();
            var (portrait, poster) = (Portrait(horse).GetHash(), Poster(horse).GetHash());
            change(horse);
            Assert.True(Portrait(horse).GetHash().Equals(portrait) == stays, what);
            Assert.True(Poster(horse).GetHash().Equals(poster) == stays, what);
        }
    }

    [Fact]
    public void A_portrait_shows_the_horse_as_it_was_when_requested()
    {
        var horse = Hazel();
        var portrait = Portrait(horse);
        horse.EquipCosmetic(HorseCosmeticSlot.Mane, "mane_plaited");
        Assert.Equal("mane_long", portrait.HorseModel.GetEquippedCosmetic(HorseCosmeticSlot.Mane));
    }

    [Fact]
    public void Horses_without_an_owner_are_distinguished_by_their_coats()
    {
        HorseModel black = new(), bay = new();
        black.Visuals.ColourID = "black";
        bay.Visuals.ColourID = "bay";
        Assert.NotEqual(Portrait(black).GetHash(), Portrait(bay).GetHash());
    }

    [Fact]
    public void Portraits_of_riders_differ_by_their_clothes()
    {
        var rider = new AvatarModel { AvatarName = "Robin" };
        rider.EquipCosmetic(AvatarCosmeticSlot.Hat, "cap_moss");
        var before = Portrait(rider);
        rider.AvatarName = "Alma";
        Assert.Equal(before.GetHash(), Portrait(rider).GetHash());
        rider.EquipCosmetic(AvatarCosmeticSlot.Hat, "cap_river");
        Assert.NotEqual(before.GetHash(), Portrait(rider).GetHash());
    }

    static HorseModel Hazel()
    {
        var horse = new HorseModel { ID = 7, HorseName = "Hazel" };
        horse.EquipCosmetic(HorseCosmeticSlot.Mane, "mane_long");
        return horse;
    }

    static HorsePortraitData Portrait(HorseModel horse) => new(horse, HorsePortraitPose.Standing, HorsePortraitType.Body);
    static PosterData Poster(HorseModel horse) => new("show_horse", null, (IAvatarVisuals?)null, horse);
    static AvatarPortraitData Portrait(AvatarModel rider) => new(rider, AvatarPortraitPose.Default, AvatarPortraitType.Head, false);
}
