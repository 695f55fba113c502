namespace Engine;

/// <summary>The time of a state, in rounds of its motion. A loop counts from 0 again after each round: it may play for days.</summary>
struct ResetLoopingTimeBehaviour
{
    /// <summary>The share of the round.</summary>
    public double Phase { get; private set; }
    /// <summary>Those that are done.</summary>
    public int Rounds { get; private set; }
    /// <summary>What the last step added.</summary>
    public double Passed { get; private set; }

    public void Start(float from, bool loops) =>
        (Phase, Rounds, Passed) = (loops ? from - Math.Floor(from) : Math.Clamp(from, 0, 1), 0, 0);

    public void Advance(double rounds, bool loops)
    {
        double before = Phase, after = before + rounds, whole = loops ? Math.Floor(after) : 0;
        Rounds += (int)whole;
        Phase = loops ? after - whole : Math.Clamp(after, 0, 1);
        Passed = Phase + whole - before;
    }

    /// <summary>This much of the round is behind; of a loop, in this frame at the latest.</summary>
    public readonly bool HasPassed(float share) =>
        share >= 1 ? Rounds + Phase >= share : Phase >= share || Phase - Passed < share && Passed > Phase;
}
