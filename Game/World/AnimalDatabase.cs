using Quorvik.Assets;

enum AnimalSize { UNKNOWN = -1, Small = 1, Medium, Large }

/// <summary>Will know all animals.</summary>
sealed class AnimalDatabase
{
    /// <summary>Will tell what an animal is like, too.</summary>
    public sealed record AnimalData(SpriteResourceField UIImage, string NameStringKey);

    /// <summary>Null for an animal that there is not in this size.</summary>
    public AnimalData? GetAnimalData(string animalID, AnimalSize size) => null;
}
