using Quorvik.TreeFlowManager;

/// <summary>Tests the effects of the player's age.</summary>
public class AgeTests
{
    [Theory]
    [InlineData("SUPERVISED", 13, 15, 13)]
    [InlineData("SUPERVISED", 0, 12, 12)]       // 0 to 12 may well mean 12, and the age 0 would lock the player out
    [InlineData("SUPERVISED", 0, null, 12)]
    [InlineData("SUPERVISED", 0, 3, 0)]
    [InlineData("SUPERVISED_APPROVAL_DENIED", null, null, 12)]
    [InlineData("VERIFIED", null, 17, 17)]
    [InlineData("VERIFIED", null, null, 18)]
    public void The_players_age_is_derived_from_the_systems_answer(string status, int? lower, int? upper, int age) =>
        Assert.Equal(age, HxConsentManager.DeriveAgeIndexFromSignals(new(true, lower, upper, status, null)));

    [Fact]
    public void A_child_passes_the_gate_once_and_only_with_the_right_digits()
    {
        using var game = new TestGame();
        int opened = 0;
        void Open()
        {
            opened++;
            Assert.True(FlowManager.Instance.Trigger("PlayerLevelPopup"));
        }

        var gate = AgeCognitiveGateManager.Instance;
        HxConsentManager.Instance.OverrideUserAge(10);
        // A button that is pressed during a transition counts as well.
        FlowManager.Instance.Trigger("StablesScreen", true, "GameLoadingScreen");
        Assert.True(FlowManager.Instance.IsTransitioning);
        gate.TryShowCognitiveGate(Open);
        TestGame.Reach("AgeCognitiveGatePopup");
        gate.TryShowCognitiveGate(Open);
        string first = Popup.Puzzle!.Answer;
        Type(isRight: false);
        Assert.NotEqual(first, Popup.Puzzle!.Answer);
        // Nothing can be typed until the message was closed.
        Type(isRight: true);
        Assert.Equal("", Popup.Puzzle!.UserInput);
        FlowManager.Instance.Trigger("Close");
        TestGame.Reach("StablesScreen");
        Assert.Equal(0, opened);

        gate.TryShowCognitiveGate(Open);
        TestGame.Reach("AgeCognitiveGatePopup");
        Type(isRight: true);
        Type(isRight: true);
        TestGame.Reach("PlayerLevelPopup");
        Assert.Equal(1, opened);

        HxConsentManager.Instance.OverrideUserAge(18);
        gate.TryShowCognitiveGate(() => opened++);
        Assert.Equal(2, opened);
    }

    [Fact]
    public void If_the_age_gate_fails_to_open_it_can_be_tried_again()
    {
        using var game = new TestGame();
        HxConsentManager.Instance.OverrideUserAge(10);
        HxWindow.Shown += static window =>
        {
            if (window is StablesScreen) throw new TimeoutException();
        };
        FlowManager.Instance.Trigger("StablesScreen");
        AgeCognitiveGateManager.Instance.TryShowCognitiveGate(static () => { });
        TestGame.Until(static () => GenericMessagePopup.Instance.PopupIsBusy);
        AgeCognitiveGateManager.Instance.TryShowCognitiveGate(static () => { });
        TestGame.Reach("AgeCognitiveGatePopup");
    }

    static AgeCognitiveGatePopup Popup => AgeCognitiveGatePopup.Current!;

    static void Type(bool isRight)
    {
        string answer = Popup.Puzzle!.Answer;
        for (int i = 0; i < answer.Length; i++) Popup.NumberButtonPressed((answer[i] - '0' + (isRight ? 0 : 1)) % 10);
    }
}
