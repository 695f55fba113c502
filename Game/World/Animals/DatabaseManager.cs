using Quorvik.Core;

/// <summary>Holds what the valley's animals are like.</summary>
sealed class DatabaseManager : SceneSingleton<DatabaseManager>
{
    public AnimalDatabase AnimalDatabase { get; } = Wildlife.NewDatabase();
}
