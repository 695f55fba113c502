using Hx.Animals.AI;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>Driver commands for animals.</summary>
static class AnimalCommands
{
    public static void Add()
    {
        Driver.AddState("animals", static () => Active?.Select(static animal => new
        {
            id = animal.AnimalID, state = (animal as AIAnimal)?.AIAnimalController.GetCurrentStateType().ToString(),
            distance = Vector3.Distance(animal.Transform.Position, PlayerUtils.GetCurrentPosition() ?? default),
            height = animal.Transform.Position.Y - Ground.Below(animal.Transform.Position + Vector3.UnitY).Y,
            position = new[] { animal.Transform.Position.X, animal.Transform.Position.Y, animal.Transform.Position.Z },
            canGreet = animal.CanInteract(),
        }).ToArray());
        Driver.AddState("flocks", static () => Active?.GroupBy(static animal => animal.AnimalID).Select(static flock => new
        {
            id = flock.Key, size = flock.First().Size.ToString(), count = flock.Count(),
            flying = flock.Count(static animal => animal is AIAnimal { AIAnimalController.IsInAir: true }),
            landed = flock.Count(static animal => FlightsOf(animal) > 0),
        }).ToArray());
        Driver.AddState("animalPlaces", static () => SpawnPointManager.Instance.AnimalSpawnPoints.Select(static point => new
        {
            id = point.Owner.Name, location = ZoneManager.Instance.GetLocationID(point.ZoneId),
            position = new[] { point.WorldPosition.X, point.WorldPosition.Z },
        }).ToArray());
        Driver.AddState("greetings", static () => AnimalInteractionHUDUI.Instance?.ActiveInteractableUIs.Count ?? 0);
        Driver.Add("meet", "meet ANIMAL METRES", static words =>
            RideCommands.StandBeside(Find(words.Word()).Transform.Position, words.Number()));
        Driver.Add("watch", "watch ANIMAL METRES TURN", static words => Watch(words.Word(), words.Number(), words.Number()));
        Driver.Add("animal", "animal ID X Z [HEADING]", static words =>
            Bring(words.Word(), new(words.Number(), 0, words.Number()), words.NumberOr(0)));
    }

    static int FlightsOf(AAnimal animal) =>
        ((animal as AIAnimal)?.AIAnimalController.TryGetStateForType(AnimalState.Flying) as AIAnimalStateFlying)?.Flights ?? 0;

    /// <summary>Returns the nearest animal of this kind.</summary>
    static AAnimal Find(string id) =>
        Active?.Where(animal => animal.AnimalID == id)
            .MinBy(static animal => Vector3.Distance(animal.Transform.Position, PlayerUtils.GetCurrentPosition() ?? default))
        ?? throw new DriverException($"There is no {id} here.");

    /// <summary>Lets a camera follow an animal.</summary>
    static void Watch(string id, float metres, float turn)
    {
        var animal = Find(id);
        var bounds = animal.PhotoWorldBounds;
        var eye = Vector3.Transform(new(0, bounds.Size.Y * 0.3f, metres), Angles.Yaw(turn));
        var view = new VirtualCamera { Lens = new(30) };
        animal.Owner.Add(new SceneObject("Watch", eye + new Vector3(0, bounds.Size.Y / 2, 0), Angles.Look(-eye)) { view });
        Scenes.FindFirst<CameraDriver>()?.Force(view);
    }

    static IReadOnlyList<AAnimal>? Active => GameplaySystemsManager.GetSystem<AnimalManager>()?.ActiveAnimals;

    /// <summary>Creates an animal at this place, even if there are too many already. It flees when the player comes near.</summary>
    static void Bring(string id, Vector3 place, float heading)
    {
        if (GameplaySystemsManager.GetSystem<AnimalManager>() is not { } manager) throw new DriverException("No ride is running.");
        var size = Array.Find([AnimalSize.Small, AnimalSize.Medium, AnimalSize.Large], size =>
            manager.AnimalDatabase.GetAnimalData(size, id) != null);
        if (size == default) throw new DriverException($"There is no animal \"{id}\".");
        place = Ground.Below(place with { Y = 500 });
        var point = new MultiAnimalSpawnPoint
        {
            ZoneId = ZoneManager.Instance.GetZoneIdAtPosition(place), RuntimeSpawnPoints = [new(place, Angles.Yaw(heading))],
        };
        manager.Owner.Add(new SceneObject("Brought " + id, place) { point });
        manager.SpawnAnimal(id, point, size).Forget();
    }
}
