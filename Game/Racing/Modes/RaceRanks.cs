using Quorvik.Localisation;

/// <summary>How ranks are called; the best is number 1.</summary>
static class RaceRanks
{
    public static LocalisedValue Name(GameMode mode, int skillLevel) =>
        Words.Of(NPCCommunityManager.GetCommunityLevelKey(mode, skillLevel), (int)Difficulties.NumDifficulties - skillLevel);
}
