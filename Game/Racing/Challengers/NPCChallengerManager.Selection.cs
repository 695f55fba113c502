using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Selects the challenges and the looks of challengers.</summary>
sealed partial class NPCChallengerManager
{
    /// <summary>The IDs are null when no challenge is possible.</summary>
    public (string? EventID, string? EventData, int StarGoal, int EnvironmentItemCount) GetNewEventIDAndStarGoal(GameMode mode, int level)
    {
        if (BalancingManager.Get<NPCChallengerTable>().GetCurrentChallengerDefForMode(mode, level) is not { } wish)
        {
            Log.Error(LogID.NPC_CHALLENGERS, "Unable to get Valid Challenge Def for {0} at Player level {1}", mode, level);
            return (null, null, -1, 0);
        }
        string eventID = GetEventIDForGameMode(mode);
        int stars = Chance.Random.Next(wish.MinStarGoal, wish.MaxStarGoal + 1);
        string? data = GetEventDataForGameMode(mode);
        if (eventID.Length > 0) return (eventID, data, stars, wish.EnvironmentItemCount);
        Log.Error(LogID.NPC_CHALLENGERS, "Unable to get Valid Event ID for {0} at Player level {1}", mode, level);
        return (null, null, -1, 0);
    }

    /// <summary>Selects matching outfits for a horse and its rider. Both are null when no horse can be drawn.</summary>
    public (HorseModel? Horse, AvatarModel? Avatar) GetChallengerOutfit()
    {
        var group = BalancingManager.Get<NPCOutfitGroupTable>().GetRandomOutfitGroup();
        if (HorseGachaManager.Instance.PullFromGachaCustom(1, ClosetXPManager.Instance.GetMaxLevel(), null) is not [var horse, ..])
        {
            Log.Error(LogID.HORSE_VISUALS, "Did not managed to pull a horse from the gatch when getting a challenger outfit");
            return (null, null);
        }
        var avatar = new AvatarModel();
        EquipDefaults(horse, avatar);
        var (tack, clothes) = (BalancingManager.Get<HorseCosmeticDefTable>(), BalancingManager.Get<AvatarCosmeticDefTable>());
        foreach (string id in BalancingManager.Get<NPCHorseOutfitTable>().Get(group.HorseOutfitID)?.CosmeticIDs ?? [])
            if (id.Length > 0 && tack.Get(id) is { } piece) horse.EquipCosmetic(piece.Slot, id);
        foreach (string id in BalancingManager.Get<NPCAvatarOutfitTable>().Get(group.AvatarOutfitID)?.CosmeticIDs ?? [])
            if (id.Length > 0 && clothes.Get(id) is { } piece) avatar.EquipCosmetic(piece.Slot, id);
        return (horse, avatar);
    }

    static void EquipDefaults(HorseModel horse, AvatarModel avatar)
    {
        foreach (var slot in BalancingManager.Get<HorseCosmeticSlotDefTable>().Rows)
            if (slot.DefaultRescuedHorseCosmeticID.Length > 0) horse.EquipCosmetic(slot.Slot, slot.DefaultRescuedHorseCosmeticID);
        var options = AvatarCosmeticManager.Instance.NPCAvatarCosmeticOptions;
        for (var slot = AvatarCosmeticSlot.Hair; slot <= AvatarCosmeticSlot.SkinColour; slot++)
            if (options.TryGetValue(slot, out var ids) && ids.Count > 0)
                avatar.EquipCosmetic(slot, ids[Chance.Random.Next(ids.Count)]);
    }

    static string GetEventIDForGameMode(GameMode mode) => mode switch
    {
        GameMode.TimeTrials => TimeTrialManager.Instance.GetRandomTrialID(),
        GameMode.FlagChase => FlagChaseManager.Instance.GetRandomRaceID(),
        GameMode.StyleEvent => DressUpCompManager.Instance.GetRandomAvailableCompID(),
        GameMode.BarrelRacing => BarrelRacingManager.Instance.GetRandomRaceID(),
        _ => "",
    };

    /// <summary>A random tag list of the weekly event.</summary>
    public static string? GetEventDataForGameMode(GameMode mode) => mode is GameMode.BarrelRacing or GameMode.FlagChase
        ? NPCCommunityManager.Instance.GetRandomTagListIDs(mode, 1)?.FirstOrDefault() : null;
}
