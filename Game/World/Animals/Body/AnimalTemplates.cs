using Hx.Animals.AI;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>Builds the animals with body, AI and interactions. The numbers were found by trial.</summary>
static class AnimalTemplates
{
    static readonly AIAnimalController.AnimalGaitStats[] s_gaits = [new(1, 0.05f), new(2, 2)];

    /// <summary>How a bird flies.</summary>
    /// <param name="Turn">Degrees per step.</param>
    /// <param name="High">Metres above the path.</param>
    readonly record struct Flight(FloatRange Seconds, FloatRange Speed, float Turn, float High);

    [Prefab("Animal")]
    public static SceneObject Build(string id) => id switch
    {
        "butterfly" or "blue_butterfly" => Swarm(id),
        "fish" => Swimmer(id),
        "rabbit" => Walker(id, speed: 0.7f, turn: 110, leg: new(1.5f, 4), home: new(6, 12)),
        "fox" => Walker(id, speed: 1.7f, turn: 110, leg: new(4, 8), home: new(10, 16)),
        "raccoon" => Walker(id, speed: 0.55f, turn: 80, leg: new(3, 6), home: new(8, 14)),
        "doe" or "stag" => Walker(id, speed: 1.1f, turn: 65, leg: new(5, 10), home: new(14, 24)),
        "duck" => Sitter(id, new(new(14, 24), new(2, 10), 2.6f, 0), rests: new(20, 50)),
        "owl" => Sitter(id, new(new(12, 20), new(1.8f, 6), 2.4f, 0), rests: new(30, 70)),
        "heron" => Sitter(id, new(new(20, 32), new(2, 8), 1.7f, 2), rests: new(40, 90)),
        "kite" => Sitter(id, new(new(26, 40), new(2, 8), 1.6f, 7), rests: new(25, 60)),
        "eagle" => Sitter(id, new(new(30, 45), new(2.2f, 9), 1.4f, 11), rests: new(30, 70)),
        _ => Songbird(id),
    };

    /// <summary>Builds an animal that roams, notices the player, and can be greeted.</summary>
    static SceneObject Walker(string id, float speed, float turn, FloatRange leg, FloatRange home)
    {
        var root = New(id, out var animator);
        var agent = new NavAgent { Speed = speed, Acceleration = speed * 2.5f, Radius = 0.3f, Enabled = false, Areas = ValleyAreas.All };
        var mind = BuildAI(root, animator, agent, AnimalState.Idle, turn,
            new AIAnimalStateIdle { MinIdleTime = 4, MaxIdleTime = 12 }, new AIAnimalStateRoaming { RoamRadius = leg, WanderRadius = home },
            new AIAnimalStateReacting(), new AIAnimalStateInteracting { InteractParticle = Hearts(root, id) });
        Greetable(root, id, new AIAnimal
        {
            AIAnimalController = mind, InteractUISound = GameSounds.Find(GameSounds.Greeting), PhotoTargetSettings = Wildlife.Unnamed,
        });
        return root;
    }

    /// <summary>Builds a bird that hops around and sometimes flies a round. Only larks can be greeted.</summary>
    static SceneObject Songbird(string id)
    {
        bool isAlone = id == "lark";
        var root = New(id, out var animator);
        var flight = new Flight(new(10, 17), new(1.6f, 7), 3.6f, isAlone ? 6 : 0);
        AAIAnimalState[] company = isAlone
            ? [new AIAnimalStateReacting(), new AIAnimalStateInteracting { InteractParticle = Hearts(root, id) }] : [];
        var agent = new NavAgent { Speed = 0.22f, Acceleration = 1, Radius = 0.1f, Enabled = false, Areas = ValleyAreas.All };
        var mind = BuildAI(root, animator, agent, AnimalState.Roaming, 200,
        [
            new AIRandomizedStateIdle
            {
                IdleTime = new(4, 11), StateWeights = { [AnimalState.Roaming] = 0.65f, [AnimalState.Flying] = 0.35f },
            },
            new AIBirdStateRoaming { MaxRoamingRadius = 1.8f }, Flying(root, flight), .. company,
        ]);
        var bird = new Bird
        {
            AIAnimalController = mind, PhotoTargetSettings = Wildlife.Unnamed,
            InteractUISound = isAlone ? GameSounds.Find(GameSounds.LarkGreeting) : null,
        };
        if (isAlone) Greetable(root, id, bird);
        else root.Add(bird);
        return root;
    }

    /// <summary>Builds a bird that stands or sits until it flies.</summary>
    static SceneObject Sitter(string id, Flight flight, FloatRange rests)
    {
        var root = New(id, out var animator);
        var mind = BuildAI(root, animator, new() { Enabled = false }, AnimalState.Idle, 0,
            new AIRandomizedStateIdle { IdleTime = rests, StateWeights = { [AnimalState.Flying] = 1 } }, Flying(root, flight));
        root.Add(new Bird
        {
            AIAnimalController = mind, PhotoTargetSettings = Wildlife.Unnamed,
            IgnoreGroundSnapping = AnimalKinds.Of(id) is { Floats: true } or { Perches: true },
        });
        return root;
    }

    static SceneObject Swimmer(string id)
    {
        var root = New(id, out var animator);
        root.Add(new Smooth());
        var mind = BuildAI(root, animator, new() { Enabled = false }, AnimalState.Idle, 0,
            new AIRandomizedStateIdle { IdleTime = new(0.5f, 3), StateWeights = { [AnimalState.Swimming] = 1 } },
            new AIAnimalStateSwimming
            {
                SwimTimeRange = new(20, 40), SwimSpeed = 0.6f, Acceleration = 0.03f, RotationSpeed = 1.8f,
                TargetSpeedRange = new(0.5f, 0.6f), MoveTargetDistance = 0.8f,
            });
        root.Add(new Fish { AIAnimalController = mind, PhotoTargetSettings = Wildlife.Unnamed, IgnoreGroundSnapping = true });
        return root;
    }

    static SceneObject Swarm(string id)
    {
        var root = new SceneObject(id);
        var wings = new ButterflyWings(id);
        var mind = BuildAI(root, null, new() { Enabled = false }, AnimalState.Idle, 0, new AIRandomizedStateIdle());
        root.Add(new SimpleParticleSystemRendererBoundsProvider { Renderer = wings.Swarm });
        root.Add(new SceneObject("Swarm", new(0, 0.9f, 0)) { wings.Swarm, wings });
        root.Add(new Butterfly
        {
            AIAnimalController = mind, PhotoTargetSettings = Wildlife.Unnamed, ParticleSystem = wings.Swarm, SpawnCount = new(3, 6),
            SpawnRadiusMultiplier = new(0.8f, 1.3f),
        });
        return root;
    }

    static SceneObject New(string id, out Animator animator) =>
        new(id) { AnimalLook.Of(id).NewBody(out animator), new SkinnedMeshRendererBoundsProvider() };

    static AIAnimalController BuildAI(SceneObject root, Animator? animator, NavAgent agent, AnimalState begins, float turn,
        params AAIAnimalState[] states)
    {
        var mind = new AIAnimalController
        {
            AnimalNavMeshAgent = agent, Animator = animator, InitialState = begins, TurnSpeed = turn, GaitSpeeds = s_gaits,
        };
        root.Add(agent);
        root.Add(mind);
        foreach (var state in states)
        {
            mind.StateMachine[state.GetStateType()] = state;
            root.Add(state);
        }
        return mind;
    }

    static AIAnimalStateFlying Flying(SceneObject root, Flight flight)
    {
        var smooth = new Smooth { Enabled = false };
        root.Add(smooth);
        return new()
        {
            FlightTimeRange = flight.Seconds, FlySpeedRange = flight.Speed, RotationSpeed = flight.Turn, HeightOffset = flight.High,
            SpeedDistances = new(1, 14), Acceleration = 0.03f, TargetSpeedRange = new(flight.Speed.Max, flight.Speed.Max),
            MoveTargetDistance = 6, Smooth = smooth,
        };
    }

    /// <summary>
    /// Adds the button for greetings. Small animals are offered only nearby: from afar, the player would see a button above empty grass.
    /// </summary>
    static void Greetable(SceneObject root, string id, AIAnimal animal)
    {
        // The radius in which the player can greet animals, in metres. AnimalInteractionManager adds five.
        const float HidesInGrass = 1, Visible = 5;
        // High enough that the button with its key doesn't cover the head.
        var look = AnimalLook.Of(id);
        var top = new SceneObject("Greeting", look.Top + new Vector3(0, 0.45f, 0));
        root.Add(top);
        root.Add(animal);
        root.Add(new AnimalInteractable
        {
            Animal = animal, ButtonPosition = top.Transform, InteractionRadius = id is "lark" or "rabbit" ? HidesInGrass : Visible,
        });
    }

    /// <summary>Builds small hearts that rise from the animal while it reacts to a greeting.</summary>
    static SceneObject Hearts(SceneObject root, string id)
    {
        var hearts = new SceneObject("Hearts", AnimalLook.Of(id).Top - new Vector3(0, 0.1f, 0), active: false)
        {
            new ParticleEffect
            {
                Materials = { HoofSprites.Heart }, Rate = 4, Duration = 1.2f, Most = 5, Life = new(1, 1.5f), Speed = new(0, 0.1f),
                Size = new(0.05f, 0.09f), Shape = new(EmitKind.Box, new(0.25f, 0.08f, 0.2f)), Gravity = new(0, 0.35f, 0), InWorld = true,
                ColourA = Colour.Hex(0xE8607A), ColourB = Colour.Hex(0xF6A0B0), CastsShadow = false,
                SizeOverLife = new((0, 0), (0.15f, 1.1f), (0.25f, 1), (1, 0.8f)),
                ColourOverLife = new((0, Colour.White), (0.7f, Colour.White), (1, new(1, 1, 1, 0))),
            },
        };
        root.Add(hearts);
        return hearts;
    }
}
