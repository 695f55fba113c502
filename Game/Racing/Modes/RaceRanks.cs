using Quorvik.Localisation;


/// <summary>Names and rosettes of the ranks; the best rank has number 1.</summary>
static class RaceRanks
{
    public static LocalisedValue Name(GameMode mode, int skillLevel) =>
        Words.Of(NPCCommunityManager.GetCommunityLevelKey(mode, skillLevel), (int)Difficulties.NumDifficulties - skillLevel);

    public static Box Rosette(float size) => Ui.Icon("rosette-rank-0", size);

    /// <summary>Each rank has its own colour.</summary>
    public static void ShowRosette(Box rosette, int skillLevel) => rosette.Get<Image>()!.Sprite =
        Skin.Icon($"rosette-rank-{Math.Clamp(skillLevel, 0, (int)Difficulties.NumDifficulties - 1)}");
}
