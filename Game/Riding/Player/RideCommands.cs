/// <summary>Driver commands for the ridden horse.</summary>
static class RideCommands
{
    static SceneObject? s_beside;

    public static void Add()
    {
        Driver.Add("beside", "beside RIGHT UP AHEAD, beside off", words =>
        {
            s_beside?.Destroy();
            s_beside = null;
            var driver = Scenes.FindFirst<CameraDriver>() ?? throw new DriverException("There is no camera that the driver can control.");
            driver.Force(null);
            if (Horse is not { } horse || !float.TryParse(words.Word(), out float right)) return;
            var view = new VirtualCamera
            {
                Target = horse.Transform, Lens = new(40),
                Moves = { new Trail { Offset = new(right, words.Number(), words.Number()) }, new Aim() },
            };
            s_beside = new("Driven view") { view };
            Scenes.Kept.Add(s_beside);
            driver.Force(view);
        });
        Driver.Add("place", "place X Z HEADING",
            words => PlaceHorse(new(words.Number(), 0, words.Number()), Angles.Yaw(words.NumberOr(0))));
        Driver.Add("against", "against X Z HEADING", (words, _) =>
            Task.FromResult<object?>(StandAgainst(new(words.Number(), 0, words.Number()), words.Number())));
        Driver.Add("drop", "drop X HEIGHT Z", words => Horse?.OverridePosition(new(words.Number(), words.Number(), words.Number())));
        Driver.Add("hud", "hud boost|gradient|minimap|all on|off", words =>
        {
            if (GameHUD.Current is not { } hud) throw new DriverException("No ride is running.");
            string part = words.Word();
            bool isOn = words.Word() == "on";
            if (part == "boost") hud.PowerUpsUI.ShowSpeedBoost(isOn);
            else if (part == "minimap") hud.Places.Minimap.Active = isOn;
            else if (part == "all") hud.ShowHUD(isOn);
            else hud.ToggleTopGradient(isOn);
        });
        Driver.Add("stand", "stand PLACE|PLANT|HORSE [METRES-BEFORE-IT]", words =>
        {
            string id = words.Word();
            // At a plant, the horse is placed near enough to pick it.
            if (Array.Find(ValleyMap.Current.Ingredients, spot => spot.Id == id) is { } plant)
                StandBeside(plant.Position, words.NumberOr(3));
            else if (ScoutingManager.Instance.GetHorses().FirstOrDefault(wild => wild.Horse.HorseName == id) is { } horse)
                StandBeside(horse.SpawnPointPosition, words.NumberOr(25));
            else
            {
                var place = ValleyMap.Current.Place(id);
                float metres = words.NumberOr(0);
                if (metres > 0) StandBeside(place.Position, metres, place.Heading);
                else PlaceHorse(place.Position, Angles.Yaw(place.Heading));
            }
        });
        Driver.Add("fence", "fence NUMBER [METRES]", words => StandBefore(FenceNear((int)words.Number()), words.NumberOr(25)));
        Driver.AddState("horse", static () => Horse is not { } horse ? null : new
        {
            position = (float[])[horse.GetCurrentPosition().X, horse.GetCurrentPosition().Y, horse.GetCurrentPosition().Z],
            heading = MathF.Round(horse.GetCurrentYRotAngle(), 1), speed = MathF.Round(horse.CurrentSpeed, 2),
            gait = horse.CurrentDesiredGaitIndex, doing = horse.Owner.GetBelow<HorseMotion.HorseSteps>()?.Mover.Doing,
            stamina = MathF.Round(horse.GetCurrentStamina(), 1), ground = $"{horse.CurrentGroundType}", jumps = horse.IsJumping(),
            falls = !horse.CharacterMotor.Ground.IsStable,
            hoofbeats = horse.Owner.Get<GameHorseAudioController>()?.Hoofbeats,
        });
    }

    /// <summary>Returns a fence by its rank in distance from the horse; 0 is the nearest.</summary>
    static Transform FenceNear(int number)
    {
        var place = (Horse ?? throw new DriverException("No ride is running.")).GetCurrentPosition();
        var fences = new List<BoxCollider>();
        Scenes.FindAll(fences);
        int layer = Layers.Number(SolidLayers.Fence);
        return fences.Where(fence => fence.Owner.Layer == layer).Select(fence => fence.Transform)
            .OrderBy(fence => Vector3.DistanceSquared(fence.Position, place))
            .Where(fence => CanStand(fence.Position - fence.Forward * 3)).ElementAt(number);
    }

    /// <summary>Places the horse some metres in front of a fence; closer if the ground in between is blocked.</summary>
    static void StandBefore(Transform fence, float metres)
    {
        float free = MathF.Min(metres, 3);
        while (free < metres && CanStand(fence.Position - fence.Forward * (free + 1))) free++;
        PlaceHorse(fence.Position - fence.Forward * free, Angles.Yaw(Angles.Heading(fence.Forward)));
    }

    /// <summary>
    /// Places the horse so that its nose touches the next obstacle in this direction. Returns the obstacle's name; null if the horse can't
    /// stand at the given place, or if there is nothing within four metres.
    /// </summary>
    static string? StandAgainst(Vector3 place, float heading)
    {
        const float nose = 0.6f;
        PlaceHorse(place, Angles.Yaw(heading));
        var motor = Horse!.CharacterMotor;
        var ahead = HorseMeasures.Ahead(motor, motor.Position, motor.Forward, 4, SolidLayers.All);
        if (!CanStand(place) || Physics.Touching(ahead.From, ahead.From, ahead.Radius, SolidLayers.All, new Collider[1]) > 0
            || !Physics.Find(ahead, out var hit) || hit.Normal.Y > 0.5f) return null;
        Horse.OverridePosition(Ground.Below(motor.Position + motor.Forward * MathF.Max(hit.Distance - nose, 0) + Vector3.UnitY));
        return hit.Collider!.Owner.Name;
    }

    /// <summary>Places the horse near something, facing it. Prefers a position from which the way there is free.</summary>
    public static void StandBeside(Vector3 thing, float metres, float heading = 0)
    {
        foreach (float least in (float[])[1, metres])
            for (int turn = 0; turn < 360; turn += 15)
            {
                var way = Angles.Yaw(heading + turn);
                if (!CanRide(thing, Vector3.Transform(-Vector3.UnitZ, way), least, metres)) continue;
                PlaceHorse(thing - Vector3.Transform(new(0, 0, metres), way), way);
                return;
            }
        throw new DriverException("There is no free position beside it.");
    }

    /// <summary>True if a horse can stand everywhere between these two distances from the thing.</summary>
    static bool CanRide(Vector3 thing, Vector3 way, float from, float to)
    {
        for (float at = to; at >= from; at--)
            if (!CanStand(thing + way * at)) return false;
        return true;
    }

    static bool CanStand(Vector3 place) =>
        SteepLand.Height(place, out place.Y, out var normal) && normal.Y > 0.82f
            && NavMesh.Nearest(place, 1.5f, ValleyAreas.Ground | ValleyAreas.Trail, out _);

    static void PlaceHorse(Vector3 place, Quaternion turn)
    {
        var horse = Horse ?? throw new DriverException("No ride is running.");
        horse.OverridePositionAndRotation(Ground.Below(place with { Y = 1000 }), turn);
        GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.StopHorse(true);
    }

    static GameHorseController? Horse => MountHorseManager.Instance?.PlayerHorse.HorseController;

    /// <summary>A camera movement that always looks at the middle of the horse.</summary>
    sealed class Aim : CameraMove
    {
        protected override void Solve(VirtualCamera camera, ref CameraPose pose, float seconds) =>
            pose.Rotation = Angles.Look(camera.Target!.Position + Vector3.UnitY - pose.Position);
    }
}
