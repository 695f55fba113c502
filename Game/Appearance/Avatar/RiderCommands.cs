/// <summary>Driver commands that dress the player and the horse, and that describe the rider's look.</summary>
static class RiderCommands
{
    public static void Add()
    {
        Driver.Add("put-on", "put-on COSMETIC...", words =>
        {
            while (words.HasMore) PutOn(words.Word());
        });
        Driver.AddState("rider", Rider);
    }

    /// <summary>Puts on a cosmetic, whether the player owns it or not.</summary>
    static void PutOn(string cosmeticID)
    {
        if (BalancingManager.Get<AvatarCosmeticDefTable>().TryGet(cosmeticID, out var cosmetic))
            GameState.Instance.PlayerAvatar.EquipCosmetic(cosmetic.Slot, cosmeticID);
        else if (BalancingManager.Get<HorseCosmeticDefTable>().TryGet(cosmeticID, out var tack))
            PlayerHorseManager.Instance.GetCurrentRidingHorse()?.EquipCosmetic(tack.Slot, cosmeticID);
        else throw new DriverException($"There is no \"{cosmeticID}\".");
        GameplaySystemsManager.GetSystem<GameManager>()?.RefreshPlayerCosmetics();
    }

    static object? Rider()
    {
        if (GameplaySystemsManager.GetSystem<GameManager>()?.PlayerAvatar is not { } avatar) return null;
        var character = avatar.ModularCharacter;
        var shown = character.GetBaseSkinnedMeshRenderer();
        var bones = new List<Transform>();
        character.Owner.GetAllBelow(bones);
        return new
        {
            initialised = avatar.Initialised, visible = character.Owner.IsActive,
            wears = avatar.AvatarDataModel?.EquippedCosmetics.Values.Order().ToArray(),
            shows = character.ActiveWearables.Select(visual => visual.ToString()).Order().ToArray(),
            triangles = shown?.Mesh?.Indices.Length / 3, bones = bones.Count, materials = shown?.Materials.Count,
        };
    }
}
