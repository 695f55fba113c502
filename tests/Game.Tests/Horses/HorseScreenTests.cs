using Quorvik.Core;
using Quorvik.UI;
using static HorseStallsModel;
using static HorseTraitsManager;

/// <summary>Tests the screens for choosing, naming and viewing horses.</summary>
public class HorseScreenTests
{
    static PlayerHorseManager Horses => PlayerHorseManager.Instance;

    static T Find<T>() where T : HxWindow => HxWindow.Open.OfType<T>().Single();

    [Fact]
    public void Each_request_for_a_horse_gets_one_answer()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var away = Horses.GetOwnedHorses().Values.Last(Horses.CanHorseBeUsedForGameplay);
        GameState.Instance.StableHand.StartHorseStableHand(away.ID, 1, 1);
        List<string?> answers = [];
        int before = game.Lines.Count;
        void Ask(long horse) => HorseSelectScreen.Launch(answer => answers.Add(answer?.HorseName), TraitActiveContext.BarrelRacing,
            GameMode.BarrelRacing, horseToSelect: horse);

        Ask(HorseModel.NoHorse);
        TestGame.Reach("HorseSelectScreen");
        var screen = Find<HorseSelectScreen>();
        Assert.Equal((GameMode.BarrelRacing, Horses.GetCurrentRidingHorse()!.ID),
            (HorseSelectScreen.SelectingForGameMode, screen.CurrentlySelectedStall!.HorseID));
        screen.SelectHorseOnClick();
        screen.SelectHorseOnClick();
        TestGame.Reach("MainHubScreen");
        Assert.Equal((GameMode.None, "Hazel"), (HorseSelectScreen.SelectingForGameMode, Assert.Single(answers)));

        // A horse that is away can be viewed, but not chosen.
        Ask(away.ID);
        TestGame.Reach("HorseSelectScreen");
        Find<HorseSelectScreen>().SelectHorseOnClick();
        App.Frame(5);
        Assert.Contains(VisibleTexts.All(), text => text.Contains("Dorin"));
        Find<HorseSelectScreen>().HandleCancelButton();
        TestGame.Reach("MainHubScreen");
        Assert.Equal(["Hazel", null], answers);

        // The ridden horse is also shown first when it is away.
        PlayerHorseManager.HorseCollection.CurrentRidingHorseID = away.ID;
        Ask(HorseModel.NoHorse);
        TestGame.Reach("HorseSelectScreen");
        Assert.Equal(away.ID, Find<HorseSelectScreen>().CurrentlySelectedStall!.HorseID);
        Find<HorseSelectScreen>().HandleCancelButton();
        TestGame.Reach("MainHubScreen");
        Assert.DoesNotContain(game.Lines.Skip(before), line => line.Severity >= Severity.Warning);
    }

    [Fact]
    public void Only_visible_stalls_have_cells_and_the_last_selection_counts()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            for (int i = 0; i < 50; i++) state.HorseStalls.AddNewStall(HorseStallType.Standard);
        });
        foreach (var row in BalancingManager.Get<CustomHorseTable>().Rows.Concat(BalancingManager.Get<CustomHorseTable>().Rows))
            Horses.AddCustomHorse(row.HorseID, null);
        int before = game.Lines.Count;
        StablesScreen.Launch(HorseModel.NoHorse, loadingScreen: false);
        TestGame.Reach("StablesScreen");
        var screen = Find<StablesScreen>();
        App.Frame(10);
        var cards = new List<HorseStallScrollGridItemUI>();
        screen.Owner.GetAllBelow(cards);
        Assert.InRange(cards.Count, 9, 24);

        var taken = screen.StandardStalls.Where(stall => !stall.IsEmpty).ToList();
        for (int i = 1; i <= 20; i++)
        {
            screen.SelectStall(taken[i]);
            if (i % 3 == 0) App.Frame();
        }
        var last = Horses.GetHorse(taken[20].HorseID);
        Assert.Same(last, screen.CurrentHorse);
        TestGame.Until(() => Shown().Initialised);
        Assert.Same(last, Shown().HorseDataModel);
        Assert.DoesNotContain(game.Lines.Skip(before), line => line.Severity >= Severity.Warning);

        Horse3DInstanceUI Shown()
        {
            var all = new List<Horse3DInstanceUI>();
            Scenes.FindAll(all);
            return all.Single(one => one.Owner.Get<HorseAtHome>() != null);
        }
    }

    [Fact]
    public void Names_are_stored_as_typed()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var horse = Horses.GetCurrentRidingHorse()!;
        const string other = PlayerTaskRescueHorseWithTagsObjective.LAST_RESCUE_OBJECTIVE_HORSE;
        StringReplacementManager.Instance.RegisterHorse(PlayerHorseManager.LastHorseTag, horse);
        StringReplacementManager.Instance.RegisterHorse(other, new HorseModel { ID = horse.ID + 1000, HorseName = horse.HorseName });
        StringReplacementManager.Instance.RegisterStringReplacement(PlayerAvatarManager.NameTag, horse.HorseName, isStringKey: false);
        RenameHorsePopup.Launch(horse);
        TestGame.Reach("RenameHorsePopup");
        var popup = Find<RenameHorsePopup>();
        var field = popup.Owner.GetBelow<SmartTextInputField>()!;
        // A name of spaces only is not accepted.
        field.SetTextWithoutNotify("   ");
        popup.ConfirmOnClick();
        App.Frame(3);
        Assert.Equal("Hazel", horse.HorseName);
        popup.RandomiseNameOnClick();
        Assert.NotEqual("Hazel", field.Text);
        field.SetTextWithoutNotify(" {0}\u0007<b> ");
        popup.ConfirmOnClick();
        TestGame.Reach("MainHubScreen");
        Assert.Equal("{0}<b>", horse.HorseName);
        // Conversations use the new name. The player and another horse had the same name, and keep it.
        var names = GameState.Instance.StringReplacements.Replacements;
        Assert.Equal(("{0}<b>", "Hazel", "Hazel"), (names[PlayerHorseManager.LastHorseTag].Value, names[PlayerAvatarManager.NameTag].Value,
            names[other].Value));
        App.Frame(3);
        Assert.Contains("{0}<b>", VisibleTexts.All());
    }

    /// <summary>The saved game has no horses at home, or one without a temper.</summary>
    [Fact]
    public void Stables_without_horses_say_so_and_can_be_left()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var horses = GameState.Instance.PlayerHorseCollection;
        foreach (var stall in HorseStallManager.Instance.GetStalls()) stall.HorseID = HorseModel.NoHorse;
        StablesScreen.Launch(HorseModel.NoHorse, loadingScreen: false);
        TestGame.Reach("StablesScreen");
        App.Frame(60);
        Assert.Null(Find<StablesScreen>().CurrentHorse);
        Assert.Contains("Nobody lives here yet", VisibleTexts.All());
        List<PlayerHorseModel?> answers = [];
        HorseSelectScreen.Launch(answers.Add, TraitActiveContext.Befriending, GameMode.Befriending);
        TestGame.Reach("HorseSelectScreen");
        App.Frame(30);
        Assert.Contains("Nobody can come", VisibleTexts.All());
        Find<HorseSelectScreen>().SelectHorseOnClick();
        Find<HorseSelectScreen>().HandleCancelButton();
        TestGame.Reach("StablesScreen");
        Assert.Equal([null], answers);

        var plain = horses.OwnedHorses.Values.First();
        plain.ClearTraits();
        plain.AttributeIDs.Replace([]);
        HorseStallManager.Instance.GetStalls()[0].HorseID = plain.ID;
        StablesScreen.Launch(plain.ID, loadingScreen: false);
        App.Frame(10);
        Assert.Same(plain, Find<StablesScreen>().CurrentHorse);
        Find<StablesScreen>().HandleCancelButton();
        TestGame.Reach("MainHubScreen");
    }
}
