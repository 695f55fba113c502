using Game;

public class GameManagerTests
{
    static GameManager Manager => GameplaySystemsManager.GetSystem<GameManager>()!;

    static void Enter(IGameModeContext mode)
    {
        Assert.True(LevelLoadingManager.Instance.EnterGame(mode));
        TestGame.Reach("Game");
    }

    [Fact]
    public void A_race_can_use_another_horse_for_its_duration()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var own = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        var lent = GameState.Instance.PlayerHorseCollection.OwnedHorses.Values.First(horse => horse != own);
        FlagChaseManager.Instance.SetCurrentRace(FlagChaseManager.Instance.GetFTUECourseData(0)!, validate: false);
        Enter(new FlagChaseGameModeContext(lent));
        Assert.Equal((lent, lent), (Manager.CurrentHorse, Manager.PlayerHorse.HorseDataModel));
        Assert.Equal(own, PlayerHorseManager.Instance.GetCurrentRidingHorse());

        Enter(new BefriendingGameModeContext());
        Assert.Equal(own, Manager.PlayerHorse.HorseDataModel);
        var blanket = BalancingManager.Get<HorseCosmeticDefTable>().Rows
            .Last(row => row.Slot == HorseCosmeticSlot.Blanket && row.CosmeticID != own.GetEquippedCosmetic(row.Slot));
        own.EquipCosmetic(HorseCosmeticSlot.Blanket, blanket.CosmeticID);
        Assert.DoesNotContain(blanket.CosmeticID, Manager.PlayerHorse.Worn);
        Manager.RefreshPlayerCosmetics();
        TestGame.Until(() => Manager.PlayerHorse.Worn.Contains(blanket.CosmeticID));
    }

    [Fact]
    public void Fast_travel_does_not_count_as_a_ridden_distance()
    {
        using var game = new TestGame();
        Enter(new BefriendingGameModeContext());
        float ridden = 0;
        PlayerGameHorseController.OnDistanceTravelled += metres => ridden += metres;
        SpawnPointManager.Instance.FastTravelPoints[^1].GotoFastTravelPoint();
        App.Frame(30, 1 / 60f);
        Assert.InRange(ridden, 0, 2);
    }
}
