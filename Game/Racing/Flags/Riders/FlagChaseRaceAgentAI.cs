/// <summary>An opponent in a flag chase.</summary>
using Hx.AI;

sealed class FlagChaseRaceAgentAI : AFlagChaseRaceAgent
{
    /// <summary>For how many seconds an eliminated opponent stays visible.</summary>
    const float TIME_TILL_HIDDEN = 5;
    /// <summary>Eliminated opponents are hidden from this place on.</summary>
    const int FirstHidden = 4;

    float m_hideAwayTimer;

    public required AIStateRacing RacingState { get; init; }
    public required Horse3DInstanceGameAI Horse { get; init; }

    public override void CollectFlag(FlagCheckpoint flagCheckpoint)
    {
        base.CollectFlag(flagCheckpoint);
        RacingState.OnFlagCollected();
        if (!FinishedRace) return;
        Race?.SetWinningAgent(this);
        Enabled = false;
    }

    public override void Elimination()
    {
        if (Eliminated) return;
        Eliminated = true;
        RacingState.OnEliminated();
        m_hideAwayTimer = TIME_TILL_HIDDEN;
        Race?.EliminateActiveRaceAgent(this, isPlayer: false);
    }

    /// <summary>The first three stay visible for the scene of the result.</summary>
    protected override void UpdateAgent()
    {
        if (!Eliminated || Placement < FirstHidden || Course.RaceDef.Rules == FlagChaseRules.NoElimination) return;
        m_hideAwayTimer -= Clock.Delta;
        if (m_hideAwayTimer < 0) Owner.Active = false;
    }
}
