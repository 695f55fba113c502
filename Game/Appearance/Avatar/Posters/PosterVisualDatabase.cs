using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Everything that posters are staged from, by name. Features add their own presets.</summary>
sealed class PosterVisualDatabase
{
    public const string BundleName = "poster.bundle";

    public Dictionary<string, PrefabResourceField> EnvironmentSets { get; } = PosterPlaces.All();
    public Dictionary<string, PrefabResourceField> PoseSets { get; } = PosterPoses.All();

    public Dictionary<string, PosterSetPreset> PosterSetPresets { get; } = new()
    {
        ["Offer_Avatar"] = new("clear", "rider"),
        ["book_body"] = new("meadow", "horse"),
        ["book_face"] = new("meadow", "horse_face"),
        ["book_legs"] = new("meadow", "horse_legs"),
        ["show_horse"] = new("members", "horse"),
        ["show_rider"] = new("members", "rider"),
        ["show_both"] = new("members", "rider_beside"),
        ["two_horses"] = new("lake", "two_horses"),
        ["mode_ride"] = new("meadow", "rider_saddle"),
        ["mode_scout"] = new("wood", "horse"),
        ["mode_barrels"] = new("barrels", "rider_saddle_left"),
        ["mode_flags"] = new("flags", "rider_wave"),
        ["mode_trials"] = new("hills", "rider_saddle_left"),
        ["mode_style"] = new("members", "rider_beside"),
    };

    public PosterSetPreset? GetPosterSetPreset(string id) => Find(PosterSetPresets, id, nameof(PosterSetPreset));
    public PrefabResourceField? GetEnvironmentSet(string id) => Find(EnvironmentSets, id, nameof(PosterEnvironmentSet));
    public PrefabResourceField? GetPoseSet(string id) => Find(PoseSets, id, nameof(PosterPoseSet));

    static T? Find<T>(Dictionary<string, T> all, string id, string kind) where T : class
    {
        if (all.TryGetValue(id, out var found)) return found;
        Log.Error(LogID.HORSE_VISUALS, "Couldn't find {0} with ID {1}", kind, id);
        return null;
    }
}
