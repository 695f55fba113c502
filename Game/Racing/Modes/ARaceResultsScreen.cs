using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// The common part of the result screens: after the stars, it shows the rewards, that of the weekly event, and a new rank.
/// </summary>
abstract class ARaceResultsScreen<TContext> : AResultsScreen<TContext> where TContext : notnull
{
    readonly GameMode m_mode;
    protected readonly Box m_restartButton;

    protected ARaceResultsScreen(GameMode mode, string best) : base(mode, best)
    {
        m_mode = mode;
        m_restartButton = Ui.Button(Words.Of("barrels.result.again"), RetryRace, "Again", "refresh");
    }

    public enum ResultsFlowState { Results, Rewards, CommunityRewards, CommunityLevelup, Exit }

    public ResultsFlowState FlowState { get; private set; }

    protected abstract IRaceOffer Offer { get; }
    protected override bool IsCounting => FlowState == ResultsFlowState.Results;
    protected override string CourseID => Offer.CourseID;
    protected override int StarIncrements => Offer.PrevAttemptStarsEarned;

    public override void NextOnClick()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (FlowState == ResultsFlowState.Exit) Exit();
        else if (FlowState == ResultsFlowState.Results)
        {
            // Ignores a second press.
            FlowState = ResultsFlowState.Rewards;
            Confirm();
        }
    }

    public void RetryRace()
    {
        if (!FlowManager.Instance.IsTransitioning) Retry();
    }

    protected override async Task Fill(TContext context)
    {
        await base.Fill(context);
        FlowState = ResultsFlowState.Results;
        m_restartButton.Active = false;
    }

    /// <summary>Continues with the next step each time a window above this one was closed.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (FlowState == ResultsFlowState.Results) return;
        if (FlowState == ResultsFlowState.Rewards)
        {
            FlowState = ResultsFlowState.CommunityRewards;
            if (Offer.CommunityRewards is { } rewards)
            {
                NPCCommunityBonusPopup.Launch(m_mode, Offer.TagList, rewards);
                return;
            }
        }
        if (FlowState == ResultsFlowState.CommunityRewards)
        {
            FlowState = ResultsFlowState.CommunityLevelup;
            if (Offer.ShowCommunityLevelUp)
            {
                CelebrateRank();
                return;
            }
        }
        FlowState = ResultsFlowState.Exit;
        if (Offer.MayBeRiddenAgain) OfferToRideAgain();
        else Leave().Forget();
    }

    /// <summary>Gives the rewards of the run and shows them.</summary>
    protected abstract void Confirm();
    protected abstract void Exit();
    protected abstract void Retry();
    protected abstract void CelebrateRank();

    protected virtual void OfferToRideAgain()
    {
        ContinueButton.Get<HxButton>()!.SetContent(new SuperButtonLocalisedText("CONTINUE"));
        m_restartButton.Active = true;
        Utils.SetButtonEnergyCost(m_restartButton.Get<HxButton>(), EnergyType.GameMode, 1);
    }

    async Task Leave()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        NextOnClick();
    }
}
