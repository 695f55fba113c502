/// <summary>Requires results with a minimum number of stars.</summary>
abstract class APlayerTaskScoreObjective : APlayerTaskMissionObjective
{
    const string STAR_INCREMENT_TARGET_KEY = "star_increment_target";

    /// <summary>In fifths of a star; -1 counts every result.</summary>
    public int StarIncrementTarget { get; private set; } = -1;

    public void SetStarIncrementTarget(int target) => SetJSONDataValue(STAR_INCREMENT_TARGET_KEY, StarIncrementTarget = target);

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        StarIncrementTarget = GetJSONDataNumericValue(STAR_INCREMENT_TARGET_KEY, -1);
        if (!IsComplete()) Listen();
    }

    protected abstract void Listen();

    protected void Count(int starIncrements)
    {
        if (starIncrements >= StarIncrementTarget) IncrementProgress(1);
    }
}
