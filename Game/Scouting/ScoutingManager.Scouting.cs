using Quorvik.Core;
using Quorvik.Core.Logging;
using static ScoutingSessionModel;

/// <summary>Scouting: replaces the wild horses by new ones in one of the unlocked regions.</summary>
partial class ScoutingManager
{
    const string Reason = "ScoutHorses";

    List<ScoutResultOverride> m_scoutResultOverrides = [], m_scoutResultAdditions = [];

    /// <summary>Stays in effect until it is set to null again.</summary>
    public ForcedScoutResults? ForcedScoutResult { get; set; }
    /// <summary>True if the player doesn't want to be warned again that scouting loses the current horses. Not saved.</summary>
    public bool DontRemindLoseHorsesOnScout { get; set; }

    /// <summary>From now on, scouting finds exactly these horses.</summary>
    public void SetScoutResultOverrides(IEnumerable<ScoutResultOverride> overrides) => m_scoutResultOverrides = [.. overrides];
    public void ClearScoutResultOverrides() => m_scoutResultOverrides = [];

    /// <summary>From now on, scouting finds these horses in addition to the random ones.</summary>
    public void SetScoutResultAdditions(IEnumerable<ScoutResultOverride> additions) => m_scoutResultAdditions = [.. additions];
    public void ClearScoutResultAdditions() => m_scoutResultAdditions = [];

    public bool CanAffordScout() => IsScoutFree || Inventory.Instance.CanAfford(CurrencyType.Scout, 1);

    /// <summary>True if there are horses that haven't been brought home yet.</summary>
    public bool WouldScoutingLoseHorses() => GetHorses().Any(horse => horse.State < ScoutedHorseState.TransferredToRehab);

    static bool IsScoutFree => EnergyManager.Instance.GetEnergyCount(EnergyType.Scout) >= 1;

    /// <summary>
    /// Scouts for new horses and pays for it with a free use or a token. Returns false if that isn't possible; then nothing has changed.
    /// </summary>
    public bool PerformScoutingGacha()
    {
        if (GetUsableModifiers() is not { } modifiers || ScoutedHorsePlaces.FindCandidates() is not { Count: > 0 } candidates
            || !PayForScout()) return false;
        // From here on, nothing may be saved separately: payment and new horses are saved together or not at all.
        LeaveHorses();
        OnPerformScoutStarted?.Invoke();
        ScoutingSession.StartNewSession();
        var wanted = new Dictionary<HorseModel, ScoutResultOverride>();
        var horses = DrawHorses(modifiers, wanted);
        float leastRadius = BalancingSettings.Instance.Scouting.UncertaintyRadiusRange.Min;
        foreach (var horse in horses) ScoutingSession.AddScoutedHorse(horse, leastRadius);
        PlaceHorses(wanted, ScoutedHorsePlaces.PopulateSpawnPoints(candidates, horses.Count));
        LevelLoadingManager.Instance.NeedsReload = true;
        OnHorsesScouted?.Invoke(horses, modifiers);
        GameSaveManager.Instance.Save();
        return true;
    }

    /// <summary>Returns the selected charms; null if the player no longer owns one of them. They aren't used up.</summary>
    List<GachaModifier>? GetUsableModifiers()
    {
        var modifiers = GetSelectedGachaModifiers();
        if (modifiers.Find(modifier => !Inventory.Instance.HasItemCount(modifier.ItemID, 1)) is not { } missing) return modifiers;
        Log.Error(LogID.SCOUTING, "Attempting to use unowned gacha modifier: {0}", missing.ModifierID);
        return null;
    }

    static bool PayForScout() => IsScoutFree
        ? EnergyManager.Instance.IncrementEnergy(EnergyType.Scout, -1, Reason)
        : Utils.TrySpendCurrencyWithErrorPopup(CurrencyType.Scout, 1, Reason);

    void LeaveHorses()
    {
        foreach (var horse in GetHorses())
            if (horse.State != ScoutedHorseState.TransferredToRehab) OnHorseRemoval?.Invoke(horse.ID, $"ScoutedOver~{horse.State}");
        if (MapProxyManager.Exists) MapProxyManager.Instance.UnassignHorseProxies();
    }

    /// <param name="wanted">Receives the horses that were asked for.</param>
    List<HorseModel> DrawHorses(List<GachaModifier> modifiers, Dictionary<HorseModel, ScoutResultOverride> wanted)
    {
        List<HorseModel> horses = m_scoutResultOverrides.Count > 0 ? []
            : HorseGachaManager.Instance.PullFromGacha(BalancingSettings.Instance.Scouting.NumHorsesPerScout, modifiers);
        foreach (var one in m_scoutResultOverrides.Concat(m_scoutResultAdditions))
        {
            if (MakeHorse(one) is not { } horse) continue;
            horses.Add(horse);
            wanted.Add(horse, one);
        }
        if (ForcedScoutResult is { } forced) ForcedScouting.ValidateForcedScoutResults(forced, horses, modifiers);
        return horses;
    }

    /// <summary>Returns null if there is no such horse.</summary>
    static HorseModel? MakeHorse(ScoutResultOverride wanted)
    {
        if (CustomHorseManager.Instance.GetCustomHorseModel(wanted.CustomHorseID) is not { } template) return null;
        var horse = HorseModelFactory.Instance.CreateHorseModel(template);
        horse.IsCustomHorseFromObjective = wanted.CustomHorseIsFromObjective;
        if (!string.IsNullOrEmpty(wanted.HorseName)) horse.HorseName = wanted.HorseName;
        else if (horse.HorseName.Length == 0) horse.HorseName = NameGenerator.Instance.GetRandomHorseName();
        if (horse.Gender == HorseGender.None) horse.Gender = Chance.Random.NextSingle() > 0.5f ? HorseGender.Male : HorseGender.Female;
        return horse;
    }

    void PlaceHorses(Dictionary<HorseModel, ScoutResultOverride> wanted, List<HorseSpawnZone> zones)
    {
        int next = 0;
        foreach (var horse in GetHorses())
        {
            var place = wanted.GetValueOrDefault(horse.Horse);
            if (place.SetBefriended) horse.State = ScoutedHorseState.Befriended;
            Place(horse, WantedZone(place.SpawnPointID) ?? zones[next++]);
        }
    }

    void Place(ScoutedHorse horse, HorseSpawnZone zone)
    {
        (horse.SpawnPointID, horse.SpawnPointPosition) = (zone.ID, zone.Transform.Position);
        horse.SetUncertainty(zone.Transform.Position, zone.Radius);
        OnHorseCreation?.Invoke(horse.Horse, horse.State.ToString());
        if (horse.State <= ScoutedHorseState.Found && MapProxyManager.Exists)
            MapProxyManager.Instance.GetHorseProximityObject().AssignHorse(horse);
    }

    /// <summary>Returns null if any zone will do.</summary>
    static HorseSpawnZone? WantedZone(UInt128 id)
    {
        if (id == default) return null;
        if (SpawnPointManager.Instance.HorseSpawnPoints.FirstOrDefault(zone => zone.ID == id) is { } found) return found;
        Log.Error(LogID.SCOUTING, "Couldn't find override spawn point with ID: {0}", id);
        return null;
    }
}
