using Quorvik.Core;

/// <summary>The places where horses like to be scratched. Each horse has one of them, which never changes.</summary>
sealed class FavouritePatSpotDatabase
{
    public enum PatSide { Left = -1, Center, Right }

    /// <param name="Position">Position relative to the bone of a standing riding horse.</param>
    /// <param name="Normal">Direction in which the skin faces there.</param>
    /// <param name="InteractionAngle">
    /// Smallest cosine of the angle between that direction and the direction to the camera at which the spot counts as visible.
    /// </param>
    public sealed record PatSpotData(string BoneName, Vector3 Position, Vector3 Normal, float InteractionAngle, PatSide PatSide);

    public IReadOnlyDictionary<string, PatSpotData> PatSpotsData { get; } = Make();

    public PatSpotData? GetPatSpotData(string? id) => id == null ? null : PatSpotsData.GetValueOrDefault(id);

    public string GetRandomPatSpotData(out PatSpotData spot)
    {
        var (id, found) = PatSpotsData.ElementAt(Chance.Random.Next(PatSpotsData.Count));
        spot = found;
        return id;
    }

    /// <summary>Creates the spots on both sides for the five places where horses groom each other.</summary>
    static Dictionary<string, PatSpotData> Make()
    {
        var spots = new Dictionary<string, PatSpotData>();
        Add("withers", HorseMotion.Bone.Withers, new(0.085f, 1.44f, 0.34f), new(0.8f, 0.6f, 0), 0.6f);
        Add("crest", HorseMotion.Bone.Neck2, new(0.1f, 1.58f, 0.72f), new(1, 0.1f, 0), 0.8f);
        Add("ear", HorseMotion.Bone.Neck3, new(0.09f, 1.71f, 0.9f), new(1, 0.1f, 0), 0.8f);
        Add("chest", HorseMotion.Bone.Withers, new(0.2f, 1.12f, 0.64f), new(0.95f, 0, 0.3f), 0.8f);
        Add("croup", HorseMotion.Bone.Pelvis, new(0.13f, 1.42f, -0.62f), new(0.75f, 0.65f, 0), 0.55f);
        return spots;

        void Add(string name, HorseMotion.Bone bone, Vector3 place, Vector3 normal, float leastCosine)
        {
            var joint = HorseMotion.Skeleton.Joint[(int)bone];
            foreach (var side in (PatSide[])[PatSide.Left, PatSide.Right])
            {
                var mirror = new Vector3((int)side, 1, 1);
                spots[$"{name}_{side}".ToLowerInvariant()] =
                    new($"{bone}", place * mirror - joint, Vector3.Normalize(normal * mirror), leastCosine, side);
            }
        }
    }
}
