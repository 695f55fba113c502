using Quorvik.UI;

/// <summary>The root of all that shows one animal.</summary>
sealed class AnimalComposite : AInformationComposite<AnimalDatabase.AnimalData>;

/// <summary>Will be an animal in a list.</summary>
sealed class AnimalScrollGridItemUI : ScrollGridObject
{
    public static SceneObject Build() => new Box("Animal", InventoryItemUI.Cell) { new AnimalScrollGridItemUI() };

    public void Init(AnimalDatabase.AnimalData animal) { }
}
