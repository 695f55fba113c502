using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>Knows all animals, by size and id.</summary>
sealed class AnimalDatabase
{
    public SerializableDictionary<string, AnimalData> SmallAnimalDatas { get; init; } = [];
    public SerializableDictionary<string, AnimalData> MediumAnimalDatas { get; init; } = [];
    public SerializableDictionary<string, AnimalData> LargeAnimalDatas { get; init; } = [];

    /// <summary>The smallest first.</summary>
    public IEnumerable<(string ID, AnimalData Data)> All =>
        SmallAnimalDatas.Concat(MediumAnimalDatas).Concat(LargeAnimalDatas).Select(static animal => (animal.Key, animal.Value));

    /// <summary>Null for an animal that there is not in this size.</summary>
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

    /// <summary>Empty for data that is not from here.</summary>
    public string GetIDForAnimalData(AnimalData animalData)
    {
        foreach (var animals in (ReadOnlySpan<SerializableDictionary<string, AnimalData>>)
            [SmallAnimalDatas, MediumAnimalDatas, LargeAnimalDatas])
            foreach (var (id, data) in animals)
                if (ReferenceEquals(data, animalData)) return id;
        Log.Error(LogID.UI, "Couldn't find AnimalData name. Prefab: {0}", animalData.Prefab);
        return "";
    }

    /// <summary>What there is to know of one animal before it is there.</summary>
    public sealed class AnimalData
    {
        public required PrefabResourceField Prefab { get; init; }
        public required PhotoTargetSettings PhotoTargetSettings { get; init; }
        public required SpriteResourceField UIImage { get; init; }
        public FleeConfig FleeSettings { get; init; }
        public required string NameStringKey { get; init; }
    }

    /// <summary>How a group takes flight.</summary>
    /// <param name="FleeDistance">Around the group's place; 0 for animals that go their own way.</param>
    /// <param name="GroupSizeParameterName">The value of the sound that says how many there are.</param>
    public readonly record struct FleeConfig(AnimalState FleeState, float FleeDistance, SoundEvent? FleeSound = null,
        string GroupSizeParameterName = "", FleeGroupSizeEntry[]? GroupSizeThresholds = null);

    /// <summary>What the sound is told from so many animals on.</summary>
    public readonly record struct FleeGroupSizeEntry(int MinCount, float ParameterValue);
}
