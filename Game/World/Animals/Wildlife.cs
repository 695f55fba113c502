/*
 * Builds the animal database, with one table for each size. Table turns short rows into full
 * entries, deriving asset paths, name key and photo target from the ID, while Flight supplies the
 * settings of birds that flee. AnimalPoints looks up the IDs of the map in these tables to choose
 * the size lists and the kind of spawn point, and MultiAnimalSpawnPoint reads the flee settings,
 * so a change to a row also affects how the animal spawns.
 */
using Quorvik.Core;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>Defines the animals of the valley.</summary>
static class Wildlife
{
    public const string Bundle = "animals";
    /// <summary>The parameter by which the sound of wings gets the size of the group.</summary>
    public const string GroupSize = "GroupSize";

    /// <summary>The default for animals that haven't been initialised yet.</summary>
    public static readonly PhotoTargetSettings Unnamed = new(PhotoTargetType.UNKNOWN, [], 0, new(0, 0.25f, 0));

    /// <summary>
    /// Least group size and the value for the sound: one bird gives 0, two or three give 0.5, four
    /// or more give 1.
    /// </summary>
    static readonly AnimalDatabase.FleeGroupSizeEntry[] s_groupSizes = [new(1, 0), new(2, 0.5f), new(4, 1)];

    /// <summary>
    /// Rows with default flee settings have a distance of 0, which means that the animal doesn't
    /// flee with a group and gets a group point only if its spot lists several places.
    /// </summary>
    public static AnimalDatabase NewDatabase()
    {
        var (small, soft, broad) = (GameSounds.SmallWings, GameSounds.Wings, GameSounds.BroadWings);
        return new()
        {
            SmallAnimalDatas = Table(
                ("swallow", PhotoTargetType.Bird, 0.0003f, Flight(small, 9)), ("sparrow", PhotoTargetType.Bird, 0.0003f, Flight(small, 9)),
                ("lark", PhotoTargetType.Bird, 0.0004f, default), ("butterfly", PhotoTargetType.Butterfly, 0.01f, default),
                ("blue_butterfly", PhotoTargetType.Butterfly, 0.01f, default), ("fish", PhotoTargetType.Fish, 0.0006f, default)),
            MediumAnimalDatas = Table(
                ("rabbit", PhotoTargetType.Rabbit, 0.0015f, default), ("fox", PhotoTargetType.Fox, 0.005f, default),
                ("raccoon", PhotoTargetType.Racoon, 0.004f, default), ("duck", PhotoTargetType.Bird, 0.002f, Flight(soft, 11)),
                ("owl", PhotoTargetType.Bird, 0.0015f, Flight(null, 12))),
            LargeAnimalDatas = Table(
                ("doe", PhotoTargetType.Deer, 0.02f, default), ("stag", PhotoTargetType.Deer, 0.02f, default),
                ("heron", PhotoTargetType.Bird, 0.006f, Flight(broad, 18)), ("kite", PhotoTargetType.Bird, 0.003f, Flight(broad, 16)),
                ("eagle", PhotoTargetType.Bird, 0.005f, Flight(broad, 18))),
        };
    }

    /// <summary>
    /// A null sound skips the lookup but keeps the distance, so the owl still flees at 12.
    /// </summary>
    static AnimalDatabase.FleeConfig Flight(string? sound, float distance) =>
        new(AnimalState.Flying, distance, sound == null ? null : GameSounds.Find(sound), GroupSize, s_groupSizes);

    /// <param name="animals">ID, type, the share of the picture that it must fill, and how it flees.</param>
    static SerializableDictionary<string, AnimalDatabase.AnimalData> Table(
        params (string ID, PhotoTargetType Type, float Coverage, AnimalDatabase.FleeConfig Flight)[] animals)
    {
        var table = new SerializableDictionary<string, AnimalDatabase.AnimalData>();
        // For "doe" this gives the prefab "doe", the picture "doe/Portrait" and the name key
        // "animal.doe". Each animal gets its own list of target names, as the one in Unnamed is
        // shared.
        foreach (var (id, type, coverage, flight) in animals)
            table[id] = new()
            {
                Prefab = new(Bundle, id), UIImage = new(Bundle, id + "/Portrait"), NameStringKey = $"animal.{id}", FleeSettings = flight,
                PhotoTargetSettings = Unnamed with { TargetType = type, TargetData = [id], TargetScreenPercentage = coverage },
            };
        return table;
    }
}
