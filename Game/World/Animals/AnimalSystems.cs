/// <summary>Adds the animals to a ride.</summary>
static class AnimalSystems
{
    public static void Build(RideParts ride)
    {
        ride.Add(
            new AnimalManager
            {
                AnimalDatabase = DatabaseManager.Instance.AnimalDatabase,
                MaxPerAnimalSize = { [AnimalSize.Small] = 5, [AnimalSize.Medium] = 3, [AnimalSize.Large] = 2 },
                BirdPaths = [.. ValleyMap.Current.BirdLoops.Select(static loop => new Spline(loop, closed: true))],
            },
            new AnimalInteractionManager());
        ride.Places.Interact.Add(AnimalInteractionHUDUI.Build());
        if (Driver.IsOn) AnimalCommands.Add();
    }
}
