using Hx.EnvironmentPaging;
using Quorvik.StandIns;

/// <summary>A video is paid for by watching it, and gives its reward once.</summary>
public class VideoTests
{
    static EnergyManager Energy => EnergyManager.Instance;
    static int Races => Energy.GetEnergyCount(EnergyType.GameMode);
    static int Videos => Energy.GetEnergyCount(EnergyType.IVIWatch);

    [Fact]
    public void Pressing_twice_plays_one_video_and_without_energy_there_is_none()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Energy.IncrementEnergy(EnergyType.GameMode, -Races, "test");
        Energy.IncrementEnergy(EnergyType.IVIWatch, 1 - Videos, "test");
        Task<bool> first = Watch(), second = Watch();
        Assert.Equal((true, false), (TestGame.Result(first), TestGame.Result(second)));
        Assert.Equal((5, 0), (Races, Videos));
        Assert.False(TestGame.Result(Watch()));
        Assert.Equal(0, IVIManager.Instance.GetWatchesAvailable());
    }

    [Theory]
    [InlineData(AdTrouble.Fill)]
    [InlineData(AdTrouble.Display)]
    [InlineData(AdTrouble.Silence)]
    public void A_video_that_fails_to_load_costs_nothing_and_the_sound_returns(AdTrouble trouble)
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Until(() => IVIManager.Instance.GetWatchesAvailable() == 5);
        AdServices.Network!.Answers.Troubles = trouble;
        Assert.False(TestGame.Result(Watch()));
        Assert.Equal((5, false), (Videos, AudioManager.Instance.IsSilent));
    }

    [Fact]
    public void A_paused_ride_is_unchanged_after_a_clip()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Assert.True(LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext()));
        TestGame.Reach("Game");
        // Waits until the camera has stopped moving.
        App.Frame(300);
        var horse = MountHorseManager.Instance!.PlayerHorse.HorseController.Transform;
        var eye = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!.Transform;
        var viewer = EnvironmentPagingManager.Instance.GetCameraTransform();
        var (place, view, time) = (horse.Position, eye.Position, Clock.Scale);
        var clip = ClipScreen.Play(static () => false);
        App.Frame(300);
        Assert.True(Vector3.Distance(view, eye.Position) > 20);
        Assert.Equal(0, Clock.Scale);
        Assert.True(TestGame.Result(clip));
        App.Frame(3);
        Assert.Equal(0, Vector3.Distance(place, horse.Position), 0.05);
        // The camera starts behind the horse again, as after a menu.
        Assert.InRange(Vector3.Distance(view, eye.Position), 0, 3);
        Assert.Equal((time, viewer, int.MinValue),
            (Clock.Scale, EnvironmentPagingManager.Instance.GetCameraTransform(), Canvas.LowestShown));
    }

    static Task<bool> Watch() => IVIManager.Instance.WatchIVI(new(IVIReward.GameModeEnergy));
}
