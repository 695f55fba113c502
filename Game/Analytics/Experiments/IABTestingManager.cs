/// <summary>Tells which variant of the design tables applies to this player.</summary>
interface IABTestingManager
{
    /// <summary>The variants that are assigned to this player.</summary>
    IReadOnlyList<string> GetCurrentABVersions();
}
