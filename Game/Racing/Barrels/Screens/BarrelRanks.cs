using Quorvik.Localisation;

/// <summary>How ranks are called: the best is number 1.</summary>
static class BarrelRanks
{
    /// <param name="index">The name to use.</param>
    public static LocalisedValue Name(int index, int number) =>
        Words.Of(NPCCommunityManager.Instance.GetCommunityLevelKey(GameMode.BarrelRacing, Math.Clamp(index, 0, 3)), number);

    public static LocalisedValue OfSkill(int skillLevel) => Name(skillLevel, 4 - skillLevel);
}
