using Quorvik.Core;

/// <summary>The outfits of opponents and their horses.</summary>
sealed partial class FlagChaseAIManager
{
    /// <summary>Slots that aren't part of outfits: each horse gets its own mane and tail.</summary>
    static readonly HorseCosmeticSlot[] s_generalHorseCosmeticSlots = [HorseCosmeticSlot.Mane, HorseCosmeticSlot.Tail];
    static readonly AvatarCosmeticSlot[] s_generalAvatarCosmeticSlots =
    [
        AvatarCosmeticSlot.Hair, AvatarCosmeticSlot.HairColour, AvatarCosmeticSlot.Face, AvatarCosmeticSlot.EyeColour,
        AvatarCosmeticSlot.Body, AvatarCosmeticSlot.SkinColour,
    ];

    /// <summary>Returns when all of them are dressed, so that no change is visible to the player.</summary>
    public async Task ApplyAllRacerCosmetics()
    {
        var community = NPCCommunityManager.Instance;
        var group = community.GetNPCOutfits(GameMode.FlagChase) ?? community.GetDefaultOutfitGroup(GameMode.FlagChase);
        // Drawn again for each race, so that the opponents always look different.
        var looks = HorseGachaManager.Instance.PullFromGachaCustom(m_aiHorses.Count, ClosetXPManager.Instance.GetMaxLevel(), null).ToList();
        var dressing = new List<Task>();
        foreach (var horse in m_aiHorses)
        {
            if (looks.Count == 0) break;
            int drawn = Chance.Random.Next(looks.Count);
            var look = looks[drawn];
            looks.RemoveAt(drawn);
            DressHorse(look, group);
            dressing.Add(horse.InitAsync(look, true, DestroyToken));
            dressing.Add(horse.Owner.GetBelow<Avatar3DInstance>()!.InitAsync(Rider(group), true, DestroyToken));
        }
        await Task.WhenAll(dressing);
    }

    /// <summary>The default cosmetics for horses and riders.</summary>
    public static Dictionary<HorseCosmeticSlot, string> GetHorseDefaults() => BalancingManager.Get<HorseCosmeticSlotDefTable>().Rows
        .Where(static slot => slot.DefaultRescuedHorseCosmeticID.Length > 0)
        .ToDictionary(static slot => slot.Slot, static slot => slot.DefaultRescuedHorseCosmeticID);
    public static Dictionary<AvatarCosmeticSlot, string> GetAvatarDefaults() => BalancingManager.Get<AvatarCosmeticSlotDefTable>().Rows
        .Where(static slot => slot.DefaultCosmeticID.Length > 0)
        .ToDictionary(static slot => slot.Slot, static slot => slot.DefaultCosmeticID);

    static void DressHorse(HorseModel horse, NPCCommunityManager.NPCOutfitGroup? group)
    {
        foreach (var (slot, id) in GetHorseDefaults()) horse.EquipCosmetic(slot, id);
        var options = HorseCosmeticManager.Instance.NPCHorseCosmeticOptions;
        for (var slot = HorseCosmeticSlot.Saddle; slot <= HorseCosmeticSlot.TrailEffect; slot++)
            if (Choose(s_generalHorseCosmeticSlots.Contains(slot), options.GetValueOrDefault(slot),
                group?.GetRandomHorseCosmeticForSlot(slot)) is { } id) horse.EquipCosmetic(slot, id);
    }

    static AvatarModel Rider(NPCCommunityManager.NPCOutfitGroup? group)
    {
        var rider = new AvatarModel();
        foreach (var (slot, id) in GetAvatarDefaults()) rider.EquipCosmetic(slot, id);
        var options = AvatarCosmeticManager.Instance.NPCAvatarCosmeticOptions;
        for (var slot = AvatarCosmeticSlot.Hair; slot <= AvatarCosmeticSlot.SkinColour; slot++)
            if (Choose(s_generalAvatarCosmeticSlots.Contains(slot), options.GetValueOrDefault(slot),
                group?.GetRandomAvatarCosmeticForSlot(slot)) is { } id) rider.EquipCosmetic(slot, id);
        return rider;
    }

    static string? Choose(bool isGeneral, List<string>? options, string? ofOutfit) =>
        isGeneral && options is { Count: > 0 } ? options[Chance.Random.Next(options.Count)] : ofOutfit;
}
