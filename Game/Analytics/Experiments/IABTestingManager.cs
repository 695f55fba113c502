/// <summary>Says which variant of the design tables this player gets.</summary>
interface IABTestingManager
{
    /// <summary>The experiments that this player takes part in.</summary>
    IReadOnlyList<string> GetCurrentABVersions();
}
