using Quorvik.Core;

/// <summary>Provides the database of the valley's animals.</summary>
sealed class DatabaseManager : SceneSingleton<DatabaseManager>
{
    public AnimalDatabase AnimalDatabase { get; } = Wildlife.NewDatabase();
}
