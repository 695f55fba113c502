/// <summary>What goes on in horses that nobody rides. The numbers were found by watching them.</summary>
static class HorseMinds
{
    /// <summary>Horses are longer than wide, and like to kick.</summary>
    static readonly HerdSeparationDesire s_room = new() { SeparationDistance = 4.5f };
    static readonly HerdCollisionAvoidanceDesire s_care = new()
    {
        CollisionDetectionRange = 9, PredictionTime = 1.4f, HorseRadius = 1.3f, SlowDownMultiplier = 0.7f,
    };

    public static readonly BehaviourProfile
        Idle = new("Idle", new(new PlayerAvoidanceDesire(10) { PreferredGaitSpeed = 2 }), new(s_room), new(s_care)) { GaitSpeedLimit = 2 },
        Flee = new("Flee", new(new PlayerAvoidanceDesire(15)), new(s_room, 3), new(s_care, 1.5f))
        {
            GaitSpeedLimit = 4,
        },
        Corralled = new("Corralled", new(new WaypointFollowingDesire()), new(s_room), new(s_care, 0.5f)) { GaitSpeedLimit = 3 },
        Follow = new("Follow", new(new FollowPlayerDesire()), new(s_room), new(s_care)) { GaitSpeedLimit = 4 },
        Race = new("Race", new(new WaypointFollowingDesire()), new(s_room, 0.5f), new(s_care, 0.5f)) { GaitSpeedLimit = 4 },
        Wait = new("Wait") { GaitSpeedLimit = 0 };

    /// <summary>Metres. At a canter she would circle round a sharp corner that she had to touch.</summary>
    const float CornerRoom = 3;

    public static AAIHorseState[] Wild() =>
    [
        new AIHorseStateIdle { DefaultProfile = Idle, FleeProfile = Flee },
        new AIStateCorralling { DefaultProfile = Corralled },
        new AIStateFollowPlayer { DefaultProfile = Follow },
    ];

    /// <summary>Of a rider in a race against the player.</summary>
    public static AAIHorseState[] Rival() =>
    [
        new AIHorseStateWait { DefaultProfile = Wait },
        new AIStateRacing { DefaultProfile = Race },
    ];

    /// <summary>Gives a horse a mind of its own, before it enters the level.</summary>
    public static Horse3DInstanceGameAI Give(Horse3DInstanceGameAI horse, params AAIHorseState[] states)
    {
        var navigation = new WaypointNavigationSystem { WaypointReachedDistance = CornerRoom };
        horse.Owner.Add(navigation);
        foreach (var state in states) horse.Owner.Add(state);
        horse.AIController = new()
        {
            NavigationSystem = navigation, HorseController = horse.HorseController,
            StateMachine = states.ToDictionary(static state => state.GetStateType()),
        };
        horse.Owner.Add(horse.AIController);
        horse.Owner.Add(new FreeHorseHabits { Mind = horse.AIController });
        return horse;
    }
}
