namespace HorseMotion;

/// <summary>
/// The animations of a horse. The values "Speed", "Steering", "TightSteer", "QuickStop", "Wading" and "Spent" are set by riding. The
/// movements "Graze", "Drink", "Petted", "Groomed", "Meet", "Nuzzle" and "Lying" last while their flag is set; triggers play a movement
/// once.
/// </summary>
static class HorseMotions
{
    const float LeastSpeed = 0.3f;

    public static MotionSet Set => field ??= Showing(With(Acts.Greet, Acts.Welcome, Acts.Look, Acts.Shake, Acts.HeadUp, Acts.Shy),
        (Acts.Meet.Name, Acts.Meet), (Acts.Nuzzle.Name, Acts.Nuzzle));

    /// <summary>For idle horses at the stable and in menus.</summary>
    public static MotionSet AtHome => field ??=
        With(Acts.Greet, Acts.Look, Acts.Shake, Acts.Doze, Acts.Arch, Acts.Nose, Acts.Paw, Acts.Call, Acts.TakeGift, Acts.Toss,
            Acts.EatGift, Acts.SniffGift);

    /// <summary>For the horse in conversations, which stands still and only turns its head a little.</summary>
    public static MotionSet InTalks => field ??=
        Glancing(Alive(new("Body") { States = { new(Acts.Attend.Name, new HorseAct(Acts.Attend)) } }));

    /// <summary>For horses in the show ring.</summary>
    public static MotionSet InRing => field ??= With(Acts.Greet, Acts.Look, Acts.Bow);

    /// <summary>For horses in the wardrobe. Setting a cosmetic slot starts the pose that presents it.</summary>
    public static MotionSet Dressed => field ??= Showing(With(Acts.Look, Acts.Shake, Acts.Nose),
        (nameof(HorseCosmeticSlot.Bridle), Acts.TurnHead), (nameof(HorseCosmeticSlot.Mane), Acts.TurnHead),
        (nameof(HorseCosmeticSlot.BreastCollar), Acts.FootForward), (nameof(HorseCosmeticSlot.Boots), Acts.FootForward),
        (nameof(HorseCosmeticSlot.Tail), Acts.ShowTail), (nameof(HorseCosmeticSlot.TrailEffect), Acts.ShowTail));

    /// <summary>
    /// For horses in care games. "HappyReaction" plays the reaction with the number in "HappyTake", "Groom" shakes the body, "ToStable"
    /// looks back once. While the horse is scratched, one of "Scritches_Cold", "Scritches_Warm", "Scritches_Hot" and "Scritches_SweetSpot"
    /// is set; "Scritches_SweetSpotStop" follows at the end. "Scritches_Left_Right" is the side, -1 or 1.
    /// </summary>
    public static MotionSet Cared => field ??= MakeCared();

    static MotionSet MakeCared()
    {
        var set = With(Acts.Look, Acts.Flehmen, Acts.Munch, Acts.Sniff);
        var body = set.Layers[0];
        foreach (int side in (int[])[-1, 1])
        {
            var isHere = side < 0 ? When.Below(Side, 0.5f) : When.Above(Side, 0.5f);
            var happy = Acts.Happy(side);
            for (int take = 0; take < happy.Length; take++)
            {
                body.FromAny.Add(new(happy[take].Name, 0, When.Fired("HappyReaction"), When.Above("HappyTake", take - 0.5f),
                    When.Below("HappyTake", take + 0.5f), isHere));
                body.States.Add(Idle(happy[take]));
            }
            // Changes directly between these states, without returning to idle.
            var scritches = Acts.Scritches(side);
            MotionChange[] ways = [.. scritches.Select(scritch => new MotionChange(scritch.Act.Name, 0, When.Is(scritch.Flag), isHere))];
            body.States[0].Changes.AddRange(ways);
            foreach (var (flag, act) in scritches)
            {
                var state = new MotionState(act.Name, new HorseAct(act));
                state.Changes.AddRange(ways.Where(way => way.To != act.Name));
                state.Changes.Add(new("Move", 0, When.Not(flag)));
                body.States.Add(state);
            }
        }
        Add("Groom", Acts.ShakeOff);
        Add("ToStable", Acts.LookBack);
        return Glancing(set);

        void Add(string trigger, Act act)
        {
            body.FromAny.Add(new(act.Name, 0, When.Fired(trigger)));
            body.States.Add(Idle(act));
        }
    }

    const string Side = "Scritches_Left_Right";

    static MotionSet Glancing(MotionSet set)
    {
        set.Layers.Add(new("Head_Additive") { Adds = true, States = { new("Glance", new HorseGlance()) } });
        return set;
    }

    static MotionSet Showing(MotionSet set, params ReadOnlySpan<(string Flag, Act Act)> stances)
    {
        var states = set.Layers[0].States;
        foreach (var (flag, act) in stances)
        {
            states[0].Changes.Add(While(flag));
            states.Add(Lasting(flag, act));
        }
        return set;
    }

    /// <param name="idles">Movements that a standing horse plays once when they are triggered.</param>
    static MotionSet With(params ReadOnlySpan<Act> idles)
    {
        var body = new MotionLayer("Body")
        {
            FromAny =
            {
                new("Jump", 0, When.Fired("Jump")),
                new("Rear", 0, When.Fired("horserear")),
                new("Startle", 0, When.Fired("Startle")),
            },
            States =
            {
                new("Move", new HorseAct(null))
                {
                    Changes =
                    {
                        While("Graze"), While("Drink"), While("Petted"), While("Groomed"),
                        new("LieDown", 0, When.Is("Lying"), When.Below("Speed", LeastSpeed)),
                    },
                },
                Once(Acts.Jump), Once(Acts.Rear), Once(Acts.Startle),
                Lasting(Acts.Graze), Lasting(Acts.Drink), Lasting(Acts.Petted), Lasting(Acts.Groomed),
                new("LieDown", new HorseAct(Acts.LieDown)) { Changes = { new("Rest", 0) { After = 1 } } },
                new("Rest", new HorseAct(Acts.Rest))
                {
                    Changes = { new("GetUp", 0, When.Not("Lying")), new("GetUp", 0, When.Above("Speed", LeastSpeed)) },
                },
                Once(Acts.GetUp),
            },
        };
        foreach (var idle in idles)
        {
            body.FromAny.Add(new(idle.Name, 0, When.Fired(idle.Name), When.Below("Speed", LeastSpeed)));
            body.States.Add(Idle(idle));
        }
        return Alive(body);
    }

    /// <summary>Adds small movements that never stop.</summary>
    static MotionSet Alive(MotionLayer body) => new()
    {
        Layers =
        {
            body,
            new("Ears") { Adds = true, States = { new("Listen", new HorseEars()) } },
            new("Tail") { Adds = true, States = { new("Swish", new HorseTail()) } },
            new("Mouth") { Adds = true, States = { new("Chew", new HorseMouth()) } },
        },
    };

    static MotionChange While(string flag) => new(flag, 0, When.Is(flag), When.Below("Speed", LeastSpeed));

    static MotionState Lasting(Act act) => Lasting(act.Name, act);
    static MotionState Lasting(string flag, Act act) => new(flag, new HorseAct(act))
    {
        Changes = { new("Move", 0, When.Not(flag)), new("Move", 0, When.Above("Speed", LeastSpeed)) },
    };

    static MotionState Idle(Act act) => new(act.Name, new HorseAct(act))
    {
        Changes = { new("Move", 0) { After = 1 }, new("Move", 0, When.Above("Speed", LeastSpeed)) },
    };

    static MotionState Once(Act act) => new(act.Name, new HorseAct(act)) { Changes = { new("Move", 0) { After = 1 } } };
}

/// <summary>
/// A movement as a state of the animator; null stands for all gaits. Transitions are computed by HorseSteps, so the states need none.
/// </summary>
sealed class HorseAct(Act? act) : IMotion
{
    public IEnumerable<string> Names => HorseSteps.Names;
    public MotionPlayer New(Animator on) => new Player(act, on, on.Owner.Get<HorseSteps>());

    sealed class Player(Act? act, Animator animator, HorseSteps? steps) : MotionPlayer
    {
        public override float Length => act?.Length ?? 1;
        public override bool Loops => act?.Loops ?? true;

        public override void Write(PoseWriter into, float phase, float seconds)
        {
            if (steps == null) return;
            steps.Update(animator, seconds, act, phase);
            steps.Write(into, animator);
        }
    }
}
