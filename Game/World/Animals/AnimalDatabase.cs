using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>Contains all animals by size and ID.</summary>
sealed class AnimalDatabase
{
    public SerializableDictionary<string, AnimalData> SmallAnimalDatas { get; init; } = [];
    public SerializableDictionary<string, AnimalData> MediumAnimalDatas { get; init; } = [];
    public SerializableDictionary<string, AnimalData> LargeAnimalDatas { get; init; } = [];

    /// <summary>Sorted by size, the smallest first.</summary>
    public IEnumerable<(string ID, AnimalData Data)> All =>
        SmallAnimalDatas.Concat(MediumAnimalDatas).Concat(LargeAnimalDatas).Select(static animal => (animal.Key, animal.Value));

    /// <summary>Returns null if there is no such animal of this size.</summary>
    public AnimalData? GetAnimalData(AnimalSize size, string animalID)
    {
        var animals = size switch
        {
            AnimalSize.Large => LargeAnimalDatas,
            AnimalSize.Medium => MediumAnimalDatas,
            AnimalSize.Small => SmallAnimalDatas,
            _ => null,
        };
        if (animals == null) Log.Error(LogID.ANIMALS, "Invalid Animal Data ({0}) Requested of {1}", animalID, size);
        return animals?.GetValueOrDefault(animalID);
    }

    public PrefabResourceField? GetAnimalPrefab(AnimalSize size, string animalID) => GetAnimalData(size, animalID)?.Prefab;

    public PhotoTargetSettings GetAnimalPhotoTargetSettings(AnimalSize size, string animalID) =>
        GetAnimalData(size, animalID)?.PhotoTargetSettings ?? default;

    /// <summary>Returns an empty text if the data isn't from this database.</summary>
    public string GetIDForAnimalData(AnimalData animalData)
    {
        foreach (var animals in (ReadOnlySpan<SerializableDictionary<string, AnimalData>>)
            [SmallAnimalDatas, MediumAnimalDatas, LargeAnimalDatas])
            foreach (var (id, data) in animals)
                if (ReferenceEquals(data, animalData)) return id;
        Log.Error(LogID.UI, "Couldn't find AnimalData name. Prefab: {0}", animalData.Prefab);
        return "";
    }

    /// <summary>The data from which an animal is created.</summary>
    public sealed class AnimalData
    {
        public required PrefabResourceField Prefab { get; init; }
        public required PhotoTargetSettings PhotoTargetSettings { get; init; }
        public required SpriteResourceField UIImage { get; init; }
        public FleeConfig FleeSettings { get; init; }
        public required string NameStringKey { get; init; }
    }

    /// <summary>How a group flees.</summary>
    /// <param name="FleeDistance">Distance from the group's spawn point; 0 if the animals don't flee together.</param>
    /// <param name="GroupSizeParameterName">The parameter by which the sound gets the size of the group.</param>
    public readonly record struct FleeConfig(AnimalState FleeState, float FleeDistance, SoundEvent? FleeSound = null,
        string GroupSizeParameterName = "", FleeGroupSizeEntry[]? GroupSizeThresholds = null);

    /// <summary>The parameter value for groups with at least this number of animals.</summary>
    public readonly record struct FleeGroupSizeEntry(int MinCount, float ParameterValue);
}
