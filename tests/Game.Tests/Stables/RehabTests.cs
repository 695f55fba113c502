using static HorseStallsModel;

/// <summary>Tests how long a horse stays in rehab, and what shortens it.</summary>
public class RehabTests
{
    const long Wild = 100;

    static RehabManager Rehab => RehabManager.Instance;

    /// <summary>With eight horses at home, a stay takes 600 seconds, and shares of it are 150 or 300.</summary>
    [Fact]
    public void Care_shortens_rehab_and_is_available_again_after_a_pause()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var patient = TakeIn();
        Assert.Equal((600, Wild, false),
            (Rehab.GetRehabSecondsRemaining(Wild), Rehab.GetShortestIncompleteHorseRehabID(), Rehab.IsRehabComplete(Wild)));

        Assert.True(Rehab.ReduceTimerFromMinigame(patient));
        Assert.False(Rehab.ReduceTimerFromMinigame(patient));
        Assert.Equal((450, 90, 1), (patient.RehabLength, Rehab.GetReduceTimerMinigameCooldown(patient), patient.GroomActionCount));

        int coins = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        int horses = PlayerHorseManager.Instance.GetOwnedHorses().Count;
        Assert.True(Rehab.ReduceTimerWithSC(patient));
        Assert.False(Rehab.ReduceTimerWithSC(patient));
        Assert.Equal((300, coins - (8 * horses)), (patient.RehabLength, Inventory.Instance.GetCurrency(CurrencyType.Soft)));
        Assert.Equal((90, Wild), (Rehab.GetShortestCooldownForHorse(Wild), Rehab.GetHorseIDWithShortestCooldown()));

        patient.ItemTimerReduceItemID = "mint_wrap";
        Inventory.Instance.IncrementItem("mint_wrap", 1, "test");
        int wraps = Inventory.Instance.GetItemCount("mint_wrap");
        Assert.True(Rehab.ReduceTimerWithItem(patient));
        Assert.Equal((0, wraps - 1, true),
            (patient.RehabLength, Inventory.Instance.GetItemCount("mint_wrap"), Rehab.HasAnyUnseenCompletedRehabs()));
        // The horse has recovered: nothing more is paid, and no cooldown applies.
        Assert.True(Rehab.ReduceTimerWithSC(patient));
        Assert.Equal((coins - (8 * horses), -1, HorseModel.NoHorse), (Inventory.Instance.GetCurrency(CurrencyType.Soft),
            Rehab.GetShortestCooldownForHorse(Wild), Rehab.GetShortestIncompleteHorseRehabID()));
        Rehab.MarkCompletedRehabsSeen();
        Assert.False(Rehab.HasAnyUnseenCompletedRehabs());
    }

    [Fact]
    public void A_recovered_horse_moves_to_the_stables_when_a_stall_is_free()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var stalls = HorseStallManager.Instance;
        var patient = TakeIn();
        var horse = PlayerHorseManager.Instance.GetOwnedHorse(Wild)!;
        Assert.False(PlayerHorseManager.Instance.TransferRehabilitatedHorseToStandardStall(horse));

        var free = stalls.GetStandardStalls(false, false).Where(stall => stall.IsEmpty).ToList();
        foreach (var stall in free) stalls.RemoveHorseStall(stall.ID);
        Rehab.SkipTimer(patient, "test");
        Assert.False(PlayerHorseManager.Instance.TransferRehabilitatedHorseToStandardStall(horse));
        Assert.NotNull(Rehab.GetHorseRehabState(Wild));

        var target = stalls.AddNewHorseStall(HorseStallType.Standard);
        Assert.True(PlayerHorseManager.Instance.TransferRehabilitatedHorseToStandardStall(horse));
        Assert.Equal((Wild, 0), (target.HorseID, Rehab.GetHorseCountInRehab()));
        Assert.True(PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(horse));
    }

    /// <summary>The player is asked before amber is taken. If the horse recovers in the meantime, nothing is paid.</summary>
    [Fact]
    public void Amber_is_not_taken_if_the_horse_has_recovered_meanwhile()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var patient = TakeIn();
        patient.RehabLength = 2000;
        int amber = Inventory.Instance.GetCurrency(CurrencyType.Premium), skipped = 0;
        Assert.Equal(2, Rehab.GetPCSkipCost(patient));
        Rehab.SkipTimerWithPC(patient, () => skipped++);
        TestGame.Reach("ConfirmationPopup");
        Assert.Equal((2000, 0), (patient.RehabLength, skipped));
        TestGame.Skip(TimeSpan.FromHours(1));
        HxWindow.Open.OfType<ConfirmationPopup>().Single().ConfirmOnClick();
        App.Frame(3);
        Assert.Equal((amber, 0), (Inventory.Instance.GetCurrency(CurrencyType.Premium), skipped));

        // Skipping the last minutes is free.
        patient.RehabLength = 3600 + 200;
        Rehab.SkipTimerWithPC(patient, () => skipped++);
        Assert.Equal((amber, 1), (Inventory.Instance.GetCurrency(CurrencyType.Premium), skipped));
    }

    static HorseRehabModel.HorseRehabStateModel TakeIn()
    {
        // The practice game already has a horse in rehab, which is removed first.
        Rehab.RemoveHorseFromRehabForRehome(Rehab.GetShortestIncompleteHorseRehabID());
        var wild = HorseModelFactory.Instance.CreateHorseModel(isTransient: true);
        wild.ID = Wild;
        wild.HorseName = "Tuuli";
        Rehab.StartHorseRehab(Wild, null);
        Assert.NotNull(PlayerHorseManager.Instance.TransferNewHorseToRehabStall(wild));
        return Rehab.GetHorseRehabState(Wild)!;
    }
}
