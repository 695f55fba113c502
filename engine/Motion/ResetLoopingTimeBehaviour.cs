namespace Engine;

/// <summary>
/// The playing time of a state, counted in rounds. The phase of a loop restarts at 0 after each round, so it stays exact for days.
/// </summary>
struct ResetLoopingTimeBehaviour
{
    /// <summary>The share of the current round.</summary>
    public double Phase { get; private set; }
    /// <summary>The number of completed rounds.</summary>
    public int Rounds { get; private set; }
    /// <summary>How much the last step added.</summary>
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

    /// <summary>
    /// Whether this share of the round has been passed; in a loop it is also true in the frame in which a new round began.
    /// </summary>
    public readonly bool HasPassed(float share) =>
        share >= 1 ? Rounds + Phase >= share : Phase >= share || Phase - Passed < share && Passed > Phase;
}
