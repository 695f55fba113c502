/// <summary>Tests an avatar whose clothes change before it has loaded.</summary>
public class AvatarInstanceTests
{
    static Avatar3DInstance Somebody()
    {
        App.Wait(Avatars.Load());
        var person = Avatars.Build();
        Scenes.Kept.Add(person);
        return person.Get<Avatar3DInstance>()!;
    }

    static bool Shows(Avatar3DInstance avatar, string visual) =>
        avatar.ModularCharacter.Owner.IsActive && avatar.ModularCharacter.ActiveWearables.Any(worn => worn.ToString() == visual);

    static AvatarModel Record(params (AvatarCosmeticSlot Slot, string ID)[] worn)
    {
        var record = new AvatarModel();
        foreach (var (slot, id) in PracticeRider.Outfit.EquippedCosmetics) record.EquipCosmetic(slot, id);
        foreach (var (slot, id) in worn) record.EquipCosmetic(slot, id);
        return record;
    }

    [Fact]
    public void The_clothes_requested_last_are_shown()
    {
        using var app = new TestApp();
        var avatar = Somebody();
        Assert.False(avatar.ModularCharacter.Owner.IsActive);
        avatar.Init(Record((AvatarCosmeticSlot.Hat, "beanie_lantern")));
        avatar.Init(Record((AvatarCosmeticSlot.Hat, "cap_rosehip")));
        App.Wait(Loop.Until(() => avatar.Initialised).AsTask());
        Assert.True(avatar.Initialised);
        Assert.True(Shows(avatar, "Cap"));
        Assert.False(Shows(avatar, "Beanie"));
    }

    /// <summary>Trying on clothes in a menu cancels the first loading; the avatar must still appear.</summary>
    [Fact]
    public void An_avatar_appears_even_if_clothes_are_tried_on_before_it_has_loaded()
    {
        using var app = new TestApp();
        var avatar = Somebody();
        avatar.Init(Record());
        avatar.ApplyCosmetics([BalancingManager.Get<AvatarCosmeticDefTable>().Get("jeans_river")!]);
        // If everything is in memory, the avatar may appear before the jeans do.
        App.Wait(Loop.Until(() => Shows(avatar, "Jeans")).AsTask());
        Assert.True(Shows(avatar, "Jeans"));
    }

    [Fact]
    public void Long_skirts_have_a_split_version_for_riding()
    {
        using var app = new TestApp();
        var avatar = Somebody();
        var record = Record((AvatarCosmeticSlot.Bottoms, "long_skirt_moss"));
        App.Wait(avatar.InitAsync(record, true, default));
        Assert.True(Shows(avatar, "LongSkirt"));
        avatar.IsInSaddle = true;
        App.Wait(avatar.InitAsync(record, true, default));
        Assert.True(Shows(avatar, "SplitSkirt") && !Shows(avatar, "LongSkirt"));
    }

    [Fact]
    public void An_unknown_item_is_left_out_and_everything_else_is_worn()
    {
        using var app = new TestApp();
        var avatar = Somebody();
        avatar.Init(Record((AvatarCosmeticSlot.Hat, "crown_of_the_moon"), (AvatarCosmeticSlot.Footwear, "")));
        App.Wait(Loop.Until(() => avatar.Initialised).AsTask());
        Assert.True(Shows(avatar, "Shirt"));
        Assert.Contains(app.Lines, line => line.Text.Contains("No AvatarCosmeticData found for id: crown_of_the_moon"));
    }

    [Fact]
    public void After_cancelled_loading_an_avatar_stays_hidden_until_the_next_request()
    {
        using var app = new TestApp();
        var avatar = Somebody();
        App.Wait(avatar.InitAsync(PracticeRider.Outfit, true, new(canceled: true)));
        Assert.False(avatar.Initialised || avatar.ModularCharacter.Owner.IsActive);
        App.Wait(avatar.InitAsync(PracticeRider.Outfit, true, default));
        Assert.True(avatar.Initialised && Shows(avatar, "UnderHat/Ponytail"));
        avatar.RefreshCosmetics();
        Assert.Contains(app.Lines, line => line.Text.Contains("Attempt to refresh cosmetic when no model is set!"));
    }
}
