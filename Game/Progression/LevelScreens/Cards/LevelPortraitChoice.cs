/// <summary>Selects the player's horses for the picture of a level, so that all horses and coats appear in turn.</summary>
static class LevelPortraitChoice
{
    /// <summary>The selected horses are saved, so the picture stays the same.</summary>
    public static (HorseModel? First, HorseModel? Second) GetHorses(PlayerLevelDef level)
    {
        bool needSecond = BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID)
            is { SecondHorsePose: not HorsePortraitPose.None };
        if (PlayerXPManager.Instance.GetLevelUpHorses(level.Level) is { HorseIDs: [var first, ..] } stored)
        {
            var known = PlayerHorseManager.Instance.GetHorse(first);
            if (known != null) return (known, needSecond && stored.HorseIDs.Count > 1
                ? PlayerHorseManager.Instance.GetHorse(stored.HorseIDs[1]) : null);
        }
        var chosen = ChooseHorses(needSecond);
        if (chosen.First != null)
            PlayerXPManager.Instance.SetLevelUpHorses(level.Level, chosen.First.ID, chosen.Second?.ID ?? HorseModel.NoHorse);
        return chosen;
    }

    public static (PlayerHorseModel? First, PlayerHorseModel? Second) ChooseHorses(bool needSecond)
    {
        var horses = PlayerHorseManager.Instance.GetOwnedHorses().Values.ToList();
        if (horses.Count > 2 || horses.Count == 2 && !needSecond) horses.Sort(Order(horses));
        return (horses.FirstOrDefault(), needSecond ? horses.Skip(1).FirstOrDefault() : null);
    }

    static Comparer<PlayerHorseModel> Order(List<PlayerHorseModel> horses)
    {
        var pictured = PlayerXPManager.Instance.GetAllLevelUpHorses().SelectMany(entry => entry.HorseIDs).ToList();
        var looks = pictured.Select(PlayerHorseManager.Instance.GetHorse).Where(horse => horse != null)
            .Select(horse => horse!.Visuals).ToList();
        var ridden = PlayerHorseManager.Instance.GetCurrentRidingHorse();
        var patterns = BalancingManager.Get<HorsePatternTable>();
        // Horses are sorted by these values in ascending order.
        (int, int, int, int, int, long) Rank(PlayerHorseModel horse)
        {
            bool isKnown = looks.Exists(look => look.PatternID == horse.Visuals.PatternID);
            return (pictured.Count(id => id == horse.ID), horse == ridden ? 0 : 1, isKnown ? 1 : 0,
                isKnown ? 0 : -(patterns.TryGet(horse.Visuals.PatternID, out var pattern) ? pattern.MinClosetLevel : -1),
                looks.Count(look => look.ColourID == horse.Visuals.ColourID), -horse.ID);
        }
        var ranks = horses.ToDictionary(horse => horse, Rank);
        return Comparer<PlayerHorseModel>.Create((one, other) => ranks[one].CompareTo(ranks[other]));
    }
}
