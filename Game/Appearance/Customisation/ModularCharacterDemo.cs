/// <summary>Dresses characters at random, with one wearable from each list.</summary>
sealed class ModularCharacterDemo : Component
{
    public readonly record struct WearableCategory(string Name, bool AllowBlank, AWearableVisualPrefab[] VisualPrefabs);

    public AModularCharacter[] ModularCharacters { get; init; } = [];
    /// <summary>Wearables that are always put on.</summary>
    public AWearableVisualPrefab[] MandatoryVisuals { get; init; } = [];
    public WearableCategory[] WearableCategories { get; init; } = [];

    protected override void OnStart() => ClearWearables();

    public void ClearWearables() => Wear([.. MandatoryVisuals]);

    public void RandomiseWearables(Random random)
    {
        var worn = new List<AWearableVisualPrefab>(MandatoryVisuals);
        foreach (var (_, allowBlank, visuals) in WearableCategories)
        {
            int chosen = random.Next(visuals.Length + (allowBlank ? 1 : 0));
            if (chosen < visuals.Length) worn.Add(visuals[chosen]);
        }
        Wear(worn);
    }

    void Wear(List<AWearableVisualPrefab> visuals)
    {
        foreach (var character in ModularCharacters)
        {
            character.SetWearables(visuals);
            character.ApplyChanges();
        }
    }
}
