/// <summary>Dresses characters by lot, from one list for each kind of thing.</summary>
sealed class ModularCharacterDemo : Component
{
    public readonly record struct WearableCategory(string Name, bool AllowBlank, AWearableVisualPrefab[] VisualPrefabs);

    public AModularCharacter[] ModularCharacters { get; init; } = [];
    /// <summary>Worn always.</summary>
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
