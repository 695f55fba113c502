using Quorvik.TreeFlowManager;

public class NoticeTests
{
    [Fact]
    public void Toasts_are_shown_one_after_another_and_can_be_paused()
    {
        using var app = new TestApp();
        App.Wait(TextLook.Load());
        var toasts = ToastsOverlay.Instance;
        foreach (string title in (string[])["core.free", "core.free", "core.leave"]) toasts.Show(new("apple", title));
        Seconds(1);
        // Visible toasts don't count as waiting.
        Assert.Equal(1, Shown());
        toasts.PauseAndHideAllToasts();
        Seconds(10);
        Assert.Equal(0, Shown());
        toasts.PauseToasts(false);
        Seconds(1);
        Assert.Equal(1, Shown());
        Seconds(20);
        Assert.Equal(0, Shown());

        int Shown()
        {
            var root = toasts.Owner.Transform[0][0];
            return Enumerable.Range(0, root.Count).Count(i => root[i].Owner is { Name: "Toast", IsActive: true });
        }
    }

    [Fact]
    public void Toasts_wait_until_rewards_are_collected()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        RewardManager.Instance.GiveReward("collection_01", showRewardsPopup: true);
        ToastsOverlay.Instance.Show(new("apple", "core.free"));
        TestGame.Reach("GenericRewardsPopup");
        Seconds(2);
        var notices = ToastsOverlay.Instance.Owner.Transform[0][0];
        Assert.Equal(0, notices.Count);
        HxWindow.Focused!.Close();
        TestGame.Until(() => notices.Count > 0);
    }

    /// <summary>The notice would otherwise seem to be about the ridden horse.</summary>
    [Fact]
    public void The_progress_of_a_task_is_only_shown_for_the_ridden_horse()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var notices = ToastsOverlay.Instance.Owner.Transform[0][0];
        var horses = PlayerHorseManager.HorseCollection;
        long ridden = horses.CurrentRidingHorseID;
        long other = PlayerHorseManager.Instance.GetOwnedHorses().Values.First(horse => horse.ID != ridden && horse.Traits.Count > 0).ID;
        ToastsOverlay.Instance.ShowMissionProgressToast(HorseTraitLevelUpTasksManager.Instance.GetLevelUpTask(other, 0)!);
        Seconds(3);
        Assert.Equal(0, notices.Count);
        ToastsOverlay.Instance.ShowMissionProgressToast(HorseTraitLevelUpTasksManager.Instance.GetLevelUpTask(ridden, 0)!);
        TestGame.Until(() => notices.Count > 0);
    }

    /// <summary>The notice may have waited while the player chose another horse for the ride.</summary>
    [Fact]
    public void A_ride_shows_the_bond_of_the_ridden_horse_only()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var notices = ToastsOverlay.Instance.Owner.Transform[0][0];
        var ridden = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        var other = PlayerHorseManager.Instance.GetOwnedHorses().Values
            .First(horse => horse != ridden && !BondingManager.ReachMaxXPForLevel(horse));
        MainHubScreen.ContinueRidingOnClick();
        TestGame.Reach("Game");
        TestGame.Until(() => notices.Count == 0);
        ToastsOverlay.Instance.ShowHorseBondingToast(other);
        Seconds(2);
        Assert.Equal(0, notices.Count);
        ToastsOverlay.Instance.ShowHorseBondingToast(ridden);
        TestGame.Until(() => notices.Count > 0);
    }

    [Fact]
    public void A_toast_never_covers_the_title_of_a_popup()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var notices = ToastsOverlay.Instance.Owner.Transform[0][0];
        ToastsOverlay.Instance.ShowCollectionRewardToast();
        TestGame.Until(() => notices.Count > 0);
        Assert.True(FlowManager.Instance.Trigger("PlayerLevelInfoPopup"));
        TestGame.Reach("PlayerLevelInfoPopup");
        Seconds(3);
        Assert.Equal(0, notices.Count);
        // The player couldn't read it yet, so it returns.
        HxWindow.Focused!.Close();
        TestGame.Until(() => notices.Count > 0);
    }

    [Fact]
    public void Each_note_waits_until_it_was_read()
    {
        using var app = new TestApp();
        App.Wait(TextLook.Load());
        var toasts = ToastsOverlay.Instance;
        toasts.SkipCurrentSequentialContextualNote();
        var read = toasts.ShowFTUESequentialContextualNotes(["core.free", "core.leave"]);
        Seconds(0.5);
        toasts.SkipCurrentSequentialContextualNote();
        Seconds(0.5);
        Assert.False(read.IsCompleted);
        toasts.SkipCurrentSequentialContextualNote();
        Seconds(0.5);
        Assert.True(read.IsCompleted);
    }

    [Fact]
    public void Stars_are_filled_in_fifths_and_a_second_time_for_a_bonus()
    {
        // Below the filled stars there are the glow, the empty star, and the target of a challenge.
        const int Gold = 4, Pink = 5;
        using var app = new TestApp();
        var row = StarGroupUI.Build(out var stars);
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), row });
        App.Frame();
        stars.Show(32, animate: false);
        Assert.Equal([1, 1, 1, 1, 1], Layer(Gold));
        Assert.Equal([1, 0.44f, 0, 0, 0], Layer(Pink));
        Assert.Equal([true, false, false, false, false], Enumerable.Range(0, 5).Select(i => row.Transform[i][0].Owner.Active));
        bool isFinished = false;
        stars.OnAnimationFinished = () => isFinished = true;
        stars.Show(12, animate: true);
        Seconds(0.7);
        Assert.Equal([1, 0, 0, 0, 0], Layer(Gold));
        Seconds(2);
        Assert.Equal([1, 1, 0.44f, 0, 0], Layer(Gold));
        Assert.True(isFinished);

        float[] Layer(int number) => Enumerable.Range(0, 5).Select(i => row.Transform[i][number].Owner.Get<Image>()!.Share).ToArray();
    }

    [Fact]
    public void A_model_can_be_rotated_slightly_beyond_its_limit_and_springs_back()
    {
        using var app = new TestApp();
        var model = new SceneObject("Model");
        var controls = new UITouchCameraControls { DefaultSetup = new() { TargetTransform = model.Transform,
            VerticalRotPerDragUnit = 1, HorizontalRotPerDragUnit = 1 } };
        Scenes.Kept.Add(model);
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), new Box("Area") { new Image(), controls } });
        App.Frame();
        controls.CaptureStartingRotation();
        var finger = new PointerEvent { Id = 1 };
        Pointer.Send<IPointerDown>(controls.Owner, finger);
        Drag(new(30, -40));
        Assert.Equal(40, Pitch(), 0.01f);
        // Half of the range is used up, so the movement has half the effect.
        Drag(new(0, -4));
        Assert.Equal(42, Pitch(), 0.01f);
        Pointer.Send<IPointerUp>(controls.Owner, finger);
        Seconds(2);
        Assert.Equal(35, Pitch(), 0.1f);
        controls.Owner.Active = false;
        Assert.Equal(0, Angles.Between(Quaternion.Identity, model.Transform.Rotation), 0.01f);

        void Drag(Vector2 way)
        {
            finger.Delta = way;
            Pointer.Send<IDrag>(controls.Owner, finger);
        }

        float Pitch() => Angles.ToEuler(model.Transform.Rotation).X;
    }

    static void Seconds(double seconds) => App.Frame((int)Math.Round(seconds * 20), 0.05);

    [Fact]
    public void Notices_dont_cover_the_greeting_in_the_yard()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Reach("MainHubScreen");
        var notices = ToastsOverlay.Instance.Owner.Transform[0][0];
        ToastsOverlay.Instance.Show(new("apple", "core.free"));
        Assert.True(MainHubScreen.Instance!.IsGreeting);
        for (int frame = 0; MainHubScreen.Instance.IsGreeting && frame < 600; frame++)
        {
            Assert.Equal(0, notices.Count);
            App.Frame();
        }
        TestGame.Until(() => notices.Count > 0);
    }
}
