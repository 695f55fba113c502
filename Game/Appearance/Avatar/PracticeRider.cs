/// <summary>Clothes of the rider in the practice game, also used for riders who have none of their own.</summary>
sealed class PracticeRider : IAvatarVisuals
{
    public static readonly PracticeRider Outfit = new();

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics { get; } = new Dictionary<AvatarCosmeticSlot, string>
    {
        [AvatarCosmeticSlot.Hair] = "hair_ponytail", [AvatarCosmeticSlot.HairColour] = "hair_colour_brown",
        [AvatarCosmeticSlot.Face] = "face_open", [AvatarCosmeticSlot.EyeColour] = "eyes_brown", [AvatarCosmeticSlot.SkinColour] = "skin_2",
        [AvatarCosmeticSlot.Body] = "body_middle", [AvatarCosmeticSlot.Hat] = "first_helmet", [AvatarCosmeticSlot.Top] = "shirt_ticking",
        [AvatarCosmeticSlot.OverTop] = "vest_pine", [AvatarCosmeticSlot.Bottoms] = "breeches_beige",
        [AvatarCosmeticSlot.Footwear] = "tall_boots_black",
    };

    [Practice]
    static void SetUp(GameState game)
    {
        var avatar = game.PlayerAvatar;
        avatar.Gender = AvatarModel.AvatarGender.Female;
        avatar.AvatarName = Words.Of(BalancingManager.Instance.Settings.StartingValues.StartingAvatarNameKey);
        game.StringReplacements.RegisterStringReplacement(PlayerAvatarManager.NameTag, avatar.AvatarName, isStringKey: false);
        var table = BalancingManager.Get<AvatarCosmeticDefTable>();
        foreach (var (slot, cosmeticID) in Outfit.EquippedCosmetics)
        {
            game.Inventory.SetItemCount(table.Get(cosmeticID)!.ItemID, 1);
            avatar.EquipCosmetic(slot, cosmeticID);
        }
    }
}
