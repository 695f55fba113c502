using Quorvik.Localisation;

/// <summary>How ranks are called; the best is number 1.</summary>
static class FlagRanks
{
    public static LocalisedValue OfSkill(int skillLevel) => Words.Of(
        NPCCommunityManager.Instance.GetCommunityLevelKey(GameMode.FlagChase, Math.Clamp(skillLevel, 0, 3)), 4 - skillLevel);
}
